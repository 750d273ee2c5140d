using System.Globalization;

namespace Qel.Progression;

/// <summary>How the start of a season is written, in tables and in saved files: "2026-01-31 18:00:00".</summary>
static class SeasonDate
{
    const string Pattern = "yyyy-MM-dd HH:mm:ss";

    /// <summary>The earliest date there is when the text cannot be read.</summary>
    public static DateTime Read(string text) =>
        DateTime.TryParseExact(text, Pattern, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : default;

    public static string Write(DateTime date) => date.ToString(Pattern, CultureInfo.InvariantCulture);
}
