using Qel.Data;
using Qel.DevTools;
using Qel.Orders;
using Qel.Workers;

namespace Tests.Orders;

/// <summary>A customer wants three wheat and four flour, and flour comes first. Three carriers are there, who take two at a time.</summary>
public sealed class PriorityTests : IDisposable
{
    readonly TestWorld world = new(rows: FirstOrders.Write);
    readonly OrderArea well;
    readonly Order order;

    public PriorityTests()
    {
        world.PileOf(StageType.Wheat).ChangeCount(20);
        world.Open(StageType.Flour);
        world.Game.Advance(20);
        well = world.Scene.Find<OrderArea>()!;
        world.RaiseUntil(StageType.Order, () => well.Stage!.MaxWorker >= 3);
        order = world.Get<OrderManager>().FindAt(0)!;
        order.Requirements.Add(new() { ResourceType = ResourceType.Flour, Count = 4 });
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void WhoBringsALesserProductWaitsUntilTheHigherOnesAreComplete()
    {
        Begin(flour: 4);
        PlayUntil(() => Waiting != null);
        Assert.Equal(0, order.DeliveredOf(ResourceType.Wheat));
        PlayUntil(() => order.DeliveredOf(ResourceType.Wheat) > 0);
        Assert.Equal(4, order.DeliveredOf(ResourceType.Flour));
        PlayUntil(() => order.IsFulfilled);
    }

    /// <summary>Some flour is still on its way when the first wheat comes. The rest of it never does.</summary>
    [Theory]
    [InlineData("none is left", 2)]
    [InlineData("its carrier rests", 0)]
    public void NobodyWaitsForWhatNobodyBrings(string why, int flour)
    {
        Begin(flour: 2);
        PlayUntil(() => Waiting != null);
        if (why == "its carrier rests")
        {
            well.Workers.Find(worker => ((OrderWorker)worker).ResourceTypeFocusing == ResourceType.Flour)!.Leave();
            world.Clear(StageType.Flour);
        }
        PlayUntil(() => order.DeliveredOf(ResourceType.Wheat) == 3, seconds: 30);
        Assert.Equal(flour, order.DeliveredOf(ResourceType.Flour));
        world.PileOf(StageType.Flour).ChangeCount(4);
        PlayUntil(() => order.IsFulfilled);
    }

    /// <summary>Who stands at the customer with wheat and gives him none.</summary>
    Worker? Waiting => well.Workers.Find(worker =>
        worker is OrderWorker { WorkerStatus: WorkerStatus.Storing, Order: not null, ResourceTypeFocusing: ResourceType.Wheat });

    void Begin(int flour)
    {
        world.PileOf(StageType.Flour).ChangeCount(flour);
        world.Get<OrderManager>().Confirm(order);
        for (int i = 0; i < 3; i++) well.SpawnWorker(level: 1);
    }

    void PlayUntil(Func<bool> isSo, int seconds = 60) => Assert.True(new Hand(world.Game).WaitUntil(isSo, seconds), "It never happens.");
}
