namespace Art.Audio;

/// <summary>Some bars of a piece: the chords, and what each player has in front of them. Each bar is divided evenly among its words.</summary>
sealed class Section
{
    public string[][] Chords { get; set; } = [];
    /// <summary>A score of fewer bars than there are chords begins again.</summary>
    public Dictionary<string, string[][]> Scores { get; } = [];

    /// <summary>The words of a score with their times in bars. A "-" holds the word before it, a "." is silence.</summary>
    public List<(float At, float Length, string Word, Chord Chord)> Read(string player)
    {
        var read = new List<(float At, float Length, string Word, Chord Chord)>();
        string[][] score = Scores[player];
        for (int bar = 0; bar < Chords.Length; bar++)
        {
            string[] words = score[bar % score.Length], chords = Chords[bar];
            for (int i = 0; i < words.Length; i++)
                if (words[i] == "-") read[^1] = read[^1] with { Length = read[^1].Length + 1f / words.Length };
                else read.Add((bar + i / (float)words.Length, 1f / words.Length, words[i], Chord.Read(chords[i * chords.Length / words.Length])));
        }
        read.RemoveAll(entry => entry.Word == ".");
        return read;
    }
}
