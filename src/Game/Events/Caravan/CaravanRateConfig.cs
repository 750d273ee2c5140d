using Qel.Data;

namespace Qel.Events;

/// <summary>The caravan event: its town hall, its deals and its rewards.</summary>
[Folder("Map_World_Caravan_01")]
sealed class CaravanRateConfig : OrderLevels
{
    /// <summary>Seconds away from which on work has gone on meanwhile.</summary>
    public int MinOfflineTime { get; init; } = 10;
    /// <summary>Minutes that must be left for the event to start.</summary>
    public int MinStartEventTime { get; init; } = 10;
    /// <summary>The points of the last reward.</summary>
    public float MaxCaravanPoint { get; init; }
    [Sheet("CaravanAreaLevel")] public override OrderLevelData[] Levels { get; init; } = [];
    [Sheet("CaravanRateConfigSheet")] public CaravanRate[] CaravanRates { get; init; } = [];
    [Sheet("CaravanEventRewards")] public EventRewardData[] CaravanEventRewardDatas { get; init; } = [];

    // Who can play it, and when, says EventServerConfig.
    [Unused] public int ComingSoonMap { get; init; }
    [Unused] public int ComingSoonLevel { get; init; }
    [Unused] public int UnlockMap { get; init; }
    [Unused] public int UnlockLevel { get; init; }
    [Unused] public float RemainingTimeThreshold { get; init; }
    [Unused] public int DurationEvent { get; init; } = 48;
    [Unused] public int ShortOrderCoefficient { get; init; } = 1;
    [Unused] public int MediumOrderCoefficient { get; init; } = 2;
    [Unused] public int LongOrderCoefficient { get; init; } = 3;

    /// <summary>The town hall, the deals and the rewards of the fiesta.</summary>
    [Folder("Map_World_Fiesta")] public CaravanRateConfig? FiestaRateConfig { get; init; }

    public CaravanRateConfig() => InitialDeliveryPoints = 1;

    [Unused]
    public float GetMultiplier(int level)
    {
        foreach (var row in CaravanRates)
            if (row.Level == level) return row.Inventory;
        return 1;
    }
}

/// <param name="Inventory">What a deal is worth.</param>
/// <param name="ValueModifierMin">The least that is added by chance to the value of a product.</param>
readonly record struct CaravanRate(
    [Column("Id")] int Level,
    long Inventory,
    [property: Unused] float ShortRate,
    [property: Unused] float MediumRate,
    [property: Unused] float LongRate,
    [Column("ValueModifierMin", MayBeNegative = true)] float ValueModifierMin,
    float ValueModifierMax,
    Term Short,
    Term Medium,
    Term Long);
