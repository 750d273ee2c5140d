using System.Globalization;
using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>The clock for dates that are stored without their zone.</summary>
partial class UserData
{
    const string Form = "MM/dd/yyyy HH:mm:ss";
    /// <summary>A day in minutes. No time zone is as far away.</summary>
    const int Day = 24 * 60;

    /// <summary>
    /// The local time of the place where the game was first played. No flight and no summer time moves it, or they would hold up whatever waits.
    /// Only the days of the calendar begin by the clock where the player is.
    /// </summary>
    public DateTime HomeTime => new(game.Wall.Utc.Ticks + values.Get(HOME_UTC_MINUTES, ZoneHere) * TimeSpan.TicksPerMinute);

    /// <summary>A date of this clock that was noted under a name, or null.</summary>
    public DateTime? GetHomeTime(ValueName key) =>
        DateTime.TryParseExact(values.Get(key, ""), Form, CultureInfo.InvariantCulture, default, out var time) ? time : null;

    public void SetHomeTime(ValueName key, DateTime time) => values.Set(key, time.ToString(Form, CultureInfo.InvariantCulture));

    int ZoneHere => (int)(game.Wall.Local - game.Wall.Utc).TotalMinutes;

    void RememberHome()
    {
        if (values.Get(HOME_UTC_MINUTES, Day) is not (> -Day and < Day)) values.Set(HOME_UTC_MINUTES, ZoneHere);
    }
}
