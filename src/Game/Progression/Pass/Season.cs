using Engine.Time;
using Qel.Data;

namespace Qel.Progression;

/// <summary>When the season of the pass begins and ends: on a date for all, or for each player when he gets there.</summary>
sealed class Season(PassBook book, KelvraPassConfig config, WallClock wall, Clocks clocks)
{
    /// <summary>The start is noted without its zone, and the player may have flown to the west.</summary>
    static readonly TimeSpan farthestFlight = TimeSpan.FromDays(1);

    bool IsOwn => config.UseLocalTime || config.DateTimeValue == default;
    TimeSpan Duration => TimeSpan.FromDays(config.DurationPass);
    DateTime OwnNow => clocks.For(wall.Local, book.Record.DateTimeLocalValue, farthestFlight);
    TimeSpan Elapsed => IsOwn ? Between(book.Record.DateTimeLocalValue, OwnNow) : Between(config.DateTimeValue, wall.Local);

    public bool HasBegun => IsOwn || Elapsed >= TimeSpan.Zero;
    public bool HasEnded => Elapsed > Duration;
    public int ElapsedSeconds => (int)Math.Clamp(Elapsed.TotalSeconds, 0, int.MaxValue);

    /// <summary>Empty when it has ended. Under a clock that was set back it is never more than a whole season.</summary>
    public string Time => (Elapsed < TimeSpan.Zero ? Duration : Duration - Elapsed) switch
    {
        { Ticks: < 0 } => "",
        { Days: > 0 } left => StringPool.Write($"{left.Days}d {left.Hours}h"),
        { Hours: > 0 } left => StringPool.Write($"{left.Hours}h {left.Minutes}m"),
        var left => StringPool.Write($"{left.Minutes}m {left.Seconds}s"),
    };

    static TimeSpan Between(DateTime start, DateTime now) => now.ToUniversalTime() - start.ToUniversalTime();

    /// <summary>A player's own season begins now, unless it has a start. One that no clock can have noted is none.</summary>
    public void SetDefaultDate()
    {
        var start = book.Record.DateTimeLocalValue;
        bool hasStart = start != default && !start.IsAstray(OwnNow, farthestFlight, out _);
        if (!IsOwn || hasStart) return;
        book.Record.DateTimeLocalValue = clocks.Latest(wall.Local);
        book.SaveKelvraPassData();
    }
}
