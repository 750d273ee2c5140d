using Qel.Data;

namespace Qel.Workers;

/// <summary>The level at which new orcs come. It rises with the number of those that were bought.</summary>
sealed class SpawnLevel(WorkerLevelConfig levels, UserData userData)
{
    WorkerLevelDataConfig[] Rows => levels.WorkerLevelDatas;

    int Row
    {
        get
        {
            int row = 0;
            while (row + 1 < Rows.Length && userData.BuyOrcCount >= Rows[row + 1].BuyOrcCount) row++;
            return row;
        }
    }

    public int Current => Math.Min((int)Rows[Row].Level, levels.MaxLevel);

    /// <summary>How many orcs must have been bought for the next level, or were for the last.</summary>
    public int NextBuyOrcCount => (int)Rows[Math.Min(Row + 1, Rows.Length - 1)].BuyOrcCount;

    /// <summary>How many more must be bought for the next level; 0 at the top.</summary>
    public int Left => Current == levels.MaxLevel ? 0 : NextBuyOrcCount - userData.BuyOrcCount;

    /// <summary>How far it is to the next level, from 0 to 1. At the top it is done.</summary>
    public float Progress
    {
        get
        {
            int row = Row;
            if (Current == levels.MaxLevel) return 1;
            return (userData.BuyOrcCount - Rows[row].BuyOrcCount) / (float)(Rows[row + 1].BuyOrcCount - Rows[row].BuyOrcCount);
        }
    }
}
