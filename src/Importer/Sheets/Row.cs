namespace Importer.Sheets;

/// <summary>What a record is read from: a line with a key, and those below it that have none.</summary>
sealed class Row(IReadOnlyList<Line> lines)
{
    public Cell Key => new(lines[0], 0);
    /// <summary>Each line by itself.</summary>
    public IEnumerable<Row> Parts => lines.Select(line => new Row([line]));

    /// <summary>The cells of a column, one on each line. None if there is no such column.</summary>
    public IReadOnlyList<Cell> Cells(string column)
    {
        int place = lines[0].Sheet.Find(column);
        return place >= 0 ? [.. lines.Select(line => new Cell(line, place))] : [];
    }

    public IEnumerable<string> Group(string prefix) => lines[0].Sheet.Group(prefix);

    public static IEnumerable<Row> In(Sheet sheet)
    {
        for (int first = 0, next; first < sheet.Lines.Count; first = next)
        {
            for (next = first + 1; next < sheet.Lines.Count && new Cell(sheet.Lines[next], 0).Text == "";) next++;
            yield return new(sheet.Lines[first..next]);
        }
    }
}
