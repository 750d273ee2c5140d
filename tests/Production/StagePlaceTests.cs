/*
 * Drags orcs between a stage's screen and the map with simulated pointer input, and compares who
 * works where afterwards. Staff prepares both tests: an empty orchard, and a stage with one orc of
 * level 2 and at least two places. One test carries that orc from the screen to the orchard. The
 * other drops a card and then an orc of the map on the same place, and expects the same result
 * from both. The test framework makes a new instance for each case, so no case sees the world of
 * another.
 */
using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Engine.World;
using Qel.Data;
using Qel.DevTools;
using Qel.Production;
using Qel.Ui;
using Qel.Workers;

namespace Tests.Production;

/// <summary>A place on a stage's screen stands for the place on the map: a drop does the same on both.</summary>
public sealed class StagePlaceTests : IDisposable
{
    readonly TestWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>Opens an orchard without orcs, and a stage with one of level 2 and room for more.</summary>
    (ResourceArea Orchard, Stage Stage) Staff(string type)
    {
        world.Game.ScreenPixels = new(1600, 900);
        world.RaisePlayerTo(7);
        world.UserData.IsUnlockedOrder = true;
        var orchard = world.Open(StageType.Apple).ResourceArea;
        var stage = world.Get<StageManager>().FindAnyStage(Enum.Parse<StageType>(type))!;
        stage.Unlock(unlockImmediately: true);
        world.Game.Advance(2);
        // The level at which a second place opens depends on the stage, so it rises until there is
        // one.
        world.RaiseUntil(stage.StageType, () => stage.MaxWorker > 1);
        stage.Owner.Find<ResourceArea>()!.SpawnWorker(2);
        return (orchard, stage);
    }

    [Theory]
    [InlineData("Flour")]
    [InlineData("Order")]
    [InlineData("TradingDock")]
    [InlineData("MilitaryHouse")]
    public void AnOrcIsCarriedFromHisPlaceOnTheScreenToAnotherOnTheMap(string type)
    {
        var (orchard, stage) = Staff(type);
        var hand = new Hand(world.Game);
        hand.CloseAll();
        world.Game.Call(() => { stage.ShowUI(); return true; });
        hand.Wait(2);
        world.Get<Camera>().Show(orchard.Owner.Position);
        // The first drop target in the panel is the place of the orc who is at work.
        var place = hand.All<Element>(hand.All<WorkerDetailPanel>().Single()).First(element => element is IDropTarget);
        hand.Carry(place, () => orchard.Owner.Position, () => world.Get<WorkerDrag>().Area == orchard, until: () => orchard.WorkerCount == 1);
        Assert.Equal((2, 0), (orchard.Workers[0].Level, stage.Owner.Find<ResourceArea>()!.WorkerCount));
        Assert.NotNull(hand.Front);
    }

    /// <summary>An orc of level 2 is at work, and the place beside him is free.</summary>
    [Theory]
    [InlineData("Wheat", 2, 0, "3")]
    [InlineData("Flour", 2, 0, "3")]
    [InlineData("Flour", 2, 1, "22")]
    [InlineData("Flour", 1, 0, "2")]
    [InlineData("Order", 2, 0, "3")]
    [InlineData("TradingDock", 2, 0, "3")]
    [InlineData("MilitaryHouse", 2, 0, "3")]
    [InlineData("MilitaryHouse", 1, 1, "21")]
    public void ADropOnAPlaceCountsAsOneOnTheMap(string type, int level, int place, string after)
    {
        var (field, stage) = Staff(type);
        var area = stage.Owner.Find<ResourceArea>()!;
        var hand = new Hand(world.Game);
        var merges = new List<int>();
        world.Game.Broker.Subscribe<MsgOnMergeWorker>(merge => merges.Add(merge.Level));
        // Both kinds of drop run in the same world, so the end of each round must restore a single
        // orc of level 2.
        foreach (bool isCard in (bool[])[true, false])
        {
            hand.CloseAll();
            world.Game.Call(() => { stage.ShowUI(); return true; });
            hand.Wait(2);
            bool hasMoved = isCard ? DropCard() : DropOrcOfMap();
            // The levels of the workers are joined in order. Two of level 2 on one place merge to
            // "3", a second orc on the free place gives "22" or "21", and level 1 on level 2 is
            // refused, which leaves "2" and the dropped orc where he was.
            Assert.Equal((after, after != "2"), (string.Concat(area.Workers.Select(orc => orc.Level)), hasMoved));
            Assert.NotNull(hand.Front);
            // A merge is announced only when the drop went to the taken place and was accepted.
            Assert.Equal(hasMoved && place == 0 ? [3] : [], merges);
            merges.Clear();
            // Walks a copy, because Leave takes orcs out of the list.
            foreach (var orc in area.Workers.Skip(1).ToArray()) orc.Leave();
            if (area.Workers[0].Level == 3) area.Workers[0].SetLevel(2);
        }

        bool DropCard()
        {
            world.UserData.AddWorkerItemUI(0, level);
            hand.Wait(0.1f);
            var card = world.Get<ActionBar>().ActionSlots[0];
            Drag(card.CenterOnScreen);
            // An accepted card leaves its slot, and a refused one stays in it.
            return card.IsEmpty;
        }

        bool DropOrcOfMap()
        {
            var camera = world.Get<Camera>();
            var orc = field.SpawnWorker(level)!;
            // Stands him on the ground that shows at this point of the screen. The drag then takes
            // hold of him a little above his position.
            orc.Owner.Position = camera.GroundAt(new(420, 700));
            Drag(camera.Project(orc.Owner.Position + 0.7f * Vector3.UnitY));
            return field.WorkerCount == 0;
        }

        void Drag(Vector2 from)
        {
            // Places on the screen are measured in units of the canvas, but pointer events in
            // pixels. Each position is therefore scaled as it is sent.
            var scale = new ReferenceCanvas(world.Game.ScreenPixels).Scale;
            var goal = hand.All<Element>(hand.All<WorkerDetailPanel>().Single()).FindAll(element => element is IDropTarget)[place].CenterOnScreen;
            world.Game.Handle(new PointerPressed(from * scale));
            world.Game.Handle(new PointerMoved((from + new Vector2(0, -40)) * scale));
            world.Game.Handle(new PointerMoved(goal * scale));
            hand.Wait(0.2f);
            // Without this check, a drag that never picked anything up would look just like a drop
            // that was refused.
            Assert.NotNull(world.Get<WorkerDrag>().Held);
            world.Game.Handle(new PointerReleased(goal * scale));
            hand.Wait(0.2f);
        }
    }
}
