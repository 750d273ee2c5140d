using Qel.Data;

namespace Qel.Beanstalk;

/// <summary>The orcs on the beanstalk.</summary>
sealed class BeanstalkWorkerConfig
{
    public int MaxWorkerLevel { get; init; }
    [Sheet("BeanstalkWorker")] public WorkerConfig[] Data { get; init; } = [];
    [Sheet("BeanstalkWorkerPrice")] public BeanstalkWorkerPriceMultiplier[] Multipliers { get; init; } = [];

    /// <summary>Work a second; 0 for a level that the table lacks.</summary>
    public float GetWorkerWorkingSpeed(int level) => Data.Find(level, (row, level) => row.Level == level)?.WorkingSpeed ?? 0;

    /// <summary>The factor by which the price of an orc grows with each level. Worlds without one have that of the first world.</summary>
    public float GetSpawnPriceMultiplier(int mapId)
    {
        foreach (var row in Multipliers)
            if (row.MapId == mapId) return row.Multiplier;
        return Multipliers[0].Multiplier;
    }

    /// <param name="BuyOrcCount">New orcs come at this level once so many have been bought.</param>
    public sealed record WorkerConfig([Column("Id")] int Level, float WorkingSpeed, int BuyOrcCount);
}

readonly record struct BeanstalkWorkerPriceMultiplier([Column("Id")] int MapId, float Multiplier);

/// <summary>The orcs that a balloon brings up there.</summary>
sealed class BeanstalkSupplyConfig
{
    /// <summary>Seconds.</summary>
    public float TriggerAfter { get; init; }
    [Sheet("BeanstalkSupply")] public SupplyData[] Data { get; init; } = [];

    /// <summary>-1 for a floor that gets none.</summary>
    public int GetSupplyLevel(int floor) => Data.Find(floor, (row, floor) => row.Floor == floor)?.WorkerLevel ?? -1;

    public sealed record SupplyData([Column("Id")] int Floor, int WorkerLevel);
}
