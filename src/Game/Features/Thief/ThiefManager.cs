using Qel.Analytics;
using Qel.App;
using Qel.Data;
using Qel.Locks;
using Qel.Orders;
using Qel.Production;
using Qel.Workers;

namespace Qel.Features;

/// <param name="IsWin">Whether the player has won. Only known at the end.</param>
readonly record struct ThiefEventState(ThiefTiming Timing, bool IsWin = false);

/// <summary>Decides when thieves come and where, and how their heist has ended.</summary>
sealed class ThiefManager : Component
{
    const float StartDelay = 2, BetweenChecks = 1, AfterHeist = 0.5f;

    [Inject] readonly UserData userData = null!;
    [Inject] readonly ThiefConfig config = null!;
    [Inject] readonly OrderManager orders = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly HeistRewards rewards = null!;
    [Inject] readonly StartGameTimeline timeline = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly CameraController camera = null!;
    [Inject] readonly LogManager log = null!;
    readonly List<ResourceArea> candidates = [];
    float sinceCheck;

    public Subject<ThiefEventState> EventState { get; } = new();
    public ReactiveProperty<int> ThiefCaught { get; } = new();
    public ReactiveProperty<bool> IsInPanicMode { get; } = new();
    public List<Thief> Thieves { get; } = [];
    public HeistData CurrentHeist => config.LoneWolf;
    public bool IsInit { get; private set; }
    public bool IsEnoughLevel => userData.Level >= CurrentHeist.UnlockLevel;

    /// <summary>While this is set, the map answers only to taps on thieves.</summary>
    public bool IsBlockClick
    {
        get => stages.IsBlockClick;
        private set
        {
            stages.IsBlockClick = value;
            Game.Pickables.Only = value ? item => item.Owner.FindAbove<Thief>() != null : null;
        }
    }

    /// <summary>How many thieves have come, which is fewer than planned where few piles are full.</summary>
    public int TargetThiefAmount { get; private set; }

    ThiefData Record => userData.MapData.ThiefData;
    bool IsMonitoring => Record is { IsActive: true, IsTriggered: false };

    /// <summary>Lets thieves come to some areas, one to each.</summary>
    public void StartHeist(IReadOnlyList<ResourceArea> targets)
    {
        TargetThiefAmount = targets.Count;
        ThiefCaught.Value = 0;
        foreach (var area in targets) SpawnThief(area);
        Record.TriggerThief();
        userData.SaveMapData();
        Reach(ThiefTiming.Spawn);
    }

    /// <summary>A thief has come so far.</summary>
    public void Reach(ThiefTiming timing)
    {
        if (timing == CurrentHeist.WarningTiming) EnterPanicMode();
        EventState.OnNext(new(timing));
    }

    public void CatchThief(Thief thief)
    {
        userData.ChangeResource(thief.Type.RewardType, thief.Type.RewardAmount, "Thief");
        userData.ThiefKillCount++;
        ThiefCaught.Value++;
        rewards.SpawnChest(thief.Owner.Position);
        ThiefGone(thief);
    }

    public void ThiefGone(Thief thief)
    {
        Thieves.Remove(thief);
        if (Thieves.Count > 0) return;
        bool isWin = ThiefCaught.Value >= TargetThiefAmount;
        Report(thief, isWin);
        Finish();
        IsInPanicMode.Value = false;
        EventState.OnNext(new(ThiefTiming.End, isWin));
        IsBlockClick = true; // the last tap of the chase is still on its way
        int lost = thief.IsDead ? 0 : thief.Loot.StolenAmount;
        After(AfterHeist, () =>
        {
            IsBlockClick = false;
            if (!isWin && lost > 0 && CurrentHeist.ShowThiefEscapedPopup) rewards.OfferRetrieval(thief.Pile, lost);
        });
    }

    public void Finish()
    {
        Record.StartCooldown();
        userData.SaveMapData();
    }

    protected override void Wake() => views.QueueConditions.Add(() => !IsInPanicMode.Value); // he would get away behind a popup

    protected override void Start() => Run(Begin());

    protected override void Destroyed() => IsBlockClick = false;

    protected override void Update(float seconds)
    {
        if (!IsInit || !userData.IsUnlockedThief || !IsEnoughLevel) return;
        if (!Record.IsActive) CoolDown(seconds);
        else if (IsMonitoring && (sinceCheck += seconds) > BetweenChecks) Check();
    }

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(() => timeline.IsCompleted);
        yield return Wait.Seconds(StartDelay);
        CheckUnlock();
        if (Record is { IsTriggered: true, HasReward: false } && Thieves.Count == 0) Finish(); // the world was left in the middle of one
        userData.OnLevelChanged.Subscribe(_ => CheckUnlock()).UntilDestroyed(this);
        Listen<MsgOnDropWorker>(_ => userData.IsThiefRequireDroppingWorker &= !IsMonitoring);
        IsInit = true;
    }

    void CheckUnlock()
    {
        int world = userData.CurrentWorld + 1;
        if (!userData.IsUnlockedThief && (world > config.UnlockMap || world == config.UnlockMap && userData.Level >= config.UnlockLevel))
            userData.IsUnlockedThief = userData.IsThiefRequireDroppingWorker = true;
        if (!userData.IsUnlockedThief || Record.IsUnlocked || !IsEnoughLevel) return;
        Record.Unlock();
        userData.SaveMapData();
    }

    void CoolDown(float seconds)
    {
        Record.CooldownProgress += seconds;
        if (Record.CooldownProgress < config.Cooldown) return;
        Record.EndCooldown();
        userData.SaveMapData();
    }

    void Check()
    {
        sinceCheck = 0;
        bool isBusy = views.BlockOverworldInteraction || tutorials.IsActive || camera.IsPlaying;
        if (isBusy || userData.IsThiefRequireDroppingWorker || !CurrentHeist.IsEnabled) return;
        candidates.Clear();
        foreach (var stage in stages.UnlockedProductionStages)
            if (IsWorthRobbing(stage.ResourceArea)) candidates.Add(stage.ResourceArea);
        if (candidates.Count == 0) return;
        StartHeist([.. Game.Random.Sample(candidates, CurrentHeist.ThiefAmount)]);
    }

    /// <summary>Whether an area's piles are full of something that nobody is waiting for.</summary>
    bool IsWorthRobbing(ResourceArea area)
    {
        if (area is not { MethodType: GetResourceMethodType.ByHand or GetResourceMethodType.ByMachine, IsStuck: true, BusyProductCount: 0 }) return false;
        foreach (var order in orders.Orders)
            foreach (var wanted in order.Requirements)
                if (!order.IsFulfilled && wanted.ResourceType == area.ProductType) return false;
        return true;
    }

    void SpawnThief(ResourceArea area)
    {
        var type = Game.Random.Pick(CurrentHeist.Types, [.. CurrentHeist.Types.Select(kind => kind.AppearPercentage)]);
        var thief = new Thief(area, CurrentHeist, type, this);
        Thieves.Add(thief);
        Scene.Objects.Add(thief.Build());
        log.LogThiefHeistAppear(area.ProductType, thief.StolenAmountIntended, Record.CurrentHeistId);
    }

    void EnterPanicMode()
    {
        IsBlockClick = true;
        IsInPanicMode.Value = true;
    }

    void Report(Thief last, bool isWin)
    {
        var product = last.Area.ProductType;
        int amount = last.StolenAmountIntended, id = Record.CurrentHeistId;
        if (isWin) log.LogThiefCaughtComplete($"{last.FirstHitPhase}", $"{last.Phase}", product, amount, id, MathF.Round(last.LifeTimer));
        else log.LogThiefCaughtFail(CurrentHeist.Hp, id, $"{last.FirstHitPhase}", product, amount);
    }
}
