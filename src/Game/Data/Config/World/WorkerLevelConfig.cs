namespace Qel.Data;

/// <summary>The orc levels of a world, and what buying and merging is worth.</summary>
sealed class WorkerLevelConfig
{
    /// <summary>The player level from which orcs can be merged.</summary>
    public int UnlockMergeLevel { get; init; } = 2;
    /// <summary>Experience for each orc bought.</summary>
    public int BuyOrcXpReward { get; init; }
    /// <summary>Experience for each merge.</summary>
    public int MergeXpReward { get; init; } = 2;
    public int MaxOrcLevel { get; init; } = 15;
    /// <summary>Levels 1, 2, 3 and so on.</summary>
    [Sheet("WorkerLevelConfigSheet")] public WorkerLevelDataConfig[] WorkerLevelDatas { get; init; } = [];

    /// <summary>The highest level that an orc can reach here.</summary>
    public int MaxLevel => Math.Min(WorkerLevelDatas.Length, MaxOrcLevel);

    public WorkerLevelDataConfig? GetWorkerData(int level) => WorkerLevelDatas.Find(level, (row, level) => row.Level == (WorkerLevel)level);
    public WorkerLevelDataConfig? GetPreviousData(int level) => GetWorkerData(level - 1);
    [Unused] public float GetProductionRate(int level) => GetWorkerData(level)!.ProductionRate;
}

/// <param name="Workload">Work done in a second.</param>
/// <param name="Capacity">How many products he carries at once.</param>
/// <param name="BuyOrcCount">New orcs come at this level once so many have been bought.</param>
sealed record WorkerLevelDataConfig(
    [Column("Id")] WorkerLevel Level,
    float MoveSpeed,
    float Workload,
    int Capacity,
    int BuyOrcCount,
    [property: Unused] float ProductionRate);

/// <summary>How the sheets call the levels of orcs.</summary>
enum WorkerLevel
{
    Level1 = 1, Level2, Level3, Level4, Level5, Level6, Level7, Level8, Level9, Level10,
    Level11, Level12, Level13, Level14, Level15, Level16, Level17, Level18, Level19, Level20,
    Level21, Level22, Level23, Level24, Level25, Level26, Level27, Level28, Level29, Level30,
    Level31, Level32, Level33, Level34, Level35, Level36, Level37, Level38, Level39, Level40,
    Level41, Level42, Level43, Level44, Level45, Level46, Level47, Level48, Level49, Level50,
    Level51, Level52, Level53, Level54, Level55, Level56, Level57, Level58, Level59, Level60,
}
