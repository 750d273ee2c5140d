namespace Art.Audio;

/// <summary>Pitches as musicians write them.</summary>
static class Pitch
{
    /// <summary>"c4" is the C in the middle of a piano, "f#5" and "bb3" have a black key.</summary>
    public static int Read(string name)
    {
        int step = "c d ef g a b".IndexOf(name[0]);
        if (step < 0 || name[0] == ' ') throw new FormatException($"'{name}' is no tone.");
        int sign = name.Length < 3 ? 0 : name[1] switch { '#' => 1, 'b' => -1, _ => throw new FormatException($"'{name}' is no tone.") };
        return 12 * (name[^1] - '0' + 1) + step + sign;
    }
}
