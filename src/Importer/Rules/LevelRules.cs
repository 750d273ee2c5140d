using Importer.Reading;

namespace Importer.Rules;

/// <summary>The levels of players and orcs.</summary>
sealed class LevelRules(SheetTables tables, string scene) : RuleSet(tables)
{
    public void Check()
    {
        var orcs = Tables.Tables.Read<WorkerLevelConfig>(scene);
        ExpectNumbered(orcs.WorkerLevelDatas, row => (int)row.Level);
        ExpectRising(orcs.WorkerLevelDatas, row => row.BuyOrcCount);
        foreach (var (row, at) in Each(orcs.WorkerLevelDatas).Take(1)) at.Expect(row.BuyOrcCount, row.BuyOrcCount == 0, "0 for the first level");
        SettingsOf(orcs).Expect(orcs.MaxOrcLevel, orcs.MaxOrcLevel == orcs.WorkerLevelDatas.Length, $"{orcs.WorkerLevelDatas.Length}, the number of orc levels");

        var players = Tables.Tables.Read<UserLevelConfig>(scene).Datas;
        ExpectNumbered(players);
        ExpectRising(players, row => row.Checkpoint);
        foreach (var (row, at) in Each(orcs.WorkerLevelDatas).Skip(players.Length)) at.Expect(row, false, "no higher than the last level of players");
    }
}
