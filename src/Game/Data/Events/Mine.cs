/*
 * Keeps the state of the miner event in one stored MinerData object, with its flags, rank and
 * final points under keys of their own. MinerData hands out the live object, so whoever changes a
 * field of it must call SaveMinerMainData afterwards. InitializeMinerData has to run before areas
 * are looked up by index, and ResetMinerData starts the state afresh.
 */
using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>The mine, and what is earned in it.</summary>
partial class UserData
{
    readonly PreferenceProperty<MinerData> miner = values.Json<MinerData>(EVENT_MINER_DATA);

    public Subject<Unit> OnMinerCurrencyChanged { get; } = new();
    public Subject<Unit> OnMinerCumulativeCurrencyChanged { get; } = new();

    public MinerData MinerData => miner.Value;

    /// <summary>
    /// Each set saves and then signals, even if the value is the same, so listeners read the new
    /// amount.
    /// </summary>
    public float MinerCurrency
    {
        get => MinerData.CurrencyAmount;
        set
        {
            MinerData.CurrencyAmount = value;
            SaveMinerMainData();
            OnMinerCurrencyChanged.OnNext(default);
        }
    }

    /// <summary>
    /// Counts only what is earned: a negative amount is ignored, so spending never lowers the
    /// total. MinerCurrency is not touched; the caller changes that separately.
    /// </summary>
    public void AddMinerCurrencyCumulativeAmount(float amount)
    {
        if (amount < 0) return;
        MinerData.CurrencyCumulativeAmount += amount;
        SaveMinerMainData();
        OnMinerCumulativeCurrencyChanged.OnNext(default);
    }

    public void SaveMinerMainData() => miner.Save();

    public bool HasRegisterLeaderBoardMiner
    {
        get => values.Get(HAS_REGISTER_LEADERBOARD_MINER, false);
        set => values.Set(HAS_REGISTER_LEADERBOARD_MINER, value);
    }

    /// <summary>The better reward track is bought.</summary>
    public bool HasActiveMinerVipMode { get => values.Get(HAS_ACTIVE_MINER_VIP_MODE, false); set => values.Set(HAS_ACTIVE_MINER_VIP_MODE, value); }

    /// <summary>What was taken of the reward track.</summary>
    public PreferenceProperty<List<CaravanRewardData>> MinerRewardData { get; } = values.Packed<List<CaravanRewardData>>(MINER_REWARD_DATA);

    public int FinalMinerLeaderboardRank { get => values.Get(FINAL_MINER_LEADERBOARD_RANK, 0); set => values.Set(FINAL_MINER_LEADERBOARD_RANK, value); }
    public int FinalMinerPoint { get => values.Get(FINAL_MINER_POINT, 0); set => values.Set(FINAL_MINER_POINT, value); }

    /// <summary>The runs, by their codes, of which the player has seen the notice.</summary>
    public string NotiEventMinerCard { get => values.Get(MINER_EVENT_NOTI_CARD, ""); set => values.Set(MINER_EVENT_NOTI_CARD, value); }
    public string NotiEventMinerButtonGo { get => values.Get(MINER_EVENT_NOTI_BUTTON_GO, ""); set => values.Set(MINER_EVENT_NOTI_BUTTON_GO, value); }

    /// <summary>Digs the empty mine, unless it is there.</summary>
    public void InitializeMinerData()
    {
        var areas = MinerData.AreaDatas;
        // Any missing area, stope or block list makes the whole mine be dug again, which loses its
        // progress but keeps the money. On a whole mine the call changes nothing.
        if (areas.Count == MinerConfig.NUMBER_OF_MINER_AREAS && areas.TrueForAll(IsWhole)) return;
        MinerData.AreaDatas = Several(MinerConfig.NUMBER_OF_MINER_AREAS, () => new MinerAreaData
        {
            StopeDatas = Several(MinerConfig.NUMBER_OF_MINER_STOPES, () => new MinerStopeData
            {
                BlockDatas = Several(MinerConfig.NUMBER_OF_MINER_BLOCKS, () => new MinerBlockData()),
            }),
        });
        MinerData.ElevatorData.Level = MinerData.WarehouseData.Level = 1;
        SaveMinerMainData();
        AddElder(elderConfig.GetIdFromStageType(StageType.EventMinerWarehouse));
        AddElder(elderConfig.GetIdFromStageType(StageType.EventMinerElevator));

        // Calls make once for each place, so that no two areas, stopes or blocks share an object.
        static List<T> Several<T>(int count, Func<T> make) => [.. Enumerable.Range(0, count).Select(_ => make())];

        static bool IsWhole(MinerAreaData area) =>
            area.StopeDatas.Count == MinerConfig.NUMBER_OF_MINER_STOPES && area.StopeDatas.TrueForAll(stope => stope.BlockDatas.Count > 0);
    }

    /// <summary>Forgets the mine with its money and points. Only a purchase that is under way is remembered.</summary>
    public void ResetMinerData()
    {
        // Held before miner.Value is replaced, since the pending purchase is copied from the old
        // object.
        var offers = MinerData.OffersData;
        miner.Value = new() { OffersData = { PendingSku = offers.PendingSku, PendingSkuLevel = offers.PendingSkuLevel } };
        // Goes through the setter, so the fresh data is saved and listeners hear of the empty
        // purse.
        MinerCurrency = 0;
        MinerPoint = 0;
        HasRegisterLeaderBoardMiner = false;
    }
}
