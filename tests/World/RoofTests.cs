using System.Numerics;
using Art.Looks;
using Engine.World;
using Qel.Data;
using Qel.Production;
using Qel.Progression;
using Qel.Workers;

namespace Tests;

public sealed class RoofTests
{
    /// <summary>From the ground to the top, at the least and at the grandest look.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(8)]
    public void APressOnABuildingOpensItsStage(int level)
    {
        using var world = new TestWorld();
        world.UserData.IsUnlockedOrder = true;
        foreach (var stage in world.Get<StageManager>().AllStages) stage.Unlock(unlockImmediately: true);
        foreach (var stage in world.Get<StageManager>().ProductionStages.Where(stage => stage.ProductValue > 0)) world.RaiseTo(stage.StageType, level);
        world.Game.Advance(3);
        var camera = world.Get<Camera>();
        List<string> dead = [];
        foreach (var building in world.Scene.FindAll<MachineLook>(onlyActive: true).Where(look => look.Owner.FindAbove<Stage>() != null))
            foreach (float share in (float[])[0.1f, 0.5f, 0.9f])
            {
                var at = building.Owner.Position + share * building.Height * Vector3.UnitY;
                var hit = world.Game.Pickables.Under<Pickable>(camera.RayAt(camera.Project(at)), touch => touch.Tapped != null)?.Owner;
                if (hit?.FindAbove<Stage>() != building.Owner.FindAbove<Stage>()) dead.Add($"{building.Owner.Path} at {share}: {hit?.Path}");
            }
        Assert.True(dead.Count == 0, string.Join("\n", dead));
    }

    [Theory]
    [InlineData(-1.5f, false)]
    [InlineData(1.5f, true)]
    public void OnlyAnOrcWhoIsSeenIsTakenIntoTheHand(float inFront, bool isSeen)
    {
        using var world = new TestWorld();
        var area = world.Open(StageType.Flour).ResourceArea;
        var mill = world.Scene.FindAll<MachineLook>(onlyActive: true).First(look => look.Owner.FindAbove<ResourceArea>() == area);
        var orc = area.SpawnWorker(1, mill.Owner.Position + inFront * Vector3.UnitZ)!;
        var camera = world.Get<Camera>();
        var found = world.Get<WorkerDrag>().FindAt(camera.RayAt(camera.Project(orc.Owner.Position + 0.5f * Vector3.UnitY)));
        Assert.Equal(isSeen ? orc : null, found);
    }
}
