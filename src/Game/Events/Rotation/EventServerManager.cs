using Protocol;
using Qel.App;
using Qel.Data;
using Qel.Online;

namespace Qel.Events;

/// <summary>
/// Decides which event is the player's. His first one begins when he is far enough; later ones follow the server's schedule.
/// A run goes from running to ended, wiped and claimed, and only then may the next one begin. Each step is stored.
/// </summary>
sealed partial class EventServerManager : Component
{
    /// <summary>The main world whose level opens the events.</summary>
    const int SecondWorld = 1;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly EventServerConfig config = null!;
    [Inject] readonly CaravanRateConfig rates = null!;
    [Inject] readonly NetworkManager network = null!;
    [Inject] readonly LeaderboardNetworkManager boards = null!;
    [Inject] readonly DataFlow dataFlow = null!;
    [Inject] readonly ITravel travel = null!;
    readonly List<TimedEvent> kinds = [];
    Task<int>? levelInSecondWorld;

    /// <summary>A run has begun, ended, or been claimed.</summary>
    public Subject<Unit> OnChanged { get; } = new();
    /// <summary>The events that can be played. Runs of other kinds in the schedule are passed over.</summary>
    public List<TimedEvent> Kinds => kinds;
    /// <summary>The event that is running, or waits for its last claims.</summary>
    public TimedEvent? Current
    {
        get
        {
            foreach (var kind in kinds)
                if (kind.IsCurrent) return kind;
            return null;
        }
    }
    public TimedEvent? Running => userData.HasFinishedEvent ? null : Current;
    /// <summary>-1 in the first event, which the player has for himself.</summary>
    public string EventCode => boards.RunningEvent?.Code ?? "-1";

    /// <summary>To be called when a feature wakes.</summary>
    public void Add(TimedEvent kind)
    {
        kinds.Add(kind);
        dataFlow.AddMode(kind.MapId, () => kind.Mode);
    }

    public EventConfig? CheckHasEventComingSoon(TimedEvent kind) => network.CheckEventComingSoon(kind.Name);

    protected override void Wake()
    {
        dataFlow.IsEventOverHere = IsOverHere;
        dataFlow.EventTimeLeft = () => Current?.RemainingTime;
        userData.OnLoadWorld.Subscribe(_ => PayWhatIsDone()).UntilDestroyed(this);
        userData.OnLoadWorldCompleted.Subscribe(_ => levelInSecondWorld = null).UntilDestroyed(this);
        Observable.Interval(TimeSpan.FromSeconds(1), Game.InterfaceClock).Subscribe(_ => Tick()).UntilDestroyed(this);
    }

    void Tick()
    {
        if (!dataFlow.IsMapDataReady || !travel.IsLoadingFinished) return;
        ForgetFarDates();
        if (HasEndedTooSoon) GoOn();
        if (Running is { RemainingTime.Ticks: < 1 } over) End(over);
        if (Current is { IsRunning: false } ended && userData.CurrentWorld == ended.MapId) travel.LoadWorldScene(userData.LastWorld);
        if (!userData.HasStartEventBase && IsFarEnough()) BeginFirst();
        else if (userData.HasStartEventBase && Current == null) BeginNext();
        if (Running != null && userData is { HasPassedBasicEvent: true, IsEventOfThisClock: true } && !IsRunningEntry(boards.RunningEvent)) FindRunningEntry();
        else if (Current == null || !userData.HasPassedBasicEvent) boards.RunningEvent = null;
    }

    bool IsOverHere() => userData.CurrentMapType != MapType.Normal && userData.CurrentEventServerName != ""
        && (userData.HasFinishedEvent || userData.EventTimeLeft <= TimeSpan.Zero);

    bool IsFarEnough()
    {
        int map = userData.HighestUnlockedWorld + 1;
        if (map < config.UnlockMap) return false;
        int level = userData.CurrentWorld == SecondWorld ? userData.Level : StoredLevel();
        return level != -1 && (map > config.UnlockMap || level >= config.UnlockLevel);
    }

    /// <summary>
    /// The player's level in the second world. Read once in each world, since it cannot change meanwhile. -1 until it is known, and if it cannot be.
    /// </summary>
    int StoredLevel() => (levelInSecondWorld ??= userData.FindUserLevelInMap02()).IsCompletedSuccessfully ? levelInSecondWorld.Result : -1;

    /// <summary>Begins the player's first event, of any kind but that which the schedule brings next.</summary>
    void BeginFirst()
    {
        var now = userData.Clocks.Latest(Game.Wall.Local);
        var end = now.AddHours(config.EventDuration);
        var following = network.EventConfigs?.Where(run => run.EndDate > end).MinBy(run => run.StartDate);
        var choice = kinds.FindAll(kind => config.EventServerTypes.Contains(kind.Type));
        if (choice.Count > 1) choice.RemoveAll(kind => kind.Name == following?.Name);
        if (choice.Count == 0) return;
        userData.HasStartEventBase = true;
        Begin(Game.Random.Pick(choice), now, end);
    }

    void BeginNext()
    {
        foreach (var kind in kinds)
        {
            // A clock that is set back must not bring a run round for the second time.
            if (network.CheckEventAvailableByName(kind.Name, Game.Wall.Local, rates.MinStartEventTime) is not { } run) continue;
            if (run.EndDate <= userData.EventPreviousEndDate) continue;
            Begin(kind, run.StartDate, run.EndDate);
            return;
        }
    }

    public void Begin(TimedEvent kind, DateTime start, DateTime end)
    {
        userData.CurrentEventServerName = kind.Name;
        userData.HasFinishedEvent = false;
        boards.RunningEvent = null;
        userData.EventStartDate = start;
        userData.EventEndDate = end;
        userData.UserJoinEventDate = userData.Clocks.For(Game.Wall.Local, start);
        kind.Loop++;
        kind.Begin(start);
        Keep();
    }

    /// <summary>
    /// Finds the player's run in the server's schedule. A run ends when the server says, and now if it knows nothing of it: another server may have
    /// made up the run, or its end.
    /// </summary>
    void FindRunningEntry()
    {
        boards.RunningEvent = network.EventConfigs?.FirstOrDefault(IsRunningEntry);
        if (network.KnowsTime(Game.Wall.Local)) userData.EventEndDate = boards.RunningEvent?.EndDate ?? Game.Wall.Local;
    }

    bool IsRunningEntry(EventConfig? run) => run?.Name == userData.CurrentEventServerName && run.StartDate == userData.EventStartDate;

    void Keep()
    {
        userData.SaveNow();
        OnChanged.OnNext(default);
    }
}
