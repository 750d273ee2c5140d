namespace Importer.Sheets;

/// <summary>What is wrong with the sheets. Builds and editors know this form and lead to the line; the second number counts cells.</summary>
sealed class Problems
{
    readonly HashSet<string> all = [];

    public IReadOnlyCollection<string> All => all;

    public void Add(Cell cell, string text) => all.Add($"{cell.Line.Sheet.File}({cell.Line.Number},{cell.Column + 1}): error: {cell.Name}: {text}");

    public void Add(string file, string text) => all.Add($"{file}(1,1): error: {text}");
}
