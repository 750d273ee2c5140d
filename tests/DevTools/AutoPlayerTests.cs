using Qel.App;
using Qel.Composition;
using Qel.Data;
using Qel.DevTools;

namespace Tests;

public sealed class AutoPlayerTests
{
    /// <summary>The milestones of the first half hour, in the order in which a player should meet them, with the latest minute for each.</summary>
    static readonly (string Name, int Minute)[] road =
        [("first merge", 2), ("Order", 2), ("first order paid", 3), ("Flour", 3), ("Egg", 5), ("Apple", 10), ("Syrup", 19), ("Pancake", 27)];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void TheFirstHalfHourGoesAsPlanned(int seed)
    {
        using var game = QelGame.StartInWorld(TestFolder.Create(), seed);
        game.Log.Write = text => throw new InvalidOperationException(text);
        var player = new AutoPlayer(game);
        player.Play(2000);
        foreach (var (name, minute) in road) Assert.InRange(player.Milestones.GetValueOrDefault(name, double.PositiveInfinity) / 60, 0, minute);
        Assert.InRange(game.Scope.Get<UserData>().Level, 7, 9);
        Assert.InRange(player.OrdersServed, 100, 300);
    }
}
