/*
 * Follows machines through deliveries, batches, upgrades and removal, and checks that the rates of
 * stages grow as promised. Tests of the mill's machine take it from OpenMill together with idle
 * workers, hand it wheat through Feed and move the clock on by hand. Tests of whole stages staff
 * them, or ask their ResourceArea for the rates it calculates. Feed takes a second of game time
 * before it delivers, and the waits in the tests allow for that.
 */
using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Tests.Production;

public sealed class MachineTests
{
    /// <summary>
    /// Opens the wheat field too, since some tests look at its pile. The workers get the status
    /// Already, so the machine has its crew standing by from the start.
    /// </summary>
    static (Machine Machine, Idler[] Crew) OpenMill(TestWorld world, int workers = 1)
    {
        world.Open(StageType.Wheat);
        var machine = ((ResourceAreaUseMachine)world.Open(StageType.Flour).ResourceArea).MachineController.Machines[0];
        var crew = Enumerable.Range(0, workers).Select(_ => Idler.Spawn(world, WorkerStatus.Already)).ToArray();
        foreach (var worker in crew) machine.AddWorker(worker);
        return (machine, crew);
    }

    static void Feed(Machine machine, Idler worker, int count)
    {
        worker.Give(ResourceType.Wheat, count);
        machine.ProvideProductForMachine(worker);
    }

    [Fact]
    public void OrcsShareWhatIsToBeFetched()
    {
        using var world = new TestWorld();
        var (machine, crew) = OpenMill(world, workers: 2);
        var wheat = machine.Inputs[0];
        Feed(machine, crew[0], 1);
        // A batch needs two wheat and one is there, so one is missing. The first to ask is given
        // it and nothing is left for the second, which makes the order of the two calls matter.
        Assert.Equal((1, 0), (machine.RegistryWorkerGettingProduct(crew[0], wheat), machine.RegistryWorkerGettingProduct(crew[1], wheat)));
        // His claim goes with him, so the one wheat is free for the other.
        crew[0].Owner.ReturnToPool();
        Assert.Equal(1, machine.RegistryWorkerGettingProduct(crew[1], wheat));
    }

    [Fact]
    public void ABatchTakesItsTimeWhileTheCrewStandsByAndIsTakenAwayBeforeTheNext()
    {
        using var world = new TestWorld();
        var (machine, crew) = OpenMill(world);
        int announced = 0;
        // Adds up the products that are announced for quests. A batch of two must be announced as
        // two.
        world.Game.Broker.Subscribe<PlayerDid>(did => announced += did.Key == QuestKey.CollectXResource ? (int)did.Data.Count : 0);
        Feed(machine, crew[0], 1);
        world.Game.Advance(1);
        Assert.False(machine.IsWorking);
        // The second wheat completes the input. Until then the machine must not begin.
        Feed(machine, crew[0], 1);
        world.Game.Advance(8);
        crew[0].WorkerStatus = WorkerStatus.Moving;
        world.Game.Advance(60);
        // While he is away the batch is kept but doesn't turn, so these 60 seconds add nothing to
        // it.
        Assert.Equal((true, false), (machine.IsWorking, machine.IsTurning));
        crew[0].WorkerStatus = WorkerStatus.Already;
        Assert.True(machine.IsTurning);
        // The batch turned for about 8 seconds before he went away. Leaving out only 6 of them
        // ends the wait some 2 seconds after the work is due.
        world.Game.Advance(machine.Workload / crew[0].WorkerLoad - 6);
        Assert.Equal((false, 2, 2), (machine.IsWorking, machine.ProductCount, announced));
        // The input is full again, yet the two products still lie there. The next batch begins
        // only once GetProducts has taken them away.
        Feed(machine, crew[0], 2);
        world.Game.Advance(1);
        Assert.False(machine.IsWorking);
        machine.GetProducts(crew[0]);
        world.Game.Advance(1);
        Assert.Equal((true, 2), (machine.IsWorking, crew[0].Hands.Count));
    }

    [Fact]
    public void NothingLacksWhileTheCrewStandsAtAFullPile()
    {
        using var world = new TestWorld();
        var (machine, crew) = OpenMill(world, workers: 2);
        // Both have flour in their hands, so the machine must not report a lack of wheat. It does
        // as soon as one of them has his hands empty.
        foreach (var worker in crew) worker.Give(ResourceType.Flour, 1);
        world.Game.Advance(10);
        Assert.False(machine.Lacks(ResourceType.Wheat));
        crew[1].Hands.RemoveProductsInHand();
        world.Game.Advance(10);
        Assert.True(machine.Lacks(ResourceType.Wheat));
    }

    [Fact]
    public void AFullMillMakesItsHighestRateAndEachLevelKeepsItsPromise()
    {
        using var world = new TestWorld();
        var mill = world.Open(StageType.Flour);
        var area = mill.ResourceArea;
        // The promise is read at one level and checked at the next, once that is fully staffed.
        // The loop has no step of its own: RaiseTo at its end moves it on, until there is no next
        // level.
        for (float promised = area.CalculateMaxProductCount(isNextLevel: false); mill.HasNextLevel;)
        {
            world.Staff(StageType.Flour, world.UserData.Level);
            world.Game.Advance(2);
            Assert.Equal(promised, area.CalculateProductCount(), tolerance: 0.01f);
            // A level that brings no further place for a worker may leave the rate as it is. One
            // that does must promise more.
            Assert.True(mill.MaxWorkerNextLevel == mill.MaxWorker || area.CalculateMaxProductCount(isNextLevel: true) > promised);
            promised = area.CalculateMaxProductCount(isNextLevel: true);
            world.RaiseTo(StageType.Flour, mill.CurrentLevel + 1);
        }
    }

    /// <summary>
    /// Higher levels take more work and more inputs, and must be worth their price all the same: on the main islands, a player who is about to buy them
    /// gets 4 % more from each workshop. In a field, quick orcs may have nothing left to save but their way; it never makes less.
    /// </summary>
    [Theory]
    [InlineData("Map_World_01")]
    [InlineData("Map_World_02")]
    [InlineData("Map_World_03")]
    [InlineData("Map_World_04")]
    [InlineData("Map_World_05")]
    [InlineData("Map_World_06")]
    [InlineData("Map_World_Caravan_01")]
    [InlineData("Map_World_Fiesta")]
    public void EachUpgradeOfAStageMakesMore(string map)
    {
        using var world = new TestWorld(name: map);
        float worthwhile = world.UserData.IsInMapEvent ? 1 : 1.04f;
        List<string> useless = [];
        foreach (var type in world.Get<StageManager>().ProductionStages.Where(stage => stage.ProductValue > 0).Select(stage => stage.StageType))
            for (var stage = world.Open(type); stage.HasNextLevel; world.RaiseTo(type, stage.CurrentLevel + 1))
            {
                int weakest = stage.CurrentLevel < 8 ? 1 : 5; // nobody has weaker orcs by then
                for (int level = weakest; level <= 20; level++)
                {
                    world.RaisePlayerTo(level);
                    float now = stage.ResourceArea.CalculateMaxProductCount(isNextLevel: false);
                    float next = stage.ResourceArea.CalculateMaxProductCount(isNextLevel: true);
                    // The extra is asked only of stages that are no ResourceStage, and only for
                    // players of level 7 to 10. On a main island a rate of 50 must then become at
                    // least 52, while for a player of level 12 it is enough to stay at 50.
                    float least = stage is not ResourceStage && level is >= 7 and <= 10 ? now * worthwhile : now;
                    // Collected instead of asserted at once, so that one run names every upgrade
                    // that fails on the map.
                    if (next < least) useless.Add($"{type} {stage.CurrentLevel} for a player of level {level}: {now:0.#} to {next:0.#}");
                }
            }
        Assert.True(useless.Count == 0, $"One more input costs a whole trip. Take fewer, or less Workload: {string.Join(", ", useless)}");
    }

    [Fact]
    public void ABetterMachineBeginsAnewWithWhatLiesThere()
    {
        using var world = new TestWorld();
        var (machine, crew) = OpenMill(world);
        Feed(machine, crew[0], 2);
        world.Game.Advance(10);
        // The machine rises in the middle of its batch. Its wheat stays inside, so only what is
        // Missing at the new level has to be fed.
        machine.InitData(2);
        Feed(machine, crew[0], machine.Inputs[0].Missing);
        world.Game.Advance(machine.Workload / crew[0].WorkerLoad - 4);
        // Four seconds are left if the work began from zero. Had the old progress been kept, the
        // batch would be over by now.
        Assert.True(machine.IsWorking);
        world.Game.Advance(10);
        // The empty wheat pile shows that the rise sent nothing back.
        Assert.Equal((false, 3, 0), (machine.IsWorking, machine.ProductCount, world.PileOf(StageType.Wheat).ProductCount));
    }

    /// <summary>Hens take a moment to lay.</summary>
    [Fact]
    public void ABatchThatIsDoneBringsNoMoreWhenTheMachineRises()
    {
        using var world = new TestWorld();
        var machine = ((ResourceAreaUseMachine)world.Open(StageType.Egg).ResourceArea).MachineController.Machines[0];
        var hen = Idler.Spawn(world, WorkerStatus.Already);
        machine.AddWorker(hen);
        // Read before the rise, because InitData(2) makes OutputCount larger.
        int eggs = machine.OutputCount;
        Feed(machine, hen, machine.Inputs[0].Count);
        // Stops between the end of the work and the laying of the eggs. The rise falls into this
        // gap, and the batch must still bring the number of its old level.
        world.Game.PlayUntil(() => machine.SinceDone <= 1);
        machine.InitData(2);
        world.Game.Advance(2);
        Assert.Equal((true, eggs), (machine.OutputCount > eggs, machine.ProductCount));
    }

    [Fact]
    public void WhatLiesInAMachineThatGoesComesBackToThePiles()
    {
        using var world = new TestWorld();
        var (machine, crew) = OpenMill(world);
        Feed(machine, crew[0], 2);
        world.Game.Advance(2);
        Assert.True(machine.IsWorking);
        // The batch has begun, and still both wheat must come back. The pile held none before,
        // since Give makes its products out of nothing.
        machine.Owner.Destroy();
        Assert.Equal(2, world.PileOf(StageType.Wheat).ProductCount);
    }

    [Fact]
    public void NoMachineStandsAloneWhileAnotherHasHelpers()
    {
        using var world = new TestWorld();
        var (first, crew) = OpenMill(world, workers: 2);
        var mill = world.Open(StageType.Flour);
        var second = first.Area.MachineController.Machines[1];
        Assert.False(second.CanUse);
        world.UserData.Gold = 10_000;
        Assert.True(mill.Upgrade());
        // The upgrade opens the second machine and shares out the crew, so two at the first become
        // one at each.
        Assert.Equal((true, 1, 1), (second.CanUse, first.Workers.Count, second.Workers.Count));
        // Registering must lead the later of the two to the second machine, not back to the first.
        Assert.Same(second, first.Area.RegisterWorkerWithMachine(crew[1]));
    }
}
