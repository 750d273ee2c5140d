using System.Text;
using System.Text.Unicode;

namespace Importer.Sheets;

/// <summary>The folder with all sheets. A map's own sheet comes before one that all maps share, and that before one of the whole game.</summary>
sealed class Content(string root, Problems problems)
{
    readonly Dictionary<string, Sheet?> sheets = [];
    readonly HashSet<Line> readSettings = [];

    public IEnumerable<string> Maps => Directory.GetDirectories(Path.Combine(root, "worlds")).Select(path => Path.GetFileName(path)).Order();

    public Sheet? Find(string folder, string name) => Places(folder).Select(place => Open($"{place}/{name}.csv")).FirstOrDefault(sheet => sheet != null);

    /// <summary>Where a sheet should lie.</summary>
    public string PathOf(string folder, string name) => $"{root}/{Places(folder)[0]}/{name}.csv";

    /// <summary>A single value of a configuration. The cell is empty if it stands nowhere.</summary>
    public Cell Setting(string folder, string config, string field)
    {
        var sheets = Places(folder).Select(place => Open($"{place}/Settings.csv")).OfType<Sheet>().ToList();
        var line = sheets.SelectMany(sheet => sheet.Lines)
            .FirstOrDefault(line => line[0] == config && line[1].Equals(field, StringComparison.OrdinalIgnoreCase));
        if (line != null) readSettings.Add(line);
        var place = sheets.Find(sheet => sheet.Lines.Exists(line => line[0] == config)) ?? sheets[0];
        return new(line ?? new(place, Line.OfHeader, [config, field]), 2);
    }

    static string[] Places(string folder) => folder == Tables.WholeGame ? [folder] : [$"worlds/{folder}", "worlds", Tables.WholeGame];

    Sheet? Open(string file)
    {
        if (sheets.TryGetValue(file, out var known)) return known;
        string path = $"{root}/{file}";
        if (!File.Exists(path)) return sheets[file] = null;
        byte[] bytes = File.ReadAllBytes(path);
        bool isUtf8 = Utf8.IsValid(bytes);
        if (!isUtf8) problems.Add(path, "This is not UTF-8. Save it as 'CSV UTF-8'.");
        var sheet = sheets[file] = new(path, (isUtf8 ? Encoding.UTF8 : Encoding.Latin1).GetString(bytes).TrimStart('\uFEFF'), problems);
        CheckForm(sheet);
        return sheet;
    }

    void CheckForm(Sheet sheet)
    {
        var keys = new HashSet<string>();
        if (sheet.Lines.Count == 0) problems.Add(sheet.File, "It needs at least one row.");
        else if (sheet.Lines[0][0] == "") problems.Add(new Cell(sheet.Lines[0], 0), "The first row needs a key.");
        bool hasNumbers = sheet.Lines.Exists(line => int.TryParse(line[0], out _));
        foreach (var (place, line) in sheet.Lines.Index())
        {
            for (int extra = sheet.Header.Count; extra < line.Cells.Length; extra++)
                if (line.Cells[extra] != "") problems.Add(new Cell(line, extra), $"'{line.Cells[extra]}' stands in no column.");
            // Programs leave out empty cells at the ends of lines, but of many lines together.
            int others = Math.Min(LengthOf(place - 1), LengthOf(place + 1));
            if (line.Cells.Length < others)
                problems.Add(new Cell(line, line.Cells.Length - 1), $"{others} cells should stand on this line, like on those around it.");
            string key = sheet.IsSettings ? $"{line[0]}.{line[1]}" : line[0];
            if (hasNumbers && key != "" && !int.TryParse(key, out _)) problems.Add(new Cell(line, 0), $"'{key}' should be a number, like the other keys.");
            if (key != "" && !keys.Add(key)) problems.Add(new Cell(line, 0), $"{key} stands here for the second time.");
        }

        int LengthOf(int place) => sheet.Lines.ElementAtOrDefault(place)?.Cells.Length ?? 0;
    }

    /// <summary>Call after reading: reports what was never asked for, which is most likely misspelt.</summary>
    public void CheckThatAllIsRead()
    {
        foreach (string path in Directory.GetFiles(root, "*.csv", SearchOption.AllDirectories))
            if (sheets.GetValueOrDefault(Path.GetRelativePath(root, path).Replace('\\', '/')) == null) problems.Add(path, "The game knows no such sheet.");
        foreach (var sheet in sheets.Values.OfType<Sheet>())
        {
            foreach (var column in sheet.IsSettings ? [] : sheet.Unread) problems.Add(column, "The game knows no such column here.");
            foreach (var line in sheet.IsSettings ? sheet.Lines : [])
                if (!readSettings.Contains(line)) problems.Add(new Cell(line, 1), "The game knows no such setting here.");
        }
    }
}
