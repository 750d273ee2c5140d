/*
 * Plays crews at their machines at sixty frames a second and checks what can be seen: steps
 * without leaps, stations without crossing, where orcs look and how they pour or throw. Bake
 * brings the pancake place to the point where its machines are running, and WatchTheirSteps
 * follows the orcs of an area for ninety seconds. Tests wait with PlayUntil for the moment they
 * need, since how long an orc takes to get there is not fixed here. Where something must happen at
 * some time, a flag is gathered over the frames and checked at the end.
 */
using System.Numerics;
using Art.Figures;
using Qel.Data;
using Qel.Production;
using Qel.Workers;
using Tests.Production;

namespace Tests.Workers;

/// <summary>What those see who watch a crew at its machine.</summary>
public sealed class CrewTests : IDisposable
{
    const float Frame = 1 / 60f;
    readonly TestWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>Opens the pancake place with all its orcs at work.</summary>
    ResourceAreaUseMachine Bake(int level)
    {
        // Both ingredients are piled up before the orcs start, as no machine can make progress
        // without them.
        foreach (var input in (StageType[])[StageType.Flour, StageType.Syrup]) world.PileOf(input).ChangeCount(30);
        world.RaiseTo(StageType.Pancake, level);
        world.Staff(StageType.Pancake, level: 1);
        var area = (ResourceAreaUseMachine)world.Open(StageType.Pancake).ResourceArea;
        // Machines of level 0 are passed over, or the wait for their progress might never end.
        world.Game.PlayUntil(() => area.MachineController.Machines.TrueForAll(machine => machine.Level == 0 || machine.Progress > 0));
        return area;
    }

    /// <summary>The second case leaves a machine alone, so that another one sends help.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WhenSomebodyIsTakenAwayTheOthersGetToTheirNewPlacesOnFoot(int stageLevel)
    {
        var area = Bake(stageLevel);
        // Takes the first orc from the last usable machine, so the others have to share out the
        // stations anew.
        area.MachineController.Machines.Last(machine => machine.CanUse).Workers[0].Leave();
        WatchTheirSteps(area);
        Assert.All(area.MachineController.Machines.Where(machine => machine.CanUse), machine => Assert.True(machine.Workers.Count > 0));
    }

    [Fact]
    public void WhoRidesAlongOnATrolleyCatchesUpWithIt()
    {
        world.Enter("Map_World_05");
        world.PileOf(StageType.Kiln).ChangeCount(20);
        world.Staff(StageType.Resaw, level: 5);
        var area = (ResourceAreaUseMachine)world.Open(StageType.Resaw).ResourceArea;
        // The pattern is also false while there is no trolley, so the wait covers its appearance
        // as well as both riders.
        world.Game.PlayUntil(() => area.MachineController.Machines[0].Trolley is { Driver: not null, Mate: not null });
        WatchTheirSteps(area);
    }

    /// <summary>
    /// A step of 0.3 in one frame is 18 units a second, far above walking, so only a leap from
    /// place to place fails. The places are noted once at the start: an orc who joins the area
    /// later has no entry, and the lookup would throw.
    /// </summary>
    void WatchTheirSteps(ResourceArea area)
    {
        const float longestStep = 0.3f;
        var places = area.Workers.ToDictionary(orc => orc, orc => orc.Owner.Position);
        for (int frame = 0; frame < 60 * 90; frame++)
        {
            world.Game.Advance(Frame);
            foreach (var orc in area.Workers)
            {
                Assert.InRange(Vector3.Distance(places[orc], orc.Owner.Position), 0, longestStep);
                places[orc] = orc.Owner.Position;
            }
        }
    }

    /// <summary>
    /// The orc walks towards negative Z, so the cosine of his yaw is -1 on arrival. After 0.8
    /// seconds he must still look that way, and after 2 seconds he must have turned round to 1.
    /// </summary>
    [Theory]
    [InlineData(0.8f, -1)]
    [InlineData(2, 1)]
    public void WhoStopsBetweenTwoTasksDoesNotTurnToThePlayerAtOnce(float seconds, float towardsPlayer)
    {
        var orc = Idler.Spawn(world, WorkerStatus.Moving);
        orc.Agent.GoTo(new(0, 0, -4));
        world.Game.PlayUntil(() => orc.Agent.HasArrived);
        world.Game.Advance(seconds);
        Assert.Equal(towardsPlayer, MathF.Cos(orc.Owner.Yaw), tolerance: 0.1f);
    }

    [Fact]
    public void WhoFetchesFromAPileLooksAtIt()
    {
        var pile = world.PileOf(StageType.Wheat);
        pile.ChangeCount(10);
        var miller = world.Open(StageType.Flour).ResourceArea.SpawnWorker(level: 1)!;
        world.Game.PlayUntil(() => miller.WorkerStatus == WorkerStatus.Collecting);
        world.Game.Advance(0.3f);
        // A yaw of 0 looks along positive Z, hence X before Z in Atan2. The cosine of the
        // difference is 1 when he looks straight at the pile, even if the two angles differ by
        // full turns.
        var way = pile.Owner.Position - miller.Owner.Position;
        Assert.Equal(1, MathF.Cos(miller.Owner.Yaw - MathF.Atan2(way.X, way.Z)), tolerance: 0.1f);
    }

    [Fact]
    public void WhoIsSentToTheHotelFromTheStairsJumpsDown()
    {
        world.UserData.IsUnlockedOrder = true;
        world.PileOf(StageType.Apple).ChangeCount(10);
        var orc = world.Open(StageType.Syrup).ResourceArea.SpawnWorker(level: 1)!;
        // Being more than 1 above the ground shows that he is on the stairs.
        world.Game.PlayUntil(() => orc.Owner.Position.Y > 1);
        var stairs = orc.Owner.Position;
        Assert.True(world.Get<ResourceAreaManager>().WorkerGotoHotel(orc));
        var hotel = world.Get<ResourceAreaManager>().Hotel!;
        // He must begin in the hotel exactly where he stood, still up on the stairs; the steps
        // watched next then prove that he comes down without a leap.
        Assert.Equal(stairs, hotel.Workers[0].Owner.Position);
        WatchTheirSteps(hotel);
        Assert.True(hotel.Workers[0].Owner.Position.Y < 1);
    }

    [Fact]
    public void ACrewDoesNotCrossOnTheWayToItsStations()
    {
        var area = Bake(level: 1);
        world.Game.Advance(1);
        var machine = area.MachineController.Machines[0];
        // Each orc must stand on the same side of the machine's centre as his station.
        Assert.All(area.Workers, orc => Assert.Equal(
            machine.GetWorkerWorkingPosition(orc).X > machine.Owner.Position.X, orc.Owner.Position.X > machine.Owner.Position.X));
        // Were both stations the same, the check of sides could pass without showing anything.
        Assert.NotEqual(machine.GetWorkerWorkingPosition(area.Workers[0]), machine.GetWorkerWorkingPosition(area.Workers[1]));
    }

    /// <summary>The stairs of a kettle are on its left, and the second orc comes from the right.</summary>
    [Fact]
    public void ACrewSharesTheStairsOfAKettleAndWalksThroughNothing()
    {
        // No orc may come closer than 0.95 to the kettle's centre, measured on the ground without
        // height; within 0.3 of the landing he counts as standing on it.
        const float narrowest = 0.95f, near = 0.3f;
        world.PileOf(StageType.Apple).ChangeCount(30);
        world.Staff(StageType.Syrup, level: 1);
        var area = (ResourceAreaUseMachine)world.Open(StageType.Syrup).ResourceArea;
        var kettle = area.MachineController.Machines[0];
        var landing = kettle.Owner.Position + kettle.Model.Intake!.Perch!.Value;
        bool hasClimbed = false;
        for (int frame = 0; frame < 60 * 60; frame++)
        {
            world.Game.Advance(Frame);
            foreach (var orc in area.Workers)
            {
                var way = orc.Owner.Position - kettle.Owner.Position;
                // Catches the second orc left of the centre and above 1, which is on the stairs.
                // Without this flag the test would also pass if he never climbed.
                hasClimbed |= kettle.Workers.IndexOf(orc) == 1 && way is { X: < 0, Y: > 1 };
                Assert.True(new Vector2(way.X, way.Z).Length() > narrowest, $"{way} in frame {frame}");
            }
            // The landing holds one orc at a time, so the other has to wait.
            Assert.InRange(area.Workers.Count(orc => Vector3.Distance(orc.Owner.Position, landing) < near), 0, 1);
        }
        Assert.True(hasClimbed);
    }

    [Fact]
    public void WhoFindsHisMateOnTheStoolThrowsFromBelow()
    {
        const float near = 0.5f;
        var deck = Bake(level: 1).MachineController.Machines[0];
        var stool = deck.Owner.Position + deck.Model.Intake!.Perch!.Value;
        bool hasThrown = false;
        for (int frame = 0; frame < 60 * 120; frame++)
        {
            world.Game.Advance(Frame);
            var crew = deck.Workers.ToList();
            Assert.InRange(crew.Count(orc => Vector3.Distance(orc.Owner.Position, stool) < near), 0, 1);
            // Only a throw by an orc at work with his feet on the ground counts, not one from the
            // stool.
            hasThrown |= crew.Exists(orc => orc is { IsAtWork: true, Foothold.IsOnGround: true } && orc.Craft.Movement == FeedingMovements.Throwing);
        }
        Assert.True(hasThrown);
    }

    [Fact]
    public void PouringCanBeSeen()
    {
        world.PileOf(StageType.Apple).ChangeCount(10);
        var orc = world.Open(StageType.Syrup).ResourceArea.SpawnWorker(level: 1)!;
        int frames = 0;
        world.Game.PlayUntil(() => Pours(orc));
        // Counts the frames of one pouring, about 30 for half a second. The limit of 1000 ends the
        // loop if the movement never stops, and the comparison then fails.
        for (; Pours(orc) && frames < 1000; frames++) world.Game.Advance(Frame);
        Assert.Equal(0.5f, frames * Frame, tolerance: 0.05f);

        static bool Pours(Worker orc) => orc.IsAtWork && (orc.Craft.Movement == FeedingMovements.LeanToPour || orc.Craft.Movement == FeedingMovements.Throwing);
    }
}
