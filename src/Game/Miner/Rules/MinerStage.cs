/*
 * Raises one station of the mine and answers whether that is possible and what it costs. The level
 * is read from and written to mine.Data, while the table of steps is built once. Unlock and
 * Upgrade follow one path: check, Pay, then Raise, which lifts the level, refreshes lift and
 * warehouse, saves, and tells listeners and goals. Cost and tokens are looked up by the current
 * level, so payment has to come before the raise.
 */
using Qel.Data;
using Qel.Gacha;

namespace Qel.Miner;

/// <summary>A station of the mine that can be raised: an area, the lift or the warehouse. An area is opened first.</summary>
sealed class MinerStage(EventMinerManager mine, MinerAreaConfig row, UserData userData, ElderConfigData elder)
{
    /// <summary>What it takes to leave each level. Level 0 is the opening.</summary>
    readonly MinerUpgradeConfig?[] steps =
        [.. Enumerable.Range(0, mine.Config.MaxLevelUpgrade(row.Stage)).Select(level => mine.Config.GetMinerUpgradeConfig(row.Stage, level))];

    public int Index => row.Id;
    public StageType StageType => row.Stage;
    public string DisplayName => row.Name;
    public ElderConfigData Elder => elder;
    /// <summary>
    /// Areas have the lowest ids, so an area's id is also its place in AreaDatas.
    /// </summary>
    public bool IsArea => row.Id < MinerConfig.NUMBER_OF_MINER_AREAS;

    public string Icon => StageType switch
    {
        StageType.EventMinerElevator => "mine_lift",
        StageType.EventMinerWarehouse => "mine_house",
        _ => IconOf(mine.Config.GetAreaProduct(Index)),
    };

    public int CurrentLevel
    {
        get => IsArea ? mine.Data.AreaDatas[Index].Level : IsElevator ? mine.Data.ElevatorData.Level : mine.Data.WarehouseData.Level;
        private set
        {
            if (IsArea) mine.Data.AreaDatas[Index].Level = value;
            else if (IsElevator) mine.Data.ElevatorData.Level = value;
            else mine.Data.WarehouseData.Level = value;
        }
    }

    public bool HasUnlocked => !IsArea || mine.Data.AreaDatas[Index].IsAreaUnlocked;
    public bool IsMaxed => Next == null;
    public int LevelUnlock => row.LevelUnlock;
    public bool IsLevelReached => userData.Level >= LevelUnlock;

    /// <summary>Price of opening the stage, or of its next level, without the discount of the gods. The player pays <see cref="Price"/>.</summary>
    public float FullPrice => Next?.Cost ?? 0;
    public float Price => userData.GetReducePrice(FullPrice);
    public int RequireToken => Next?.Token ?? 0;
    public int OwnedToken => userData.GetElderCardCount(elder.Id);

    public bool CanUnlock => !HasUnlocked && IsLevelReached && CanPay;
    public bool CanUpgrade => HasUnlocked && !IsMaxed && CanPay;

    bool IsElevator => StageType == StageType.EventMinerElevator;
    /// <summary>
    /// With three steps, levels 0 to 2 have a next one. At level 3 this is null, which makes the
    /// stage maxed and its price and tokens 0.
    /// </summary>
    MinerUpgradeConfig? Next => CurrentLevel < steps.Length ? steps[CurrentLevel] : null;
    bool CanPay => userData.MinerCurrency >= Price && OwnedToken >= RequireToken;

    public static string IconOf(MinerProduct product) => $"ore_{product}";

    public bool Unlock()
    {
        if (!CanUnlock) return false;
        Pay("MinerUnlock");
        Open();
        return true;
    }

    /// <summary>Opens a closed area without asking for anything.</summary>
    public void Open()
    {
        // Only for an area that is still closed, as nothing here checks it and the level goes up
        // by one. From 0 to 1, that also opens the first stope.
        userData.AddElder(elder.Id);
        mine.Data.AreaDatas[Index].IsAreaUnlocked = true;
        var product = mine.Config.GetAreaProduct(Index);
        // Lets the new ore be drawn from the present bag, instead of only after the next refill.
        if (!mine.Data.ProductPool.Contains(product)) mine.Data.ProductPool.Add(product);
        userData.CardPools.UpdateGachaPool(StageType);
        Raise(QuestKey.Miner_UnlockStageTypeX);
    }

    public bool Upgrade()
    {
        if (!CanUpgrade) return false;
        Pay("MinerUpgrade");
        Raise(QuestKey.Miner_UpgradeStageTypeXToLevelY);
        return true;
    }

    /// <summary>
    /// Must run before Raise: at level 1 it charges steps[1], but after the raise it would charge
    /// steps[2].
    /// </summary>
    void Pay(string occasion)
    {
        userData.RemoveElderCard(elder.Id, RequireToken);
        userData.ChangeResource(CurrencyType.MinerCurrency, -Price, occasion + DisplayName);
    }

    void Raise(QuestKey deed)
    {
        // The level goes first, since both UpdateStat calls read their rows by it, and the save
        // and the listeners should see the new values.
        CurrentLevel++;
        mine.Elevator.UpdateStat();
        mine.Warehouse.UpdateStat();
        mine.Save();
        mine.OnStageRaised.OnNext(this);
        mine.Count(deed, new() { ProductionStageType = StageType, StageLevel = CurrentLevel, MapLevel = userData.CurrentWorld + 1 });
    }
}
