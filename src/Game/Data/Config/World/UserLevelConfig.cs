namespace Qel.Data;

/// <summary>The player levels of a world.</summary>
sealed class UserLevelConfig
{
    /// <summary>A row for each level, the first one for level 1.</summary>
    [Sheet("UserLevelConfigSheet")] public UserLevelData[] Datas { get; init; } = [];

    public int MaxLevel => Datas.Length;

    public int GetLevelByXp(long xp)
    {
        int passed = 0;
        while (passed < MaxLevel && xp >= Datas[passed].Checkpoint) passed++;
        return Math.Min(passed + 1, MaxLevel);
    }

    /// <summary>The experience with which a level begins and ends.</summary>
    public Vector2Long GetXpRange(int level)
    {
        if (level < 1 || MaxLevel == 0) return default;
        if (level > MaxLevel) return new(Datas[^1].Checkpoint, Datas[^1].Checkpoint);
        return new(level == 1 ? 0 : Datas[level - 2].Checkpoint, Datas[level - 1].Checkpoint);
    }

    public Vector2Long GetProgress(long xp) => GetXpRange(GetLevelByXp(xp));

    /// <summary>What an orc costs.</summary>
    public float GetSpawnPrice(int level) => Datas.Nearest(level - 1).WorkerPrice;
    public float GetGoldReward(int level) => Datas.Nearest(level - 1).GoldReward;
    public float GetGemReward(int level) => Datas.Nearest(level - 1).GemReward;

    /// <summary>What all levels from one to another bring together.</summary>
    public (float Gold, float Gems) GetRewards(int first, int last)
    {
        int[] levels = [.. Enumerable.Range(first, Math.Max(0, last - first + 1))];
        return (levels.Sum(GetGoldReward), levels.Sum(GetGemReward));
    }
}

/// <param name="Checkpoint">All the experience at which this level ends.</param>
/// <param name="WorkerPrice">What an orc costs at this level.</param>
readonly record struct UserLevelData(long Checkpoint, long WorkerPrice, float GoldReward, float GemReward);
