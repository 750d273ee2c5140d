using Engine.Time;
using Qel.Analytics;
using Qel.Data;
using Qel.Gacha;
using Qel.Rewards;
using Qel.Shop;

namespace Qel.Events;

/// <summary>The caravan event in one of its two forms. They share all that is stored, since only one runs at a time.</summary>
sealed class CaravanEvent : TimedEvent
{
    public const string CARAVAN_PASS_SKU = "qel.event.caravan.premium", FIESTA_PASS_SKU = "qel.event.fiesta.premium";
    static readonly EventSkin carnival = new(
        "Carnival Green", "carnival", "lamp", "Earn Golden Lamp", "Wagons, balloons, and a camel who buys anything.",
        "ribbon", Theme.Well with { Top = 0xFFE9A8, Bottom = 0xFFA86A, Border = 0xA8522A });
    static readonly EventSkin beach = new(
        "Ember Beach", "fiesta", "ship_wheel", "Earn Ship Wheel", "A grill by the sea. The pirates say they will pay.",
        "ribbon_purple", Theme.Well with { Top = 0x6A54C8, Bottom = 0xFF9A7A, Border = 0x3E1C70 });
    readonly EventSkinType skin;
    readonly UserData userData;
    readonly WallClock clock;
    readonly Scope project;
    readonly CaravanPart kept;

    public CaravanEvent(EventSkinType skin, UserData userData, Scope project, WallClock clock)
        : base(skin == EventSkinType.Fiesta ? EventServerType.Fiesta : EventServerType.Caravan, userData)
    {
        this.skin = skin;
        this.userData = userData;
        this.project = project;
        this.clock = clock;
        kept = userData.Part<CaravanPart>();
        var rates = project.Get<CaravanRateConfig>();
        var board = project.Get<CaravanLeaderboardConfig>();
        if (IsFiesta)
        {
            rates = rates.FiestaRateConfig!;
            board = board.FiestaLeaderConfig!;
        }
        Rates = rates;
        Board = new(board.MinCaravanPoint, rates.MaxCaravanPoint, board.Tops, board.BotData, board.BotNamePool, board.LeaderboardRewards)
        {
            MaxBotJoinTime = board.MaxBotJoinTime,
            MinPlaytimeToShow = board.MinPlaytimeToShow,
        };
    }

    public bool IsFiesta => skin == EventSkinType.Fiesta;
    public CaravanRateConfig Rates { get; }
    public override string Name => IsFiesta ? GameDefine.FIESTA_NAME : GameDefine.CARAVAN_NAME;
    public override EventSkin Skin => SkinOf(skin);
    public override int MapId => IsFiesta ? GameDefine.FIESTA_EVENT_MAP_ID : GameDefine.CARAVAN_EVENT_MAP_ID;
    public override string PassSku => IsFiesta ? FIESTA_PASS_SKU : CARAVAN_PASS_SKU;
    public override EventRewardData[] Steps => Rates.CaravanEventRewardDatas;
    public override BoardRules Board { get; }
    public override RewardSource TrackSource => new(IsFiesta ? "EventFiesta" : "EventCaravan", GachaSource.Caravan);
    public override RewardSource RankSource => new("CaravanLeaderboard", GachaSource.CaravanLeaderboard, TokenChangeSource.EventBeanstalk);

    public override CurrencyType PointCurrency => CurrencyType.CaravanPoint;
    public override GameModeInfo Mode => new(IsFiesta ? QelGameMode.EventFiesta : QelGameMode.EventCaravan, Loop);
    public override float Points => userData.CaravanPoint;
    public override Observable<Unit> OnPointsChanged => kept.OnCaravanPointChanged;
    public override bool HasPass { get => kept.HasActiveCaravanVipMode; set => kept.HasActiveCaravanVipMode = value; }
    public override PreferenceProperty<List<CaravanRewardData>> Claims => kept.Claims;
    public override bool IsRegistered { get => kept.HasRegisterLeaderBoardCaravan; set => kept.HasRegisterLeaderBoardCaravan = value; }
    public override int Loop
    {
        get => IsFiesta ? kept.EventFiestaIndex : kept.EventIndexV2;
        set => _ = IsFiesta ? kept.EventFiestaIndex = value : kept.EventIndexV2 = value;
    }
    public override (int Rank, int Points) Final
    {
        get => (kept.FinalCaravanLeaderboardRank, kept.FinalCaravanPoint);
        set => (kept.FinalCaravanLeaderboardRank, kept.FinalCaravanPoint) = value;
    }
    public override (string Card, string ButtonGo) SeenCodes
    {
        get => IsFiesta ? (kept.NotiEventFiestaCard, kept.NotiEventFiestaButtonGo) : (kept.NotiEventCaravanCard, kept.NotiEventCaravanButtonGo);
        set
        {
            if (IsFiesta) (kept.NotiEventFiestaCard, kept.NotiEventFiestaButtonGo) = value;
            else (kept.NotiEventCaravanCard, kept.NotiEventCaravanButtonGo) = value;
        }
    }

    /// <summary>The deal that the player has left behind, by the estimate that was made then.</summary>
    public override EventErrand? Errand
    {
        get
        {
            if (!kept.HasProcessingCaravan) return null;
            if (kept.CaravanMinuteProcessing < 0) return new("Nobody works on the deal", 0) { Brief = "No worker" };
            var whole = TimeSpan.FromMinutes(kept.CaravanMinuteProcessing);
            var left = kept.CaravanDateProcessing + whole - clock.Utc;
            if (left <= TimeSpan.Zero) return new("The deal is done", 1) { Brief = "<sprite name=check>" };
            var errand = new EventErrand("TRADING ", (float)Math.Max(0, 1 - left / whole), left);
            int second = (whole - left).Seconds; // the countdown, then that he trades, half a minute each
            return second < 30 ? errand with { Brief = Utility.TimeToString(left) }
                : errand with { Brief = "TRADING...", BriefLetters = "TRADING".Length + second % 4 };
        }
    }

    public static EventSkin SkinOf(EventSkinType skin) => skin == EventSkinType.Fiesta ? beach : carnival;

    public override void Begin(DateTime start)
    {
        userData.CurrentEventSkin = skin;
        project.Get<MonkChestOffer>().Follow(SpecialEventType.Caravan, start);
    }

    public override void Wipe()
    {
        userData.CaravanPoint = 0;
        kept.HasProcessingCaravan = false;
        IsRegistered = false;
        userData.EmptyEventPurses();
        userData.ResetCaravanGachaData();
        project.Get<CaravanStarterPackManager>().Withdraw();
        project.Get<CaravanTrailManager>().Withdraw();
        project.Get<FiestaVaultManager>().Withdraw();
        kept.OnResetCaravanData.OnNext(default);
    }

    public override void Report(EventDeed deed, int rank = -1, int detail = 0)
    {
        var log = project.Get<LogManager>();
        switch (deed)
        {
            case EventDeed.Shown: log.LogEventCaravanShow(); break;
            case EventDeed.Launched: log.LogEventCaravanLaunch(ElapsedMinutes); break;
            case EventDeed.Left: log.LogEventCaravanExit(ElapsedMinutes, spendTime: detail); break;
            case EventDeed.StepClaimed: log.LogRewardExchangeCaravan(userData.Level, rewardId: detail, ElapsedMinutes, (int)Points, rank); break;
            case EventDeed.Joined: log.LogCaravanLeaderBoardJoin((int)Points, rank, ElapsedMinutes); break;
            case EventDeed.BoardViewed: log.LogCaravanLeaderBoardView((int)Points, rank, ElapsedMinutes); break;
            case EventDeed.RankClaimed: log.LogCaravanRewardExchangeLeaderBoard(Final.Points, rank, ElapsedMinutes); break;
        }
    }
}
