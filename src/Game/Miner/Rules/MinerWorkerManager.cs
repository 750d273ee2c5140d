using Qel.Data;

namespace Qel.Miner;

/// <summary>What the orcs of the mine can do and cost, and at which level new ones come.</summary>
sealed class MinerWorkerManager(EventMinerManager mine, UserData userData, UserLevelConfig levels)
{
    /// <summary>Units of the shaft in a second, for each unit of speed.</summary>
    const float MOVE_SPEED_RATIO = 0.5f;

    MinerWorkerConfig[] Rows => mine.Config.Workers;
    int Bought => mine.Data.BuyOrcCount;

    int Row
    {
        get
        {
            int row = 0;
            while (row + 1 < Rows.Length && Bought >= Rows[row + 1].BuyOrcCount) row++;
            return row;
        }
    }

    public int CurMaxWorkerLevel => Math.Min(userData.Level, mine.Config.MaxWorkerLevel);
    public int CurrentSpawnLevel => Rows[Row].Level;
    public float SpawnPrice => levels.GetSpawnPrice(CurrentSpawnLevel);

    public float SpawnProgress => Row is var row && row + 1 < Rows.Length
        ? (Bought - Rows[row].BuyOrcCount) / (float)(Rows[row + 1].BuyOrcCount - Rows[row].BuyOrcCount)
        : 1;

    /// <summary>How many more must be bought for the next level; 0 at the top.</summary>
    public int OrcsToNextLevel => Math.Max(0, Rows[Math.Min(Row + 1, Rows.Length - 1)].BuyOrcCount - Bought);

    /// <summary>A step towards a place, and no farther.</summary>
    public static float Step(float from, float goal, float speed, float seconds)
    {
        float way = speed * MOVE_SPEED_RATIO * seconds;
        return Math.Clamp(goal, from - way, from + way);
    }

    public bool CanMerge(int level) => level < CurMaxWorkerLevel;

    public float GetWorkerWorkingSpeed(int level) => Rows.Find(level, (row, level) => row.Level == level)?.Speed ?? 0;

    /// <summary>Orcs in the stopes who are at least so good.</summary>
    public int WorkerCountByLevel(int level)
    {
        int count = 0;
        foreach (var stope in mine.Stopes)
            if (stope.WorkerLevel >= level) count++;
        return count;
    }

    /// <summary>Lets a stope's orc rise by the equal one that was dropped on him.</summary>
    public void Merge(MinerAreaStope stope)
    {
        stope.SetLevel(stope.WorkerLevel + 1);
        CountLevel(stope.WorkerLevel);
    }

    /// <summary>Tells the goals that there is an orc of a level.</summary>
    public void CountLevel(int level)
    {
        var did = new QuestDataTransfer { OrcLevel = level, MapLevel = userData.CurrentWorld + 1 };
        foreach (var key in (ReadOnlySpan<QuestKey>)[QuestKey.HaveXOrcLevelY, QuestKey.Miner_HaveXOrcLevelY, QuestKey.HaveXWorkerLevelYAtMapZ])
            mine.Count(key, did);
    }

    /// <summary>Brings the next spawn level at once. For developers.</summary>
    public void IncreaseSpawnLevel() => SetBought(Math.Max(Bought, Rows[Math.Min(Row + 1, Rows.Length - 1)].BuyOrcCount));

    public void CountPurchase() => SetBought(Bought + 1);

    /// <summary>Notes how many orcs were bought. No orc and no card stays behind what the player can buy.</summary>
    void SetBought(int count)
    {
        mine.Data.BuyOrcCount = count;
        int level = CurrentSpawnLevel;
        foreach (var stope in mine.Stopes)
            if (stope.WorkerLevel > 0 && stope.WorkerLevel < level) stope.SetLevel(level);
        foreach (var (slot, _) in mine.Data.WorkerItems.Where(card => card.Value > 0 && card.Value < level).ToArray())
        {
            mine.Data.WorkerItems[slot] = level;
            mine.Count(QuestKey.BuyXOrc);
            CountLevel(level);
        }
        mine.Save();
    }
}
