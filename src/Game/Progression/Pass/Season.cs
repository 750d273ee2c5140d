using Qel.Data;

namespace Qel.Progression;

/// <summary>When the season of the pass begins and ends: on a date for all, or for each player when he gets there.</summary>
sealed class Season(PassBook book, KelvraPassConfig config, UserData userData)
{
    bool IsOwn => config.UseLocalTime || config.DateTimeValue == default;
    TimeSpan Duration => TimeSpan.FromDays(config.DurationPass);
    DateTime OwnStart => book.Record.DateTimeLocalValue;
    TimeSpan Elapsed => IsOwn
        ? userData.Clocks.For(userData.HomeTime, OwnStart) - OwnStart
        : userData.Game.Wall.Utc - config.DateTimeValue.ToUniversalTime();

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

    /// <summary>A player's own season begins now, unless it has a start.</summary>
    public void SetDefaultDate()
    {
        if (!IsOwn || OwnStart != default) return;
        book.Record.DateTimeLocalValue = userData.Clocks.Latest(userData.HomeTime);
        book.SaveKelvraPassData();
    }
}
