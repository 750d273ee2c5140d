using Qel.Analytics;
using Qel.Data;
using Qel.Rewards;
using static Qel.Data.PreferenceKey;

namespace Qel.Shop;

/// <summary>A ladder of steps, some free and some bought, that are taken in order. It is open for a while, rests, and begins again.</summary>
abstract class Trail : TimedOffer
{
    [Inject] protected readonly TreasureTrailConfig mainConfig = null!;
    [Inject] readonly LogManager log = null!;

    public abstract string Title { get; }
    protected abstract TreasureTrailConfig Config { get; }
    public abstract override TrailRecord Record { get; }
    protected abstract RewardSource Source { get; }
    /// <summary>The world whose rewards a round pays that begins now.</summary>
    protected abstract int TargetMap { get; }

    protected override string[] Products => field ??= [.. Steps.Where(step => step.IsIAP).Select(SkuOf)];
    protected override TimeSpan Window => TimeSpan.FromHours(Config.Duration);
    TimeSpan Round => Window + TimeSpan.FromHours(Config.Cooldown);
    protected override bool IsDueForReset => Now >= Record.NextReset;

    public TreasureTrailConfigData[] Steps => Config.Collection;
    /// <summary>The next step to be taken, counted from 1.</summary>
    public int CurrentStep => Record.Step;
    public bool HasExpired => !base.IsAvailable;
    public override bool IsAvailable => !HasExpired && CurrentStep <= Steps.Length;
    public override bool HasNews => Config.GetConfigData(CurrentStep) is { IsIAP: false };

    public string SkuOf(TreasureTrailConfigData step) => catalogue.GetSKU(step.IAPPackageType)!;
    public Goods GoodsOf(TreasureTrailConfigData step) => new(Source, step.GetRewardData(Record.TargetMap));

    /// <summary>Does nothing for a step that costs money, or whose turn it is not.</summary>
    public void ClaimFreeStep(TreasureTrailConfigData step)
    {
        if (!IsAvailable || step.IsIAP || step.Step != CurrentStep) return;
        iap.Give(Collect(step));
        Changed.OnNext(default);
    }

    public override void Tick()
    {
        if (Record.NextReset.IsAstray(Now, Round, out var latest)) Record.NextReset = latest;
        if (IsTriggered && HasExpired && HasBought) GiveFreeSteps();
        base.Tick();
    }

    bool HasBought
    {
        get
        {
            foreach (var step in Steps)
                if (step.IsIAP && step.Step < CurrentStep) return true;
            return false;
        }
    }

    /// <summary>Gives the free steps behind one that was bought. They belong to the buyer, also when he has not taken them in time.</summary>
    void GiveFreeSteps()
    {
        while (CurrentStep <= Steps.Length && Config.GetConfigData(CurrentStep) is { IsIAP: false } next) iap.Give(Collect(next));
    }

    protected override Goods Deliver(string sku) => Collect(Config.GetConfigData(catalogue.GetPackConfig(sku).PackageType)!);

    Goods Collect(TreasureTrailConfigData step)
    {
        log.LogTreasureTrailClaim(userData.HasPurchaseNoAdsPack ? "NoAds" : "Normal", CurrentStep);
        if (step.Step == CurrentStep) Record.Step++; // one paid long after it was asked for takes none away from the next round
        return GoodsOf(step);
    }

    protected override void Begin()
    {
        Record.Step = 1;
        Record.TargetMap = TargetMap;
        RunFromNow();
        Record.NextReset = Now + Round;
    }
}

sealed class TreasureTrailManager : Trail
{
    [Inject] readonly StarterPackManager starterPack = null!;

    public override string Title => "Crumb Trail";
    public override TrailRecord Record => field ??= new(userData.Values, HAS_TRIGGERS_TREASURE_TRAIL, TREASURE_TRAIL_EXPIRED_TIME,
        TREASURE_TRAIL_RESET_TIME, CURRENT_TREASURE_TRAIL_STEP, TREASURE_TRAIL_TARGET_MAP);

    protected override TreasureTrailConfig Config => mainConfig;
    protected override RewardSource Source { get; } = new("TreasureTrail");
    protected override int TargetMap => userData.HighestUnlockedWorld;
    protected override bool MeetsTriggerCondition => starterPack.MakesWayAt(Config.MinWorld, Config.MinLevel);
}

sealed class CaravanTrailManager : Trail
{
    public override string Title => "Wagon Trail";
    public override TrailRecord Record => field ??= new(userData.Values, HAS_TRIGGERS_CARAVAN_TRAIL, CARAVAN_TRAIL_EXPIRED_TIME,
        CARAVAN_TRAIL_RESET_TIME, CURRENT_CARAVAN_TRAIL_STEP, CARAVAN_TRAIL_TARGET_MAP);

    protected override MapType Map => MapType.Event;
    protected override TreasureTrailConfig Config => mainConfig.CaravanTrailConfig!;
    protected override RewardSource Source { get; } = new("CaravanTrail") { Map = MapType.Event };
    protected override int TargetMap => GameDefine.CARAVAN_EVENT_MAP_ID;
    protected override bool MeetsTriggerCondition => userData.Level >= Config.MinLevel;
}
