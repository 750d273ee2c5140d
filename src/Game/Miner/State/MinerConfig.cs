using Qel.Data;
using Qel.Events;

namespace Qel.Miner;

/// <summary>The mine: five areas of three stopes, what they give, and who pays for it.</summary>
[Folder("Map_World_Miner")]
sealed class MinerConfig
{
    public const int NUMBER_OF_MINER_AREAS = 5, NUMBER_OF_MINER_STOPES = 3, NUMBER_OF_MINER_BLOCKS = 5;
    /// <summary>The player level from which the shop is open down there.</summary>
    public const int SHOP_ACTIVATION_LEVEL = 1;

    /// <summary>What a newcomer has.</summary>
    public int CashInit { get; init; } = 10;
    /// <summary>How much ore lies in a stope at most.</summary>
    public int StorageStopeCapacity { get; init; } = 4;
    /// <summary>How many orders wait behind the present one.</summary>
    public int PreserveOrderCount { get; init; } = 2;
    /// <summary>Below this nobody has a place on the leaderboard.</summary>
    public int MinMinerPoint { get; init; } = 5;
    public float SpeedMultiplier { get; init; }
    /// <summary>Seconds.</summary>
    public double DoubleSpeedDuration { get; init; }
    /// <summary>Seconds.</summary>
    public double DoubleSpeedCooldown { get; init; }
    public int DoubleSpeedLevelUnlock { get; init; }
    /// <summary>The bands in which the leaderboard is drawn.</summary>
    public int[] Tops { get; init; } = [];
    public MinerStarterPackConfig MinerStarterPack { get; init; } = new();
    public MinerDailyOfferConfig MinerDailyOffer { get; init; } = new();

    [Sheet("MinerWorker")] public MinerWorkerConfig[] Workers { get; init; } = [];
    [Sheet("MinerOrderSheet")] public MinerOrderConfig[] Orders { get; init; } = [];
    [Sheet("MinerFloorSheet")] public MinerFloorConfig[] Floors { get; init; } = [];
    [Sheet("MinerWarehouseSheet")] public MinerWarehouseConfig[] WarehouseConfigs { get; init; } = [];
    [Sheet("MinerElevatorSheet")] public MinerElevatorConfig[] ElevatorConfigs { get; init; } = [];
    [Sheet("MinerProductSheet")] public MinerProductConfig[] ProductConfigs { get; init; } = [];
    [Sheet("MinerUpgradeSheet")] public MinerUpgradeConfig[] UnlockUpgradeConfig { get; init; } = [];
    [Sheet("MinerAreaSheet")] public MinerAreaConfig[] AreaConfigs { get; init; } = [];
    [Sheet("MinerBot")] public BotConfig[] Bots { get; init; } = [];
    [Sheet("MinerLeaderboardRewards")] public LeaderboardRewardConfig[] LeaderboardRewards { get; init; } = [];
    [Sheet("MinerEventRewards")] public EventRewardData[] MinerEventRewardDatas { get; init; } = [];
    [Sheet("BotNamePool")] public string[] BotNamePool { get; init; } = [];

    public int MaxWorkerLevel => Workers.Length;
    [Unused] public int LowestRank => LeaderboardRewards[^1].Top;

    [Unused] public LeaderboardRewardConfig GetRewardConfigFromRank(int rank) => LeaderboardRewardConfig.For(rank, LeaderboardRewards);

    public float GetMinerMoveSpeed(int level) => AtLevel(Workers, level, row => row.Level)!.MoveSpeed;
    public MinerOrderConfig? GetOrderConfig(int level) => AtLevel(Orders, level, row => row.Level);
    public MinerWarehouseConfig? GetWarehouseConfig(int level) => AtLevel(WarehouseConfigs, level, row => row.Level);
    public MinerElevatorConfig? GetElevatorConfig(int level) => AtLevel(ElevatorConfigs, level, row => row.Level);
    public MinerProductConfig? GetProductConfig(MinerProduct product) => ProductConfigs.Find(product, (row, product) => row.MinerProduct == product);

    /// <summary>The number of levels of a stage, its opening included.</summary>
    public int MaxLevelUpgrade(StageType stage)
    {
        int highest = 0;
        foreach (var row in UnlockUpgradeConfig)
            if (row.Stage == stage) highest = Math.Max(highest, row.Level);
        return highest + 1;
    }

    /// <summary>The price of a level. Level 0 is the opening.</summary>
    public MinerUpgradeConfig? GetMinerUpgradeConfig(StageType stage, int level) =>
        UnlockUpgradeConfig.Find((stage, level), (row, key) => row.Stage == key.stage && row.Level == key.level);

    public int GetTotalRequiredToken(StageType stage)
    {
        int total = 0;
        foreach (var row in UnlockUpgradeConfig)
            if (row.Stage == stage) total += row.Token;
        return total;
    }

    [Unused] public MinerFloorConfig? GetFloorConfig(int areaId) => GetFloorConfig(0, areaId);
    [Unused] public MinerFloorConfig? GetFloorConfig(int stopeId, int areaId) => Floors.ElementAtOrDefault(NUMBER_OF_MINER_STOPES * areaId + stopeId);
    public MinerFloorConfig? GetFloorConfig(MinerProduct product) => Floors.Find(product, (row, product) => row.MinerProduct == product);
    public MinerProduct GetAreaProduct(int areaId) => Floors.Find(areaId, (row, area) => row.Area == area)!.MinerProduct;

    [Unused] public MinerAreaConfig GetAreaConfig(int areaId) => AreaConfigs[areaId];
    public MinerAreaConfig? GetAreaConfig(StageType stageType) => AreaConfigs.Find(stageType, (row, stage) => row.Stage == stage);
    [Unused] public string GetAreaName(StageType stageType) => GetAreaConfig(stageType)!.Name;

    /// <summary>The row of a level, or of the highest one for levels beyond it.</summary>
    static T? AtLevel<T>(T[] rows, int level, Func<T, int> levelOf) where T : class
    {
        int highest = 0;
        foreach (var row in rows) highest = Math.Max(highest, levelOf(row));
        level = Math.Clamp(level, 0, highest);
        foreach (var row in rows)
            if (levelOf(row) == level) return row;
        return null;
    }
}
