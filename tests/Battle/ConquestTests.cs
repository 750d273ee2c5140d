using Qel.Analytics;
using Qel.Battle;
using Tests.Data;

namespace Tests.Battle;

public sealed class ConquestTests
{
    [Fact]
    public void WonBattlesOpenTheNextOnesAsFarAsTheWorldsHaveCome()
    {
        using var game = new PlayerGame();
        var conquests = game.Player.Part<Conquests>();
        foreach (int level in (int[])[1, 2]) conquests.UpdateBattleProgressionData(level, rating: 2); // islands 3 and 4 belong to the second world
        conquests.UpdateBattleProgressionData(1, rating: 1);
        Assert.Equal((2, 2), (conquests.GetHighestUnlockedPvELevel(), conquests.GetBattleProgressionData(1)!.Rating));
        game.Enter("Map_World_02");
        Assert.Equal(3, conquests.GetHighestUnlockedPvELevel());
        Assert.Equal(3, game.Game.Scope.Get<LogManager>().HighestIsland()); // as the dock's reports tell it
    }
}
