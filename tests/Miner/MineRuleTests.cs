using Engine.Core;
using Engine.Input;
using Qel.Data;
using Qel.Events;
using Qel.Gacha;
using Qel.Miner;
using R3;
using static Qel.Miner.MinerAreaStope;
using static Qel.Miner.MinerElevator;

namespace Tests.Miner;

public sealed class MineRuleTests : IDisposable
{
    readonly MineWorld world = new();

    EventMinerManager Mine => world.Mine;

    public void Dispose() => world.Dispose();

    [Fact]
    public void TheLiftFetchesOnlyWhatTheOrderNeedsAndTheRestWaitsInFullCarts()
    {
        var gold = world.Staff(0, 8, 8);
        var amber = world.Staff(1, 12);
        var order = world.Order;
        world.Game.Advance(120);
        Assert.Equal((order.QuantityNeed, 0, ElevatorState.Idle), (order.CurOrderDelivered, Mine.OreUnderWay, Mine.Elevator.State));
        Assert.All([gold[0], gold[1], amber[0]], stope => Assert.Equal((4, WorkerState.Waiting), (stope.Storage.OreQuantity, stope.State)));
        Assert.Equal((10f + order.QuantityNeed, order.ExpReward, 0f), (world.Player.MinerCurrency, (int)world.Player.Xp, world.Player.MinerPoint));

        var next = Mine.Order.PreserveOrders[0];
        Assert.True(world.Game.Call(Mine.Order.CompleteOrder));
        Assert.False(world.Game.Call(Mine.Order.CompleteOrder)); // a second tap
        Assert.Equal((order.PointReward, next, 2), (world.Player.MinerPoint, world.Order, Mine.Order.PreserveOrders.Count));
    }

    [Fact]
    public void TheLiftWaitsAtAFullEntranceAndUnloadsWhenThereIsRoom()
    {
        world.Order.QuantityNeed = 100;
        world.Staff(0, 0)[0].Storage.OreQuantity = 4;
        Mine.Warehouse.BeginStorage.OreMax = 0;
        world.Game.Advance(15);
        Assert.Equal((ElevatorState.Waiting, 3, 0f), (Mine.Elevator.State, Mine.Elevator.Cabin.OreQuantity, Mine.Elevator.Y));
        Mine.Warehouse.UpdateStat();
        world.Game.Advance(25);
        Assert.Equal((4, 0), (world.Order.CurOrderDelivered, world.Stock));
    }

    [Theory]
    [InlineData(0.9f, 0.9f)]
    [InlineData(2.3f, 2.7f)]
    public void ARideRestsBetweenItsJerks(float way, float seconds)
    {
        var trip = new LiftTrip(0, -way, firstSpeed: 1);
        Assert.InRange(trip.Go(seconds - 0.01f, speed: 1), -way + 0.001f, -way + 0.1f);
        Assert.Equal((-way, true), (trip.Go(0.02f, speed: 1), trip.IsOver));
    }

    [Fact]
    public void ALevelTakesItsPriceAndItsCardsOrNothing()
    {
        var gold = Mine.Stages[0];
        var amber = Mine.Stages[1];
        world.Staff(0, 0, 0);
        world.Player.MinerCurrency = gold.Price;
        Assert.False(world.Game.Call(amber.Unlock)); // the level is missing
        Assert.False(world.Game.Call(gold.Upgrade));
        world.Do(() => world.Player.GiveElderCards(gold.Elder.Id, gold.RequireToken, TokenChangeSource.Gem));
        Assert.True(world.Game.Call(gold.Upgrade));
        Assert.Equal((3, true, 0f, 0), (gold.CurrentLevel, gold.IsMaxed, world.Player.MinerCurrency, gold.OwnedToken));
    }

    [Fact]
    public void OrdersTakeTurnsAmongTheOpenOresAndAskForAtLeastOnePiece()
    {
        world.Do(Mine.CheatUnlockAllMinerAreas);
        List<MinerOrderData> orders = [];
        for (int claim = 0; claim < 30; claim++)
        {
            world.Order.CurOrderDelivered = world.Order.QuantityNeed;
            world.Game.Call(Mine.Order.CompleteOrder);
            orders.Add(Mine.Order.PreserveOrders[^1]);
        }
        Assert.All(orders.Chunk(5), bag => Assert.Equal(5, bag.DistinctBy(order => order.MinerProduct).Count()));
        Assert.All(orders.Zip(orders.Skip(1)), pair => Assert.NotEqual(pair.First.MinerProduct, pair.Second.MinerProduct));
        Assert.All(orders.Where(order => order.MinerProduct == MinerProduct.Diamond), order => Assert.Equal((1, 200f), (order.QuantityNeed, order.CashReward)));
    }

    [Fact]
    public void AHigherSpawnLevelRaisesWeakerOrcsAndCards()
    {
        var stopes = world.Staff(0, 1, 5);
        world.Do(() => world.Bar.AddWorkerItem(2, 1));
        world.Do(Mine.Workers.IncreaseSpawnLevel);
        Assert.Equal((2, 5, 0, 2, 0), (stopes[0].WorkerLevel, stopes[1].WorkerLevel, stopes[2].WorkerLevel, world.Bar.LevelOf(2), world.Bar.LevelOf(1)));
    }

    [Fact]
    public void WhatIsPaidIsNoAbsenceForAKilledGame()
    {
        List<TimeSpan> unnoted = [];
        using var watch = Mine.Order.OnOrderDelivery.Subscribe(_ => unnoted.Add(world.Game.Wall.Local - world.Player.Part<LastVisit>().CaravanOfflineTime));
        world.Staff(0, 8);
        world.Game.Advance(29);
        Assert.NotEmpty(unnoted);
        Assert.All(unnoted, time => Assert.InRange(time.TotalSeconds, 0, 1));
    }

    [Theory]
    [InlineData(60, 1, 20)]
    [InlineData(100, 2, 10)]
    [InlineData(1000, 4, 50)] // the cart is full, and the next piece waits finished
    public void AnAbsenceMovesTheBlockOn(int seconds, int pieces, float progress)
    {
        var stope = world.Staff(1, 1)[0];
        stope.Block.TimeProcess = 10;
        stope.Block.TimeProcessMax = 50;
        Assert.Null(CatchUp(seconds));
        Assert.Equal((pieces, progress), (stope.Storage.OreQuantity, stope.Block.TimeProcess));
    }

    [Theory]
    [InlineData(5, 0, 0, 4)]
    [InlineData(1, 1, 1, 4)]
    [InlineData(10, 0, 0, 1)]
    public void AnAbsenceServesTheOrderFromTheTopDown(int need, int atEntrance, int inLift, int inCart)
    {
        var stope = world.Staff(0, 1)[0];
        world.Order.QuantityNeed = need;
        Mine.Warehouse.BeginStorage.OreQuantity = 2;
        Mine.Elevator.Cabin.OreQuantity = 1;
        stope.Storage.OreQuantity = 2;
        var pay = CatchUp(60)!;
        Assert.Equal((need, need, need), ((int)pay.Money[CurrencyType.MinerCurrency], (int)pay.Xp, world.Order.CurOrderDelivered));
        Assert.Equal((atEntrance, inLift, inCart), (Mine.Warehouse.BeginStorage.OreQuantity, Mine.Elevator.Cabin.OreQuantity, stope.Storage.OreQuantity));
        Assert.Equal(need + atEntrance + inLift, world.Order.QuantityInProgress);
    }

    [Theory]
    [InlineData(1, 9)]
    [InlineData(10, 2)]
    [InlineData(40, 20)]
    public void PuttingTheWindowAwayNeitherHurriesNorHoldsUpTheOre(int away, int there)
    {
        world.Order.QuantityNeed = 1000;
        world.Staff(0, 8, 8, 8);
        world.Game.Advance(300);
        int steady = world.Order.CurOrderDelivered;
        for (int time = 0; time < 300; time += away + there)
        {
            world.Game.Advance(there);
            PutAway(away);
        }
        Assert.InRange(world.Order.CurOrderDelivered - steady, 0.9f * steady, 1.1f * steady);
    }

    [Fact]
    public void WhileTheMachineSleepsTheOrderIsServed()
    {
        world.Staff(0, 1);
        world.Game.Jump(TimeSpan.FromHours(8));
        world.Game.Advance(1);
        Assert.True(world.Order.IsDelivered);
        Assert.False(world.Player.Part<LastVisit>().Pay.IsEmpty);
    }

    [Theory]
    [InlineData(100)]
    [InlineData(200)]
    public void ABoostThatStandsStillDoesNotDoubleTheAbsence(int seconds)
    {
        var stope = world.Staff(1, 1)[0];
        stope.Block.TimeProcess = 0;
        stope.Block.TimeProcessMax = 1000;
        world.Do(() => world.World.Get<MinerDoubleSpeed>().ActivateDoubleSpeed(1));
        PutAway(seconds);
        Assert.Equal(seconds, stope.Block.TimeProcess, 2f);
        Assert.Equal(120, world.World.Get<MinerDoubleSpeed>().RemainingTime.TotalSeconds, 1f);
    }

    void PutAway(int seconds)
    {
        world.Game.Handle(new VisibilityChanged(false));
        world.Skip(TimeSpan.FromSeconds(seconds));
        world.Game.Handle(new VisibilityChanged(true));
        world.Game.Advance(0.1f);
    }

    [Fact]
    public void DoubleSpeedHurriesOneAreaStandsStillInAPauseAndThenRests()
    {
        var boost = world.World.Get<MinerDoubleSpeed>();
        var amber = world.Staff(1, 1)[0];
        var sapphire = world.Staff(2, 1)[0];
        world.Game.Advance(2);
        amber.Block.TimeProcess = sapphire.Block.TimeProcess = 0;
        world.Do(() => boost.ActivateDoubleSpeed(2));
        world.Game.Advance(10);
        Assert.Equal((10, 20), (MathF.Round(amber.Block.TimeProcess), MathF.Round(sapphire.Block.TimeProcess)));

        world.Do(() => world.Game.Broker.Publish(new GamePaused()));
        world.Skip(TimeSpan.FromSeconds(200));
        world.Game.Advance(0.1f);
        Assert.Equal((110, 2), (Math.Round(boost.RemainingTime.TotalSeconds), sapphire.Storage.OreQuantity));

        world.Game.Advance(111);
        world.Do(() => boost.ActivateDoubleSpeed(1));
        Assert.Equal((false, true), (boost.IsActive, boost.IsInCooldown));
    }

    [Fact]
    public void TheRecordIsStoredUnderItsOldNames()
    {
        string text = world.Game.Preferences.Get("EVENT_MINER_DATA", "");
        string[] names = ["areaDatas", "stopeDatas", "timeProcessMax", "Level", "WorkerItems", "OrderData", "CurOrderData", "QuantityNeed", "oreMax"];
        Assert.All(names, name => Assert.Contains($"\"{name}\":", text));
    }

    OfflinePay? CatchUp(int seconds) => world.Game.Call(() => world.World.Get<MinerOffline>().HandleOfflineReward(TimeSpan.FromSeconds(seconds)));
}
