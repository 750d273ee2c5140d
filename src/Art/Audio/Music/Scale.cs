namespace Art.Audio;

static class Scale
{
    /// <summary>The steps of a major key in semitones.</summary>
    public static readonly int[] Major = [0, 2, 4, 5, 7, 9, 11];

    /// <summary>A pitch without its octaves: 0 to 11 semitones.</summary>
    public static int Step(int semitones) => (semitones % 12 + 12) % 12;

    /// <summary>The lowest pitch of a step that is not below a limit.</summary>
    public static int Above(int limit, int pitch) => limit + Step(pitch - limit);

    /// <summary>Reads a step of a key: 5, one octave higher as 5' and lower as 5, with black keys as b7 and #4.</summary>
    /// <param name="first">The pitch of step 1.</param>
    public static int Read(string step, int first)
    {
        int pitch = first;
        foreach (char sign in step)
            pitch += sign switch
            {
                '#' => 1,
                'b' => -1,
                '\'' => 12,
                ',' => -12,
                >= '1' and <= '7' => Major[sign - '1'],
                _ => throw new FormatException($"'{step}' is no step of a key."),
            };
        return pitch;
    }
}
