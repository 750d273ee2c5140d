namespace Art.Audio;

/// <summary>A member of the band: an instrument, where it sits, and what it plays.</summary>
/// <param name="Side">-1 sits on the left, 1 on the right.</param>
/// <param name="Lowest">The lowest tone that it likes to play.</param>
/// <param name="Sings">Follows the tune; the others follow the chords.</param>
sealed record Player(Instrument Instrument, float Strength, float Side, int Lowest, bool Sings)
{
    /// <summary>
    /// The tones that a word of the score means. Singers read steps of the key. For the others r is the root and f the fifth in the bass,
    /// 1 to 9 are tones of the chord upwards, x is the whole chord, and o is always the same tone, for drums.
    /// </summary>
    public int[] Read(string word, Chord chord, int key) => word switch
    {
        _ when Sings => [Scale.Read(word, Scale.Above(Lowest, key))],
        "r" => [Scale.Above(Lowest - 12, key + chord.Root)],
        "f" => [Scale.Above(Lowest - 12, key + chord.Root + 7)],
        "x" => [.. chord.Tones.Select((_, tone) => chord.ToneAbove(Lowest, key, tone + 1))],
        "o" => [Lowest],
        _ => [chord.ToneAbove(Lowest, key, int.Parse(word))],
    };
}
