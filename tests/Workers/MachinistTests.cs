using Qel.Data;
using Qel.Production;
using Qel.Progression;
using Qel.Workers;

namespace Tests;

public sealed class MachinistTests
{
    static readonly StageType[] workshops = [StageType.Flour, StageType.Egg, StageType.Syrup, StageType.Pancake, StageType.Bread];
    static readonly StageType[] chain = [StageType.Wheat, StageType.Apple, .. workshops];

    [Theory]
    [InlineData(1, 1)]
    [InlineData(1, 7)]
    [InlineData(3, 7)]
    [InlineData(5, 10)]
    public void MachinesMakeAsMuchAsTheGameSays(int orcLevel, int stageLevel)
    {
        using var world = new TestWorld();
        foreach (var type in chain) world.RaiseTo(type, stageLevel);
        foreach (var type in workshops) world.Staff(type, orcLevel);
        var made = new Dictionary<ResourceType, float>();
        world.Game.Broker.Subscribe<PlayerDid>(did =>
        {
            if (did.Key == QuestKey.CollectXResource) made[did.Data.ResourceType] = made.GetValueOrDefault(did.Data.ResourceType) + did.Data.Count;
        });
        for (int round = -5; round < 60; round++)
        {
            if (round == 0) made.Clear();
            foreach (var type in chain)
            {
                world.Clear(type);
                world.PileOf(type).ChangeCount(world.PileOf(type).StorageValue / 2);
            }
            world.Game.Advance(10);
        }
        foreach (var type in workshops)
        {
            var area = world.Open(type).ResourceArea;
            float real = made[area.ProductType] / 10, shown = area.CalculateProductCount();
            Assert.True(real / shown is > 0.85f and < 1.15f, $"{type}: {real} products a minute instead of {shown}");
        }
    }

    /// <summary>Orcs come and go, piles run full and empty, and stages rise in the middle of a batch.</summary>
    [Fact]
    public void AnHourOfWorkLosesNothingAndNobodyIsStuck()
    {
        using var world = new TestWorld();
        var random = new Random(1);
        float breads = 0;
        var made = chain.ToDictionary(type => world.Open(type).ResourceArea.ProductType, _ => 0f);
        world.Game.Broker.Subscribe<ProductWasLost>(lost => made[lost.ProductType]--);
        world.Game.Broker.Subscribe<PlayerDid>(did =>
        {
            if (did.Key != QuestKey.CollectXResource) return;
            if (did.Data.ResourceType == ResourceType.Bread) breads += did.Data.Count;
            made[did.Data.ResourceType] += did.Data.Count;
            foreach (var (input, count) in InputsOf(world, did.Data.ResourceType)) made[input] -= count;
        });
        var idle = new IdleWatch(world);
        for (int minute = 0; minute < 60; minute++)
        {
            foreach (var type in chain)
            {
                if (minute % 6 == 5 && world.Open(type).HasNextLevel) world.RaiseTo(type, world.Open(type).CurrentLevel + 1);
                if (random.Next(4) == 0 && world.Open(type).ResourceArea.Workers is [.., var last]) last.Owner.ReturnToPool();
                world.Staff(type, level: 1 + minute / 15);
                if (random.Next(4) == 0) made[world.Open(type).ResourceArea.ProductType] -= world.Clear(type);
            }
            for (int second = 0; second < 60; second++)
            {
                world.Game.Advance(1);
                idle.Look();
            }
        }
        Assert.True(breads > 200);
        foreach (var type in chain)
            foreach (var worker in world.Open(type).ResourceArea.Workers.ToArray()) worker.Owner.ReturnToPool();
        foreach (var machine in world.Scene.FindAll<Machine>()) machine.Owner.Destroy();
        world.Game.Advance(3);
        foreach (var type in chain)
        {
            var area = world.Open(type).ResourceArea;
            int onGround = world.Scene.FindAll<Product>(onlyActive: true).Count(product => product.ProductType == area.ProductType);
            Assert.Equal(made[area.ProductType], world.PileOf(type).ProductCount + onGround);
        }
    }

    static IEnumerable<(ResourceType Type, int Count)> InputsOf(TestWorld world, ResourceType product)
    {
        var stage = world.Get<ResourceAreaManager>().FindResourceArea(product, includeLockedArea: true)!.ProductionStage!;
        return stage.MachineOf(1).InputType.Zip(stage.MachineOf(1).InputPerMachine);
    }
}
