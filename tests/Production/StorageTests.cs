/*
 * Checks how orcs take products from a pile and bring them to it, with Idler standing in for the
 * porter. A porter is registered with the pile, and the pieces then pass over while Advance lets
 * time run, so counts are compared only after that. The StorageController keeps what is set aside
 * for orders, and each Storage keeps its own queues and count. OpenField supplies both for the
 * wheat field of a world.
 */
using Engine.Interface;
using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Tests.Production;

public sealed class StorageTests
{
    /// <summary>
    /// Opening the field first matters, as GetStorage is taken to find a pile; the first pile is
    /// handed out together with its group.
    /// </summary>
    static (Storage Pile, StorageController Group) OpenField(TestWorld world)
    {
        var group = world.Open(StageType.Wheat).ResourceArea.GetStorage()!;
        return (group.Storages[0], group);
    }

    /// <summary>
    /// Of 4 pieces with 3 set aside, a stranger gets 4 - 3 = 1, and with 4 set aside none. The
    /// holder of the reservation gets his 2 of those 4, or the single piece in stock even if 3 are
    /// set aside.
    /// </summary>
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
        // The end of this block gives the reservation back, so whatever was not fetched must be
        // free again below.
        using (var reservation = group.SetAside(setAside))
        {
            var porter = Idler.Spawn(world, WorkerStatus.Collecting);
            porter.Want(wanted, isForOrder ? reservation : null);
            pile.RegistryWorkerGettingProduct(porter);
            world.Game.Advance(2);
            Assert.Equal((taken, stock - taken), (porter.Hands.Count, pile.ProductCount));
            // What the holder takes comes off the reservation, as in 4 - 2 = 2; what others take
            // leaves it untouched.
            Assert.Equal(isForOrder ? setAside - taken : setAside, group.BusyProductCount);
        }
        Assert.Equal(0, group.BusyProductCount);
    }

    [Fact]
    public void WhoeverCanTakeNothingKeepsNobodyWaiting()
    {
        using var world = new TestWorld();
        var (pile, group) = OpenField(world);
        pile.ChangeCount(2);
        using var reservation = group.SetAside(2);
        var miller = Idler.Spawn(world, WorkerStatus.Collecting);
        var carrier = Idler.Spawn(world, WorkerStatus.Collecting);
        miller.Want(2, null);
        carrier.Want(2, reservation);
        // The miller is registered first and finds the whole stock set aside, so the carrier
        // behind him is served only if the queue passes over him.
        pile.RegistryWorkerGettingProduct(miller);
        pile.RegistryWorkerGettingProduct(carrier);
        world.Game.Advance(2);
        Assert.Equal((0, 2), (miller.Hands.Count, carrier.Hands.Count));
    }

    [Fact]
    public void WhoeverBringsTooMuchKeepsTheRestAndQueuesAgain()
    {
        using var world = new TestWorld();
        var (pile, _) = OpenField(world);
        // There is room for 3 and the two porters bring 4, so one piece must stay in the second
        // one's hands.
        pile.ChangeCount(pile.StorageValue - 3);
        Idler[] porters = [Idler.Spawn(world, WorkerStatus.Storing), Idler.Spawn(world, WorkerStatus.Storing)];
        foreach (var porter in porters)
        {
            porter.Give(ResourceType.Wheat, 2);
            pile.WorkerStoringProduct(porter);
        }
        world.Game.Advance(0.05f);
        // The pile already calls itself full while the hand-over is still going on.
        Assert.True(pile is { IsFull: true, IsBusy: true });
        world.Game.Advance(1);
        Assert.Equal((pile.StorageValue, 0, 1), (pile.ProductCount, porters[0].Hands.Count, porters[1].Hands.Count));
        Assert.True(pile.HasWorkerWaiting_Store(porters[1]));
        // One free place is enough: the waiting porter delivers his last piece without being
        // registered again.
        pile.ChangeCount(-1);
        world.Game.Advance(1);
        Assert.Equal((pile.StorageValue, 0), (pile.ProductCount, porters[1].Hands.Count));
    }

    [Fact]
    public void FullIsSaidOnWhileSomeIsTakenAndBroughtAgain()
    {
        using var world = new TestWorld();
        var (pile, _) = OpenField(world);
        pile.ChangeCount(pile.StorageValue);
        world.Game.Advance(1);
        // Single demands exactly one visible sign with this text; the same object is then watched
        // through the rounds.
        var sign = world.Get<SignLayer>().Children.Single(sign => sign.Opacity > 0 && sign.All().OfType<Label>().Any(label => label.Text == "Full"));
        for (int round = 0; round < 3; round++)
        {
            pile.ChangeCount(-1);
            // Two seconds below full do not take the sign away, and filling the pile again starts
            // the wait anew; 3.5 seconds without a refill do.
            world.Game.Advance(2);
            Assert.Equal(1, sign.Opacity);
            pile.ChangeCount(1);
            world.Game.Advance(0.1f);
        }
        pile.ChangeCount(-1);
        world.Game.Advance(3.5f);
        Assert.Equal(0, sign.Opacity);
        pile.ChangeCount(1);
        world.Game.Advance(0.1f); // too short to be worth a word
        pile.ChangeCount(-1);
        world.Game.Advance(1);
        Assert.Equal(0, sign.Opacity);
    }

    /// <summary>Otherwise all who rest would get up for a single place.</summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(1, "1")]
    [InlineData(2, "1")]
    [InlineData(3, "12")]
    [InlineData(5, "123")]
    public void RoomIsForThoseWhoCameFirst(int room, string invited)
    {
        using var world = new TestWorld();
        var (pile, _) = OpenField(world);
        pile.ChangeCount(pile.StorageValue - room);
        Idler[] porters = [.. Enumerable.Range(0, 3).Select(_ => Idler.Spawn(world, WorkerStatus.WaitingStorage))];
        foreach (var porter in porters)
        {
            porter.Give(ResourceType.Wheat, 2);
            pile.WorkerStoringProduct(porter);
        }
        Assert.Equal(invited, string.Concat(porters.Index().Where(porter => pile.HasRoomFor(porter.Item)).Select(porter => porter.Index + 1)));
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
            // The path is kept because the same folder is opened again after this world has been
            // disposed.
            folder = world.Folder;
            var (pile, group) = OpenField(world);
            var porter = Idler.Spawn(world, WorkerStatus.Storing);
            porter.Give(ResourceType.Wheat, 2);
            pile.WorkerStoringProduct(porter);
            world.Game.Advance(0.05f); // the second piece still hangs on its bringer
            Assert.Equal((0, true), (pile.ProductCount, pile.IsBusy));
            if (end == "the pile changes its form") group.UpgradeStorage(2);
            if (end == "the orc goes") porter.Owner.ReturnToPool();
            // When the world closes there is no later frame to settle the count, so only the saved
            // state can show it.
            if (end != "the world closes")
            {
                world.Game.Advance(1);
                Assert.Equal((2, false), (pile.ProductCount, pile.IsBusy));
            }
        }
        using var next = new TestWorld(folder);
        // Both pieces must be in the save in each of the three cases.
        Assert.Equal(2, OpenField(next).Pile.ProductCount);
    }
}
