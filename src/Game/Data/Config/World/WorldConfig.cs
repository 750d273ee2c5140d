namespace Qel.Data;

/// <summary>All worlds. Ids tell their kind: below 1000 the main ones, below 2000 events, then mines.</summary>
sealed class WorldConfig
{
    public const int EVENT_MAP_ID = 1000, MINER_MAP_ID = 2000;

    /// <summary>The last main world that is open for sale.</summary>
    public int MaxAvailableWorld { get; init; } = 5;
    /// <summary>Progress points for an orc of the highest level.</summary>
    public float WorkerFactor { get; init; } = 1;
    /// <summary>Progress points for each level of a stage.</summary>
    public float StageFactor { get; init; } = 1;
    [Sheet("WorldConfigSheet")] public WorldConfigData[] Collection { get; init; } = [];
    /// <summary>The orc levels of each world, by scene.</summary>
    public Table<string, WorkerLevelConfig> WorkerLevels { get; init; } = new();
    /// <summary>What the loading screen shows of each world, by scene.</summary>
    public Table<string, LoadingScreenArtConfig> LoadingScreenArt { get; init; } = new();

    /// <summary>The number of main worlds.</summary>
    public int TotalWorld => Collection.Count(world => world.MapType == MapType.Normal);

    /// <summary>The world with this id. If there is none, one with nothing in it.</summary>
    public WorldConfigData GetWorldConfigData(int id)
    {
        foreach (var world in Collection)
            if (world.Id == id && (id < EVENT_MAP_ID || world.MapType == (id < MINER_MAP_ID ? MapType.Event : MapType.Miner))) return world;
        return default;
    }

    public string GetSceneName(int id) => GetWorldConfigData(id).SceneName;
    public string GetDisplayName(int id) => GetWorldConfigData(id).DisplayName;
    [Unused] public long GetUnlockPrice(int id) => GetWorldConfigData(id).UnlockPrice;
    [Unused] public WorldMilestoneRewardConfigData[] GetMilestoneRewards(int id) => GetWorldConfigData(id).Rewards;
    public int GetMaxProgressPoint(int id) => GetWorldConfigData(id).MaxProgressPoint;
    public LoadingScreenArtConfig GetLoadingScreenArtConfig(int id) => LoadingScreenArt[GetSceneName(id)];
    /// <summary>The highest level that orcs can reach there.</summary>
    public int GetMaxWorkerLevel(int id) => WorkerLevels[GetSceneName(id)].MaxLevel;
}

/// <param name="SceneName">Names the world's folder of tables, and its saved file.</param>
/// <param name="MaxProgressPoint">The progress points with which the world is complete.</param>
/// <param name="MaxGoldIncome">What a complete world pays from time to time.</param>
/// <param name="NewWorldGoldReward">The welcome gift.</param>
/// <param name="PrestigeCompletionCondition">The part of its progress from which prestige is offered.</param>
readonly record struct WorldConfigData(
    int Id,
    string SceneName,
    string DisplayName,
    long UnlockPrice,
    int MaxProgressPoint,
    long MaxGoldIncome,
    long MaxElixirIncome,
    long NewWorldGoldReward,
    long NewWorldElixirReward,
    MapType MapType,
    float PrestigeCompletionCondition,
    WorldMilestoneRewardConfigData[] Rewards);

/// <param name="TargetPercentage">The part of the world's progress that pays this, up to 1.</param>
readonly record struct WorldMilestoneRewardConfigData(
    float TargetPercentage,
    [Column("MilestoneRewardType")] WorldMilestoneRewardType RewardType,
    int RewardAmount);

enum WorldMilestoneRewardType { Gold, Gem, Elixir, NormalSet, AdvanceSet, PremiumSet, ExpertSet, eGold, eElixir }
