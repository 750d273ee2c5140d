/*
 * Checks which deeds unlock a face, judged by the ids in Faces. One test does its deeds one after
 * another in the same world, so each expected list contains the earlier ones. The other leaves a
 * world in a folder and starts the game from there.
 */
using Qel.Account;
using Qel.Composition;
using Qel.Data;
using Qel.Events;
using Qel.Orders;
using Qel.Rewards;

namespace Tests.Account;

public sealed class FaceTests
{
    /// <summary>The card of a god is found in <see cref="Gacha.ChestTests"/>.</summary>
    [Fact]
    public void FacesAreEarnedByDeeds()
    {
        using var world = new TestWorld();
        var faces = world.Get<Faces>();
        Assert.Equal([0], Unlocked());
        world.UserData.HighestWorkerLevel = 5;
        Assert.Equal([0, 1], Unlocked());

        var fest = world.Get<MarketFestManager>();
        fest.IsUnlockedMarketFest = fest.Data.IsUnlocked = fest.Data.IsActive = true;
        // The border is tested from both sides: after one more order face 3 is still locked, after
        // the second it is open.
        fest.Data.AccumulatedOrders = 18;
        Serve();
        Assert.Equal([0, 1], Unlocked());
        Serve();
        Assert.Equal([0, 1, 3], Unlocked());

        world.Enter("Map_World_Miner");
        world.Get<RewardGranter>().Grant(new RewardData(QuestRewardType.Avatar, 5), new("Gift"));
        Assert.Equal([0, 1, 3, 5], Unlocked());

        int[] Unlocked() => [.. faces.All.Where(face => face.HasUnlocked).Select(face => face.Id)];
        void Serve() => world.Game.Broker.Publish(new OrderUpdatedMessage(new(new(), []), OrderState.Completed));
    }

    [Fact]
    public void AStartLooksForTheBestOrcInAllWorlds()
    {
        string folder = TestFolder.Create();
        using (var world = new TestWorld(folder))
        {
            // Written straight into the map's data, this level unlocks nothing while the world
            // runs. The start below has to find it.
            world.UserData.MapData.HighestWorkerLevel = 10;
            world.Enter("Map_World_02");
            Assert.False(world.Get<Faces>().IsUnlocked(2));
        }
        using var game = QelGame.StartInWorld(folder);
        game.Advance(1);
        Assert.True(game.Scope.Get<Faces>().IsUnlocked(2));
    }
}
