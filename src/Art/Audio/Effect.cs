using Engine.Sound;

namespace Art.Audio;

/// <summary>A short sound, written as notes.</summary>
/// <param name="Spread">How far its variants differ in pitch, in semitones.</param>
/// <param name="Echo">How much is heard of the room.</param>
sealed record Effect(string Group, float Spread, float Echo)
{
    const int Variants = 5;

    public List<Note> Notes { get; } = [];

    /// <summary>The variants of the effect: each a little higher or lower, a little earlier or later.</summary>
    public IEnumerable<Wave> Vary()
    {
        float seconds = Notes.Max(note => note.At + note.Instrument.LengthOf(note.Held)) + (Echo > 0 ? Performance.Tail : 0);
        return Enumerable.Range(0, Variants).Select(variant =>
        {
            short[][]? played = null; // heard so often that it is worth keeping
            return new Wave(seconds, () => played ??= [.. Play(variant)]);
        });
    }

    IEnumerable<short[]> Play(int variant)
    {
        var chance = new Random(variant);
        float shift = Spread * (2f * variant / (Variants - 1) - 1);
        var notes = Notes.Select(note => note with
        {
            At = note.At * (0.95f + 0.1f * chance.NextSingle()),
            Pitch = note.Pitch + shift,
            Strength = note.Strength * (0.9f + 0.2f * chance.NextSingle()),
        });
        return new Performance([.. notes.OrderBy(note => note.At)], Echo, chance).Play();
    }
}
