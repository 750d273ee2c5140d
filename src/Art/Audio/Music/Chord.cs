namespace Art.Audio;

/// <summary>A chord by the steps of a key.</summary>
/// <param name="Root">Semitones above the first tone of the key.</param>
/// <param name="Tones">Semitones above the root.</param>
readonly record struct Chord(int Root, int[] Tones)
{
    static readonly string[] steps = ["I", "II", "III", "IV", "V", "VI", "VII"];

    /// <summary>Reads IV, vi (small letters are minor), bVII, V7, Imaj7, ii7, IVadd9, I6, Vsus.</summary>
    public static Chord Read(string name)
    {
        int start = name[0] == 'b' ? 1 : 0, end = start;
        while (end < name.Length && "IViv".Contains(name[end])) end++;
        string step = name[start..end];
        int third = char.IsUpper(step[0]) ? 4 : 3;
        return new(Scale.Major[Array.IndexOf(steps, step.ToUpperInvariant())] - start, name[end..] switch
        {
            "" => [0, third, 7],
            "6" => [0, third, 7, 9],
            "7" => [0, third, 7, 10],
            "maj7" => [0, third, 7, 11],
            "add9" => [0, 2, third, 7],
            "sus" => [0, 5, 7],
            _ => throw new FormatException($"'{name}' is no chord."),
        });
    }

    /// <summary>
    /// A tone of the chord, counted upwards from a limit. As all chords are counted from the same limit, a change of chord leads each voice to a near tone.
    /// </summary>
    public int ToneAbove(int limit, int key, int number)
    {
        var root = Root;
        var tones = Tones;
        return Enumerable.Range(limit, 48).Where(pitch => tones.Contains(Scale.Step(pitch - key - root))).ElementAt(number - 1);
    }
}
