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
    public string Time => HasEnded ? "" : Utility.TimeToString(Elapsed < TimeSpan.Zero ? Duration : Duration - Elapsed);

    static TimeSpan Between(DateTime start, DateTime now) => now.ToUniversalTime() - start.ToUniversalTime();

    /// <summary>A player's own season begins now, unless it has a start.</summary>
    public void SetDefaultDate()
    {
        if (!IsOwn || book.Record.DateTimeLocalValue != default) return;
        book.Record.DateTimeLocalValue = clocks.Latest(wall.Local);
        book.SaveKelvraPassData();
    }
}
