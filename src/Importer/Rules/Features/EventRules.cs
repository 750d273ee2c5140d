using Importer.Reading;
using Qel.Events;

namespace Importer.Rules;

/// <summary>The caravan and the fiesta.</summary>
sealed class EventRules(SheetTables tables, StageMap map, CaravanLeaderboardConfig board) : RuleSet(tables)
{
    readonly CaravanRateConfig rates = map.Fair;

    public void Check()
    {
        var rewards = new RewardRules(Tables);
        rewards.CheckTrack(rates.CaravanEventRewardDatas);
        rewards.CheckBoard(board.BotData, board.LeaderboardRewards, board.Tops, board.BotNamePool);
        int last = rates.CaravanEventRewardDatas.LastOrDefault()?.PointRequired ?? 0;
        SettingsOf(rates).Expect(rates.MaxCaravanPoint, rates.MaxCaravanPoint == last, $"{last}, the points of the last reward");
        int points = Read<QuestConfig>(map.Scene).EventPoints;
        foreach (var (row, at) in Each(rates.CaravanEventRewardDatas))
            at.Expect(row.PointRequired, row.PointRequired <= points, $"{points} at most, which is what all quests of this map pay");

        ExpectNumbered(rates.CaravanRates);
        ExpectSomeAndNoFall(Each(rates.CaravanRates), row => new { row.Inventory });
        foreach (var (row, at) in Each(map.Levels).Skip(rates.CaravanRates.Length)) at.Expect(row, false, "in CaravanRateConfigSheet, too");
        int cheapest = map.Stages.Values.Min(stage => stage.ProductValue);
        foreach (var (row, at) in Each(rates.CaravanRates))
            at.Expect(row.ValueModifierMin, row.ValueModifierMin > -cheapest, $"above {-cheapest}, or the cheapest product would be worth nothing");
        new OrderRules(Tables, map).CheckLevels(rates.Levels);
        foreach (var (row, at) in Each(rates.Levels)) at.Expect(row.NumOrderSlots, row.NumOrderSlots == 1, "1: one deal at a time");
    }
}
