using Qel.Data;

namespace Qel.Beanstalk;

/// <summary>The beanstalk, floor by floor.</summary>
sealed class BeanstalkTreeConfig
{
    /// <summary>The world, counted from 1, that first sees it.</summary>
    public int FirstShowMap { get; init; }
    public int FirstShowLevel { get; init; }
    /// <summary>The world, counted from 1, from which it can be climbed.</summary>
    public int UnlockMap { get; init; }
    public int UnlockLevel { get; init; }
    /// <summary>The event counts as ending when it has fewer minutes left than this.</summary>
    public float RemainingTimeThreshold { get; init; }
    /// <summary>Minutes.</summary>
    public float EventDuration { get; init; }
    /// <summary>Minutes until the next one grows.</summary>
    public float EventCooldown { get; init; }
    /// <summary>Seconds.</summary>
    public float DoubleSpeedDuration { get; init; }
    /// <summary>Seconds.</summary>
    public float DoubleSpeedCooldownDuration { get; init; }
    /// <summary>Beans that the piggy bank gets for each bean earned.</summary>
    public float PiggyMultiplier { get; init; } = 1;
    /// <summary>Beans from which on it can be bought.</summary>
    public int MinIAPPurchasableFruitAmount { get; init; }
    public int MaxFruitAmountInPig { get; init; }
    public int MaxPlayableTreeFloor { get; init; }
    [Sheet("BeanstalkTree")] public FloorConfig[] Data { get; init; } = [];

    /// <param name="Workload">The work of each of its branches.</param>
    public sealed record FloorConfig([Column("Id")] int Floor, float Workload, BranchConfig Free, BranchConfig Premium);

    /// <summary>What a branch bears, as "Gold:100" or "Token:3:Wheat".</summary>
    public sealed record BranchConfig(QuestRewardType Reward, int Amount, StageType TokenType = StageType.None);
}
