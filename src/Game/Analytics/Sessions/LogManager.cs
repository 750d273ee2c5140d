namespace Qel.Analytics;

/// <summary>
/// Where everything reports to. It also counts sessions and playing time: a session ends when the game does or when the player was away for long.
/// </summary>
sealed class LogManager : Reports
{
    const float LongAbsence = 30;
    const string SessionNumber = "session_id", Minutes = "All_Time_Total_Real_Playing_Time";

    PlayingTime all = null!, real = null!, session = null!;
    double leftAt;
    bool hasReturned;

    /// <summary>The number of the present session, from 1.</summary>
    public int Session { get; private set; }
    /// <summary>True from the first session of this run on.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>Seconds of game time in all sessions. Every report wants to know them.</summary>
    public int TotalRealPlayingTime => real.Total;
    /// <summary>As above, but with the time in which the game stood still.</summary>
    public int TotalPlayingTime => all.Total;
    /// <summary>Seconds of game time in this session.</summary>
    public int TotalSessionDurationTime => session.Total;
    public int AllTimeTotalRealPlayingTime { get; private set; }

    public UpgradeOrcElderType TrackUpgradeOrcElderType { get; set; }

    public void LogTimer() => LogTimer(AllTimeTotalRealPlayingTime);

    protected override void Wake()
    {
        var stored = Game.Preferences;
        (all, real, session) = (new(stored, "TOTAL_PLAYING_TIME"), new(stored, "TOTAL_REAL_PLAYING_TIME"), new(stored, "TOTAL_SESSION_DURATION_TIME"));
        (Session, AllTimeTotalRealPlayingTime) = (stored.Get(SessionNumber, 0), stored.Get(Minutes, 0));
        Listen<FocusLost>(_ => leftAt = Game.RunningClock.Now);
        Listen<FocusGained>(_ => hasReturned = true);
        Listen<GamePaused>(_ => SaveTrackingTime());
    }

    protected override void Start() => Run(Begin());

    /// <summary>Only the player can keep this waiting, by not agreeing.</summary>
    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(() => Appsflyer.IsInitialized);
        IncreaseSession();
        IsInitialized = true;
        LogTimer();
        Observable.Interval(TimeSpan.FromMinutes(1), Game.InterfaceClock).Subscribe(_ => CountMinute()).UntilDestroyed(this);
    }

    protected override void Update(float seconds)
    {
        if (!IsInitialized) return;
        if (hasReturned && Game.RunningClock.Now - leftAt >= LongAbsence) IncreaseSession();
        hasReturned = false;
        all.Add(Game.InterfaceClock.Passed);
        real.Add(seconds);
        session.Add(seconds);
    }

    protected override void Despawned() => SaveTrackingTime();

    void IncreaseSession()
    {
        Session++;
        session.Restart();
        Game.Preferences.Set(SessionNumber, Session);
    }

    void CountMinute()
    {
        AllTimeTotalRealPlayingTime++;
        Store();
        LogTimer();
    }

    /// <summary>Reports how long the session has been so far.</summary>
    public void SaveTrackingTime()
    {
        if (IsInitialized) Store();
    }

    void Store()
    {
        foreach (var time in (PlayingTime[])[all, real, session]) time.Store();
        Game.Preferences.Set(Minutes, AllTimeTotalRealPlayingTime);
    }
}
