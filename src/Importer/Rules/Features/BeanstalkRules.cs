using Importer.Reading;
using Qel.Account;
using Qel.Beanstalk;
using Qel.Events;
using Qel.Progression;

namespace Importer.Rules;

/// <summary>The beanstalk, the market fest and the season pass.</summary>
sealed class BeanstalkRules(SheetTables tables) : RuleSet(tables)
{
    static readonly QuestRewardType[] notOnBranches =
    [
        QuestRewardType.CaravanPoint, QuestRewardType.Avatar, QuestRewardType.InventoryItem,
        QuestRewardType.MinerCurrency, QuestRewardType.Exp,
    ];

    public void Check()
    {
        var tree = Read<BeanstalkTreeConfig>();
        var areas = Read<BeanstalkAreaConfig>().Data;
        ExpectNumbered(tree.Data, first: 0);
        SettingsOf(tree).Expect(tree.MaxPlayableTreeFloor, tree.MaxPlayableTreeFloor == tree.Data.Length, $"{tree.Data.Length}, the number of floors");
        ExpectNumbered(areas, first: 0);
        ExpectSomeAndNoFall(Each(tree.Data), row => new { row.Workload });
        ExpectRising(areas, row => row.LastFloor);
        ExpectRising(areas, row => row.Checkpoint);
        foreach (var (row, at) in Each(areas).TakeLast(1))
            at.Expect(row.LastFloor, row.LastFloor == tree.Data.Length - 1, $"{tree.Data.Length - 1}, the last floor");
        foreach (var (row, at) in Each(areas))
        {
            var rewards = tree.Data.Take(row.LastFloor + 1).Select(floor => floor.Free);
            int beans = rewards.Where(free => free.Reward == QuestRewardType.BeanstalkNormalFruit).Sum(free => free.Amount);
            at.Expect(row.Checkpoint, row.Checkpoint <= beans, $"{beans} at most, the beans on all free branches up to there");
        }
        foreach (var (row, at) in Each(tree.Data))
        {
            at.Expect(row.Free, CanBear(row.Free), "something that a branch can bear, as Gold:100 or Token:3:Wheat");
            at.Expect(row.Premium, CanBear(row.Premium), "something that a branch can bear, as Gold:100 or Token:3:Wheat");
        }
        var supplies = Read<BeanstalkSupplyConfig>().Data;
        ExpectNumbered(supplies, first: 0);
        foreach (var (row, at) in Each(tree.Data).Skip(supplies.Length)) at.Expect(row, false, "in BeanstalkSupply, too");

        var orcs = Read<BeanstalkWorkerConfig>();
        ExpectNumbered(orcs.Data);
        ExpectBetter(Each(orcs.Data), row => new { row.WorkingSpeed });
        ExpectSome(Each(orcs.Multipliers), row => new { row.Multiplier });
        ExpectSome(Each(supplies), row => new { row.WorkerLevel });
        foreach (var (row, at) in Each(supplies)) at.Expect(row.WorkerLevel, row.WorkerLevel <= orcs.MaxWorkerLevel, $"{orcs.MaxWorkerLevel} at most");
        ExpectRising(orcs.Data, row => row.BuyOrcCount);
        SettingsOf(orcs).Expect(orcs.MaxWorkerLevel, orcs.MaxWorkerLevel == orcs.Data.Length, $"{orcs.Data.Length}, the number of levels in BeanstalkWorker");
        int faces = Read<AvatarConfig>().Collection.Length;
        foreach (var (item, _) in Each(Read<BeanstalkShopConfig>().Collection))
        {
            ExpectSome(Each(item.RewardData), row => new { row.Price, row.RewardAmount });
            foreach (var (row, at) in Each(item.RewardData))
            {
                bool fits = row.RewardType == QuestRewardType.Token == (row.TokenType != StageType.None);
                at.Expect(row.TokenType, fits, "there for cards (Token) and only for them");
                at.Expect(row.RewardAmount, row.RewardType != QuestRewardType.Avatar || row.RewardAmount < faces, "the Id of an avatar");
            }
        }
        CheckFest();
        CheckPass();
    }

    static bool CanBear(BeanstalkTreeConfig.BranchConfig branch) =>
        !notOnBranches.Contains(branch.Reward) && branch.Amount > 0 && branch.Reward == QuestRewardType.Token == (branch.TokenType != StageType.None);

    void CheckFest()
    {
        var fest = Read<MarketFestConfig>();
        SettingsOf(fest).Expect(fest.Duration, fest.Duration > 0, "more than 0");
        SettingsOf(fest).Expect(fest.Multiplier, fest.Multiplier > 1, "more than 1");
        SettingsOf(fest).Expect(fest.Cooldown, fest.Cooldown >= fest.Duration, $"{fest.Duration} or more, since it counts from the beginning of a fest");
        foreach (var (world, product) in Tables.Worlds.Zip(fest.FirstPromotedProduct))
        {
            var map = new StageMap(Tables, world.SceneName);
            bool isMade = map.MakerOf.TryGetValue(product, out var maker) && map.Graph.GetMinLevel(maker) < fest.UnlockLevel;
            SettingsOf(fest).Expect(fest.FirstPromotedProduct, isMade,
                $"products that are made before level {fest.UnlockLevel}, but {world.DisplayName} makes no {product} by then");
        }
    }

    void CheckPass()
    {
        var pass = Read<KelvraPassConfig>();
        SettingsOf(pass).Expect(pass.DateTimeString, pass.DateTimeValue != default, "a date like 2026-01-31 18:00:00");
        ExpectNumbered(pass.KelvraPassConfigDatas, first: 0);
        var islands = Tables.Worlds.Where(world => world.MapType == MapType.Normal)
            .Select(world => new QuestRules(Tables, new(Tables, world.SceneName))).ToList();
        foreach (var (row, at) in Each(pass.KelvraPassConfigDatas))
        {
            bool isStart = at.Key == "0";
            at.Expect(row.QuestKey, isStart ? row.QuestKey == QuestKey.None : islands.Exists(island => island.HasGoal(row.QuestKey)),
                "None for level 0, and for others a goal that can always be reached");
            bool asksForFlowers = row is { QuestKey: QuestKey.CollectXResource, ResourceType: ResourceType.Flower };
            at.Expect(row.ResourceType, asksForFlowers || islands.Exists(island => island.HasProductFor(row)), "a product of the islands, or Flower for CollectXResource");
            at.Expect(row.ProductionStageType, islands.Exists(island => island.HasStageFor(row)), "a stage of the islands");
            at.Expect(row.QuestValue, isStart || QuestRules.IsGoal(row.QuestValue), "numbers from 1 on, as 3 or 3;5");
            int most = asksForFlowers ? row.FlowersRequired : islands.Max(island => island.MostOf(row));
            at.Expect(row.QuestValue, row.First <= most, $"{most} at most, since nobody can reach more");
            at.Expect(row.RewardTypeFree, RewardRules.IsOnTracks(row.RewardTypeFree), "something that tracks pay");
            at.Expect(row.RewardTypeVip, RewardRules.IsOnTracks(row.RewardTypeVip), "something that tracks pay");
            at.Expect(row.RewardTokenTypeFree, row.RewardTypeFree == QuestRewardType.Token == (row.RewardTokenTypeFree != StageType.None),
                "there for cards (Token) and only for them");
            at.Expect(row.RewardTokenTypeVip, row.RewardTypeVip == QuestRewardType.Token == (row.RewardTokenTypeVip != StageType.None),
                "there for cards (Token) and only for them");
        }
    }
}
