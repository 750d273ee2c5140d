using Qel.Data;

namespace Qel.Beanstalk;

/// <summary>The orcs of a run: at which level they are sold, what they cost, and the cards that wait on the bar.</summary>
sealed class BeanstalkWorkerManager : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly BeanstalkWorkerConfig config = null!;
    [Inject] readonly BeanstalkTree tree = null!;

    public int MaxWorkerLevel => config.MaxWorkerLevel;
    public int CurrentSpawnLevel => Math.Min(config.Data[Row].Level, MaxWorkerLevel);
    public float SpawnPrice => MathF.Round(MathF.Pow(config.GetSpawnPriceMultiplier(userData.BeanstalkCorrelateMapId), CurrentSpawnLevel - 1));

    /// <summary>How far it is to the next level, from 0 to 1.</summary>
    public float SpawnProgress
    {
        get
        {
            int from = config.Data[Row].BuyOrcCount, to = config.Data.Nearest(Row + 1).BuyOrcCount;
            return to > from ? (Data.BuyOrcCount - from) / (float)(to - from) : 1;
        }
    }

    /// <summary>How many more must be bought for the next level; 0 at the top.</summary>
    public int OrcsToNextLevel => Math.Max(0, config.Data.Nearest(Row + 1).BuyOrcCount - Data.BuyOrcCount);

    BeanstalkMainData Data => userData.BeanstalkMainData;

    int Row
    {
        get
        {
            int row = 0;
            while (row + 1 < config.Data.Length && Data.BuyOrcCount >= config.Data[row + 1].BuyOrcCount) row++;
            return row;
        }
    }

    public bool CanMerge(int level) => level < MaxWorkerLevel;

    /// <summary>The level of the card in a place of the bar; 0 for none.</summary>
    public int CardAt(int slotId) => Data.WorkerItems.GetValueOrDefault(slotId);

    public void SetCard(int slotId, int level)
    {
        Data.WorkerItems[slotId] = level;
        userData.SaveBeanstalkMainData();
    }

    public void CountPurchase() => SetBuyOrcCount(Data.BuyOrcCount + 1);

    /// <summary>Raises the level at which orcs are sold. For developers.</summary>
    public void IncreaseSpawnLevel() => SetBuyOrcCount(config.Data.Nearest(Row + 1).BuyOrcCount);

    /// <summary>Notes how many orcs were bought. No orc stays behind what the player can buy, on the bar or on the tree.</summary>
    void SetBuyOrcCount(int count)
    {
        Data.BuyOrcCount = count;
        int least = CurrentSpawnLevel;
        foreach (var (slotId, level) in Data.WorkerItems.ToArray())
            if (level > 0 && level < least) SetCard(slotId, least);
        foreach (var branch in tree.Branches)
            if (branch.HasWorker && branch.WorkerLevel < least) tree.SetWorker(branch, least);
        userData.SaveBeanstalkMainData();
    }
}
