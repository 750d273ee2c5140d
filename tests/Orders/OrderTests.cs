using Qel.Data;
using Qel.Orders;
using Qel.Production;
using Qel.Workers;

namespace Tests;

public sealed class OrderTests
{
    [Fact]
    public void TheFirstWheatBringsTheFirstCustomer()
    {
        using var world = new TestWorld();
        var (player, orders) = (world.UserData, world.Get<OrderManager>());
        var (field, well) = (world.Open(StageType.Wheat), world.Scene.Find<OrderArea>()!);
        world.Game.Advance(30);
        Assert.False(well.IsUnlocked);
        field.ResourceArea.GetStorage()!.Storages[0].ChangeCount(20);
        world.Game.Advance(20);
        Assert.Equal([(1, 3f), (2, 4f)], orders.Orders.Select(order => (order.OrderNumber, order.Requirements[0].Count)));

        var order = orders.Orders[0];
        orders.Confirm(order);
        Assert.Equal(3, field.ResourceArea.BusyProductCount);
        well.SpawnWorker(level: 1);
        world.Game.Advance(60);
        Assert.True(order.IsFulfilled);
        Assert.Equal((17, 0f), (field.ResourceArea.GetStorage()!.TotalProductCount, field.ResourceArea.BusyProductCount));

        float gold = player.Gold;
        long xp = player.Xp;
        well.DeliveryPoints[0].ClaimOrderReward();
        Assert.Equal((gold + 40, xp + 14), (player.Gold, player.Xp));
        world.Game.Advance(20);
        Assert.Equal([2, 3], orders.Orders.Select(next => next.OrderNumber));
    }
}
