using System.Globalization;

namespace Art.Audio;

/// <summary>Reads recipes: lines of words, where "# " begins a comment.</summary>
static class Lines
{
    /// <param name="take">Told of every line that says something. What it throws is reported with the line.</param>
    public static void Read(string file, Action<string[]> take)
    {
        using var text = new StreamReader(typeof(Lines).Assembly.GetManifestResourceStream(file)!);
        for (int number = 1; text.ReadLine() is { } line; number++)
        {
            string[] words = $"{line} ".Split("# ")[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            try { take(words); }
            catch (Exception problem) when (problem is not OutOfMemoryException)
            {
                throw new FormatException($"{file}, line {number} cannot be read: {line}", problem);
            }
        }
    }

    public static float Number(string digits) => float.Parse(digits, CultureInfo.InvariantCulture);
}
