using Importer.Reading;
using Qel.Events;
using Qel.Gacha;
using Qel.Progression;

namespace Importer.Rules;

/// <summary>All rules, map by map and then for the whole game.</summary>
static class Rulebook
{
    static readonly QuestRewardType[] money = [QuestRewardType.Gold, QuestRewardType.Gem, QuestRewardType.Elixir];
    static readonly QuestRewardType[] moneyAndChests =
        [.. money, QuestRewardType.GachaNormal, QuestRewardType.GachaAdvance, QuestRewardType.GachaPremium, QuestRewardType.GachaExpert];

    public static void Check(SheetTables tables) => tables.Problems.Try(() => CheckAll(tables));

    static void CheckAll(SheetTables tables)
    {
        Dictionary<StageType, int> held = [];
        foreach (var world in tables.Worlds) CheckMap(tables, world, held);
        new WorldRules(tables).Check();
        new ElderRules(tables).Check();
        CheckChests(tables);
        new StoreRules(tables).Check();
        new PackRules(tables).Check();
        new BeanstalkRules(tables).Check();
        new BattleRules(tables).Check();
        new PayRules(tables).Check();
        new TextRules(tables).Check();
        new ArtRules(tables).Check();
    }

    static void CheckMap(SheetTables tables, WorldConfigData world, Dictionary<StageType, int> held)
    {
        var levels = new LevelRules(tables, world.SceneName);
        levels.Check();
        if (!levels.CheckStages()) return;
        if (world.MapType == MapType.Miner)
        {
            new MineRules(tables, world.SceneName).Check();
            return;
        }
        var map = new StageMap(tables, world.SceneName);
        bool isMain = world.MapType == MapType.Normal;
        if (isMain)
            foreach (var stage in map.Stages.Keys) held[stage] = held.GetValueOrDefault(stage) + 1;
        new StageRules(tables, map, held, isMain).Check();
        new SiteRules(tables, map, world.MapType).Check();
        new ChainRules(tables, map).Check();
        var orders = new OrderRules(tables, map);
        orders.Check();
        var quests = new QuestRules(tables, map);
        var goals = tables.Read<QuestConfig>(map.Scene).QuestConfigDatas;
        if (isMain)
        {
            orders.CheckMainWorld();
            new OrderSizeRules(tables, map).Check();
            new HarbourRules(tables, map).Check();
            quests.Check(goals, money);
            quests.CheckDaily(tables.Read<DailyTaskConfig>(map.Scene), moneyAndChests);
            return;
        }
        quests.Check(goals, [.. money, QuestRewardType.CaravanPoint]);
        var board = tables.Read<CaravanLeaderboardConfig>();
        new EventRules(tables, map, world.SceneName == GameDefine.MAP_FIESTA ? board.FiestaLeaderConfig! : board).Check();
    }

    static void CheckChests(SheetTables tables)
    {
        var rules = new RewardRules(tables);
        var chests = tables.Read<GachaConfig>();
        var levels = tables.Read<GachaLevelConfig>();
        rules.CheckChests(chests, levels);
        rules.CheckChests(chests.CaravanGachaConfig!, levels.EventGachaLevelConfig!);
        rules.CheckChests(chests.FiestaGachaConfig!, levels.FiestaGachaLevelConfig!);
        rules.CheckChests(chests.MinerGachaConfig!, levels.MinerGachaLevelConfig!);
    }
}
