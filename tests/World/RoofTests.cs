/*
 * Checks what a ray through a point of the screen meets on the map. The tests project a place in
 * the world to the screen and send a ray back through that point, so something that stands nearer
 * to the camera may answer instead. Presses are looked up among the pickables, and orcs through
 * WorkerDrag.FindAt.
 */
using System.Numerics;
using Art.Looks;
using Engine.Scenes;
using Engine.World;
using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Tests.World;

public sealed class RoofTests
{
    const float ToSide = 0.8f;

    /// <summary>From the ground to the top, at the least and at the grandest look.</summary>
    [Theory]
    [InlineData("Map_World_01", 1)]
    [InlineData("Map_World_01", 8)]
    [InlineData("Map_World_02", 8)]
    [InlineData("Map_World_03", 8)]
    [InlineData("Map_World_04", 8)]
    [InlineData("Map_World_05", 8)]
    [InlineData("Map_World_06", 8)]
    public void APressOnABuildingOrAPileOpensItsStage(string name, int level)
    {
        using var world = new TestWorld(name: name);
        world.UserData.IsUnlockedOrder = true;
        foreach (var stage in world.Get<StageManager>().AllStages) stage.Unlock(unlockImmediately: true);
        foreach (var stage in world.Get<StageManager>().ProductionStages.Where(stage => stage.ProductValue > 0)) world.RaiseTo(stage.StageType, level);
        world.Game.Advance(3);
        var camera = world.Get<Camera>();
        // Collects the misses, so that one run names all the points that fail instead of stopping
        // at the first.
        List<string> dead = [];
        foreach (var building in world.Scene.FindAll<WorkplaceLook>(onlyActive: true)) Press(building, building.Height);
        foreach (var pile in world.Scene.FindAll<Storage>(onlyActive: true)) Press(pile, height: 1);
        Assert.True(dead.Count == 0, string.Join("\n", dead));

        // Tries nine points per thing, three across and three up; for a height of 2 these lie at
        // 0.2, 1 and 1.8. A thing without a stage above it is skipped. Another pickable of the
        // same stage counts as a hit too.
        void Press(Component thing, float height)
        {
            if (thing.Owner.FindAbove<Stage>() is not { } stage) return;
            foreach (float side in (float[])[-ToSide, 0, ToSide])
                foreach (float share in (float[])[0.1f, 0.5f, 0.9f])
                {
                    var at = thing.Owner.Position + new Vector3(side, share * height, 0);
                    // The filter admits only pickables with a Tapped handler, so the answer is one
                    // that would react to a press.
                    var hit = world.Game.Pickables.Under<Pickable>(camera.RayAt(camera.Project(at)), touch => touch.Tapped != null)?.Owner;
                    if (hit?.FindAbove<Stage>() != stage) dead.Add($"{thing.Owner.Path} at {at}: {hit?.Path}");
                }
        }
    }

    [Theory]
    [InlineData(nameof(Landmark.Hotel), 0, 3, -1.75f)]
    [InlineData(nameof(Landmark.Temple), 0, 2.9f, -0.2f)]
    [InlineData(nameof(Landmark.BoosterCamp), -0.75f, 2.3f, -0.7f)]
    public void TheTopOfALandmarkAnswers(string landmark, float x, float y, float z)
    {
        using var world = new TestWorld();
        var place = world.Get<StageSitesConfig>().Landmarks[Enum.Parse<Landmark>(landmark)];
        var camera = world.Get<Camera>();
        // The numbers are offsets from the landmark's place, with y counted from the height of the
        // meadow.
        var top = new Vector3(x, y + Art.Worlds.Island.Meadow, z);
        var hit = world.Game.Pickables.Under<Pickable>(camera.RayAt(camera.Project(place + top)), touch => touch.Tapped != null);
        Assert.NotNull(hit);
        Assert.InRange(Vector3.Distance(hit.Owner.Position, place), 0, 3);
    }

    [Theory]
    [InlineData(-1.5f, false)]
    [InlineData(1.5f, true)]
    public void OnlyAnOrcWhoIsSeenIsTakenIntoTheHand(float inFront, bool isSeen)
    {
        using var world = new TestWorld();
        var area = world.Open(StageType.Flour).ResourceArea;
        var mill = world.Scene.FindAll<WorkplaceLook>(onlyActive: true).First(look => look.Owner.FindAbove<ResourceArea>() == area);
        // An offset of -1.5 puts him behind the mill, which hides him, so FindAt gives null; 1.5
        // puts him before it, in plain view.
        var orc = area.SpawnWorker(1, mill.Owner.Position + inFront * Vector3.UnitZ)!;
        var camera = world.Get<Camera>();
        var found = world.Get<WorkerDrag>().FindAt(camera.RayAt(camera.Project(orc.Owner.Position + 0.5f * Vector3.UnitY)));
        Assert.Equal(isSeen ? orc : null, found);
    }

    [Fact]
    public void AnOrcOnTheStairsOfAMachineIsTakenIntoTheHand()
    {
        using var world = new TestWorld(name: "Map_World_02");
        world.RaiseTo(StageType.Custard, 8);
        world.Game.Advance(3);
        var area = (ResourceAreaUseMachine)world.Open(StageType.Custard).ResourceArea;
        var bowl = area.MachineController.Machines[0];
        var orc = area.SpawnWorker(1)!;
        // Puts him on the perch of the machine's intake, an offset from the bowl. No time passes
        // afterwards, so he still stands there when the ray is cast.
        orc.Owner.Position = bowl.Owner.Position + bowl.Model.Intake!.Perch!.Value;
        var camera = world.Get<Camera>();
        Assert.Same(orc, world.Get<WorkerDrag>().FindAt(camera.RayAt(camera.Project(orc.Owner.Position + Vector3.UnitY))));
    }
}
