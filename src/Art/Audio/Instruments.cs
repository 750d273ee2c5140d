/*
 * Reads all instruments from a text file when the class is first used, and then only looks them
 * up. A line that starts with "instrument" opens a new one, and the lines after it add sources or
 * set values until the next begins.
 */
using static Art.Audio.Lines;

namespace Art.Audio;

/// <summary>All instruments by name. <c>instruments.txt</c> says how they are written.</summary>
static class Instruments
{
    static readonly Dictionary<string, Instrument> all = Read();

    public static Instrument Get(string name) =>
        all.TryGetValue(name, out var known) ? known : throw new KeyNotFoundException($"There is no instrument '{name}'.");

    static Dictionary<string, Instrument> Read()
    {
        var read = new Dictionary<string, Instrument>();
        var last = new Instrument();
        Lines.Read("Audio/instruments.txt", words =>
        {
            // The same object is stored and kept as the last, so later lines still reach it; a
            // name given twice throws.
            if (words[0] == "instrument") read.Add(words[1], last = new());
            else Add(last, words);
        });
        return read;
    }

    static void Add(Instrument to, string[] words)
    {
        // All words after the first must be numbers, whatever the part.
        float[] numbers = [.. words.Skip(1).Select(Number)];
        switch (words[0])
        {
            case "tone": to.Sources.Add(new PureTone(numbers[0], numbers[1], At(2))); break;
            case "string": to.Sources.Add(new PluckedString(numbers[0], numbers[1], At(2))); break;
            case "noise": to.Sources.Add(new Noise(numbers[0], numbers[1], numbers[2], At(3))); break;
            case "attack": to.Attack = numbers[0]; break;
            case "release": to.Release = numbers[0]; break;
            case "vibrato": to.Vibrato = (numbers[0], numbers[1]); break;
            case "slide": to.Slide = (numbers[0], numbers[1]); break;
            default: throw new FormatException($"'{words[0]}' is no part of an instrument.");
        }

        // Makes the last number of a source optional: a tone with two numbers gets null for its
        // third.
        float? At(int place) => place < numbers.Length ? numbers[place] : null;
    }
}
