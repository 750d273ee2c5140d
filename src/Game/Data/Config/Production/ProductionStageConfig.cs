namespace Qel.Data;

/// <summary>What can be seen of an upgrade.</summary>
enum ProductionStageUpgradeType { None, AddMachine, ChangeModel }

/// <summary>The stages of a world, level by level.</summary>
sealed class ProductionStageConfig
{
    [Sheet("ProductionStageSheet", IsPartial = true)] public Table<StageType, Data> Dict { get; init; } = new();

    /// <summary>The name of a picture, or nothing for a stage that this world has not.</summary>
    [Unused] public string? GetStageIcon(StageType type) => type == StageType.Order || Dict.ContainsKey(type) ? type.Icon : null;
    [Unused] public string? GetMachineIcon(StageType type) => Dict.ContainsKey(type) ? type.Icon : null;
    [Unused] public string? GetResourceIcon(ResourceType resource) => resource == ResourceType.None ? null : Enum.GetName(resource);

    /// <summary>How far the stage can be upgraded with an elder of some level.</summary>
    [Unused] public int GetMaxAvailableLevel(StageType type, int currentManagerLevel) => Dict[type].Stats.HighestAvailable(currentManagerLevel, row => row.ManagerLevel);

    /// <summary>One stage.</summary>
    /// <param name="FocusOnEnable">The camera looks there when it opens.</param>
    /// <param name="ProductValue">What one product adds to the worth of an order.</param>
    /// <param name="Stats">A row for each level, the first one for level 1.</param>
    public sealed record Data(
        [property: Unused] ProductionStageUpgradeType UpgradeType,
        [Column("ZoomIn")] bool FocusOnEnable,
        int ProductValue,
        int ProductElixirValue,
        StageConfigStat[] Stats)
    {
        public int MaxLevel => Stats.Length;
        public int MaxElderLevel => Stats.Max(row => row.ManagerLevel);
    }
}

/// <summary>A stage at one of its levels.</summary>
/// <param name="MachineInfo">The level of each machine. A stage without machines has one, for all its nodes.</param>
/// <param name="NumberOfMachine">The places for orcs.</param>
/// <param name="PeriodTime">How long the work takes, says <see cref="MachineStat"/>.</param>
/// <param name="StorageValue">How much one pile holds.</param>
/// <param name="StorageLevel">The look of the pile.</param>
/// <param name="ManagerLevel">The level that the elder of the stage must have.</param>
/// <param name="UpgradePrice">Gold for the next level.</param>
readonly record struct StageConfigStat(
    int[] MachineInfo,
    int NumberOfMachine,
    [property: Unused] int PeriodTime,
    int StorageValue,
    int StorageLevel,
    int ManagerLevel,
    float UpgradePrice,
    int ExpansionLevel,
    bool IsModelChanged,
    bool RequireEvolution,
    int RequireTokenLevel);
