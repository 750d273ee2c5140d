namespace Qel.Data;

/// <summary>The levels of a place that serves customers: the order well, and the town hall of the events.</summary>
abstract class OrderLevels
{
    /// <summary>Places for orders before it has a level.</summary>
    public int InitialDeliveryPoints { get; init; }
    public float UnlockPrice { get; init; }
    /// <summary>A row for each level, the first one for level 1.</summary>
    public abstract OrderLevelData[] Levels { get; init; }

    [Unused] public int MaxRequiredManagerLevel => Levels.Max(row => row.RequiredManagerLevel);

    public float GetUpgradePrice(int level) => Levels.OfLevel(level)?.UpgradePrice ?? 50;
    public int GetMaxWorker(int level) => Levels.OfLevel(level)?.MaxOrcWorker ?? 1;
    public int GetOrderSlotCount(int level) => Levels.OfLevel(level)?.NumOrderSlots ?? InitialDeliveryPoints;
    public int GetModelIndex(int level) => Levels.OfLevel(level)?.ModelIndex ?? 0;
    public float GetOrderValueBoost(int level) => Levels.OfLevel(level)?.OrderValueBoost ?? 0;
    public float GetMaxOrderUnlockType(int level) => Levels.OfLevel(level)?.MaxOrderUnlockType ?? 1;
    public float GetMaxOrderProductType(int level) => Levels.OfLevel(level)?.MaxOrderProductType ?? 1;
    public bool RequiredEvolution(int level) => Levels.OfLevel(level)?.RequiredEvolution ?? false;
    public int GetRequiredTokenLevel(int level) => Levels.OfLevel(level)?.RequiredTokenLevel ?? 0;

    /// <summary>How far it can be upgraded with an elder of some level.</summary>
    [Unused] public int GetMaxAvailableLevel(int currentManagerLevel) => Levels.HighestAvailable(currentManagerLevel, row => row.RequiredManagerLevel);

    /// <summary>The first level with so many places, or -1.</summary>
    public int GetLevelWithOrderSlotCount(int orderSlotCount) => Levels.Find(orderSlotCount, (row, count) => row.NumOrderSlots == count)?.Level ?? -1;
}

/// <param name="NumOrderSlots">Places for orders.</param>
/// <param name="MaxOrcWorker">Places for carriers.</param>
/// <param name="UpgradePrice">Gold for the next level.</param>
/// <param name="OrderValueBoost">Added to 1, a factor on what orders pay.</param>
/// <param name="MaxOrderProductType">How many waiting orders may ask for the same product.</param>
sealed record OrderLevelData(
    [Column("Id")] int Level,
    int NumOrderSlots,
    int MaxOrcWorker,
    int UpgradePrice,
    int ModelIndex,
    int RequiredManagerLevel,
    float OrderValueBoost,
    int MaxOrderUnlockType,
    int MaxOrderProductType,
    bool RequiredEvolution,
    int RequiredTokenLevel);
