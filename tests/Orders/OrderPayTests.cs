using Qel.Data;
using Qel.Orders;
using R3;

namespace Tests.Orders;

public sealed class OrderPayTests
{
    [Fact]
    public void AnOrderIsAnnouncedBeforeItIsPaidAndPaidBeforeItGoes()
    {
        using var world = new TestWorld();
        var orders = world.Get<OrderManager>();
        var order = FulfilledOrder(world);
        double gold = world.UserData.Gold;
        var seen = new List<(string Step, double Paid, bool IsListed)>();
        world.Game.Broker.Subscribe<OrderUpdatedMessage>(message => Note($"{message.State}"));
        world.UserData.OnGoldChanged.Subscribe(_ => Note("Paid"));
        orders.CompleteOrder(order);
        orders.CompleteOrder(order);
        Assert.Equal([("Completed", 0, true), ("Paid", 40, true)], seen);
        Assert.DoesNotContain(order, orders.Orders);

        void Note(string step) => seen.Add((step, world.UserData.Gold - gold, orders.Orders.Contains(order)));
    }

    [Fact]
    public void RewardsKeepTheirFractionsUntilTheyAreSaved()
    {
        var order = new Order(new() { GoldReward = 5, GemReward = 1, XpReward = 3 }, []);
        order.MultiplyRewards(2.5f);
        Assert.Equal((12.5f, 12, 8, true), (order.GoldReward, order.Record.GoldReward, order.XpReward, order.IsRewardMultiplied));
    }

    static Order FulfilledOrder(TestWorld world)
    {
        world.PileOf(StageType.Wheat).ChangeCount(20);
        world.Game.Advance(20);
        var order = world.Get<OrderManager>().Orders[0];
        world.Get<OrderManager>().Confirm(order);
        foreach (var wanted in order.Requirements)
            while (order.MissingOf(wanted) > 0) order.Deliver(wanted.ResourceType);
        return order;
    }
}
