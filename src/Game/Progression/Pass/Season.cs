using Engine.Time;
using Qel.Data;

namespace Qel.Progression;

/// <summary>When the season of the pass begins and ends: on a date for all, or for each player when he gets there.</summary>
sealed class Season(PassBook book, KelvraPassConfig config, WallClock wall)
{
    bool IsOwn => config.UseLocalTime || config.DateTimeValue == default;
    TimeSpan Duration => TimeSpan.FromDays(config.DurationPass);
    TimeSpan Elapsed => wall.Local.ToUniversalTime() - (IsOwn ? book.Record.DateTimeLocalValue : config.DateTimeValue).ToUniversalTime();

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

    /// <summary>A player's own season begins now, unless it has a start. One from a clock that was days ahead is none.</summary>
    public void SetDefaultDate()
    {
        var start = book.Record.DateTimeLocalValue;
        bool hasStart = start != default && !start.IsAstray(wall.Local, TimeSpan.FromDays(1), out _);
        if (!IsOwn || hasStart) return;
        book.Record.DateTimeLocalValue = wall.Local;
        book.SaveKelvraPassData();
    }
}
