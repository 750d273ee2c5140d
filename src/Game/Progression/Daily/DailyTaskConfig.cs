using Qel.Data;

namespace Qel.Progression;

/// <summary>The tasks of a day.</summary>
sealed class DailyTaskConfig
{
    /// <summary>The world, counted from 0, from which they are there.</summary>
    public int MapId { get; init; } = 1;
    /// <summary>The player must be above this level.</summary>
    public int MapLevel { get; init; } = 6;
    /// <summary>How many there are each day.</summary>
    public int DailyTaskCount { get; init; } = 10;
    /// <summary>What is paid for doing so many of them.</summary>
    [Sheet("DailyTaskCheckpoint")] public Table<int, Checkpoint> Checkpoints { get; init; } = new();
    [Sheet("DailyTaskPool")] public QuestConfigData[] TaskConfigDatas { get; init; } = [];

    [Unused] public Checkpoint? GetAccumulationReward(int taskCompletedCount) => Checkpoints.GetValueOrDefault(taskCompletedCount);
}

sealed record Checkpoint([Column("Id")] int TaskCount, QuestRewardType RewardType, int RewardValue)
{
    public RewardData Reward => new(RewardType, RewardValue);
}
