/*
 * Turns the words a developer types into the values that a command's delegate takes, and words the
 * refusal when one does not fit. Command.Run calls Read once for each typed parameter; Read goes
 * by the parameter's type and passes a TimeSpan on to ReadDuration. A word that does not fit ends
 * in a CommandException, which DevConsole prints as a refusal.
 */
using System.Globalization;
using System.Reflection;

namespace Qel.DevTools;

/// <summary>Turns the words after a command into values.</summary>
static class Arguments
{
    static readonly CultureInfo culture = CultureInfo.InvariantCulture;

    public static string Describe(ParameterInfo wanted) =>
        wanted.ParameterType.IsEnum ? $"<{string.Join('|', Enum.GetNames(wanted.ParameterType))}>" : $"<{wanted.Name}>";

    public static object Read(ParameterInfo wanted, string word)
    {
        var type = wanted.ParameterType;
        if (type == typeof(string)) return word;
        if (type == typeof(TimeSpan)) return ReadDuration(word);
        if (type == typeof(int)) return int.TryParse(word, culture, out int whole) ? whole : throw Wrong("a whole number");
        // float.TryParse also accepts words such as NaN and Infinity, hence the test for a finite
        // number.
        if (type == typeof(float))
            return float.TryParse(word, NumberStyles.Float, culture, out float number) && float.IsFinite(number) ? number : throw Wrong("a number");
        // From here on the type must be an enum, since Enum.GetNames throws for others. A command
        // with another value type needs its own branch above.
        string[] names = Enum.GetNames(type);
        string? name = Array.Find(names, name => name.Equals(word, StringComparison.OrdinalIgnoreCase));
        return name != null ? Enum.Parse(type, name) : throw Wrong($"one of {string.Join(", ", names)}");

        CommandException Wrong(string kind) => new($"'{word}' will not do for {wanted.Name}: it must be {kind}.");
    }

    /// <summary>Reads a duration such as 2d3h or 1h30m. Digits without a unit are seconds.</summary>
    public static TimeSpan ReadDuration(string text)
    {
        const double Longest = 100 * 365 * 86_400.0;
        double seconds = 0, number = 0;
        foreach (char letter in text)
        {
            if (char.IsAsciiDigit(letter))
            {
                number = number * 10 + (letter - '0');
                continue;
            }
            // For 1h30m, h adds 3600 and m adds 1800, which makes 5400 seconds. Digits left over
            // at the end are added below as seconds, so 1m30 is 90.
            seconds += number * letter switch { 'd' => 86_400, 'h' => 3600, 'm' => 60, 's' => 1, _ => throw Wrong() };
            number = 0;
        }
        return seconds + number <= Longest ? TimeSpan.FromSeconds(seconds + number) : throw Wrong();

        CommandException Wrong() => new($"Invalid time format: {text}");
    }

    /// <summary>Refuses a number outside a range.</summary>
    public static int Within(this int number, int least, int most) =>
        number >= least && number <= most ? number : throw new CommandException($"{number} is not between {least} and {most}.");
}
