using System.Text.RegularExpressions;

namespace Importer.Sheets;

/// <summary>A sheet as people have written it, with whatever spreadsheet program.</summary>
sealed partial class Sheet
{
    readonly string[] columns;
    /// <summary>The places of all columns that anybody has asked for; -1 for those that are not there.</summary>
    readonly Dictionary<string, int> asked = [];

    public Sheet(string file, string text, Problems problems)
    {
        File = file;
        string[] lines = text.Split(["\r\n", "\n", "\r"], StringSplitOptions.None);
        // Some programs write semicolons or tabs, and lists in cells have semicolons, too. The header tells them apart.
        char delimiter = lines[0].FirstOrDefault(letter => letter is ',' or ';' or '\t', ',');
        int number = 1;
        var cutter = new LineCutter(delimiter, problem => problems.Add(file, problem, number));
        columns = lines[0] == "" ? [] : cutter.Cut(lines[0]);
        for (number = 2; number <= lines.Length; number++)
        {
            string[] cells = cutter.Cut(lines[number - 1]);
            // Where cells are separated by semicolons, numbers have a comma instead of the point.
            if (delimiter == ';') cells = [.. cells.Select(cell => Numbers.IsMatch(cell) ? cell.Replace(',', '.') : cell)];
            if (cells.Any(cell => cell.Length > 0)) Lines.Add(new(this, number, cells));
        }
    }

    /// <summary>The path of the sheet, from the folder in which the importer was started.</summary>
    public string File { get; }
    public List<Line> Lines { get; } = [];
    public bool IsSettings => Path.GetFileNameWithoutExtension(File) == "Settings";

    /// <summary>The names of the columns.</summary>
    public IReadOnlyList<string> Header => columns;

    [GeneratedRegex(@"^-?\d+(,\d+)?([;|]-?\d+(,\d+)?)*$")]
    private static partial Regex Numbers { get; }

    /// <summary>The place of a column, or -1.</summary>
    public int Find(string column)
    {
        if (asked.TryGetValue(column, out int place)) return place;
        return asked[column] = Array.FindIndex(columns, name => name.Trim().Equals(column, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>The columns of a group like "Short.", without its name.</summary>
    public IEnumerable<string> Group(string prefix) =>
        columns.Where(name => name.StartsWith(prefix, StringComparison.OrdinalIgnoreCase)).Select(name => name[prefix.Length..]);

    /// <summary>
    /// The heads of columns that nobody has asked for, most likely since their names are wrong. Spreadsheet programs write some that are all empty.
    /// </summary>
    public IEnumerable<Cell> Unread => Enumerable.Range(0, columns.Length).Skip(1)
        .Where(place => !asked.ContainsValue(place) && (columns[place].Trim() != "" || Lines.Exists(line => new Cell(line, place).Text != "")))
        .Select(place => new Cell(new(this, Line.OfHeader, columns), place));
}

/// <param name="Number">Its place in the file, counted from 1.</param>
sealed record Line(Sheet Sheet, int Number, string[] Cells)
{
    public const int OfHeader = 1;

    /// <summary>What stands in a cell. Programs leave out the last ones of a line if they are empty.</summary>
    public string this[int place] => place < Cells.Length ? Cells[place].Trim() : "";
}

readonly record struct Cell(Line Line, int Column)
{
    /// <summary>What it tells: for settings the name that stands before it, else that of the column.</summary>
    public string Name => Line.Sheet.IsSettings ? $"{Line[0]}.{Line[1]}" : Line.Sheet.Header.ElementAtOrDefault(Column) ?? "";
    public string Text => Line[Column];
    /// <summary>False for a setting that stands nowhere.</summary>
    public bool IsWritten => Line.Number > Line.OfHeader;
}
