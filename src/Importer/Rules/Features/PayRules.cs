using Importer.Reading;
using Qel.Battle;
using Qel.Beanstalk;
using Qel.Features;
using Qel.Progression;
using Qel.Shop;
using System.Runtime.CompilerServices;

namespace Importer.Rules;

/// <summary>Gold and elixir keep their worth: what is paid on an island is measured by what its orders bring there.</summary>
sealed class PayRules(SheetTables tables) : RuleSet(tables)
{
    /// <summary>Orders pay as much in a minute as about so many short ones, whatever the island and the level.</summary>
    const int OrdersAMinute = 5;
    /// <summary>
    /// The player level at which pay is measured. Nobody gets much of it earlier on an island, and before it a handful of coins is a lot.
    /// </summary>
    const int Level = 6;
    /// <summary>At this level of the first island most players have saved their first gems.</summary>
    const int LevelOfFirstGems = 4;
    /// <summary>How many rents the last upgrade of a place costs at least, and the one before it.</summary>
    const float LastUpgrade = 2.5f, UpgradeBefore = 0.4f;

    public void Check()
    {
        foreach (var world in Tables.Worlds.Where(world => world.MapType == MapType.Normal))
        {
            CheckQuests(world);
            CheckLastUpgrades(world);
            foreach (var (row, at) in Each(Read<DailyTaskConfig>(world.SceneName).TaskConfigDatas))
                ExpectMinute(at, world.Id, IsMoney(row.RewardType), row.RewardValue);
            foreach (var (row, at) in Each(Read<ThiefConfig>(world.SceneName).LoneWolf.Types))
                ExpectMinute(at, world.Id, row.RewardType != CurrencyType.Gem, row.RewardAmount);
        }
        foreach (var (item, _) in Each(Read<BeanstalkShopConfig>().Collection))
            foreach (var (row, at) in Each(item.RewardData)) ExpectMinute(at, row.Map, IsMoney(row.RewardType), row.RewardAmount);
        foreach (var (row, at) in Each(Read<BattleConfig>().Collection)) ExpectMinute(at, row.Chapter - 1, isMoney: true, row.GoldReward);
        foreach (var (pack, _) in Each(Read<ElixirPackConfig>().Collection))
            foreach (var (row, at) in Each(pack.RewardData)) ExpectMinute(at, row.Map - 1, isMoney: true, row.Amount, row.Map == 1 ? LevelOfFirstGems : Level);
    }

    void ExpectMinute(Place at, int world, bool isMoney, float amount, int level = Level, [CallerArgumentExpression(nameof(amount))] string property = "") =>
        at.Expect(
            amount, !isMoney || amount >= MinuteOn(world, level),
            $"{MinuteOn(world, level)} or more, a minute's orders on {Tables.Worlds[world].DisplayName}", property);

    static bool IsMoney(QuestRewardType reward) => reward is QuestRewardType.Gold or QuestRewardType.Elixir;

    float MinuteOn(int world, int level = Level) => OrdersAMinute * Read<OrderRateConfig>(Tables.Worlds[world].SceneName).GetMultiplier(level);

    void CheckQuests(WorldConfigData world)
    {
        int level = 1;
        foreach (var (row, at) in Each(Read<QuestConfig>(world.SceneName).QuestConfigDatas))
        {
            if (row.QuestKey == QuestKey.UpToLevelX && int.TryParse(row.QuestValue, out int reached)) level = reached;
            float least = MinuteOn(world.Id, level);
            at.Expect(row.RewardValue, !IsMoney(row.RewardType) || level < Level || row.RewardValue >= least,
                $"{least:0} or more, a minute's orders at level {level}");
        }
    }

    /// <summary>Expects the last upgrades to be dear, or whoever comes back to an island finds nothing there that is worth his gold.</summary>
    void CheckLastUpgrades(WorldConfigData world)
    {
        foreach (var (_, stage, _) in Each(Read<ProductionStageConfig>(world.SceneName).Dict))
        {
            var (last, at) = Each(stage.Stats).SkipLast(1).Last();
            float least = LastUpgrade * world.MaxGoldIncome;
            at.Expect(last.UpgradePrice, last.UpgradePrice >= least, $"{least} or more, {LastUpgrade} rents of this island");
            var (before, above) = Each(stage.Stats).SkipLast(2).Last();
            float part = UpgradeBefore * world.MaxGoldIncome;
            above.Expect(before.UpgradePrice, before.UpgradePrice >= part, $"{part} or more, {UpgradeBefore} of a rent of this island");
        }
    }
}
