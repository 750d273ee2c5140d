using Qel.Data;
using Qel.Orders;
using Qel.Production;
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

    [Fact]
    public void TheLastLevelsOfALateWellMakeCustomersPayMoreForTheSame()
    {
        using var world = new TestWorld(name: "Map_World_03");
        var well = (OrderStage)world.Get<StageManager>().FindAnyStage(StageType.Order)!;
        world.UserData.MapData.CompletedFtueOrders.AddRange(world.Get<OrderConfig>().FtueData.Select(row => row.OrderNumber));
        world.RaisePlayerTo(8);
        while (well.CurrentLevel < 9) world.UserData.UpgradeStage(StageType.Order);
        float before = PayForAPieceOfGold();
        Assert.Equal(0.2f, well.MorePayNextLevel, 3);
        while (well.HasNextLevel) world.UserData.UpgradeStage(StageType.Order);
        Assert.Equal(1.6f, PayForAPieceOfGold() / before, 2);
        Assert.Equal(0, well.MorePayNextLevel);

        float PayForAPieceOfGold()
        {
            var orders = world.Get<OrderManager>();
            OrderGenerator kind = new(world.Get<OrderRateConfig>().OrderRates[7], OrderDifficultyType.Long, OrderCurrencyType.GoldType,
                OrderRewardType.BalanceRate, OrderType.StockRate);
            var order = orders.CreateNewOrder(kind, place: 0);
            return order.GoldReward / order.Requirements.Sum(wanted => wanted.Count * wanted.ProductValue);
        }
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
