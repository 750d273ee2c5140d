using Importer.Reading;

namespace Importer.Rules;

/// <summary>Battles and those who fight them.</summary>
sealed class BattleRules(SheetTables tables) : RuleSet(tables)
{
    public void Check()
    {
        int worlds = Read<WorldConfig>().TotalWorld;
        var battles = Read<BattleConfig>().Collection;
        ExpectNumbered(battles, row => row.Level);
        int chapter = 1;
        foreach (var (row, at) in Each(battles))
        {
            at.Expect(row.Chapter, row.Chapter >= chapter && row.Chapter <= worlds, $"{chapter} to {worlds}, the number of a world, and never below the battle before");
            at.Expect(row.BattleCondition_02, row.BattleCondition_02.Param < row.BattleCondition_01.Param, $"stricter than {row.BattleCondition_01.Param}");
            chapter = row.Chapter;
        }

        var stats = Read<PveStatsConfig>();
        var fighters = Enum.GetValues<WarriorType>().Except([WarriorType.None, WarriorType.All]).ToArray();
        string wanted = $"one of all fighters: {string.Join(", ", fighters)}";
        foreach (var (fighter, row, at) in Each(stats.CounterTable))
            at.Expect(fighter, fighters.All(stats.CounterTable.ContainsKey) && fighters.All(row.Coefficients.ContainsKey), wanted);
        foreach (var (fighter, factor, at) in Each(stats.CounterTableAgainstWall))
        {
            at.Expect(fighter, fighters.All(stats.CounterTableAgainstWall.ContainsKey), wanted);
            at.Expect(fighter, factor > 0, "followed by more than 0");
        }
        foreach (var (_, levels, _) in Each(stats.WeaponStats))
            foreach (var (row, at) in Each(levels))
            {
                at.Expect(row.AttackSpeed, stats.BaseStats.All(body => body.AttackSpeed + row.AttackSpeed > 0), "so much that some speed is left at every level");
                at.Expect(row.Range, stats.BaseStats.All(body => body.Range + row.Range > 0), "so much that some range is left at every level");
                at.Expect(row.MoveSpeed, stats.BaseStats.All(body => body.MoveSpeed + row.MoveSpeed > 0), "so much that some speed is left at every level");
            }
        CheckBarracks();
    }

    void CheckBarracks()
    {
        var mains = Tables.Worlds.Where(world => world.MapType == MapType.Normal).Select(world => world.SceneName).ToList();
        var weapons = mains.SelectMany(scene => Read<MilitaryHouseConfig>(scene).Codex.Keys).ToHashSet();
        ExpectNumbered(Read<ArmyBaseConfig>(mains[0]).ArmyBaseConfigList, row => row.Level);
        foreach (var (row, at) in Each(Read<ArmyUnitConfig>(mains[0]).ArmyUnitConfigDatas))
        {
            at.Expect(row.Items, row.Items.All(item => weapons.Contains(item.ResourceType)), "weapons that some forge makes");
            at.Expect(row.OrcCount, row.OrcCount > 0, "1 or more");
        }
    }
}
