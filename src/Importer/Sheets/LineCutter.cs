using System.Text.RegularExpressions;

namespace Importer.Sheets;

/// <summary>Cuts the lines of a sheet into cells. Some of them stand in quotation marks, and those of their texts are written twice.</summary>
sealed partial class LineCutter(char delimiter, Action<string> complain)
{
    [GeneratedRegex("""^([^"]*|"([^"]|"")*")$""")]
    private static partial Regex Whole { get; }

    public string[] Cut(string line)
    {
        string[] pieces = line.Split(delimiter);
        return line.Contains('"') ? [.. Join(pieces).Select(Read)] : pieces;
    }

    /// <summary>Puts together what lies between two quotation marks.</summary>
    List<string> Join(string[] pieces)
    {
        List<string> cells = [];
        foreach (string piece in pieces)
            if (cells is [.., var last] && last.Count(letter => letter == '"') % 2 == 1) cells[^1] = $"{last}{delimiter}{piece}";
            else cells.Add(piece);
        return cells;
    }

    string Read(string cell)
    {
        if (Whole.IsMatch(cell)) return cell.StartsWith('"') ? cell[1..^1].Replace("\"\"", "\"") : cell;
        complain($"No cell may hold a line break: {cell} should begin and end with a quotation mark on this line, or hold none. Those of a text are written twice.");
        return cell;
    }
}
