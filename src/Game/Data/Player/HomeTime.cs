using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>The clock for dates that are stored without their zone.</summary>
partial class UserData
{
    /// <summary>
    /// The local time of the place where the game was first played. No flight and no summer time moves it, or they would hold up whatever waits.
    /// Only the days of the calendar begin by the clock where the player is.
    /// </summary>
    public DateTime HomeTime => new(game.Wall.Utc.Ticks + values.Get(HOME_UTC_MINUTES, ZoneHere) * TimeSpan.TicksPerMinute);

    int ZoneHere => (int)(game.Wall.Local - game.Wall.Utc).TotalMinutes;

    void RememberHome()
    {
        if (!values.Has(HOME_UTC_MINUTES)) values.Set(HOME_UTC_MINUTES, ZoneHere);
    }
}
