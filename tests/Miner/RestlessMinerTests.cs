/*
 * Plays the mine at random while keeping count of its ore, restarts it after each session, and
 * finally leaves it alone until it stands still. In each round Meddle makes changes and usually a
 * drag, some time passes, and the test's own count is compared with the mine's.
 * ExpectEverybodyToComeToRest does the last part. One seeded Random feeds all the choices, so an
 * added or moved draw changes the whole run after it.
 */
using Engine.Interface;
using Qel.Data;
using Qel.DevTools;
using Qel.Gacha;
using Qel.Miner;
using Qel.Workers;
using R3;

namespace Tests.Miner;

public sealed class RestlessMinerTests
{
    /// <summary>On demand five hours: LONG_TESTS=1 ./test --filter RestlessMinerTests</summary>
    [Fact]
    public void RandomDraggingUpgradingAndRestartsLoseNoOreAndLeaveNobodyStuck()
    {
        using var world = new MineWorld { FramesPerSecond = 12 };
        var chance = new Random(24);
        int claims = 0;
        for (int session = 0; session < Effort.Rounds(usually: 3, onDemand: 100); session++)
        {
            int balance = world.Stock;
            // Only these events move the balance, so a piece that comes or goes without its event
            // breaks the comparison below. The subscriptions end with the loop, before Restart
            // disposes of the world they listen to.
            using (world.Game.Broker.Subscribe<PlayerDid>(deed => balance += deed.Key == QuestKey.Miner_CollectXResource ? 1 : 0))
            using (world.Mine.Order.OnOrderDelivery.Subscribe(order => balance -= order.RecentQuantity))
            using (world.Mine.Order.OnOrderComplete.Subscribe(_ => claims++))
                for (double end = world.Game.InterfaceClock.Now + 180; world.Game.InterfaceClock.Now < end;)
                {
                    Meddle(world, chance);
                    world.Hand.Wait(chance.NextSingle() * 3);
                    Assert.Equal(balance, world.Stock);
                    Assert.Equal(world.Order.CurOrderDelivered + world.Mine.OreUnderWay, world.Order.QuantityInProgress);
                    Assert.InRange(world.Order.QuantityInProgress, 0, world.Order.QuantityNeed);
                }

            // With a clock that has gone back nothing is caught up on, and every piece must be there again.
            bool isAway = session % 3 == 1;
            // Stock leaves out what has been delivered. The sum of both stays the same when a
            // delivery merely moves a piece from one to the other.
            var before = (Ore: world.Stock + world.Order.CurOrderDelivered, Orcs: OrcsOf(world));
            // Of the usual sessions 0, 1 and 2, only session 1 stays away, for 60 to 4999 seconds.
            world.Restart(TimeSpan.FromSeconds(isAway ? chance.Next(60, 5000) : -10));
            int after = world.Stock + world.Order.CurOrderDelivered;
            Assert.True(isAway ? after >= before.Ore - 15 && world.Mine.OreUnderWay == 0 : after == before.Ore, $"{before.Ore} pieces have become {after}.");
            Assert.Equal(before.Orcs, OrcsOf(world));
            // Settling lets game time pass, so it has to wait until ore and orcs have been
            // compared.
            world.Settle();
        }
        Assert.True(claims > 0);
        ExpectEverybodyToComeToRest(world);
    }

    /// <summary>
    /// Levels are listed place by place, so an orc that has changed its stope shows up as well as
    /// one that is lost.
    /// </summary>
    static string OrcsOf(MineWorld world) => string.Join(' ', world.Mine.Stopes.Select(stope => stope.WorkerLevel).Concat(world.Mine.Data.WorkerItems.Values));

    static void Meddle(MineWorld world, Random chance)
    {
        var mine = world.Mine;
        var hand = world.Hand;
        var view = world.View;
        var stage = mine.Stages[chance.Next(mine.Stages.Length)];
        hand.CloseAll(hand.LetLastChancePass);
        world.Do(() =>
        {
            world.Player.MinerCurrency += chance.Next(3 * world.Player.Level);
            if (chance.Next(30) == 0) world.Player.GiveElderCards(stage.Elder.Id, 2, TokenChangeSource.Gem);
            if (chance.Next(3) == 0) world.Bar.OnSpawnButtonClicked();
            // Upgrade is tried only where Unlock returns false, so one round never does both.
            if (chance.Next(2) == 0 && !stage.Unlock()) stage.Upgrade();
            if (chance.Next(40) == 0) world.World.Get<MinerDoubleSpeed>().ActivateDoubleSpeed(mine.Order.AreaIndex);
            mine.Order.CompleteOrder();
        });
        var area = mine.Stages[chance.Next(2) == 0 ? mine.Order.AreaIndex : chance.Next(MinerConfig.NUMBER_OF_MINER_AREAS)];
        var places = Array.FindAll(view.Places, place => place.Stope.Area == area);
        OrcCard[] orcs = [.. places.Select(place => place.Worker), .. world.Bar.ActionSlots.Select(slot => slot.Item)];
        // The draw may hit a place or slot without an orc, and the round then ends without a drag.
        if (orcs[chance.Next(orcs.Length)] is not { Level: > 0 } orc) return;
        view.Scroll.Glide.GoTo(view.OffsetOf(area), atOnce: true);
        hand.Wait(0.2f);
        var slot = world.Bar.ActionSlots[chance.Next(6)];
        Element goal = chance.Next(5) > 0 ? places[chance.Next(places.Length)] : slot.IsEmpty ? slot : slot.Item;
        try { hand.Drag(orc, goal, until: () => true); }
        catch (OutOfReachException) when (hand.Front != null) { } // a new level has come in between
    }

    /// <summary>Left alone, the order gets full if anybody digs for it, and then each orc waits at a full cart.</summary>
    static void ExpectEverybodyToComeToRest(MineWorld world)
    {
        var mine = world.Mine;
        for (int seconds = 0; seconds < 3000 && mine.Stopes.Any(stope => IsBusy(stope)); seconds += 5)
        {
            world.Do(mine.SkipWorkload);
            world.Hand.Wait(5);
        }
        // IsBusy looks at orcs in the stopes only. Elevator and warehouse get this extra time to
        // bring away what is still under way.
        world.Hand.Wait(90);
        Assert.DoesNotContain(mine.Stopes, stope => IsBusy(stope) || stope.WorkerLevel > 0 && stope.Storage.Room > 0);
        Assert.True(world.Order.IsDelivered || mine.StopesOf(mine.Order.AreaIndex).All(stope => stope.WorkerLevel + stope.Storage.OreQuantity == 0));
        Assert.Equal((0, MinerElevator.ElevatorState.Idle, MinerWarehouse.WorkerState.Idle), (mine.OreUnderWay, mine.Elevator.State, mine.Warehouse.State));

        // A waiting orc still counts as busy if it stands in the order's area and the order needs
        // more.
        bool IsBusy(MinerAreaStope stope) => stope.WorkerLevel > 0 && (stope.State != MinerAreaStope.WorkerState.Waiting || mine.Order.OrderNeed > 0
            && stope.AreaIndex == mine.Order.AreaIndex);
    }
}
