using Qel.Data;
using Qel.Online;

namespace Qel.Analytics;

/// <summary>
/// Where everything reports to. It also counts sessions and playing time: a session ends with the game, or when the player comes back after long.
/// </summary>
sealed partial class LogManager : Reports
{
    [Inject] readonly UserDataConfig config = null!;
    [Inject] readonly SaveLoadManager backups = null!;

    // Seconds that are not stored yet.
    double all, real, session;
    double leftAt;
    bool hasReturned;

    /// <summary>True from the first session of this run on.</summary>
    public bool IsInitialized { get; private set; }
    /// <summary>The number of the present session, from 1.</summary>
    public int Session => userData.SessionId;

    /// <summary>Seconds of game time in all sessions. Every report wants to know them.</summary>
    public int TotalRealPlayingTime => userData.TotalRealPlayingTime + (int)real;
    /// <summary><see cref="TotalRealPlayingTime"/> with the time in which the game stood still.</summary>
    [Unused] public int TotalPlayingTime => userData.TotalPlayingTime + (int)all;
    /// <summary>Seconds of game time in this session.</summary>
    public int TotalSessionDurationTime => userData.TotalSessionDurationTime + (int)session;

    public UpgradeOrcElderType TrackUpgradeOrcElderType { get; [Unused] set; }

    protected override void Wake()
    {
        Listen<FocusLost>(_ => leftAt = Game.RunningClock.Now);
        Listen<FocusGained>(_ => hasReturned = true);
        Listen<GamePaused>(_ => SaveTrackingTime());
    }

    protected override void Start() => Run(Begin());

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(() => userData.HasAgreedToPolicy);
        IsInitialized = true;
        IncreaseSession();
        LogTimer();
        Observable.Interval(TimeSpan.FromMinutes(1), Game.InterfaceClock).Subscribe(_ => CountMinute()).UntilDestroyed(this);
    }

    protected override void Update(float seconds)
    {
        bool wasLong = hasReturned && Game.RunningClock.Now - leftAt >= config.MinIntervalAppsFlyer;
        hasReturned = false;
        if (!IsInitialized) return;
        if (wasLong) IncreaseSession();
        all += Game.InterfaceClock.Passed;
        real += seconds;
        session += seconds;
    }

    protected override void Despawned() => SaveTrackingTime();

    void IncreaseSession()
    {
        userData.SessionId++;
        userData.TotalSessionDurationTime = 0;
        session = 0;
        LogSessionStart(userData.CurrentWorld + 1, userData.HighestUnlockedWorld + 1, Session);
        backups.TriggerBackupData(LocationSave.StartSession);
    }

    public override void LogPurchase(
        int mapId, int maxMap, int userLevel, float gold, float gem, float elixir, int session,
        int totalPlayingTime, string sku, string orderId, PurchaseState purchaseState, string revenue,
        string currency, PurchasePath purchasePath, GameModeInfo gameModeInfo)
    {
        base.LogPurchase(
            mapId, maxMap, userLevel, gold, gem, elixir, session, totalPlayingTime, sku, orderId,
            purchaseState, revenue, currency, purchasePath, gameModeInfo);
        backups.TriggerBackupData(LocationSave.IAPPurchase);
    }

    void CountMinute()
    {
        userData.AllTimeTotalRealPlayingTime++;
        Store();
        LogTimer();
    }

    void LogTimer() => LogTimer(userData.AllTimeTotalRealPlayingTime);

    /// <summary>Reports how long the session has been so far.</summary>
    public void SaveTrackingTime()
    {
        if (!IsInitialized) return;
        LogSessionResult(userData.CurrentWorld + 1, userData.HighestUnlockedWorld + 1, Session, TotalSessionDurationTime);
        Store();
    }

    void Store()
    {
        userData.TotalPlayingTime += TakeWhole(ref all);
        userData.TotalRealPlayingTime += TakeWhole(ref real);
        userData.TotalSessionDurationTime += TakeWhole(ref session);
    }

    static int TakeWhole(ref double seconds)
    {
        int whole = (int)seconds;
        seconds -= whole;
        return whole;
    }
}
