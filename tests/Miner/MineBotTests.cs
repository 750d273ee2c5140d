using Qel.Data;
using Qel.DevTools;
using Qel.Events;
using Qel.Miner;
using Tests.Events;
using Xunit.Abstractions;

namespace Tests.Miner;

public sealed class MineBotTests(ITestOutputHelper output)
{
    /// <summary>On demand with all its habits, and so a quarter of its time in the mine: LONG_TESTS=1 ./test --filter MineBotTests</summary>
    [Fact]
    public void TheBotDigsToTheThirdAreaInHalfAnHourAndTheNextRunBeginsAnew()
    {
        using var player = new EventPlayer(EventServerType.Miner);
        bool isWholeDay = Effort.Rounds(usually: 0, onDemand: 1) > 0;
        var bot = new AutoPlayer(player.Game, framesPerSecond: 15)
        {
            Habits = () => isWholeDay
                ? HabitList.Create()
                : [new WatchingAds(), new Mining(), new ClaimingQuests(), new VisitingEvents { Round = VisitingEvents.Visit }],
            Reached = (milestone, seconds) => output.WriteLine($"{seconds / 60:0} min: {milestone}"),
        };
        bot.Play(isWholeDay ? 7200 : 1800, until: "mine area 3");
        Assert.Superset(new HashSet<string> { "first ore order", "mine area 3", "first event reward" }, bot.Milestones.Keys.ToHashSet());

        var kind = player.Rotation.Running!;
        int points = (int)kind.Points;
        player.Skip(TimeSpan.FromHours(49));
        player.Settle();
        for (int popup = 0; popup < 4; popup++)
        {
            player.Hand.CloseAll();
            player.Game.Advance(2);
        }
        var data = player.Data;
        Assert.Equal((MapType.Normal, points), (data.CurrentMapType, kind.Final.Points));
        Assert.Equal((0, 0f, 0f, false), (data.MinerData.AreaDatas.Count, data.MinerCurrency, data.MinerPoint, data.HasElder(StageType.EventMinerGold)));

        player.Game.Call(() =>
        {
            EventCommands.Begin(data, player.Rotation, player.Game.Scope.Get<EventServerConfig>(), EventServerType.Miner);
            return true;
        });
        player.Enter(kind);
        player.Hand.CloseAll();
        Assert.Equal((1, 10f, false), (data.Level, data.MinerCurrency, player.World.Get<EventMinerManager>().Stages[0].HasUnlocked));
    }
}
