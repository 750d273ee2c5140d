/*
 * Checks two special production areas: a field whose last beds open only at a certain level, and a
 * counter supplied with an ingredient that no resource area offers.
 */
using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Tests.Production;

public sealed class ZoneAndSupplyTests
{
    [Fact]
    public void AZoneOfBedsOpensWithTheLevelOfItsField()
    {
        using var world = new TestWorld(name: "Map_World_03");
        world.RaiseTo(StageType.Wheat, level: 4);
        // The list is fetched once and read again after the upgrade, so it must grow in place from
        // 9 to 12 beds.
        var beds = ((ResourceAreaUseHand)world.Open(StageType.Wheat).ResourceArea).Nodes.Resources;
        Assert.Equal(9, beds.Count);
        Assert.Single(world.Scene.FindAll<ZoneLock>(), sign => sign.Owner.IsShown);
        world.RaiseTo(StageType.Wheat, level: 5);
        world.Game.Advance(2);
        Assert.Equal(12, beds.Count);
        Assert.All(beds, bed => Assert.True(bed.Owner.IsShown));
        Assert.DoesNotContain(world.Scene.FindAll<ZoneLock>(), sign => sign.Owner.IsShown);
    }

    [Fact]
    public void TheFoamCounterNeverRunsOutOfSugarAndNobodyElseKnowsOfIt()
    {
        using var world = new TestWorld(name: "Map_World_04");
        var counter = (ResourceAreaUseMachine)world.Open(StageType.Cappuccino).ResourceArea;
        // Only cocoa powder and milk are filled up, 30 each; sugar is deliberately left to the
        // counter.
        foreach (var source in (StageType[])[StageType.CocoaPowder, StageType.Milk]) world.Open(source).ResourceArea.GetStorageNotFull().ChangeCount(30);
        counter.SpawnWorker(level: 9);
        world.Game.Advance(900, framesPerSecond: 20);
        var areas = world.Get<ResourceAreaManager>();
        var batch = counter.ProductionStage!.MachineOf(1);
        // The division drops a remainder too small for a batch, so the expected number counts
        // whole batches only.
        int cups = 30 / batch.InputPerMachine[0] * batch.OutputPerMachine[0]; // with more sugar than its pile holds
        Assert.Equal(cups, areas.GetResourceCountInStorage(ResourceType.Cappuccino));
        Assert.Null(areas.FindResourceArea(ResourceType.Sugar, includeLockedArea: true));
    }
}
