namespace Importer.Sheets;

/// <summary>What is wrong with the sheets. Builds and editors know this form and lead to the line; the second number counts cells.</summary>
sealed class Problems
{
    readonly HashSet<string> all = [];

    public IReadOnlyCollection<string> All => all;

    public void Add(Cell cell, string text) => Add(cell.Line.Sheet.File, text, cell.Line.Number, cell.Column + 1);

    public void Add(string file, string text, int line = 1, int cell = 1) => all.Add($"{file}({line},{cell}): error: {text}");
}
