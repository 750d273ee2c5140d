namespace Qel.Data;

/// <summary>
/// Lets what runs out, such as a card that was bought, run no shorter because the system's clock was wrong. What begins is noted by
/// <see cref="Latest"/>, and read by <see cref="For"/>.
/// </summary>
/// <remarks>
/// When the clock is set back, nobody can tell whether it was ahead before or is behind now. So the old one goes on in thought, and each date
/// is read by the first clock by which it can be believed. If the clock then leaps forward by as much, it was behind, and both are one again.
/// Every other leap is time in which nobody played.
/// </remarks>
sealed class Clocks(UserData player) : PlayerPart(player)
{
    /// <summary>Nobody minds so little, and a killed game may not know of it.</summary>
    static readonly TimeSpan slack = TimeSpan.FromMinutes(1);
    /// <summary>No battery that is empty sets a clock back by more.</summary>
    static readonly TimeSpan farthest = TimeSpan.FromDays(36525);
    /// <summary>Whoever sets a clock right by hand may not hit the minute, or the day.</summary>
    const double NearlyRight = 0.9;
    readonly PreferenceProperty<ClockRecord> kept = player.Values.Json<ClockRecord>("CLOCKS");
    ClockRecord record = new();
    DateTime seen;

    /// <summary>The time by the clock that is farthest ahead.</summary>
    /// <param name="now">The time by the present one, of any zone.</param>
    public DateTime Latest(DateTime now)
    {
        Look();
        foreach (var setBack in record.SetBacks) now += setBack;
        return now;
    }

    /// <summary>The time by the clock by which a date was noted.</summary>
    /// <param name="now">The time by the present one, in the date's zone.</param>
    /// <param name="wait">The farthest that the date can have lain ahead.</param>
    public DateTime For(DateTime now, DateTime date, TimeSpan wait = default)
    {
        Look();
        for (int i = record.SetBacks.Count - 1; i >= 0 && date.IsAstray(now, wait, out _); i--) now += record.SetBacks[i];
        return now;
    }

    public override void BringUpToDate(int version) => Look();

    void Look()
    {
        var now = Game.Wall.Utc;
        if (record != kept.Value) TakeUp(kept.Value, now);
        var leap = now - seen;
        seen = now;
        if (leap.Duration() > slack) Follow(leap);
        if ((now - record.Seen).Duration() < slack) return;
        record.Seen = now;
        kept.Save();
    }

    /// <summary>After the start, or when a backup has taken the place of the player's state.</summary>
    void TakeUp(ClockRecord stored, DateTime now)
    {
        record = stored;
        record.SetBacks.RemoveAll(setBack => setBack <= TimeSpan.Zero || setBack > farthest);
        seen = record.Seen != default ? record.Seen
            : now + ((Player.GetHomeTime(PreferenceKey.OFFLINE_TIME) ?? Player.HomeTime) - Player.HomeTime); // older versions knew only this
    }

    void Follow(TimeSpan leap)
    {
        var setBacks = record.SetBacks;
        if (leap < TimeSpan.Zero) setBacks.Add(-leap);
        while (setBacks.Count > 0 && leap > slack && leap >= NearlyRight * setBacks[^1])
        {
            leap -= setBacks[^1];
            setBacks.RemoveAt(setBacks.Count - 1);
            if (leap < -slack) setBacks.Add(-leap);
        }
        while (setBacks.Aggregate(TimeSpan.Zero, (sum, setBack) => sum + setBack) > farthest) setBacks.RemoveAt(0);
        kept.Save();
    }
}

sealed class ClockRecord
{
    /// <summary>When the game last looked at the clock, in universal time.</summary>
    public DateTime Seen { get; set; }
    /// <summary>By how much it was set back each time, unless it was set right since.</summary>
    public List<TimeSpan> SetBacks { get; init; } = [];
}

partial class UserData
{
    public Clocks Clocks => Part<Clocks>();
}
