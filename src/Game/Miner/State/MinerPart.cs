using Qel.Data;
using Qel.Events;
using Qel.Shop;
using static Qel.Data.PreferenceKey;

namespace Qel.Miner;

/// <summary>The records that are kept of the mine. <see cref="MinerState"/> gives them to everybody.</summary>
sealed class MinerPart : PlayerPart
{
    [Inject] readonly MinerConfig config = null!;
    [Inject] readonly ElderConfig elders = null!;

    public MinerPart(UserData player) : base(player)
    {
        Main = player.Values.Json<MinerData>(EVENT_MINER_DATA);
        Claims = player.Values.Packed<List<CaravanRewardData>>(MINER_REWARD_DATA);
        player.AddCurrency(CurrencyType.MinerCurrency, () => player.MinerCurrency, player.ChangeMinerCurrency);
        player.AddCurrency(CurrencyType.MinerPoint, () => player.MinerPoint, amount => player.MinerPoint += amount);
    }

    public Subject<Unit> OnMinerPointChanged { get; } = new();

    public PreferenceProperty<MinerData> Main { get; }
    /// <summary>What was taken of the reward track.</summary>
    public PreferenceProperty<List<CaravanRewardData>> Claims { get; }

    /// <summary>The better reward track is bought.</summary>
    public bool HasActiveMinerVipMode { get => Values.Get(HAS_ACTIVE_MINER_VIP_MODE, false); set => Values.Set(HAS_ACTIVE_MINER_VIP_MODE, value); }
    /// <summary>How many runs of it the player has joined.</summary>
    public int EventMinerIndex { get => Values.Get(MINER_EVENT_INDEX, 0); set => Values.Set(MINER_EVENT_INDEX, value); }

    /// <summary>The server's board knows the player.</summary>
    public bool HasRegisterLeaderBoardMiner
    {
        get => Values.Get(HAS_REGISTER_LEADERBOARD_MINER, false);
        set => Values.Set(HAS_REGISTER_LEADERBOARD_MINER, value);
    }
    public int FinalMinerLeaderboardRank { get => Values.Get(FINAL_MINER_LEADERBOARD_RANK, 0); set => Values.Set(FINAL_MINER_LEADERBOARD_RANK, value); }
    public int FinalMinerPoint { get => Values.Get(FINAL_MINER_POINT, 0); set => Values.Set(FINAL_MINER_POINT, value); }

    /// <summary>The code of the last run that the player has seen announced.</summary>
    public string NotiEventMinerCard { get => Values.Get(MINER_EVENT_NOTI_CARD, ""); set => Values.Set(MINER_EVENT_NOTI_CARD, value); }
    /// <summary>The code of the last run that he has seen running.</summary>
    public string NotiEventMinerButtonGo { get => Values.Get(MINER_EVENT_NOTI_BUTTON_GO, ""); set => Values.Set(MINER_EVENT_NOTI_BUTTON_GO, value); }

    [Unused] public Subject<Unit> OnMinerCurrencyChanged { get; } = new();
    [Unused] public Subject<Unit> OnMinerCumulativeCurrencyChanged { get; } = new();
    [Unused] public Subject<Unit> OnMinerEmergencySupplyUsed { get; } = new();
    [Unused] public Subject<Unit> OnUpdateMinerEmergencySupplyTriggerTime { get; } = new();

    KeptValues Values => Player.Values;

    /// <summary>The pack for newcomers is over once it is bought or has expired. Older versions did not note that.</summary>
    public void EndOldPack()
    {
        if (Main.Value.StarterPackData is not { IsDone: false } pack) return;
        pack.IsDone = Player.HasPurchased(config.MinerStarterPack.Sku) || pack.IsTriggered && Player.HomeTime.Ticks >= pack.ExpiryTime;
        if (pack.IsDone) Main.Save();
    }

    /// <summary>Digs the empty mine, unless it is there.</summary>
    public void InitializeMinerData()
    {
        var areas = Main.Value.AreaDatas;
        if (areas.Count == MinerConfig.NUMBER_OF_MINER_AREAS && areas.TrueForAll(IsWhole)) return;
        Main.Value.AreaDatas = Several(MinerConfig.NUMBER_OF_MINER_AREAS, () => new MinerAreaData
        {
            StopeDatas = Several(MinerConfig.NUMBER_OF_MINER_STOPES, () => new MinerStopeData
            {
                BlockDatas = Several(MinerConfig.NUMBER_OF_MINER_BLOCKS, () => new MinerBlockData()),
            }),
        });
        Main.Value.ElevatorData.Level = Main.Value.WarehouseData.Level = 1;
        Main.Save();
        Player.AddElder(elders.GetIdFromStageType(StageType.EventMinerWarehouse));
        Player.AddElder(elders.GetIdFromStageType(StageType.EventMinerElevator));

        static List<T> Several<T>(int count, Func<T> make) => [.. Enumerable.Range(0, count).Select(_ => make())];

        static bool IsWhole(MinerAreaData area) =>
            area.StopeDatas.Count == MinerConfig.NUMBER_OF_MINER_STOPES && area.StopeDatas.TrueForAll(stope => stope.BlockDatas.Count > 0);
    }

    /// <summary>Forgets the mine with its money and points. Only a purchase that is under way is remembered.</summary>
    public void ResetMinerData()
    {
        var offers = Main.Value.OffersData;
        Main.Value = new() { OffersData = { PendingSku = offers.PendingSku, PendingSkuLevel = offers.PendingSkuLevel } };
        Player.MinerCurrency = Player.MinerPoint = 0;
    }
}
