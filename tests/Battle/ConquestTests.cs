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
        foreach (int level in (int[])[1, 2, 3, 4, 5]) conquests.UpdateBattleProgressionData(level, rating: 2); // island 6 belongs to the second world
        conquests.UpdateBattleProgressionData(1, rating: 1);
        Assert.Equal((5, 2), (conquests.GetHighestUnlockedPvELevel(), conquests.GetBattleProgressionData(1)!.Rating));
        game.Enter("Map_World_02");
        Assert.Equal(6, conquests.GetHighestUnlockedPvELevel());
        Assert.Equal(6, game.Game.Scope.Get<LogManager>().HighestIsland()); // as the dock's reports tell it
    }
}
