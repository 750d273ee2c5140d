/*
 * Plays production sites in a simulated world and checks what sets them apart: how long a batch
 * lasts, whether it goes on without its worker, which tools come in which order, and where the
 * workers stand. Apart from the last test, each builds its own TestWorld, moves the game clock on
 * by hand and then reads the machine, the worker or the pile. Begin brings a chosen machine to the
 * start of its first batch, so the tests that use it can count time from there. The last test
 * needs no world and walks the table of sites to look up their sounds.
 */
using Art.Building;
using Art.Figures;
using Art.Stages;
using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Tests.Production;

/// <summary>The machines of the giant's island, each of which works in a way of its own.</summary>
public sealed class CourseTests
{
    const string Stubble = "Map_World_05";

    /// <summary>
    /// Raises the stage to level 2, puts an orc at the machine and returns at the first moment the
    /// machine is working. Callers may therefore measure a batch from zero.
    /// </summary>
    static (Machine Machine, Idler Orc) Begin(TestWorld world, StageType type, int number = 0)
    {
        world.RaiseTo(type, 2);
        var machine = ((ResourceAreaUseMachine)world.Open(type).ResourceArea).MachineController.Machines[number];
        var orc = Idler.Spawn(world, WorkerStatus.Already);
        machine.AddWorker(orc);
        // Each input gets its full Count, and one kind is handed in before the next is given.
        foreach (var input in machine.Inputs)
        {
            orc.Give(input.ResourceType, input.Count);
            machine.ProvideProductForMachine(orc);
        }
        world.Game.PlayUntil(() => machine.IsWorking);
        return (machine, orc);
    }

    [Theory]
    [InlineData("Kiln", 0, 1, 0)]
    [InlineData("Carbonization", 0, 2, 0)]
    [InlineData("TinOreSmelting", 0, 2, 0)]
    [InlineData("Resaw", 0, 2, 0)]
    [InlineData("Flour", 0, 2, 1.5f)]
    [InlineData("Flour", 1, 2, 8)]
    public void AtDoubleSpeedABatchTakesItsWorkloadAndItsPauses(string stage, int number, float speed, float pauses)
    {
        using var world = new TestWorld(name: Stubble);
        var (machine, _) = Begin(world, Enum.Parse<StageType>(stage), number);
        machine.Area.ActiveDoubleSpeedBuff(true);
        // Looks 0.3 seconds before the batch is due and again 0.3 seconds after. With a workload
        // of 20, speed 2 and pauses of 1.5, it is due at 11.5, so nothing may lie there at 11.2
        // and two products must at 11.8. The pauses are added whole, as the buff doesn't shorten
        // them, and speed 1 stands for a machine that gains nothing from it.
        world.Game.Advance(machine.Workload / speed + pauses - 0.3f);
        Assert.Equal(0, machine.ProductCount);
        world.Game.Advance(0.6f);
        Assert.Equal(2, machine.ProductCount);
    }

    [Theory]
    [InlineData("Kiln", 0, true)]
    [InlineData("Carbonization", 0, true)]
    [InlineData("TinOreSmelting", 0, false)]
    [InlineData("Flour", 0, false)]
    [InlineData("Flour", 1, false)]
    public void OnlyFiresFinishWithoutTheirOrc(string stage, int number, bool finishes)
    {
        using var world = new TestWorld(name: Stubble);
        var (machine, orc) = Begin(world, Enum.Parse<StageType>(stage), number);
        world.Game.Advance(3);
        orc.Owner.ReturnToPool();
        world.Game.Advance(100);
        // One flag settles both halves: a batch that finished has left a product and stopped,
        // while one that was abandoned has no product and still counts as working.
        Assert.Equal((finishes, !finishes), (machine.HasProductToCollect, machine.IsWorking));
    }

    [Fact]
    public void ThePastryIsLookedAtAfterEachThirdAndTakesNoLongerForIt()
    {
        using var world = new TestWorld(name: "Map_World_03");
        var (machine, _) = Begin(world, StageType.Chocolatine);
        var openedAt = new List<float>();
        float seconds = 0;
        // Looks ten times a second and gives up after 600 seconds, so a batch that never ends
        // can't hang the test. Only the step from shut to open is noted, so a pass that stays open
        // over several looks counts once.
        for (bool wasOpen = false; machine.IsWorking && seconds < 600; seconds += 0.1f)
        {
            bool isOpen = machine.Pass?.Along > 0;
            if (isOpen && !wasOpen) openedAt.Add(MathF.Round(machine.Progress, 1));
            wasOpen = isOpen;
            world.Game.Advance(0.1f);
        }
        // A third and two thirds, rounded to one decimal.
        Assert.Equal([0.3f, 0.7f], openedAt);
        // The looks may change the length of the batch by a fifth of its workload at most.
        Assert.Equal(1, seconds / machine.Workload, tolerance: 0.2f);
    }

    [Fact]
    public void ABedIsWateredOnceBeforeItIsReaped()
    {
        using var world = new TestWorld();
        var orc = world.Open(StageType.Wheat).ResourceArea.SpawnWorker(level: 1)!;
        var tools = new List<HandTool?>();
        // Ends when he holds something, or after 30 seconds.
        for (int tick = 0; tick < 300 && orc.Hands.Count == 0; tick++)
        {
            world.Game.Advance(0.1f);
            // A tool is noted only when it differs from the last one, so the list holds changes
            // and not ticks.
            if (orc.IsAtWork && tools.LastOrDefault() != orc.Craft.Tool) tools.Add(orc.Craft.Tool);
        }
        // Sickles at the head of the list are skipped. From there it must be the bucket and then
        // the sickle, so a second watering after the sickle would show.
        Assert.Equal([HandTool.WaterBucket, HandTool.Sickle], tools.SkipWhile(tool => tool == HandTool.Sickle));
    }

    [Fact]
    public void AnOrcWorksUpstairsAndIsOnTheGroundWhenItIsLifted()
    {
        using var world = new TestWorld();
        world.PileOf(StageType.Apple).ChangeCount(10);
        var orc = world.Open(StageType.Syrup).ResourceArea.SpawnWorker(level: 1)!;
        float ground = orc.Owner.Position.Y;
        world.Game.Advance(40);
        Assert.True(orc.IsAtWork && orc.Owner.Position.Y > ground + 1);
        // No time passes between this call and the check, so Lift itself has to bring him down.
        orc.Lift();
        Assert.Equal(ground, orc.Owner.Position.Y, tolerance: 0.01f);
        orc.PutBack();
        world.Game.Advance(world.Open(StageType.Syrup).MachineOf(1).Workload);
        Assert.Equal(2, world.PileOf(StageType.Syrup).ProductCount);
    }

    [Fact]
    public void BothSawyersRideBackWithTheirLoadAndMakePlanksOfIt()
    {
        using var world = new TestWorld(name: Stubble);
        world.Staff(StageType.Resaw, level: 4);
        world.PileOf(StageType.Kiln).ChangeCount(3 * world.Open(StageType.Resaw).MachineOf(1).InputPerMachine[0]);
        var saw = ((ResourceAreaUseMachine)world.Open(StageType.Resaw).ResourceArea).MachineController.Machines[0];
        bool rodeTogether = false;
        for (int tick = 0; tick < 1500; tick++)
        {
            world.Game.Advance(0.2f);
            // One sighting in any tick is enough. Without a trolley the pattern simply doesn't
            // match.
            rodeTogether |= saw.Trolley is { IsRolling: true, Mate: not null };
        }
        Assert.Equal((true, 6), (rodeTogether, world.PileOf(StageType.Resaw).ProductCount));
    }

    [Fact]
    public void TheGiantsWheatIsFelledUnderItsOwnName()
    {
        using var world = new TestWorld(name: Stubble);
        world.Staff(StageType.Wheat, level: 1);
        world.Game.Advance(40);
        Assert.Equal("Tall Order", world.Open(StageType.Wheat).DisplayName);
        Assert.True(((ResourceAreaUseHand)world.Open(StageType.Wheat).ResourceArea).Nodes.Resources[0].Kind.IsFelled);
        Assert.True(world.PileOf(StageType.Wheat).ProductCount >= 4);
    }

    [Fact]
    public void EveryNodeHasAKindAndEveryMachineWithACrewItsSounds() => Assert.All(Sites.All, site =>
    {
        if (site.Value.Node != null) Assert.NotEmpty(Art.Audio.Sounds.Group(NodeKind.Find(site.Key)!.Sound));
        // Gathers the stations of each look of the building. A site without stations has no crew,
        // and so needs neither work nor idle sounds.
        var stations = Enumerable.Range(0, Workplace.Looks).SelectMany(site.Value.Building.Stations).ToList();
        if (stations.Count == 0) return;
        // OfType drops the crafts whose Sound is null.
        string[] sounds = [$"Work {site.Key}", $"Idle {site.Key}", .. stations.Select(station => station.Craft.Sound).OfType<string>()];
        Assert.All(sounds, sound => Assert.NotEmpty(Art.Audio.Sounds.Group(sound)));
    });
}
