namespace Qel.Data;

/// <summary>
/// Lets what runs out, such as a card that was bought, last no shorter because the system's clock was wrong. What begins is noted by
/// <see cref="Latest"/>, and read by <see cref="For"/>.
/// </summary>
/// <remarks>
/// When the clock is set back, nobody can tell whether it was ahead before or is behind now. So the old one goes on in thought, until the
/// clock leaps forward by as much: then it was behind, and is right again. Any other leap is time in which nobody played. Each date is read
/// by the earliest clock that can have noted it, since somebody may well have paid for what ends then.
/// </remarks>
sealed class Clocks(UserData player) : PlayerPart(player)
{
    /// <summary>Nobody minds so little, and a killed game may not know of it.</summary>
    static readonly TimeSpan slack = TimeSpan.FromMinutes(1);
    /// <summary>No empty battery sets a clock back by more.</summary>
    static readonly TimeSpan farthest = TimeSpan.FromDays(36525);
    /// <summary>Whoever sets a clock right by hand may miss the hour.</summary>
    const double NearlyRight = 0.9;
    /// <summary>Each one doubles the clocks that there may have been.</summary>
    const int MostSetBacks = 12;
    readonly PreferenceProperty<ClockRecord> kept = player.Values.Json<ClockRecord>("CLOCKS");
    ClockRecord record = new();
    DateTime seen;

    List<SetBack> SetBacks => record.SetBacks;

    /// <summary>By how much the clock that is farthest ahead differs from the present one.</summary>
    TimeSpan Lead
    {
        get
        {
            var lead = TimeSpan.Zero;
            foreach (var setBack in SetBacks)
                if (setBack.IsOpen) lead += setBack.By;
            return lead;
        }
    }

    /// <summary>The time by which to note what begins.</summary>
    /// <param name="now">The present time, in any zone.</param>
    public DateTime Latest(DateTime now)
    {
        Look();
        return now + Lead;
    }

    /// <summary>The time by the clock that has noted a date.</summary>
    /// <param name="now">The present time, in the date's zone.</param>
    /// <param name="wait">The farthest that the date can have lain ahead.</param>
    public DateTime For(DateTime now, DateTime date, TimeSpan wait = default)
    {
        Look();
        return FindEarliest(now, date, wait, SetBacks.Count) ?? now + Lead;
    }

    /// <summary>For dates that are kept as ticks.</summary>
    public DateTime For(DateTime now, long ticks, TimeSpan wait = default) =>
        For(now, new DateTime(Math.Clamp(ticks, 0, DateTime.MaxValue.Ticks)), wait);

    /// <param name="count">Only so many set-backs may be undone. The later ones have had their turn.</param>
    DateTime? FindEarliest(DateTime now, DateTime date, TimeSpan wait, int count)
    {
        if (!date.IsAstray(now, wait, out _)) return now;
        if (date - wait - now < 2 * slack) return date - wait;
        if (count == 0) return null;
        var undone = FindEarliest(now + SetBacks[count - 1].By, date, wait, count - 1);
        var left = FindEarliest(now, date, wait, count - 1);
        return left == null || undone < left ? undone : left;
    }

    public override void BringUpToDate(int version) => Look();

    void Look()
    {
        var now = Game.Wall.Utc;
        if (record != kept.Value) TakeUp(kept.Value, now);
        var leap = now - seen;
        if (leap < TimeSpan.Zero && leap >= -slack) return;
        seen = now;
        bool hasLeapt = leap.Duration() > slack;
        if (hasLeapt) Follow(leap);
        else if ((now - record.Seen).Duration() < slack) return;
        record.Seen = now;
        kept.Save();
    }

    /// <summary>After the start, and when a backup has taken the place of the player's state.</summary>
    void TakeUp(ClockRecord stored, DateTime now)
    {
        record = stored;
        SetBacks.RemoveAll(setBack => setBack.By <= TimeSpan.Zero || setBack.By > farthest);
        seen = record.Seen;
        if (seen != default) return;
        var away = Player.HomeTime - (Player.GetHomeTime(PreferenceKey.OFFLINE_TIME) ?? Player.HomeTime); // all that older versions knew
        seen = away.Duration() < farthest ? now - away : now;
    }

    void Follow(TimeSpan leap)
    {
        if (leap < TimeSpan.Zero && -leap < farthest) Open(-leap);
        while (leap > slack && SetBacks.FindLastIndex(setBack => setBack.IsOpen) is >= 0 and var last && leap >= NearlyRight * SetBacks[last].By)
        {
            leap -= SetBacks[last].By;
            SetBacks[last] = SetBacks[last] with { IsOpen = false };
            if (leap < -slack) Open(-leap);
        }
    }

    void Open(TimeSpan by)
    {
        SetBacks.RemoveAll(setBack => !setBack.IsOpen && (setBack.By - by).Duration() < slack);
        SetBacks.Add(new(by, IsOpen: true));
        while (SetBacks.Count > MostSetBacks || Lead > farthest) SetBacks.RemoveAt(Math.Max(0, SetBacks.FindIndex(setBack => !setBack.IsOpen)));
    }
}

/// <summary>What is kept of the system's clock.</summary>
sealed class ClockRecord
{
    /// <summary>When the game last looked at it, in universal time.</summary>
    public DateTime Seen { get; set; }
    /// <summary>The last ones, the newest at the end. Those that are set right stay, since other dates may have been noted by such a clock.</summary>
    public List<SetBack> SetBacks { get; init; } = [];
}

/// <param name="IsOpen">The clock has not been set right since. It may well have been ahead before.</param>
readonly record struct SetBack(TimeSpan By, bool IsOpen);

partial class UserData
{
    public Clocks Clocks => Part<Clocks>();
}
