using Qel.App;
using Qel.Data;
using Qel.Shop;

namespace Qel.Beanstalk;

/// <summary>The beanstalk's clocks: a run, a rest, the next run, without end and without a server; double speed; and the free orc.</summary>
sealed class BeanstalkEventManager : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly DataFlow dataFlow = null!;
    [Inject] readonly ITravel travel = null!;
    [Inject] readonly BeanstalkTreeConfig config = null!;
    [Inject] readonly BeanstalkSupplyConfig supply = null!;
    [Inject] readonly BeanShop shop = null!;
    [Inject] readonly BeanstalkReports reports = null!;
    [Inject] readonly BeanstalkProducts products = null!;
    [Inject] readonly BeanHarvest harvest = null!;
    [Inject] readonly MonkChestOffer monks = null!;

    /// <summary>True when a run has begun, false when it has ended.</summary>
    public Subject<bool> OnEventActivated { get; } = new();
    public Subject<Unit> OnTransitionDoubleSpeedState { get; } = new();
    /// <summary>True when a free orc is on offer, false when he is taken.</summary>
    public Subject<bool> OnSupplyActiveChanged { get; } = new();

    /// <summary>Whether the player's state can be worked on: a world is there, and no journey is under way.</summary>
    public bool IsAwake => dataFlow.IsMapDataReady && travel.IsLoadingFinished;
    /// <summary>The tree is being presented. No run ends meanwhile.</summary>
    public bool PlayingIntro { get; set; }
    /// <summary>How often the tree was opened since the game was started, and which offers have come by themselves.</summary>
    public int SessionCount { get; set; }
    public HashSet<IAPPackageType> PushedOffers { get; } = [];
    /// <summary>The player has sent the shop away that had come for his last chance. It comes again when the game is started anew.</summary>
    public bool IsShopPutOff { get; set; }

    public bool IsUnlocked => Schedule.IsUnlocked;
    public bool IsActivated => Schedule.IsActivated;
    /// <summary>The run is over, and the player has neither spent his beans nor left them.</summary>
    public bool HasLastChance => !IsActivated && Schedule.HasLastChance && shop.CanBuyAny;
    /// <summary>The next run could begin, but for his last chance.</summary>
    public bool IsHeldUp => HasLastChance && RemainingTimeUntilActive == default;
    public bool IsDoubleSpeed => Speed.IsActivated;
    public bool CanDoubleSpeed => !Speed.IsActivated && !Speed.IsCooldown;

    /// <summary>Of the run, or of the rest after it, which is noted by the same clock.</summary>
    public TimeSpan ElapsedTime => Since(Schedule.ActivationTime, runsOut: true);
    public TimeSpan RemainingTime => IsActivated ? Rest(config.EventDuration * 60, ElapsedTime) : default;
    public TimeSpan RemainingTimeUntilActive => IsActivated ? default : Rest(config.EventCooldown * 60, ElapsedTime);
    public TimeSpan DoubleSpeedElapsedTime => Since(Speed.ActivationTime, runsOut: Speed.IsActivated);
    public TimeSpan DoubleSpeedRemainingTime => Speed.IsActivated ? Rest(config.DoubleSpeedDuration, DoubleSpeedElapsedTime) : default;
    public float DoubleSpeedRemainingTimeAsPercentage => (float)DoubleSpeedRemainingTime.TotalSeconds / config.DoubleSpeedDuration;
    public TimeSpan DoubleSpeedCooldownRemainingTime => Speed.IsCooldown ? Rest(config.DoubleSpeedCooldownDuration, DoubleSpeedElapsedTime) : default;

    /// <summary>The highest floor with both branches open and none cleared, or else 0.</summary>
    public int MaxFloorUnlocked => Math.Max(0, userData.BeanstalkMainData.FloorData.FindLastIndex(
        floor => floor.Status2 is [BeanstalkFloorStatus.Opened, BeanstalkFloorStatus.Opened]));

    /// <summary>
    /// Whether the clock was ahead when the run ended, and was set right since. For less than a minute no run goes on: clocks are set right by some
    /// seconds all the time.
    /// </summary>
    bool HasEndedTooSoon => !IsActivated && Since(Schedule.LastRunTime, runsOut: true).TotalMinutes < config.EventDuration - 1;

    BeanstalkScheduleData Schedule => userData.BeanstalkScheduleData;
    BeanstalkDoubleSpeedData Speed => userData.BeanstalkDoubleSpeedData;

    public int GetRewardModifier() => userData.BeanstalkMainData.PurchasedDoubleReward ? 2 : 1;

    /// <summary>Whether the player has come as far as a level of a world, which is counted from 1.</summary>
    public bool HasReached(int map, int level) =>
        userData.CurrentMapType == MapType.Normal && (userData.CurrentWorld + 1 > map || userData.CurrentWorld + 1 == map && userData.Level >= level);

    protected override void Wake()
    {
        userData.OnLevelChanged.Subscribe(_ => CheckUnlock()).UntilDestroyed(this);
        Listen<WorldStarted>(_ => CheckUnlock());
    }

    public void CheckUnlock()
    {
        if (!IsUnlocked && HasReached(config.UnlockMap, config.UnlockLevel)) Begin();
    }

    protected override void Update(float seconds)
    {
        if (!IsAwake || !IsUnlocked) return;
        ForgetFarDates();
        if (!PlayingIntro) UpdateEventTime();
        UpdateDoubleSpeed();
        UpdateSupply();
    }

    void ForgetFarDates()
    {
        if (Since(userData.BeanstalkMainData.SupplyLastUsedTime) < TimeSpan.Zero)
        {
            userData.BeanstalkMainData.SupplyLastUsedTime = Game.Wall.Utc;
            userData.SaveBeanstalkMainData();
        }
        if (DoubleSpeedElapsedTime < TimeSpan.Zero) SetSpeed(Speed.IsActivated, Speed.IsCooldown, Game.Wall.Utc);
    }

    void UpdateEventTime()
    {
        if (HasEndedTooSoon) GoOn();
        if (ElapsedTime.TotalMinutes <= (IsActivated ? config.EventDuration : config.EventCooldown)) return;
        if (products.AreUnderWay) return; // who is paying gets what he has seen
        if (IsActivated) End();
        else if (HasTakenLeave) Begin();
    }

    /// <summary>
    /// Whether the player has taken all from the leaves of the last run, and has spent his beans or left them. Neither an absence nor a wrong clock
    /// takes them from him.
    /// </summary>
    bool HasTakenLeave => !HasLastChance && !userData.HasBeanstalkUnclaimReward();

    void Begin()
    {
        userData.ActivateBeanstalkEvent(userData.Clocks.Latest(Game.Wall.Utc));
        monks.Follow(SpecialEventType.Beanstalk, userData.Clocks.Latest(Game.Wall.Local));
        OnEventActivated.OnNext(true);
    }

    /// <summary>Ends the run. The rest counts from now, however long ago the run was over.</summary>
    void End()
    {
        userData.EndBeanstalkEvent(userData.Clocks.Latest(Game.Wall.Utc), shop.CanBuyAny);
        OnEventActivated.OnNext(false);
    }

    /// <summary>Picks what was still on the leaves when the run ended. It may be enough for the shop.</summary>
    public void PickLastLeaves()
    {
        if (IsActivated) return;
        harvest.ClaimAll();
        Schedule.HasLastChance = shop.CanBuyAny;
        userData.SaveBeanstalkScheduleData();
    }

    /// <summary>Lets a run go on that has ended too soon, with all that was bought for it.</summary>
    void GoOn()
    {
        userData.ContinueBeanstalkEvent();
        OnEventActivated.OnNext(true);
    }

    public void ActivateBeanstalkDoubleSpeed()
    {
        SetSpeed(isActive: true, isCooldown: false, userData.Clocks.Latest(Game.Wall.Utc));
        reports.DoubleSpeed();
    }

    public void PurchaseBeanstalkDoubleSpeed()
    {
        if (!IsDoubleSpeed) reports.DoubleSpeed();
        Speed.Purchased = true;
        SetSpeed(isActive: true, isCooldown: false, Speed.ActivationTime);
    }

    public void CheatResetDoubleSpeed() => SetSpeed(isActive: Speed.Purchased, isCooldown: false, Speed.ActivationTime);

    void UpdateDoubleSpeed()
    {
        if (Speed.Purchased || CanDoubleSpeed) return;
        double over = DoubleSpeedElapsedTime.TotalSeconds - (IsDoubleSpeed ? config.DoubleSpeedDuration : config.DoubleSpeedCooldownDuration);
        if (over <= 0) return;
        bool rests = IsDoubleSpeed && over <= config.DoubleSpeedCooldownDuration;
        SetSpeed(isActive: false, isCooldown: rests, rests ? Speed.ActivationTime.AddSeconds(config.DoubleSpeedDuration) : Speed.ActivationTime);
    }

    void SetSpeed(bool isActive, bool isCooldown, DateTime since)
    {
        Speed.IsActivated = isActive;
        Speed.IsCooldown = isCooldown;
        Speed.ActivationTime = since;
        userData.SaveBeanstalkDoubleSpeedData();
        OnTransitionDoubleSpeedState.OnNext(default);
    }

    void UpdateSupply()
    {
        var data = userData.BeanstalkMainData;
        if (data.IsSupplyActive || Since(data.SupplyLastUsedTime).TotalSeconds <= supply.TriggerAfter) return;
        data.IsSupplyActive = true;
        userData.SaveBeanstalkMainData();
        OnSupplyActiveChanged.OnNext(true);
    }

    public void UseBeanstalkSupply()
    {
        userData.BeanstalkMainData.IsSupplyActive = false;
        userData.BeanstalkMainData.SupplyLastUsedTime = Game.Wall.Utc;
        userData.SaveBeanstalkMainData();
        OnSupplyActiveChanged.OnNext(false);
    }

    /// <summary>How long ago a time was. Below 0 if the clock was set back.</summary>
    /// <param name="runsOut">
    /// Whether the time is that of something that the player has and that runs out, and not of something that he waits for.
    /// </param>
    public TimeSpan Since(DateTime time, bool runsOut = false)
    {
        var start = time.ToUniversalTime();
        return (runsOut ? userData.Clocks.For(Game.Wall.Utc, start) : Game.Wall.Utc) - start;
    }

    static TimeSpan Rest(double seconds, TimeSpan elapsed) => TimeSpan.FromSeconds(Math.Max(0, seconds - elapsed.TotalSeconds));
}
