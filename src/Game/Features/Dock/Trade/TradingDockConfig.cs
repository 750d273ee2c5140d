using Qel.Data;

namespace Qel.Features;

/// <summary>The pier, its boats, and what they bring.</summary>
sealed class TradingDockConfig
{
    /// <summary>Shown first among what a boat can pay with.</summary>
    public ResourceType RewardDefault { get; init; } = ResourceType.Pig;
    /// <summary>Gems.</summary>
    public int BuyResourceMissingPrice { get; init; } = 12;
    /// <summary>Gems.</summary>
    public int SkipBoatReturnPrice { get; init; } = 100;
    /// <summary>The first boats, which are always the same.</summary>
    [Sheet("TradingDockFtue")] public TradingDockFtueData[] Ftue { get; init; } = [];
    /// <summary>A row for each level, the first one for level 1.</summary>
    [Sheet("TradingDockLevel")] public TradingDockLevelData[] Levels { get; init; } = [];
    [Sheet("TradingDockRate")] public TradingDockRateData[] Rates { get; init; } = [];
    [Sheet("TradingRewardValue")] public TradingRewardValue[] RewardValues { get; init; } = [];

    public TradingDockLevelData? GetTradeDockLevelData(int level) => Levels.OfLevel(level);
    public int GetModelIndex(int level) => GetTradeDockLevelData(level)?.ModelIndex ?? 0;
}

/// <param name="Requirements">What its cabins ask for.</param>
sealed record TradingDockFtueData(int CabinCount, ResourceCount[] Requirements);

/// <param name="NumOrderSlots">Berths.</param>
/// <param name="ArrivedTimeMin">Seconds, like all times here. The upper bound itself is never drawn.</param>
/// <param name="ProductTypeFilter">What boats may ask for.</param>
sealed record TradingDockLevelData(
    [Column("Id")] int Level,
    int NumOrderSlots,
    int MaxOrcWorker,
    [property: Unused] int UpgradePrice,
    int ModelIndex,
    [property: Unused] int RequiredManagerLevel,
    int ArrivedTimeMin,
    int ArrivedTimeMax,
    int LeaveTimeMin,
    int LeaveTimeMax,
    ResourceType[] ProductTypeFilter);

/// <param name="Base">The worth of what a boat asks for, times something between <paramref name="Min"/> and <paramref name="Max"/>.</param>
/// <param name="MinSlotCount">Cabins. The upper bound itself is never drawn, neither here nor for the kinds of products.</param>
sealed record TradingDockRateData(
    [Column("Id")] int Level,
    int Base,
    [Column("Trading.Min")] float Min,
    [Column("Trading.Max")] float Max,
    [Column("Trading.MinSlotCount")] int MinSlotCount,
    [Column("Trading.MaxSlotCount")] int MaxSlotCount,
    [Column("Trading.MinTypeCount")] int MinTypeCount,
    [Column("Trading.MaxTypeCount")] int MaxTypeCount,
    [Column("Trading.OrderValueMin")][property: Unused] int OrderValueMin,
    [Column("Trading.OrderValueMax")][property: Unused] int OrderValueMax);

/// <summary>What one piece of a boat's goods is worth.</summary>
sealed record TradingRewardValue([Column("Id")] ResourceType ResourceType, int RewardValue);
