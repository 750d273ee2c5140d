namespace Qel.Data;

/// <summary>What is wrong with the sheets, in the form that builds and editors understand: file(line,column): error: text.</summary>
sealed class Problems
{
    readonly HashSet<string> all = [];

    public IReadOnlyCollection<string> All => all;

    public void Add(Cell cell, string text) => all.Add($"{cell.Line.Sheet.File}({cell.Line.Number},{cell.Column + 1}): error: {text}");
    public void Add(Sheet sheet, string text) => all.Add($"{sheet.File}(1,1): error: {text}");
}
