using System.Runtime.CompilerServices;
using Importer.Reading;
using Importer.Rules;

namespace Tests.Sheets;

/// <summary>A copy of all sheets to make mistakes in.</summary>
sealed class SheetFolder
{
    public SheetFolder([CallerFilePath] string here = "")
    {
        string real = Path.GetFullPath(Path.Combine(here, "../../../content"));
        foreach (string file in Directory.GetFiles(real, "*.csv", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(Root, Path.GetRelativePath(real, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    public string Root { get; } = TestFolder.Create();

    public string PathOf(string sheet) => $"{Root}/{sheet}.csv";

    /// <summary>Changes a cell, and tells where it is: "file(line,cell)".</summary>
    /// <param name="key">The row's, or a word that it is the first to hold. "Flour+2" means the second line below it.</param>
    public string Write(string sheet, string key, string column, string text)
    {
        string[] lines = File.ReadAllLines(PathOf(sheet)), steps = key.Split('+');
        int place = Array.IndexOf(lines[0].Split(','), column), line = Array.FindIndex(lines, line => line.Split(',')[0] == steps[0]);
        if (line < 0) line = Array.FindIndex(lines, line => line.Split(',').Contains(steps[0]));
        if (steps.Length > 1) line += int.Parse(steps[1]);
        string[] cells = lines[line].Split(',');
        cells[place] = text;
        lines[line] = string.Join(',', cells);
        File.WriteAllLines(PathOf(sheet), lines);
        return $"{PathOf(sheet)}({line + 1},{place + 1})";
    }

    /// <summary>Takes out a row with all its lines, and tells where the last of the others stands.</summary>
    public string Delete(string sheet, string key)
    {
        var lines = File.ReadAllLines(PathOf(sheet)).ToList();
        int first = lines.FindIndex(line => line.StartsWith($"{key},"));
        do lines.RemoveAt(first);
        while (first < lines.Count && lines[first].StartsWith(','));
        File.WriteAllLines(PathOf(sheet), lines);
        return $"{PathOf(sheet)}({1 + lines.FindLastIndex(line => !line.StartsWith(','))},1)";
    }

    /// <summary>What the importer says to it.</summary>
    public IReadOnlyCollection<string> Check()
    {
        var tables = new SheetTables(Root);
        if (tables.Problems.All.Count == 0) Rulebook.Check(tables);
        return tables.Problems.All;
    }
}
