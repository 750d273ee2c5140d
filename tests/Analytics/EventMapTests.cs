/*
 * Checks which analytics reports a change in the game leads to, depending on the world: 0 is the
 * main game, 1001 the caravan, 1002 the fiesta and 2001 the miner. Most tests start a reporting
 * game in a fresh folder, make it log something, end it and then read from the folder what was
 * reported. ReportsIn does this for the tests that compare names, which come back in one string
 * with spaces between them.
 */
using Qel.Analytics;
using Qel.Data;
using Qel.Events;

namespace Tests.Analytics;

public sealed class EventMapTests
{
    /// <summary>Gold and elixir are different ones on the map of an event; gems are the same everywhere.</summary>
    [Theory]
    [InlineData(0, "Gold", "zur_resource_change")]
    [InlineData(0, "MinerPoint", "")]
    [InlineData(1001, "Gold", "zur_caravan_resource_change")]
    [InlineData(1002, "Gem", "zur_fiesta_resource_change zur_resource_change")]
    [InlineData(1001, "MinerPoint", "zur_caravan_resource_change")]
    [InlineData(2001, "Elixir", "zur_miner_resource_change")]
    [InlineData(2001, "Gem", "zur_miner_resource_change zur_resource_change")]
    [InlineData(2001, "MinerPoint", "zur_miner_resource_change")]
    public void ChangesAreReportedWhereTheyBelong(int world, string currency, string reports)
    {
        // One call can lead to no report, one or two: MinerPoint in world 0 gives an empty string,
        // while a gem spent in an event is reported for the event and for the main game.
        var purse = Enum.Parse<CurrencyType>(currency);
        void Spend(LogManager manager) => manager.LogResourceChange(1, 1, ResourceChangeType.SPEND, purse, "", 1, 1, 1, 1, -30, 50, 20);
        Assert.Equal(reports, ReportsIn(world, Spend));
    }

    [Theory]
    [InlineData(0, "zur_open_chest zur_open_chest zur_level_completed zur_quest zur_level_up")]
    [InlineData(1001, "zur_caravan_open_chest zur_caravan_open_chest zur_caravan_level_completed zur_caravan_quest_complete")]
    [InlineData(2001, "zur_miner_open_chest zur_open_chest zur_miner_level_complete zur_miner_quest_complete zur_level_up")]
    public void EventsHaveReportsOfTheirOwn(int world, string reports) => Assert.Equal(reports, ReportsIn(world, manager =>
    {
        // The two chests differ in their source alone. In world 2001 the pair gives one miner's
        // report and one common one, elsewhere two of the same name. The level-up at the end is
        // missing from the caravan's list, but not from the miner's.
        manager.LogOpenChest(1, 1, GachaSet.Normal, GachaSource.Shop, 1, 1, 1, 1, 1);
        manager.LogOpenChest(1, 1, GachaSet.Normal, GachaSource.MinerPass, 1, 1, 1, 1, 1);
        manager.LogLevelComplete(1, 1, 1, 1, 1, 1, 1, 1, 1, 1);
        manager.LogQuest(1, 1, 1, 1, 1, 1, 1, 1, 1, 1);
        manager.LogLevelUp(1, 1, 1, 1, 1, 1, 1, 1);
    }));

    [Theory]
    [InlineData(0, "MainGame")]
    [InlineData(1001, "EventCaravan-3")]
    [InlineData(1002, "EventFiesta-2")]
    [InlineData(2001, "EventMiner-5")]
    public void TheModeNamesTheEventAndItsRun(int world, string mode)
    {
        using var game = ReportingGame.Start(TestFolder.Create());
        // Each kind gets a different run, so a mode that took its number from the wrong event
        // would show. The main game's mode has no number.
        foreach (var kind in game.Scope.Get<EventServerManager>().Kinds)
            kind.Loop = kind.Type switch { EventServerType.Caravan => 3, EventServerType.Fiesta => 2, _ => 5 };
        game.Scope.Get<DataFlow>().TurnTo(world);
        Assert.Equal(mode, GameModeInfo.GetLogString(game.Scope.Get<DataFlow>().CurrentGameMode));
    }

    [Theory]
    [InlineData(5, "SPEND")]
    [InlineData(0, "SPEND")]
    [InlineData(-5, "EARN")]
    public void APriceIsSpentEvenIfItIsNothing(float price, string change)
    {
        string folder = TestFolder.Create();
        // The price goes in with its sign turned: 5 becomes a change of -5 and is spent, -5
        // becomes 5 and is earned. A price of 0 is the edge, as its change is not below zero and
        // must still count as spent. The game ends before the report is read.
        using (var game = ReportingGame.Start(folder)) game.Scope.Get<UserData>().ChangeResource(CurrencyType.Gold, -price, "Elder");
        Assert.Contains($"\"zur_change_type\":\"{change}\"", ReportingGame.Read(folder, "appsflyer"));
    }

    static string ReportsIn(int world, Action<LogManager> report)
    {
        string folder = TestFolder.Create();
        using (var game = ReportingGame.Start(folder))
        {
            var userData = game.Scope.Get<UserData>();
            userData.CurrentWorld = world;
            // Caravan and fiesta need the matching skin besides the world's number. Worlds 0 and
            // 2001 get the caravan's skin, too, and their expected reports show that it must not
            // matter there.
            userData.CurrentEventSkin = world == 1002 ? EventSkinType.Fiesta : EventSkinType.Caravan;
            report(game.Scope.Get<LogManager>());
        }
        return ReportingGame.Names(folder);
    }
}
