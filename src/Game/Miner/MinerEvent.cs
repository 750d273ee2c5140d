/*
 * Presents the mine to the shared event rotation and sells its pass. MinerEvent keeps no progress
 * of its own: points, pass, claims, loop and final standing are read from and written to userData,
 * mostly through its MinerPart, while rewards and most board rules come from MinerConfig.
 * MinerEventHost builds a MinerEvent when it wakes, adds it to the rotation and registers the pass
 * product, so that a purchase ends in HasPass. Whoever needs the event takes it from the host's
 * Event property, which is null until then.
 */
using Qel.Analytics;
using Qel.Data;
using Qel.Events;
using Qel.Gacha;
using Qel.Rewards;
using Qel.Shop;

namespace Qel.Miner;

/// <summary>The mine as the rotation of events knows it.</summary>
sealed class MinerEvent : TimedEvent
{
    public const string MINER_PASS_SKU = "qel.event.miner.premium";

    static readonly EventSkin skin = new(
        "The Long Way Down", "mine", "miner_point", "Earn Deep Crystal", "Five kinds of ore, and a lift that complains.",
        "ribbon_blue", Theme.Well with { Top = 0x6A5AC0, Bottom = 0x2A8C9A, Border = 0x24143C })
    {
        Earners = "customers",
    };

    readonly UserData userData;
    readonly Scope project;
    readonly MinerConfig config;

    public MinerEvent(UserData userData, Scope project) : base(EventServerType.Miner, userData)
    {
        this.userData = userData;
        this.project = project;
        config = project.Get<MinerConfig>();
        // Only the two times below are shared with the caravan's board, so a change to its config
        // is felt here too.
        var times = project.Get<CaravanLeaderboardConfig>();
        Board = new(MinPoint: 0, MaxPoint: null, config.Tops, config.Bots, config.BotNamePool, config.LeaderboardRewards)
        {
            JoinPoint = config.MinMinerPoint,
            ShowsServerPlayers = false,
            MaxBotJoinTime = times.MaxBotJoinTime,
            MinPlaytimeToShow = times.MinPlaytimeToShow,
        };
    }

    public override string Name => GameDefine.MINER_NAME;
    public override EventSkin Skin => skin;
    public override int MapId => GameDefine.MINER_EVENT_MAP_ID;
    public override string PassSku => MINER_PASS_SKU;
    public override EventRewardData[] Steps => config.MinerEventRewardDatas;
    public override BoardRules Board { get; }
    public override RewardSource TrackSource => new("EventMiner", GachaSource.MinerPass);
    public override RewardSource RankSource => new("MinerLeaderboard", GachaSource.MinerLeaderboard, TokenChangeSource.EventBeanstalk);

    public override CurrencyType PointCurrency => CurrencyType.MinerPoint;
    /// <summary>
    /// Built anew at each read, so it carries the Loop of that moment.
    /// </summary>
    public override GameModeInfo Mode => new(QelGameMode.EventMiner, Loop);
    public override float Points => userData.MinerPoint;
    public override Observable<Unit> OnPointsChanged => Mine.OnMinerPointChanged;
    public override bool HasPass { get => Mine.HasActiveMinerVipMode; set => Mine.HasActiveMinerVipMode = value; }
    public override PreferenceProperty<List<CaravanRewardData>> Claims => Mine.Claims;
    public override int Loop { get => Mine.EventMinerIndex; set => Mine.EventMinerIndex = value; }
    public override bool IsRegistered { get => Mine.HasRegisterLeaderBoardMiner; set => Mine.HasRegisterLeaderBoardMiner = value; }

    /// <summary>
    /// One assignment stores both halves, rank first. Report takes the points from here when a rank
    /// is claimed.
    /// </summary>
    public override (int Rank, int Points) Final
    {
        get => (Mine.FinalMinerLeaderboardRank, Mine.FinalMinerPoint);
        set => (Mine.FinalMinerLeaderboardRank, Mine.FinalMinerPoint) = value;
    }

    public override (string Card, string ButtonGo) SeenCodes
    {
        get => (Mine.NotiEventMinerCard, Mine.NotiEventMinerButtonGo);
        set => (Mine.NotiEventMinerCard, Mine.NotiEventMinerButtonGo) = value;
    }

    MinerPart Mine => userData.Mine;

    public override void Begin(DateTime start) => project.Get<MonkChestOffer>().Follow(SpecialEventType.Miner, start);

    /// <summary>
    /// Clears what a run leaves behind. The starter pack's purchase is removed too:
    /// MinerStarterPackManager counts the pack as bought while userData lists its sku, so without
    /// this it could not be offered in the next run.
    /// </summary>
    public override void Wipe()
    {
        Mine.ResetMinerData();
        IsRegistered = false;
        userData.ResetMinerGachaData();
        userData.RemovePurchase(config.MinerStarterPack.Sku);
    }

    /// <summary>
    /// The meaning of detail depends on the deed: the time spent for Left, the reward's id for
    /// StepClaimed, and nothing for the others. Points are cut to whole numbers, so 12.9 is logged
    /// as 12. RankClaimed logs the points of Final, not the running ones. A deed without a case is
    /// passed over.
    /// </summary>
    public override void Report(EventDeed deed, int rank = -1, int detail = 0)
    {
        var log = project.Get<LogManager>();
        int level = userData.Level;
        switch (deed)
        {
            case EventDeed.Shown: log.LogEventOpen(Name, Loop); break;
            case EventDeed.Launched: log.LogEventLaunch(Name, ElapsedMinutes, Loop); break;
            case EventDeed.Left: log.LogEventExit(Name, ElapsedMinutes, spendTime: detail, Loop); break;
            case EventDeed.StepClaimed: log.LogEventZurMinerRewardExchange(level, rewardId: detail, (int)Points, rank, ElapsedMinutes, Loop); break;
            case EventDeed.Joined: log.LogEventZurMinerLeaderboardJoin(level, (int)Points, rank, ElapsedMinutes, Loop); break;
            case EventDeed.BoardViewed: log.LogEventZurMinerLeaderboardView(level, (int)Points, rank, ElapsedMinutes, Loop); break;
            case EventDeed.RankClaimed: log.LogEventZurMinerRewardExchangeLeaderboard(level, Final.Points, rank, ElapsedMinutes, Loop); break;
        }
    }
}

/// <summary>Brings the mine into the rotation, and sells its pass.</summary>
sealed class MinerEventHost : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly EventServerManager rotation = null!;
    [Inject] readonly IAPManager iap = null!;

    public MinerEvent Event { get; private set; } = null!;

    protected override void Wake()
    {
        // Has to come first, as both lines below use it.
        Event = new(userData, Scene.Scope);
        rotation.Add(Event);
        iap.Register(Event.PassSku, _ => ActivePass()).UntilDestroyed(this);
    }

    /// <summary>
    /// Returns no goods, since the pass is nothing but this flag in the mine's record.
    /// </summary>
    Goods? ActivePass()
    {
        Event.HasPass = true;
        return null;
    }
}
