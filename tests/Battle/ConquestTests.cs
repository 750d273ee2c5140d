using Qel.Analytics;
using Qel.Battle;
using Qel.Data;
using Tests.Data;

namespace Tests.Battle;

public sealed class ConquestTests
{
    [Fact]
    public void WonBattlesOpenTheNextOnesAsFarAsTheWorldsHaveCome()
    {
        using var game = new PlayerGame();
        var conquests = game.Player.Part<Conquests>();
        foreach (int level in (int[])[1, 2, 3, 4, 5]) conquests.UpdateBattleProgressionData(level, rating: 2); // island 6 belongs to the second world
        conquests.UpdateBattleProgressionData(1, rating: 1);
        Assert.Equal((5, 2), (conquests.GetHighestUnlockedPvELevel(), conquests.GetBattleProgressionData(1)!.Rating));
        game.Enter("Map_World_02");
        Assert.Equal(6, conquests.GetHighestUnlockedPvELevel());
        Assert.Equal(6, game.Game.Scope.Get<LogManager>().HighestIsland()); // as the dock's reports tell it
    }

    [Fact]
    public void WhoHadWonAllIslandsOfAnOlderVersionFindsTheNextOneOpen()
    {
        string folder = TestFolder.Create();
        var won = Enumerable.Range(1, 10).Select(level => $$"""{"level":{{level}},"rating":3,"hasUnlocked":true,"hasCompleted":true}""");
        using (var game = new PlayerGame(folder, scene: "Map_World_06"))
            game.Player.Values.Set(PreferenceKey.BATTLE_PROGRESSION_DATA, $"[{string.Join(',', won)}]");

        using var next = new PlayerGame(folder, scene: "Map_World_06");
        var conquests = next.Player.Part<Conquests>();
        Assert.All(Enumerable.Range(1, 10), level => Assert.Equal(3, conquests.GetBattleProgressionData(level)!.Rating));
        Assert.Equal(new(11, Rating: 0, HasUnlocked: true, HasCompleted: false), conquests.GetBattleProgressionData(11));
        Assert.Equal(11, conquests.GetHighestUnlockedPvELevel());
    }
}
