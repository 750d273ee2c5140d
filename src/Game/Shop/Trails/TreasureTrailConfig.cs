using Qel.Data;

namespace Qel.Shop;

/// <summary>A ladder of gifts, some of them free, some bought.</summary>
sealed class TreasureTrailConfig
{
    /// <summary>Counted from 0.</summary>
    public int MinWorld { get; init; } = 1;
    public int MinLevel { get; init; } = 5;
    /// <summary>Hours.</summary>
    public int Duration { get; init; } = 24;
    /// <summary>Hours until the next trail.</summary>
    public int Cooldown { get; init; } = 8;
    [Unused] public int GemConversionRate { get; init; } = 5;
    [Sheet("TreasureTrailConfigSheet")] public TreasureTrailConfigData[] Collection { get; init; } = [];

    /// <summary>The trail of the event worlds.</summary>
    [Folder("Map_World_Caravan_01")] public TreasureTrailConfig? CaravanTrailConfig { get; init; }

    public TreasureTrailConfigData? GetConfigData(int step) => Step(Math.Clamp(step, 1, Collection.Length));
    public TreasureTrailConfigData? GetConfigData(IAPPackageType packageType) => Collection.Find(packageType, (row, type) => row.IAPPackageType == type);

    TreasureTrailConfigData? Step(int step) => Collection.Find(step, (row, step) => row.Step == step);
}

/// <param name="Step">Counted from 1.</param>
/// <param name="Rewards">One for each world. Later worlds get what the last one has.</param>
sealed record TreasureTrailConfigData(
    int Step,
    CurrencyType CurrencyType,
    IAPPackageType IAPPackageType,
    [property: Unused] float Price,
    TreasureTrailRewardData[] Rewards)
{
    public bool IsIAP => CurrencyType == CurrencyType.IAP;

    public RewardData[] GetRewardData(int mapId) => (Rewards.Find(mapId, (reward, map) => reward.MapId == map) ?? Rewards[^1]).RewardData;
}

sealed record TreasureTrailRewardData([Column("Map")] int MapId, [Column("Reward")] RewardData[] RewardData);
