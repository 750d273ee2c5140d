using System.Numerics;
using Engine.Behaviour;
using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Tests;

public sealed class StorageTests
{
    /// <summary>Stands at piles and does nothing by itself.</summary>
    sealed class Porter() : Worker(WorkerType.Free)
    {
        public static readonly Engine.Scenes.Template<Worker> Model = Template<Porter>("Porter");

        public void Want(float amount, Reservation? reservation = null) => (TargetCollectAmount, Reservation) = (amount, reservation);

        protected override TreeTask CreateBrain() => new Stay(float.MaxValue);
    }

    static (Storage Pile, StorageController Group) OpenField(TestWorld world)
    {
        var group = world.Open(StageType.Wheat).ResourceArea.GetStorage()!;
        return (group.Storages[0], group);
    }

    static Porter SpawnPorter(TestWorld world, WorkerStatus status)
    {
        var porter = (Porter)world.Scene.Spawn(Porter.Model, Vector3.Zero);
        porter.WorkerStatus = status;
        return porter;
    }

    [Theory]
    [InlineData(4, 2.5f, 0, false, 3)] // a part of a product is a whole one
    [InlineData(4, 2, 3, false, 1)]
    [InlineData(4, 2, 4, false, 0)]
    [InlineData(4, 2, 4, true, 2)]
    [InlineData(1, 2, 3, true, 1)]
    public void WhatIsSetAsideIsOnlyForThoseItIsMeantFor(int stock, float wanted, float setAside, bool isForOrder, int taken)
    {
        using var world = new TestWorld();
        var (pile, group) = OpenField(world);
        pile.ChangeCount(stock);
        using (var reservation = group.SetAside(setAside))
        {
            var porter = SpawnPorter(world, WorkerStatus.Collecting);
            porter.Want(wanted, isForOrder ? reservation : null);
            pile.RegistryWorkerGettingProduct(porter);
            world.Game.Advance(2);
            Assert.Equal((taken, stock - taken), (porter.Hands.Count, pile.ProductCount));
            Assert.Equal(isForOrder ? setAside - taken : setAside, group.BusyProductCount);
        }
        Assert.Equal(0, group.BusyProductCount);
    }

    [Fact]
    public void WhoeverBringsTooMuchKeepsTheRestAndQueuesAgain()
    {
        using var world = new TestWorld();
        var (pile, _) = OpenField(world);
        pile.ChangeCount(pile.StorageValue - 3);
        Porter[] porters = [SpawnPorter(world, WorkerStatus.Storing), SpawnPorter(world, WorkerStatus.Storing)];
        foreach (var porter in porters)
        {
            GiveProducts(world, porter, 2);
            pile.WorkerStoringProduct(porter);
        }
        world.Game.Advance(0.05f);
        Assert.True(pile is { IsFull: true, IsBusy: true });
        world.Game.Advance(1);
        Assert.Equal((pile.StorageValue, 0, 1), (pile.ProductCount, porters[0].Hands.Count, porters[1].Hands.Count));
        Assert.True(pile.HasWorkerWaiting_Store(porters[1]));
        pile.ChangeCount(-1);
        world.Game.Advance(1);
        Assert.Equal((pile.StorageValue, 0), (pile.ProductCount, porters[1].Hands.Count));
    }

    [Theory]
    [InlineData("the pile changes its form")]
    [InlineData("the orc goes")]
    [InlineData("the world closes")]
    public void AHandOverSettlesItsCountsHoweverItEnds(string end)
    {
        string folder;
        using (var world = new TestWorld())
        {
            folder = world.Folder;
            var (pile, group) = OpenField(world);
            var porter = SpawnPorter(world, WorkerStatus.Storing);
            GiveProducts(world, porter, 2);
            pile.WorkerStoringProduct(porter);
            world.Game.Advance(0.1f);
            Assert.Equal((0, true), (pile.ProductCount, pile.IsBusy));
            if (end == "the pile changes its form") group.UpgradeStorage(2);
            if (end == "the orc goes") porter.Owner.ReturnToPool();
            if (end != "the world closes")
            {
                world.Game.Advance(1);
                Assert.Equal((2, false), (pile.ProductCount, pile.IsBusy));
            }
        }
        using var next = new TestWorld(folder);
        Assert.Equal(2, OpenField(next).Pile.ProductCount);
    }

    static void GiveProducts(TestWorld world, Worker worker, int count)
    {
        for (int i = 0; i < count; i++)
        {
            var product = world.Scene.Spawn(Product.Model, Vector3.Zero);
            product.ProductType = ResourceType.Wheat;
            worker.Hands.Take(product);
        }
        world.Game.Advance(1);
    }
}
