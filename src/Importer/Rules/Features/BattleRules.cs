using Art.Battle;
using Importer.Reading;
using Qel.Battle;
using Qel.Features;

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
            at.Expect(row.Chapter, row.Chapter >= chapter && row.Chapter <= worlds,
                $"{chapter} to {worlds}, the number of a world, and never below the battle before");
            at.Expect(row.BattleCondition_02, row.BattleCondition_02.Param < row.BattleCondition_01.Param, $"stricter than {row.BattleCondition_01.Param}");
            chapter = row.Chapter;
        }

        var stats = Read<PveStatsConfig>();
        var fighters = Enum.GetValues<WarriorType>().Except([WarriorType.None, WarriorType.All]).ToArray();
        foreach (var (fighter, row, at) in Each(stats.CounterTable))
            at.Expect(fighter, fighters.All(row.Coefficients.ContainsKey), $"followed by a factor for each fighter: {string.Join(", ", fighters)}");
        foreach (var (fighter, factor, at) in Each(stats.CounterTableAgainstWall)) at.Expect(fighter, factor > 0, "followed by more than 0");
        ExpectNoFall(Each(battles), row => new { row.GoldReward, row.GoldTowerReward });
        ExpectNumbered(stats.BaseStats);
        ExpectNumbered(stats.BarrierHp);
        ExpectBetter(Each(stats.BarrierHp), life => new { HP = life });
        ExpectBetter(Each(stats.BaseStats), row => new { row.Hp, row.Damage, row.AttackSpeed, row.MoveSpeed });
        ExpectSome(Each(stats.BaseStats), row => new { row.AggressionRadius });
        foreach (var (_, levels, _) in Each(stats.WeaponStats))
        {
            ExpectBetter(Each(levels), row => new { row.Damage }, row => new { row.Hp, row.AttackSpeed, row.Range, row.MoveSpeed });
            foreach (var (row, at) in Each(levels))
            {
                at.Expect(row.AttackSpeed, stats.BaseStats.All(body => body.AttackSpeed + row.AttackSpeed > 0),
                    "so much that some speed is left at every level");
                at.Expect(row.Range, stats.BaseStats.All(body => body.Range + row.Range > 0), "so much that some range is left at every level");
                at.Expect(row.MoveSpeed, stats.BaseStats.All(body => body.MoveSpeed + row.MoveSpeed > 0), "so much that some speed is left at every level");
            }
        }
        CheckBarracks();
        CheckIslands(stats);
    }

    void CheckIslands(PveStatsConfig stats)
    {
        var config = Read<BattleConfig>();
        int room = Read<ArmyBaseConfig>(Tables.Worlds[0].SceneName).ArmyBaseConfigList.Max(row => row.ArmyCount);
        ExpectNumbered(config.Islands);
        foreach (var (row, at) in Each(config.Collection))
            at.Expect(row.Level, config.Islands.ContainsKey(row.Level), "an island that has waves in BattleWaves");
        foreach (var (_, row, at) in Each(config.Islands))
        {
            at.Expect(row.ArmySize, row.ArmySize > 0 && row.ArmySize <= room, $"1 to {room}, what the barracks hold");
            at.Expect(row.ArmyLevel, stats.BaseStats.OfLevel(row.ArmyLevel) != null, $"1 to {stats.BaseStats.Length}");
            at.Expect(row, row.Waves.Length > 0, "followed by a wave at least");
            foreach (var (wave, place) in Each(row.Waves)) CheckWave(wave, place, ReferenceEquals(wave, row.Waves[^1]), stats);
        }
    }

    static void CheckWave(BattleWave wave, Place at, bool isLast, PveStatsConfig stats)
    {
        bool hasWall = wave.Gate > 0 || wave.Barriers > 0;
        float first = wave.Slide ? Lane.SlideEnd : wave.Gate > 0 ? Lane.Gate + 2 : hasWall ? Lane.Barriers + 2 : Lane.Landing + 2;
        foreach (var troop in wave.Troops)
        {
            at.Expect(wave.Troops, stats.WeaponStats.ContainsKey(troop.Kind), $"fighters: {string.Join(", ", stats.WeaponStats.Keys)}");
            at.Expect(wave.Troops, stats.BaseStats.OfLevel(troop.Level) != null, $"of levels 1 to {stats.BaseStats.Length}");
            at.Expect(wave.Troops, troop.Count > 0 && troop.Count * troop.Apart <= Lane.Width, "rows that fit into the lane");
            at.Expect(wave.Troops, troop.Z >= first && troop.Z <= Lane.LastRow, $"rows from {first} to {Lane.LastRow}, where there is room");
        }
        at.Expect(wave.Barriers, wave.Barriers <= stats.BarrierHp.Length, $"a level up to {stats.BarrierHp.Length}, or nothing");
        at.Expect(wave.Gate, wave.Gate == 0 || wave.Barriers == 0, "nothing in a wave with barriers");
        at.Expect(wave.GateGuards, wave.GateGuards == 0 || wave.Gate > 0, "nothing without a gate");
        at.Expect(wave.Fort, isLast ? wave.Fort > 0 : wave.Fort == 0, "some life in the last wave, and nothing in the others");
        at.Expect(wave.FortGuards, wave.FortGuards == 0 || wave.Fort > 0, "nothing without a fort");
        at.Expect(wave.Slide, !wave.Slide || !hasWall, "empty where a wall stands in its way");
    }

    void CheckBarracks()
    {
        var mains = Tables.Worlds.Where(world => world.MapType == MapType.Normal).Select(world => world.SceneName).ToList();
        var weapons = mains.SelectMany(scene => Read<MilitaryHouseConfig>(scene).Codex.Keys).ToHashSet();
        foreach (string scene in mains)
        {
            var levels = Read<ArmyBaseConfig>(scene).ArmyBaseConfigList;
            ExpectNumbered(levels, row => row.Level);
            ExpectBetter(Each(levels), row => new { row.ArmyCount });
            int last = Read<ProductionStageConfig>(scene).Dict.GetValueOrDefault(StageType.ArmyBase)?.MaxLevel ?? 0;
            foreach (var (row, at) in Each(levels).TakeLast(1))
                at.Expect(row.Level, row.Level == last, $"{last}, the last level of the barracks in ProductionStageSheet");
        }
        var units = Read<ArmyUnitConfig>(mains[0]).ArmyUnitConfigDatas;
        ExpectEach(Each(units).Select(unit => (unit.Row.WarriorType, unit.At)), ArmyBaseView.WarriorPriority, "the barracks train all of them");
        foreach (var (row, at) in Each(units))
        {
            at.Expect(row.WarriorType, units.Count(other => other.WarriorType == row.WarriorType) == 1, "a kind that no other unit has");
            at.Expect(row.Items, row.Items.Length > 0 && row.Items.All(item => weapons.Contains(item.ResourceType)), "weapons that some forge makes");
            at.Expect(row.OrcCount, row.OrcCount > 0, "1 or more");
        }
    }
}
