using Importer.Reading;
using Qel.Miner;

namespace Importer.Rules;

/// <summary>The mine.</summary>
sealed class MineRules(SheetTables tables, string scene) : RuleSet(tables)
{
    static readonly MinerProduct[] ores = Enum.GetValues<MinerProduct>();

    readonly MinerConfig mine = tables.Read<MinerConfig>();

    public void Check()
    {
        const int stopes = MinerConfig.NUMBER_OF_MINER_AREAS * MinerConfig.NUMBER_OF_MINER_STOPES;
        var rewards = new RewardRules(Tables);
        rewards.CheckTrack(mine.MinerEventRewardDatas);
        rewards.CheckBoard(mine.Bots, mine.LeaderboardRewards, mine.Tops, mine.BotNamePool);
        foreach (var ((row, at), index) in Each(mine.Floors).Select((entry, index) => (entry, index)))
        {
            int area = index / MinerConfig.NUMBER_OF_MINER_STOPES;
            at.Expect(row.Area, row.Area == area, $"{area}: five areas of three stopes, in order");
            at.Expect(row.MinerProduct, row.MinerProduct == (MinerProduct)area, $"{(MinerProduct)area}, the ore of area {area}");
        }
        foreach (var (row, at) in Each(mine.Floors).TakeLast(1)) at.Expect(row, mine.Floors.Length == stopes, $"the last of {stopes} stopes");
        foreach (var ((row, at), index) in Each(mine.AreaConfigs).Select((entry, index) => (entry, index)))
            at.Expect(row.Stage, row.Stage == StageType.EventMinerGold + index, $"{StageType.EventMinerGold + index}: the five areas, the lift, the warehouse");
        int levels = Read<UserLevelConfig>(scene).MaxLevel;
        foreach (var (row, at) in Each(mine.AreaConfigs))
            at.Expect(row.LevelUnlock, row.LevelUnlock <= levels, $"{levels} at most, the last level of players");
        foreach (var (row, at) in Each(mine.AreaConfigs))
            at.Expect(row.Stage, row.Stage >= StageType.EventMinerElevator || mine.GetProductConfig((MinerProduct)row.Id) != null,
                "an area whose ore is in MinerProductSheet");
        CheckPrices();
        SettingsOf(mine).Expect(mine.SpeedMultiplier, mine.SpeedMultiplier > 1, "more than 1");
        ExpectNumbered(mine.Orders, row => row.Level);
        ExpectNumbered(mine.Workers);
        ExpectNumbered(mine.ElevatorConfigs);
        ExpectNumbered(mine.WarehouseConfigs);
        ExpectSome(Each(mine.Floors), row => new { row.Workload });
        ExpectNoFall(Each(mine.Floors), row => row);
        ExpectSome(Each(mine.Orders), row => new { row.Min });
        ExpectNoFall(Each(mine.ProductConfigs), row => row);
        ExpectBetter(Each(mine.Workers), row => new { row.Speed, row.MoveSpeed });
        ExpectBetter(Each(mine.ElevatorConfigs), row => new { row.Speed, row.Capacity });
        ExpectBetter(Each(mine.WarehouseConfigs), row => new { row.Speed, row.StorageCapacity, row.WorkerCapacity });
        ExpectRising(mine.Workers, row => row.BuyOrcCount);
        CheckQuests();
    }

    void CheckPrices()
    {
        foreach (var (row, at) in Each(mine.AreaConfigs))
        {
            int last = row.Stage switch
            {
                StageType.EventMinerElevator => mine.ElevatorConfigs.Length - 1,
                StageType.EventMinerWarehouse => mine.WarehouseConfigs.Length - 1,
                _ => 2,
            };
            int first = row.Stage < StageType.EventMinerElevator ? 0 : 1;
            at.Expect(row.Stage, Enumerable.Range(first, last - first + 1).All(level => mine.GetMinerUpgradeConfig(row.Stage, level) != null),
                $"in MinerUpgradeSheet with the levels {first} to {last}");
            foreach (var (price, line) in Each(mine.UnlockUpgradeConfig).Where(price => price.Row.Stage == row.Stage))
            {
                line.Expect(price.Level, price.Level <= last, $"{last} at most");
                line.Expect(price.Token, price.Level > 0 || price.Token == 0, "0, since opening an area needs no cards");
            }
        }
        var levels = Read<UserLevelConfig>(scene).Datas;
        long start = (mine.GetMinerUpgradeConfig(StageType.EventMinerGold, 0)?.Cost ?? 0) + levels[0].WorkerPrice;
        SettingsOf(mine).Expect(mine.CashInit, mine.CashInit >= start, $"{start} or more, for the first area and the first orc");
        foreach (var (row, at) in Each(mine.Workers).Skip(levels.Length)) at.Expect(row, false, "no higher than the last level of players");
        foreach (var (offer, _) in Each(mine.MinerDailyOffer.Offers))
        {
            ExpectNumbered(offer.RewardConfig, row => row.Level);
            foreach (var (row, at) in Each(offer.RewardConfig).TakeLast(1))
                at.Expect(row.Level, row.Level == levels.Length, $"{levels.Length}, the last level of players");
        }
    }

    int MostOf(QuestConfigData goal) => goal.QuestKey switch
    {
        QuestKey.UpToLevelX => Read<UserLevelConfig>(scene).MaxLevel,
        QuestKey.Miner_UnlockStageTypeX => 1,
        QuestKey.Miner_UpgradeStageTypeXToLevelY => mine.MaxLevelUpgrade(goal.ProductionStageType),
        _ => int.MaxValue,
    };

    void CheckQuests()
    {
        foreach (var (row, at) in Each(Read<QuestConfig>(scene).QuestConfigDatas))
        {
            bool isThere = row.QuestKey is QuestKey.BuyXOrc or QuestKey.UpToLevelX || $"{row.QuestKey}".StartsWith("Miner_");
            at.Expect(row.QuestKey, isThere && !QuestRules.CanBeMissed(row.QuestKey), "a goal that can always be reached in the mine");
            at.Expect(row.QuestValue, QuestRules.IsGoal(row.QuestValue), "numbers from 1 on, as 3 or 3;5");
            at.Expect(row.QuestValue, row.First <= MostOf(row), $"{MostOf(row)} at most, since nobody can reach more in the mine");
            at.Expect(row.RewardValue, row.RewardValue > 0, "more than 0");
            at.Expect(row.RewardType, row.RewardType is QuestRewardType.Gold or QuestRewardType.Gem or QuestRewardType.Elixir, "Gold, Gem or Elixir");
            bool needsArea = row.QuestKey is QuestKey.Miner_UnlockStageTypeX or QuestKey.Miner_DragXOrcToStageY or QuestKey.Miner_UpgradeStageTypeXToLevelY;
            at.Expect(row.ProductionStageType, !needsArea || mine.GetAreaConfig(row.ProductionStageType) != null, "a stage of the mine");
            at.Expect(row.MinerProduct, row.QuestKey != QuestKey.Miner_CollectXResource || !at.IsEmpty(row.MinerProduct), $"an ore: {string.Join(", ", ores)}");
        }
    }
}
