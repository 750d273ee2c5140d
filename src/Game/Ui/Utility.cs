using System.Globalization;
using System.Text.RegularExpressions;
using Qel.Data;
using static Engine.Core.StringPool;

namespace Qel.Ui;

/// <summary>How amounts and times are written all over the game.</summary>
static partial class Utility
{
    static readonly string[] thousands = ["", "K", "M", "B", "T", "a", "b", "c", "d", "e", "f", "g", "h"];

    /// <summary>Writes an amount in full below 10,000, as 9,999, then as 12,3K and 1,2M.</summary>
    public static string MoneyToString(double money)
    {
        float amount = (float)money; // as amounts are kept, and rounded like them
        if (amount < 10_000) return WriteInFull(amount);
        int power = 0;
        for (float left = amount; left >= 1000 && power < thousands.Length - 1; power++) left = MathF.Round(left / 1000);
        long tenths = (long)MathF.Round(amount * 10 / MathF.Pow(1000, power));
        return tenths % 10 == 0 ? Write($"{tenths / 10}{thousands[power]}") : Write($"{tenths / 10},{tenths % 10}{thousands[power]}");
    }

    /// <summary>Writes a number to its last whole digit, as 1,234,567. For what is exact: goals, points, experience.</summary>
    public static string WriteInFull(double number)
    {
        Span<char> text = stackalloc char[32];
        ((long)number).TryFormat(text, out int length, "#,##0", CultureInfo.InvariantCulture);
        return Get(text[..length]);
    }

    public static string Percent(float share) => Write($"{(int)MathF.Round(share * 100)}%");

    /// <summary>How far something is. Whoever reads 80% has all that comes at 80%, so 79.9% is 79%.</summary>
    public static string PercentReached(float share) => Write($"{(int)MathF.Floor((share * 100) + 0.001f)}%");

    /// <summary>The two largest units: 2d 05h, 01h 05m, 05m 07s.</summary>
    public static string TimeToString(TimeSpan time) => time switch
    {
        { Ticks: <= 0 } => "00m00s",
        { TotalHours: >= 25 } => Write($"{time.Days}d {time.Hours:00}h"),
        { TotalHours: >= 1 } => Write($"{Hours(time):00}h {time.Minutes:00}m"),
        _ => Write($"{time.Minutes:00}m {time.Seconds:00}s"),
    };

    /// <summary>Writes a time for narrow places: 2d 05h, 01h05m, 5m07, 07s.</summary>
    public static string TimeToString2(TimeSpan time) => time switch
    {
        { Ticks: <= 0 } => "00m00s",
        { TotalHours: >= 25 } => Write($"{time.Days}d {time.Hours:00}h"),
        { TotalHours: >= 1 } => Write($"{Hours(time):00}h{time.Minutes:00}m"),
        { TotalMinutes: >= 1 } => Write($"{time.Minutes}m{time.Seconds:00}"),
        _ => Write($"{time.Seconds:00}s"),
    };

    /// <summary>Writes a time without seconds: 2d 05h, 07h 30m.</summary>
    public static string TimeToDayString(TimeSpan time) => time switch
    {
        { Ticks: <= 0 } => "0h 0m",
        { TotalHours: >= 25 } => Write($"{time.Days}d {time.Hours:00}h "),
        _ => Write($"{Hours(time):00}h {time.Minutes:00}m"),
    };

    /// <summary>All units up to hours: 30h 00m 00s, 05m 07s.</summary>
    [Unused]
    public static string TimeToStringAlternate(TimeSpan time) => time switch
    {
        { Ticks: <= 0 } => "00h 00m 00s",
        { TotalHours: >= 1 } => Write($"{Hours(time):00}h {time.Minutes:00}m {time.Seconds:00}s"),
        _ => Write($"{time.Minutes:00}m {time.Seconds:00}s"),
    };

    /// <summary>Writes a time as on a stopwatch: 01:05:09, 05:09.</summary>
    [Unused]
    public static string TimeToStringShort(TimeSpan time) => time switch
    {
        { Ticks: <= 0 } => "00:00",
        { TotalHours: >= 1 } => Write($"{Hours(time):00}:{time.Minutes:00}:{time.Seconds:00}"),
        _ => Write($"{time.Minutes:00}:{time.Seconds:00}"),
    };

    /// <summary>The largest unit, as far as it is over: 2d, 5h, 59m, 45s.</summary>
    public static string TimeToString_Caravan(TimeSpan time) => time switch
    {
        { Ticks: <= 0 } => "0s",
        { TotalDays: >= 1 } => Write($"{time.Days}d"),
        { TotalHours: >= 1 } => Write($"{time.Hours}h"),
        { TotalMinutes: >= 1 } => Write($"{time.Minutes}m"),
        _ => Write($"{time.Seconds}s"),
    };

    /// <summary>The largest unit, rounded: 59s, 2m for a minute and a half.</summary>
    public static string TickToOneUnitString(TimeSpan time)
    {
        float seconds = (float)time.TotalSeconds;
        return seconds switch
        {
            < 60 => Write($"{(int)MathF.Round(seconds)}s"),
            >= 86_400 => Write($"{HalfUp(seconds / 86_400)}d"),
            >= 3_600 => Write($"{HalfUp(seconds / 3_600)}h"),
            _ => Write($"{HalfUp(seconds / 60)}m"),
        };

        static int HalfUp(float number) => (int)MathF.Floor(number + 0.5f);
    }

    static int Hours(TimeSpan time) => (int)time.TotalHours;

    /// <summary>How long ago a moment of the local time was.</summary>
    public static string GetRelativeTime(DateTime time)
    {
        var ago = Game.Current.Wall.Local - time;
        return Math.Abs(ago.TotalSeconds) switch
        {
            < 60 => ago.Seconds == 1 ? "one second ago" : $"{ago.Seconds} seconds ago",
            < 120 => "a minute ago",
            < 2_700 => $"{ago.Minutes} minutes ago",
            < 5_400 => "an hour ago",
            < 86_400 => $"{ago.Hours} hours ago",
            < 172_800 => "yesterday",
            < 2_592_000 => $"{ago.Days} days ago",
            < 31_104_000 => ago.Days / 30 < 2 ? "one month ago" : $"{ago.Days / 30} months ago",
            _ => ago.Days / 365 < 2 ? "one year ago" : $"{ago.Days / 365} years ago",
        };
    }

    /// <summary>Writes I, II or III. All other numbers are I.</summary>
    public static string NumberToRomanNumerals(int number) => number switch { 3 => "III", 2 => "II", _ => "I" };

    /// <summary>Names out of tables as words: "GoldMine" is "Gold Mine".</summary>
    [Unused] public static string AddSpacesToCamelCase(string input) => InnerCapital().Replace(input, " $1");

    /// <summary>A product as its card calls it.</summary>
    public static string NameOf(ResourceType product) => WordsFor(product).Name;

    /// <summary>Several pieces of a product, within a sentence.</summary>
    public static string PluralOf(ResourceType product) => WordsFor(product).Plural;

    static ProductName WordsFor(ResourceType product) => Game.Current.Scope.Get<UserDataConfig>().ProductNames[product];

    [GeneratedRegex("(?<!^)([A-Z])")]
    private static partial Regex InnerCapital();
}
