/*
 * Tests carrying orcs with WorkerDrag, mostly by direct calls: Lift or Grab takes one, Carry picks
 * an Area or a Target under a ray, and Release places him, merges him or puts him back. The
 * constructor builds the stock that the tests rely on and records drop messages in drops. Some
 * tests send pointer events through the game instead, to cover the way from the screen to the
 * hand. AssertNothingIsLeft checks after a drag that the hand is empty and that the clock and the
 * orcs go on.
 */
using System.Numerics;
using Engine.Geometry;
using Engine.Input;
using Engine.Interface;
using Engine.World;
using Qel.App;
using Qel.Data;
using Qel.Production;
using Qel.Ui;
using Qel.Workers;

namespace Tests.Workers;

public sealed class WorkerDragTests : IDisposable
{
    readonly TestWorld world = new();
    readonly ResourceArea field, orchard, mine;
    readonly WorkerDrag hand;
    readonly List<MsgOnDropWorker> drops = [];

    /// <summary>Orcs of the levels 1, 1, 2 and 4 stand beside the field. The orchard is empty, the mine full.</summary>
    public WorkerDragTests()
    {
        world.RaisePlayerTo(4);
        field = AreaOf(StageType.Wheat);
        orchard = AreaOf(StageType.Apple);
        mine = AreaOf(StageType.TinOreMining);
        hand = world.Get<WorkerDrag>();
        // Indexes 0 to 3 stand at X offsets 0, 2, 4 and 6 from the field. Tests pick orcs by index
        // and use the gap of two steps, so a change of order or spacing changes their meaning.
        foreach (var (number, level) in ((int[])[1, 1, 2, 4]).Index()) field.SpawnWorker(level, field.Owner.Position + new Vector3(2 * number, 0, 4));
        // SpawnWorker returns null once no place is left, which ends the loop. Level 4 equals the
        // player's level, so none of these can merge.
        while (mine.SpawnWorker(4) != null) { }
        world.Game.Broker.Subscribe<MsgOnDropWorker>(drops.Add);
        world.Game.Advance(0.1f);
    }

    ResourceArea AreaOf(StageType type)
    {
        world.RaiseTo(type, 10);
        return world.Open(type).ResourceArea;
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void WhileOneIsCarriedThoseAtTheTopAreMarked()
    {
        hand.Lift(field.Workers[0]);
        hand.Carry(new Ray(new(0, 40, 0), -Vector3.UnitY));
        Assert.Equal(mine.WorkerCount + 1, Marks());
        hand.Release(null);
        Assert.Equal(0, Marks());

        int Marks()
        {
            world.Game.Advance(0.1f);
            return world.Get<SignLayer>().All().OfType<Label>().Count(label => label.Text == "Max");
        }
    }

    [Fact]
    public void NobodyComplainsWhileOneIsCarried()
    {
        var full = field.Workers[1].Bubble;
        full.ShowBubble(WorkerState.StorageFull);
        Assert.True(full.IsVisible);
        hand.Lift(field.Workers[0]);
        hand.Carry(Over(orchard.Owner.Position));
        // The hand hides the bubble without ending it: after the release it is visible again with
        // no second ShowBubble.
        Assert.False(full.IsVisible);
        hand.Release(null);
        Assert.True(full.IsVisible);
    }

    /// <summary>
    /// The expected text is the levels in the field, a blank, then those in the orchard. Orc 2 has
    /// level 2, so moving him turns "1124 " into "114 2"; merging orcs 0 and 1 gives "224 ". Being
    /// dropped on his own field is no failure, so nothing is explained there.
    /// </summary>
    [Theory]
    [InlineData("grass", 0, "1124 ", false, true)]
    [InlineData("own field", 0, "1124 ", false)]
    [InlineData("orchard", 2, "114 2", true)]
    [InlineData("full mine", 2, "1124 ", false, true)]
    [InlineData("equal orc", 0, "224 ", true)]
    [InlineData("greater orc", 0, "1124 ", false, true)]
    [InlineData("equal orc that is as good as the player", 3, "1124 ", false, true)]
    public void AnOrcFindsANewPlaceOrGoesBack(string where, int number, string expected, bool hasMoved, bool isToldWhy = false)
    {
        var orc = field.Workers[number];
        var place = orc.Owner.Position;
        int before = world.Get<WorkerManager>().CurrentWorkerCount;
        var goal = where switch
        {
            "grass" => new(3, 0, -4),
            "own field" => field.Owner.Position + new Vector3(-4, 0, 0),
            "orchard" => orchard.Owner.Position + Vector3.One,
            "full mine" => mine.Owner.Position + Vector3.One,
            "equal orc" => field.Workers[1].Owner.Position,
            "greater orc" => field.Workers[2].Owner.Position,
            _ => mine.Workers[0].Owner.Position,
        };
        Assert.True(hand.Lift(orc));
        Assert.False(hand.Lift(field.Workers[1]));
        hand.Carry(Over(goal));
        world.Game.Advance(1);
        // The clock reads 0 after a whole second of game time, because the world stands still
        // while an orc is carried.
        Assert.Equal(0, world.Game.Clock.Passed);
        // The tuple is evaluated from left to right, so the effects are looked at after the
        // release that may start them.
        Assert.Equal((hasMoved, isToldWhy), (hand.Release(Over(goal)), world.Get<Effects>().IsBusy));
        world.Game.Advance(0.3f);
        if (!hasMoved) Assert.Equal(place, orc.Owner.Position);
        AssertNothingIsLeft();
        Assert.Equal(expected, $"{Levels(field)} {Levels(orchard)}");
        Assert.Equal(before - (where == "equal orc" ? 1 : 0), world.UserData.OrcCount);
    }

    /// <summary>The orchard has one orc, who is as good as the player, and free places unless it is filled.</summary>
    [Theory]
    [InlineData(0.7f, false, true)]
    [InlineData(0, false, true)]
    [InlineData(0.5f, true, false)]
    public void WhoeverIsDroppedBesideAnEqualWithWhomHeCannotMergeTakesAFreePlace(float beside, bool isFull, bool works)
    {
        // He has level 4, like both orcs that are dropped, and 4 is the player's level, so a merge
        // is ruled out in each case.
        var equal = orchard.SpawnWorker(4, orchard.Owner.Position + new Vector3(0, 0, 1.5f))!;
        while (isFull && orchard.SpawnWorker(1) != null) { }
        int before = orchard.WorkerCount;
        var bar = world.Get<ActionBar>();
        bar.AddWorkerItem(0, 4);
        // One orc comes from the map and one from the bar, on opposite sides of the equal. Both
        // are looked up before the loop starts, since the first release may change field.Workers.
        foreach (var (orc, side) in ((IWorker, int)[])[(field.Workers[3], 1), (bar.ActionSlots[0].Item, -1)])
        {
            var goal = Over(equal.Owner.Position + new Vector3(side * beside, 0, 0));
            Assert.True(hand.Lift(orc));
            hand.Carry(goal);
            // With a free place the area is chosen and no target; in a full orchard the equal
            // himself becomes the target, and the release then fails with an explanation.
            Assert.Equal(works ? (orchard, null) : (null, equal), (hand.Area, hand.Target));
            Assert.Equal(works, hand.Release(goal));
        }
        world.Game.Advance(0.1f);
        Assert.Equal(before + (works ? 2 : 0), orchard.WorkerCount);
        Assert.Equal(!works, world.Get<Effects>().IsBusy);
    }

    /// <summary>Time goes on until a drag has begun, so an orc on his way is no longer where the player took aim at him.</summary>
    [Theory]
    [InlineData("lit", 0.4f, true)]
    [InlineData("lit", 0.8f, false)]
    [InlineData("full", 1.4f, true)]
    [InlineData("grass", 1.4f, true)]
    [InlineData("grass", 2, false)]
    public void AnEqualDrawsFromAfarOnlyWhereNoPlaceIsFree(string ground, float beside, bool merges)
    {
        // Orc 2 of the field has level 2 as well, so the pair can merge. On ground with a free
        // place 0.4 still merges and 0.8 already means the area; on full ground or grass the reach
        // extends to at least 1.4, and on grass it ends before 2.
        var equal = orchard.SpawnWorker(2, orchard.Owner.Position + new Vector3(0, 0, 1.5f))!;
        while (ground == "full" && orchard.SpawnWorker(1) != null) { }
        if (ground == "grass")
        {
            equal.Owner.Position = new(3, 0, -4);
            equal.Agent.GoTo(orchard.Owner.Position);
        }
        hand.Lift(field.Workers[2]);
        // No time passes between this reading and the end of Carry, so the distance is exact
        // though he is walking.
        hand.Carry(Over(equal.Owner.Position + new Vector3(beside, 0, 0)));
        Assert.Equal(merges ? equal : null, hand.Target);
        Assert.Equal(!merges && ground == "lit" ? orchard : null, hand.Area);
    }

    /// <summary>A mouse stays where it is for a moment before it drags, and an orc on his way has gone on by then.</summary>
    [Fact]
    public void WhoeverWasPressedIsLiftedThoughHeHasWalkedOn()
    {
        var walker = field.Workers[2];
        walker.Owner.Position = new(-3, 0, -4);
        walker.Agent.GoTo(new(9, 0, -4));
        var camera = world.Get<Camera>();
        camera.Show(walker.Owner.Position);
        var start = camera.Project(walker.Owner.Position + new Vector3(0, 0.7f, 0));
        Assert.IsType<WorldTouch>(world.Game.Screen.Root.FindAt(start));
        world.Game.Handle(new PointerPressed(start));
        // He walks on during these 0.4 seconds. The orc chosen at the press must be the one in the
        // hand, not whoever is under the pointer when it moves.
        world.Game.Advance(0.4f);
        world.Game.Handle(new PointerMoved(start + new Vector2(0, 20)));
        Assert.Equal(walker, hand.Held);
        world.Game.Handle(new PointerReleased(start));
        Assert.False(world.Get<Effects>().IsBusy); // he was put back, and not brought to where no work is
    }

    /// <summary>The one who is pressed may be further from the pointer than the one whom he hides.</summary>
    [Fact]
    public void WhoeverIsPutBackDoesNotMergeWithAnEqualBehindHim()
    {
        var (behind, front) = (field.Workers[0], field.Workers[1]);
        // Both have level 1 and stand 0.4 apart, so a release at the start has an equal close by.
        // The aim is at the one behind, yet the one in front covers him and is lifted. A merge
        // would leave a level 2.
        behind.Owner.Position = new(3, 0, -4);
        front.Owner.Position = new(3, 0, -3.6f);
        var camera = world.Get<Camera>();
        camera.Show(behind.Owner.Position);
        var start = camera.Project(behind.Owner.Position + new Vector3(0, 0.7f, 0));
        world.Game.Handle(new PointerPressed(start));
        world.Game.Handle(new PointerMoved(start + new Vector2(0, 20)));
        Assert.Equal(front, hand.Held);
        world.Game.Handle(new PointerReleased(start));
        Assert.Equal((1, 1), (behind.Level, front.Level));
    }

    /// <summary>Two equal orcs stand two steps apart. A hand that only slips must not make one of them.</summary>
    [Theory]
    [InlineData(0.8f, false)]
    [InlineData(1.2f, true)]
    public void WhoeverIsStillNearerToHisOwnPlaceGoesBack(float way, bool merges)
    {
        var from = field.Workers[0].Owner.Position;
        Grab(field.Workers[0]);
        // The equal stands at 2. At 0.8 the way home is shorter than the 1.2 to him; at 1.2 he is
        // only 0.8 away and becomes the target.
        hand.Carry(Over(from + new Vector3(way, 0, 0)));
        Assert.Equal(merges ? field.Workers[1] : null, hand.Target);
    }

    /// <summary>
    /// Ways lead over the ground of others, and past those who rest beside it. Whoever is taken from a screen has no place there to go back to.
    /// </summary>
    [Theory]
    [InlineData("on their ground", 0.7f, false)]
    [InlineData("on their ground", 1.2f, true)]
    [InlineData("on their ground", 0, true, true)]
    [InlineData("beside one of them", 0.7f, false)]
    [InlineData("beside one of them", 1.2f, true)]
    [InlineData("beside one of them", 0, true, true)]
    public void OnlyWhoeverIsCarriedAwayFromHisPlaceComesToTheNeighbours(string stands, float way, bool moves, bool isFromScreen = false)
    {
        var orc = field.Workers[3];
        var grass = new Vector3(3, 0, -4);
        orchard.SpawnWorker(1)!.Owner.Position = grass + new Vector3(1.5f, 0, 0);
        // The with applies to Vector3.One before the addition, so the offset is (1, 0, 1) and the
        // orc stays at ground height. The variable from gets the same value as his position.
        var from = orc.Owner.Position = stands == "on their ground" ? orchard.Owner.Position + Vector3.One with { Y = 0 } : grass;
        var goal = Over(from + new Vector3(way, 0, 0));
        // After Lift the nearness of his old place does not count, so even a way of 0 leads to the
        // orchard. After Grab, 0.7 still means home and 1.2 no longer does.
        if (isFromScreen) hand.Lift(orc);
        else Grab(orc);
        hand.Carry(goal);
        Assert.Equal(moves ? orchard : null, hand.Area);
        Assert.Equal((moves, false), (hand.Release(goal), world.Get<Effects>().IsBusy));
    }

    /// <summary>The grounds of mill and bakery overlap.</summary>
    [Theory]
    [InlineData("Flour", "Bread")]
    [InlineData("Bread", "Flour")]
    public void WhoeverIsPutDownOnHisOwnGroundStaysWhereHeWorks(string own, string other)
    {
        var orc = AreaOf(Enum.Parse<StageType>(own)).SpawnWorker(1)!;
        var neighbour = AreaOf(Enum.Parse<StageType>(other));
        var yard = world.Scene.FindAll<DetectFingerArea>().Single(ground => ground.Owner.FindAbove<ResourceArea>() == orc.ResourceArea).Owner.Position;
        // YardSize is the full width and depth, so half of it reaches the edge, and 0.99 keeps the
        // tested points just inside. Its Y runs along the world's Z.
        var corner = orc.ResourceArea!.YardSize / 2 * 0.99f;
        for (float x = -corner.X; x < corner.X; x += 0.5f)
            for (float z = -corner.Y; z < corner.Y; z += 0.5f)
            {
                hand.Lift(orc);
                hand.Carry(Over(yard + new Vector3(x, 0, z)));
                // No area means that he stays: his own ground wins even where the neighbour's lies
                // over it.
                Assert.Null(hand.Area);
                hand.Release(null);
            }
        hand.Lift(orc);
        Assert.True(hand.Release(Over(neighbour.Owner.Position)));
    }

    /// <summary>Its carriers rest beside its ground, and the next one is brought to where the first one stands.</summary>
    [Theory]
    [InlineData(2, 0.8f)]
    [InlineData(2, 1.85f)] // where the next one in their line will stand
    [InlineData(4, 0.8f)]
    public void WhoeverIsDroppedBesideThoseWhoWaitWorksWithThem(int level, float beside)
    {
        var stage = world.Get<StageManager>().FindAnyStage(StageType.TradingDock)!;
        stage.Unlock(unlockImmediately: true);
        world.Game.Advance(2);
        world.RaiseUntil(StageType.TradingDock, () => stage.MaxWorker > 1);
        var pier = stage.Owner.Find<ResourceArea>()!;
        var first = pier.SpawnWorker(level)!;
        world.Game.Advance(2);
        hand.Lift(field.Workers.Find(orc => orc.Level == level)!);
        Assert.True(hand.Release(Over(first.Owner.Position + new Vector3(-beside, 0, 0))));
        // Two digits mean that both work there unmerged. Two orcs of level 2 could merge, yet
        // while a place is free a drop 0.8 away takes that place instead.
        Assert.Equal($"{level}{level}", Levels(pier));
    }

    static string Levels(ResourceArea area) => string.Concat(area.Workers.Select(worker => worker.Level));

    [Theory]
    [InlineData("Wheat")]
    [InlineData("Egg")]
    public void WhoeverIsDroppedOnTheQuestionForAnOrcWorksThere(string type)
    {
        var asking = AreaOf(Enum.Parse<StageType>(type));
        var frame = world.Get<WorldFrame>();
        frame.Camera.IsLed = () => true;
        frame.Camera.Show(asking.Owner.Position);
        world.Game.Advance(4);
        // Other places may ask too. The camera shows this one, so its sign is the nearest to the
        // middle of the screen.
        var question = world.Get<SignLayer>().All().OfType<WantSign>().MinBy(sign => Vector2.Distance(sign.Area.Center, Center))!.Area;
        Assert.True(hand.Lift(mine.Workers[0]));
        // These are shares of the sign's height, counted from question.Y. At each of them the ray
        // must lead to the asking area.
        foreach (float height in (float[])[0.1f, 0.5f, 0.85f])
        {
            hand.Carry(frame.World.RayAt(new(question.Center.X, question.Y + height * question.Height)));
            Assert.Same(asking, hand.Area);
        }
    }

    /// <summary>Over the well it hangs higher than its ground reaches.</summary>
    [Theory]
    [InlineData("Order")]
    [InlineData("Apple")]
    public void APressOnTheQuestionForAnOrcOpensThePlace(string type)
    {
        world.UserData.IsUnlockedOrder = true;
        world.Enter(TestWorld.Name);
        var asking = world.Get<StageManager>().FindAnyStage(Enum.Parse<StageType>(type))!;
        var camera = world.Get<WorldFrame>().Camera;
        camera.IsLed = () => true;
        camera.Show(asking.Owner.Position);
        world.Game.Advance(4);
        world.Game.Tap(world.Get<SignLayer>().All().OfType<WantSign>().MinBy(sign => Vector2.Distance(sign.Area.Center, Center))!.Area.Center);
        world.Game.Advance(1);
        Assert.True(world.Get<ViewManager>().BlockOverworldInteraction);
    }

    Vector2 Center => world.Game.Screen.Root.Area.Center;

    [Theory]
    [InlineData("the focus is lost")]
    [InlineData("a view opens")]
    [InlineData("the orc is gone")]
    [InlineData("the orc is gone and already somebody else")]
    [InlineData("it is broken off")]
    public void ADragThatIsBrokenOffLeavesNothingBehind(string how)
    {
        var game = world.Game;
        var orc = field.Workers[0];
        hand.Lift(orc);
        hand.Carry(Over(orchard.Owner.Position));
        Assert.Same(orchard, hand.Area);
        if (how == "the focus is lost") game.Handle(new FocusChanged(false));
        else if (how == "a view opens") world.Get<ViewManager>().Get<PopupConfirmationView>().Show();
        else if (how == "it is broken off") hand.Cancel();
        else orc.Owner.ReturnToPool();
        // The pool hands out the same object again, so the reference that the hand held now
        // belongs to a new orc, who must not be treated as carried.
        if (how.EndsWith("else")) Assert.Same(orc, field.SpawnWorker(1));
        game.Advance(0.1f);
        world.Get<ViewManager>().Get<PopupConfirmationView>().Close();
        AssertNothingIsLeft();
        // The drag is over, so a late release moves nobody, and the single message shows that the
        // end was reported once.
        Assert.False(hand.Release(Over(orchard.Owner.Position)));
        Assert.Single(drops);
        Assert.Empty(orchard.Workers);
    }

    [Theory]
    [InlineData("release", true)]
    [InlineData("release on a sign", true)]
    [InlineData("release over the bar", false)]
    [InlineData("lose the focus", false)]
    [InlineData("hide the window", false)]
    [InlineData("press again", false)]
    public void ThePointerCarriesAnOrcToAnotherArea(string ending, bool hasMoved)
    {
        var game = world.Game;
        var camera = world.Get<WorldFrame>().Camera;
        camera.IsLed = () => true;
        camera.Show(new Vector3(0, 0, -6));
        camera.Show(30f);
        bool isOnSign = ending == "release on a sign";
        if (isOnSign) world.Get<SignLayer>().Children.Add(new WantSign("Bread", () => orchard.Owner.Position + new Vector3(1, 0, 2), () => { }));
        game.Advance(1);
        Vector2 orc = camera.Project(field.Workers[0].Owner.Position + new Vector3(0, 1, 0)), goal = camera.Project(orchard.Owner.Position + Vector3.One);
        // Makes sure that the sign covers the goal in its own case and that no button does in the
        // others.
        Assert.Equal(isOnSign, game.Screen.Root.FindAt(goal) is Button);
        game.Handle(new PointerPressed(orc));
        game.Handle(new PointerMoved(orc + new Vector2(40, 0)));
        Assert.Same(field.Workers[0], hand.Held);
        game.Handle(new PointerMoved(goal));
        Assert.Same(orchard, hand.Area);
        game.Handle(ending switch
        {
            "release" or "release on a sign" => new PointerReleased(goal),
            "release over the bar" => new PointerReleased(world.Get<ActionBar>().ActionSlots[2].Area.Center),
            "lose the focus" => new FocusChanged(false),
            "hide the window" => new VisibilityChanged(false),
            _ => new PointerPressed(goal),
        });
        // These two follow each ending, even one that was a release already: the late release must
        // add no second drop.
        game.Handle(new VisibilityChanged(true));
        game.Handle(new PointerReleased(goal));
        AssertNothingIsLeft();
        Assert.Equal((1, hasMoved ? 1 : 0), (drops.Count, orchard.Workers.Count));
    }

    void AssertNothingIsLeft()
    {
        Assert.Equal((null, null, null), (hand.Held, hand.Area, hand.Target));
        // The hand is checked before time passes. The pause lets the world start again, so that
        // the clock and the orcs can be checked too.
        world.Game.Advance(1.5f);
        Assert.NotEqual(0, world.Game.Clock.Passed);
        foreach (var orc in world.Get<WorkerManager>().Workers) Assert.False(orc.Brain.IsPaused || orc.Agent.IsStopped || hand.Attracts(orc));
    }

    /// <summary>Takes one from the map.</summary>
    void Grab(Worker orc)
    {
        Assert.True(((IWorldHand)hand).Grab(Over(orc.Owner.Position)));
        Assert.Same(orc, hand.Held);
    }

    /// <summary>
    /// Looks straight down from a height of 50. The Y of the place is replaced, so an offset such
    /// as Vector3.One counts only in X and Z.
    /// </summary>
    static Ray Over(Vector3 place) => new(place with { Y = 50 }, -Vector3.UnitY);
}
