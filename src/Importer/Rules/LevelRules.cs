using Importer.Reading;

namespace Importer.Rules;

/// <summary>The levels of players, orcs and stages.</summary>
sealed class LevelRules(SheetTables tables, string scene) : RuleSet(tables)
{
    /// <summary>Whether each stage and machine has any. All other rules rely on that.</summary>
    public bool CheckStages()
    {
        var stages = Read<ProductionStageConfig>(scene).Dict;
        var machines = Read<MachineStatsConfig>(scene).Dict;
        foreach (var (stage, data, at) in Each(stages)) at.Expect(stage, data.Stats.Length > 0, "followed by its levels");
        foreach (var (stage, machine, at) in Each(machines)) at.Expect(stage, machine.Stats.Length > 0, "followed by its levels");
        return stages.Values.All(data => data.Stats.Length > 0) && machines.Values.All(machine => machine.Stats.Length > 0);
    }

    public void Check()
    {
        var orcs = Read<WorkerLevelConfig>(scene);
        ExpectNumbered(orcs.WorkerLevelDatas, row => (int)row.Level);
        ExpectRising(orcs.WorkerLevelDatas, row => row.BuyOrcCount);
        ExpectBetter(Each(orcs.WorkerLevelDatas), row => new { row.Workload, row.MoveSpeed, row.Capacity });
        foreach (var (row, at) in Each(orcs.WorkerLevelDatas).Take(1)) at.Expect(row.BuyOrcCount, row.BuyOrcCount == 0, "0 for the first level");
        SettingsOf(orcs).Expect(orcs.MaxOrcLevel, orcs.MaxOrcLevel == orcs.WorkerLevelDatas.Length,
            $"{orcs.WorkerLevelDatas.Length}, the number of orc levels");

        var players = Read<UserLevelConfig>(scene).Datas;
        ExpectNumbered(players);
        ExpectRising(players, row => row.Checkpoint);
        ExpectSomeAndNoFall(Each(players), row => new { row.WorkerPrice });
        foreach (var (row, at) in Each(orcs.WorkerLevelDatas).Skip(players.Length)) at.Expect(row, false, "no higher than the last level of players");
    }
}
