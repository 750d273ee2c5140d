using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>The mine, and what is earned in it.</summary>
partial class UserData
{
    readonly PreferenceProperty<MinerData> miner = values.Json<MinerData>(EVENT_MINER_DATA);

    public Subject<Unit> OnMinerCurrencyChanged { get; } = new();
    public Subject<Unit> OnMinerCumulativeCurrencyChanged { get; } = new();

    public MinerData MinerData => miner.Value;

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

    /// <summary>What was taken of the reward track, as packed bytes.</summary>
    public string MinerRewardData { get => values.Get(MINER_REWARD_DATA, ""); set => values.Set(MINER_REWARD_DATA, value); }
}
