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
        using var world = new TestWorld(rows: FirstOrders.Write);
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
    public void ALevelOfTheWellLetsCustomersPayMoreForTheSame()
    {
        using var world = new TestWorld(rows: tables =>
        {
            var levels = tables.Read<OrderConfig>(TestWorld.Name).Levels;
            for (int i = 0; i < levels.Length; i++) levels[i] = levels[i] with { OrderValueBoost = i == 0 ? 0.25f : 0.5f };
        });
        var well = (OrderStage)world.Get<StageManager>().FindAnyStage(StageType.Order)!;
        world.Open(StageType.Wheat);
        world.UserData.MapData.CompletedFtueOrders.AddRange(world.Get<OrderConfig>().FtueData.Select(row => row.OrderNumber));
        float before = PayForAPieceOfGold();
        Assert.Equal((1.25f, 1.5f), well.Pay);
        world.UserData.UpgradeStage(StageType.Order);
        Assert.Equal(1.5f / 1.25f, PayForAPieceOfGold() / before, tolerance: 0.02f);
        Assert.Equal((1.5f, 1.5f), well.Pay);

        float PayForAPieceOfGold()
        {
            var orders = world.Get<OrderManager>();
            OrderGenerator kind = new(orders.Bag.Rate with { Base = 10_000 }, OrderDifficultyType.Long, OrderCurrencyType.GoldType,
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
