namespace Qel.Data;

/// <summary>
/// The rule for every date that is stored: it lies ahead by no more than the wait that it ends, and a beginning not at all. One that does was
/// noted while the system's clock was ahead, or the sheet let everybody wait longer. Whoever waits for it takes the latest date in its place, or he
/// would wait until the clock gets there. What runs out instead of being waited for goes by <see cref="Clocks"/>.
/// </summary>
static class StoredDates
{
    /// <param name="wait">The longest there can be.</param>
    public static bool IsAstray(this DateTime date, DateTime now, TimeSpan wait, out DateTime latest) => date > (latest = Latest(now, wait));

    /// <summary>Whether a beginning lies ahead, as none should.</summary>
    public static bool IsAstray(this DateTime date, DateTime now) => date > now;

    /// <summary>Whether a date that is kept as ticks lies farther ahead than it can.</summary>
    public static bool IsAstray(this long ticks, DateTime now, TimeSpan wait, out long latest) => ticks > (latest = Latest(now, wait).Ticks);

    /// <summary>
    /// The latest date at which a wait can end. The wait is worked out from stored values, too. Where one of them is missing, it may be below zero or
    /// thousands of years.
    /// </summary>
    static DateTime Latest(DateTime now, TimeSpan wait) =>
        wait < TimeSpan.Zero ? now : wait < DateTime.MaxValue - now ? now + wait : DateTime.MaxValue;
}
