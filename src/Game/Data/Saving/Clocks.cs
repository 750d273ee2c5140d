namespace Qel.Data;

/// <summary>
/// Lets what runs out, such as a card that was bought, last as long as it should, also when the system's clock was wrong. What begins is noted
/// by <see cref="Latest"/>, and read by <see cref="For"/>.
/// </summary>
/// <remarks>
/// When the clock is set back, nobody can tell whether it was ahead before or is behind now. So the old one goes on in thought, until the
/// clock leaps forward by as much: then it was behind, and is right again. Any other leap is time in which nobody played. Each date is read
/// by the earliest clock that can have noted it, since somebody may well have paid for what ends then.
/// </remarks>
sealed class Clocks(UserData player) : PlayerPart(player)
{
    /// <summary>The difference up to which two clocks count as the same. Nobody minds so little, and a killed game may not know of it.</summary>
    static readonly TimeSpan slack = TimeSpan.FromMinutes(1);
    /// <summary>Seconds of play after which a clock counts as right. Most wrong ones are set right sooner.</summary>
    const double Proof = 20;
    /// <summary>How far a clock can be wrong at most, as dates end with the year 9999.</summary>
    static readonly TimeSpan farthest = TimeSpan.FromDays(2_000_000);
    /// <summary>The share of a set-back by which the clock must leap forward to be right again. Whoever sets it by hand may miss the hour.</summary>
    const double NearlyRight = 0.9;
    /// <summary>How many set-backs are remembered. Each one doubles the clocks that there may have been.</summary>
    const int MostSetBacks = 8;
    readonly PreferenceProperty<ClockRecord> kept = player.Values.Json<ClockRecord>("CLOCKS");
    /// <summary>How far each clock that there may have been is ahead of the present one, which is the first.</summary>
    readonly List<TimeSpan> leads = [];
    ClockRecord record = new();
    DateTime seen;
    double lastLeap;

    List<SetBack> SetBacks => record.SetBacks;

    /// <summary>How far the clock that goes on in thought is ahead of the present one.</summary>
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

    /// <summary>Whether the clock has gone on evenly for some seconds of play. What cannot be given back is not taken before that.</summary>
    public bool HasHeld
    {
        get
        {
            Look();
            return Game.InterfaceClock.Now - lastLeap > Proof;
        }
    }

    /// <summary>Whether the clock was ever set back, as far as is remembered.</summary>
    public bool WasSetBack
    {
        get
        {
            Look();
            return SetBacks.Count > 0;
        }
    }

    /// <summary>The time by which to note what begins.</summary>
    /// <param name="now">The present time, in any zone.</param>
    public DateTime Latest(DateTime now)
    {
        Look();
        return now + Lead;
    }

    /// <summary>
    /// The time by the clock that has noted a date. It is that on the wall if none that is remembered can have done so: a sheet may have changed since,
    /// or the player may have flown.
    /// </summary>
    /// <param name="now">The present time, in the date's zone.</param>
    /// <param name="wait">How far the date lay ahead when it was noted.</param>
    public DateTime For(DateTime now, DateTime date, TimeSpan wait = default)
    {
        Look();
        var needed = date - now - wait;
        foreach (var lead in leads)
            if (lead > needed - 2 * slack) return now + (lead > needed ? lead : needed);
        return now;
    }

    /// <summary>The time by the clock that has noted a date, for dates that are kept as ticks.</summary>
    public DateTime For(DateTime now, long ticks, TimeSpan wait = default) =>
        For(now, new DateTime(Math.Clamp(ticks, 0, DateTime.MaxValue.Ticks)), wait);

    public override void BringUpToDate() => Look();

    void Look()
    {
        var now = Game.Wall.Utc;
        if (record != kept.Value) TakeUp(kept.Value, now);
        var leap = now - seen;
        if (leap < TimeSpan.Zero && leap >= -slack) return;
        seen = now;
        if (leap.Duration() > slack) lastLeap = Game.InterfaceClock.Now;
        if (leap < -slack) Open(-leap);
        else if (leap > slack) Close(leap);
        else if ((now - record.Seen).Duration() < slack) return;
        record.Seen = now;
        kept.Save();
    }

    /// <summary>Takes up what is stored, after the start and when a backup has taken the place of the player's state.</summary>
    void TakeUp(ClockRecord stored, DateTime now)
    {
        record = stored;
        SetBacks.RemoveAll(setBack => setBack.By <= TimeSpan.Zero || setBack.By > farthest);
        SetBacks.RemoveRange(0, Math.Max(0, SetBacks.Count - MostSetBacks));
        FindLeads();
        seen = record.Seen == default ? now : record.Seen;
    }

    void Open(TimeSpan by)
    {
        if (Lead + by > farthest) return;
        SetBacks.RemoveAll(setBack => !setBack.IsOpen && (setBack.By - by).Duration() < slack);
        SetBacks.Add(new(by, IsOpen: true));
        if (SetBacks.Count > MostSetBacks) ForgetOne();
        FindLeads();
        kept.Save();
    }

    void ForgetOne()
    {
        int closed = SetBacks.FindIndex(setBack => !setBack.IsOpen);
        if (closed < 0) SetBacks[1] = SetBacks[1] with { By = SetBacks[0].By + SetBacks[1].By }; // the clock in thought must not go back
        SetBacks.RemoveAt(Math.Max(0, closed));
    }

    void Close(TimeSpan leap)
    {
        while (leap > slack && SetBacks.FindLastIndex(setBack => setBack.IsOpen) is >= 0 and var last && leap >= NearlyRight * SetBacks[last].By)
        {
            leap -= SetBacks[last].By;
            SetBacks[last] = SetBacks[last] with { IsOpen = false };
        }
        if (leap < -slack) Open(-leap);
    }

    /// <summary>
    /// Works out all clocks that there may have been. Any of the set-backs may have made a clock right, and any may have made it wrong.
    /// </summary>
    void FindLeads()
    {
        leads.Clear();
        leads.Add(TimeSpan.Zero);
        foreach (var setBack in SetBacks)
            for (int i = leads.Count - 1; i >= 0; i--)
                if (leads[i] + setBack.By <= farthest) leads.Add(leads[i] + setBack.By);
        leads.Sort();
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
