/*
 * Turns the lines of music.txt into pieces once, and hands them out by place. Each line is told by
 * its first word and goes to the piece or the section begun last, so the order of lines matters:
 * players come before their scores, and sections before the order that names them.
 */
using static Art.Audio.Lines;

namespace Art.Audio;

/// <summary>All music. <c>music.txt</c> says how it is written.</summary>
public static class Pieces
{
    /// <summary>
    /// At least one piece must name this place, because Of falls back on it by calling itself.
    /// </summary>
    const string Home = "Map_World_01";

    public static IReadOnlyList<Piece> All { get; } = Read();

    /// <summary>What is played in a place. Where nobody has written anything yet, one hears the songs of home.</summary>
    public static List<Piece> Of(string place) => All.Where(piece => piece.Place == place).ToList() is { Count: > 0 } own ? own : Of(Home);

    static List<Piece> Read()
    {
        var pieces = new List<Piece>();
        var section = new Section();
        Lines.Read("Audio/music.txt", words =>
        {
            if (words[0] == "piece") pieces.Add(new(words[1].Replace('_', ' '), words[2]));
            else if (words[0] == "section") pieces[^1].Sections.Add(words[1], section = new());
            else if (words[0] == "chords") section.Chords = Bars(words);
            else if (pieces[^1].Players.ContainsKey(words[0])) section.Scores.Add(words[0], Bars(words));
            else Add(pieces[^1], words);
        });
        return pieces;
    }

    static void Add(Piece to, string[] words)
    {
        switch (words[0])
        {
            case "key": to.Key = Pitch.Read(words[1]); break;
            case "tempo": to.BeatsPerMinute = Number(words[1]); break;
            case "beats": to.Beats = (int)Number(words[1]); break;
            case "swing": to.Swing = Number(words[1]); break;
            case "echo": to.Echo = Number(words[1]); break;
            case "plays" or "sings":
                var instrument = Instruments.Get(words[1]);
                to.Players.Add(words[1], new(instrument, Number(words[2]), Number(words[3]), Pitch.Read(words[4]), words[0] == "sings"));
                break;
            case "order": to.Order.Add((to.Sections[words[1]], words[2..])); break;
            default: throw new FormatException($"'{words[0]}' is neither known here nor one of the players.");
        }
    }

    /// <summary>
    /// Drops the first word and joins the rest again, so that a | may stand with or without spaces:
    /// "r 5|x -" and "r 5 | x -" both give the bars [r, 5] and [x, -].
    /// </summary>
    static string[][] Bars(string[] words) => [.. string.Join(' ', words[1..]).Split('|').Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
}
