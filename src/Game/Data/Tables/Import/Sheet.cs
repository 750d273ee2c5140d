using System.Globalization;
using CsvHelper;
using CsvHelper.Configuration;

namespace Qel.Data;

/// <summary>A sheet as people have written it, with whatever spreadsheet program.</summary>
sealed class Sheet
{
    readonly string[] columns;

    public Sheet(string file, string text)
    {
        File = file;
        // Some programs write semicolons or tabs, and lists in cells have semicolons, too. The header tells them apart.
        var header = text.AsSpan(0, Math.Max(text.AsSpan().IndexOfAny('\r', '\n'), 0));
        int mark = header.IndexOfAny(",;\t");
        using var parser = new CsvParser(new StringReader(text), new CsvConfiguration(CultureInfo.InvariantCulture) { Delimiter = mark < 0 ? "," : header[mark].ToString() });
        columns = parser.Read() ? parser.Record! : [];
        for (int number = parser.RawRow + 1; parser.Read(); number = parser.RawRow + 1)
            if (parser.Record!.Any(cell => cell.Length > 0)) Lines.Add(new(this, number, parser.Record!));
    }

    public string File { get; }
    public List<Line> Lines { get; } = [];

    /// <summary>The place of a column, or -1.</summary>
    public int Find(string column) => Array.FindIndex(columns, name => name.Equals(column, StringComparison.OrdinalIgnoreCase));

    /// <summary>The columns of a group like "Short.", without its name.</summary>
    public IEnumerable<string> Group(string prefix) => columns.Where(name => name.StartsWith(prefix, StringComparison.OrdinalIgnoreCase)).Select(name => name[prefix.Length..]);
}

/// <param name="Number">Its place in the file, counted from 1.</param>
sealed record Line(Sheet Sheet, int Number, string[] Cells);

readonly record struct Cell(Line Line, int Column)
{
    public string Text => Column < Line.Cells.Length ? Line.Cells[Column].Trim() : "";
}
