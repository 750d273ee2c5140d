using Engine.Sound;

namespace Art.Audio;

/// <summary>A piece of music. It is played anew each time, and as people do: never quite alike.</summary>
public sealed class Piece
{
    /// <summary>Seconds for the last tones to fade.</summary>
    const float End = 4;

    internal Piece(string name, string place)
    {
        Name = name;
        Place = place;
    }

    public string Name { get; }
    /// <summary>The scene or event to which it belongs.</summary>
    public string Place { get; }
    /// <summary>The pitch of the first step.</summary>
    internal int Key { get; set; }
    internal float BeatsPerMinute { get; set; } = 90;
    internal int Beats { get; set; } = 4;
    /// <summary>How much later than even the half beats come, as a share of a beat.</summary>
    internal float Swing { get; set; }
    internal float Echo { get; set; } = 0.3f;
    internal Dictionary<string, Player> Players { get; } = [];
    internal Dictionary<string, Section> Sections { get; } = [];
    /// <summary>What comes after what, each with those who play.</summary>
    internal List<(Section Section, string[] Players)> Order { get; } = [];

    float BarSeconds => Beats * 60 / BeatsPerMinute;
    public float Seconds => Order.Sum(entry => entry.Section.Chords.Length) * BarSeconds + End;

    /// <param name="seed">Decides how it is played this time.</param>
    public Wave Play(int seed) => new(Seconds, () => new Performance(Notes(new(seed)), Echo, new(seed)).Play());

    internal IEnumerable<Note> Notes(Random chance)
    {
        float start = 0;
        foreach (var (section, players) in Order)
        {
            var notes = players.SelectMany(player => Notes(section, player, chance));
            foreach (var note in notes.OrderBy(note => note.At)) yield return note with { At = start + note.At };
            start += section.Chords.Length * BarSeconds;
        }
    }

    IEnumerable<Note> Notes(Section section, string name, Random chance)
    {
        var player = Players[name];
        foreach (var (at, length, word, chord) in section.Read(name))
        {
            float beat = at % 1 * Beats, late = Near(beat % 1, 0.5f) ? Swing : 0;
            float stress = Near(beat, 0) ? 1.1f : Near(beat % 1, 0) ? 0.95f : 0.8f;
            float time = at * BarSeconds + late * BarSeconds / Beats + 0.012f * chance.NextSingle();
            foreach (int pitch in player.Read(word, chord, Key))
            {
                float strength = player.Strength * stress * (0.88f + 0.24f * chance.NextSingle());
                yield return new(time, player.Instrument, pitch, length * BarSeconds, strength, player.Side);
                time += 0.022f; // a thumb runs over the strings
            }
        }
    }

    static bool Near(float one, float other) => MathF.Abs(one - other) < 0.01f;
}
