using Qel.Data;
using Qel.Orders;
using Qel.Production;

namespace Tests.Orders;

public sealed class OrderHourTests
{
    const int LongestWait = 90, LongestDelivery = 120, LongestEmpty = 100;
    static readonly StageType[] stages = [StageType.Wheat, StageType.Apple, StageType.TinOreMining, StageType.Flour, StageType.Egg];
    /// <summary>These go to customers only, so all of them can be counted.</summary>
    static readonly ResourceType[] counted = [ResourceType.Apple, ResourceType.TinOre];

    readonly Dictionary<int, (object State, int Since)> seen = [];
    /// <summary>What there should be of each.</summary>
    readonly Dictionary<ResourceType, int> balance = [];
    int second, served, rejected;

    /// <summary>Somebody accepts what he can, rejects what takes too long and collects. Every quarter of an hour he leaves and comes back.</summary>
    [Fact]
    public void AnHourWithCustomersLeavesNobodyStandingAndLosesNothing()
    {
        string folder = TestFolder.Create();
        for (int session = 0; session < 4; session++)
        {
            using var world = new TestWorld(folder, rows: WriteSmallOrders);
            var player = world.UserData;
            var orders = world.Get<OrderManager>();
            var well = world.Scene.Find<OrderArea>()!;
            foreach (var product in counted) balance[product] = CountOf(world, product);
            Follow(world);
            if (session == 0) player.Xp = 20_000;
            if (session > 0) world.RaiseUntil(StageType.Order, () => well.Stage!.CurrentLevel > 2 * session);
            for (int end = second + 900; second < end; second++)
            {
                if (second % 60 == 0)
                {
                    foreach (var stage in stages) Staff(world.Open(stage).ResourceArea, 2 + session);
                    Staff(well, 2 + session);
                }
                world.Game.Advance(1);
                foreach (var point in well.DeliveryPoints) Serve(point, orders);
            }
            foreach (var product in counted)
                Assert.True(Balances(world, product), $"There are {CountOf(world, product)} of {product} instead of {balance[product]}.");
        }
        Assert.True(served > 50, $"{served} served, {rejected} rejected");
    }

    /// <summary>So that a handful of orcs can serve many customers.</summary>
    static void WriteSmallOrders(Tables tables)
    {
        var rates = tables.Read<OrderRateConfig>(TestWorld.Name).OrderRates;
        for (int i = 0; i < rates.Length; i++) rates[i] = rates[i] with { Base = 170 };
    }

    /// <summary>What falls or is thrown at the moment is counted too early or too late.</summary>
    bool Balances(TestWorld world, ResourceType product)
    {
        for (int frame = 0; frame < 1200; frame++)
        {
            if (CountOf(world, product) == balance[product]) return true;
            world.Game.Advance(1 / 60f);
        }
        return false;
    }

    static int CountOf(TestWorld world, ResourceType product) =>
        world.Scene.FindAll<Storage>().Where(pile => pile.ProductType == product).Sum(pile => pile.ProductCount + pile.Spare)
            + world.Scene.FindAll<Product>(onlyActive: true).Count(piece => piece.ProductType == product);

    void Follow(TestWorld world)
    {
        var broker = world.Game.Broker;
        broker.Subscribe<PlayerDid>(did => { if (did.Key == QuestKey.CollectXResource) Add(did.Data.ResourceType, (int)did.Data.Count); });
        broker.Subscribe<OrderUpdatedMessage>(message => { if (message.State == OrderState.Confirmed) Watch(message.Order); });
        foreach (var order in world.Get<OrderManager>().ConfirmedOrders) Watch(order);

        void Watch(Order order) => order.Delivered += (_, type) => Add(type, -1);
        void Add(ResourceType product, int count) => balance[product] = balance.GetValueOrDefault(product) + count;
    }

    static void Staff(ResourceArea area, int level)
    {
        while (area.SpawnWorker(level) != null) { }
    }

    void Serve(DeliveryPoint point, OrderManager orders)
    {
        object state = (point.IsUnlocked, point.PenaltyTime > 0, point.Order?.OrderNumber, point.Order?.State);
        if (seen.GetValueOrDefault(point.Id).State?.Equals(state) != true) seen[point.Id] = (state, second);
        int waited = second - seen[point.Id].Since;
        switch (point.Order?.State)
        {
            case null: Assert.True(!point.IsUnlocked || point.PenaltyTime > 0 || waited < LongestEmpty, $"Nobody comes to place {point.Id}."); break;
            case OrderState.New when orders.CanAcceptOrder(point.Order): orders.Confirm(point.Order); break;
            case OrderState.New when waited > LongestWait: orders.Decline(point.Order); rejected++; break;
            case OrderState.Confirmed:
                string wanted = OrderConfig.RequirementsToString(point.Order.Requirements);
                Assert.True(waited < LongestDelivery, $"{wanted} never arrives: {point.Order.CurrentProgress}.");
                break;
            case OrderState.Fulfilled: point.ClaimOrderReward(); served++; break;
        }
    }
}
