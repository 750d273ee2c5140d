/*
 * Tests how cards are dragged from a view's own action bar while that view is open over the world.
 * The constructor binds the bar into the scene and opens the tree view, which puts the bar to use
 * as it is shown. Perch and bar are shared with the tests, so results are read straight from them.
 * Carry and Drop feed pointer events to the game, and a drag over the perch ends in its Take or
 * WhyNot. Carry has to come first, since a release needs a drag to end.
 */
using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Qel.Locks;
using Qel.Ui;
using Qel.Workers;
using static Qel.Ui.Placing;

namespace Tests.Workers;

/// <summary>An event with a view and a bar of its own, as the mine and the beanstalk have them.</summary>
public sealed class ScreenDropTests : IDisposable
{
    readonly EventBar bar = new();
    readonly TestWorld world;
    readonly Perch perch = new();
    readonly TreeView tree;

    public ScreenDropTests()
    {
        world = new(build: scene => scene.Bind(bar));
        world.Get<HUDView>().ShowHUD();
        tree = world.Get<ViewManager>().UnderHud.Show(new TreeView(perch, world.Get<ActionBars>(), bar));
        world.Game.Advance(1);
    }

    WorkerDrag Hand => world.Get<WorkerDrag>();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// The dragged card has level 1. An empty perch takes it as it is (0 to 1), an equal one merges
    /// (1 to 2), and a perch of level 2 refuses, which leaves slot 0 filled and counts one call of
    /// WhyNot.
    /// </summary>
    [Theory]
    [InlineData(0, "012000", 1, 0)]
    [InlineData(1, "012000", 2, 0)]
    [InlineData(2, "112000", 2, 1)]
    public void ACardIsPlacedMergedOrSentBackWhileTheViewIsOpen(int onBranch, string cards, int after, int refusals)
    {
        perch.Level = onBranch;
        Carry(PlaceOf(0), perch.CenterOnScreen);
        Assert.Equal(onBranch == 1, Hand.MergesOnScreen);
        Drop(perch.CenterOnScreen);
        Assert.Equal((cards, after, refusals), (string.Concat(bar.Cards), perch.Level, perch.Refusals));
        Assert.Null(Hand.Held);
    }

    [Fact]
    public void APopupThatOpensSendsTheCardBack()
    {
        Carry(PlaceOf(0), perch.CenterOnScreen);
        // The popup opens between carrying and dropping, so the release over the perch must find
        // no card in the hand.
        world.Get<ViewManager>().Show(new UIView(new Element().Wide(10).High(10)));
        world.Game.Advance(0.1f);
        Drop(perch.CenterOnScreen);
        Assert.Equal(("112000", 0), (string.Concat(bar.Cards), perch.Level));
        Assert.Null(Hand.Held);
    }

    [Fact]
    public void TheWorldsBarComesBackWhenTheViewCloses()
    {
        var main = world.Get<ActionBar>();
        var screen = world.Game.Screen.Root;
        Assert.Equal([bar.SpawnButton], screen.FindAllShown(BaseActionBar.SpawnButtonId));

        tree.Close();
        world.Game.Advance(1);
        Assert.Equal([main.SpawnButton], screen.FindAllShown(BaseActionBar.SpawnButtonId));
        Assert.Same(main, world.Get<ActionBars>().ActiveActionBar);
    }

    [Fact]
    public void ATutorialThatBlocksDraggingHoldsOrcsOfTheWorldButNoCards()
    {
        var orc = world.Open(Qel.Data.StageType.Wheat).ResourceArea.SpawnWorker(level: 1)!;
        world.Get<TutorialManager>().IsDraggingBlocked = true;
        Assert.False(Hand.Lift(orc));

        // Slots 0 and 1 both hold level 1, so the drop merges them: slot 0 becomes 0 and slot 1
        // becomes 2.
        Carry(PlaceOf(0), PlaceOf(1));
        Drop(PlaceOf(1));
        Assert.Equal("022000", string.Concat(bar.Cards));
    }

    Vector2 PlaceOf(int slot) => bar.ActionSlots[slot].CenterOnScreen;

    void Carry(Vector2 from, Vector2 to)
    {
        world.Game.Handle(new PointerPressed(from));
        world.Game.Handle(new PointerMoved(to));
        world.Game.Advance(0.2f);
    }

    void Drop(Vector2 at)
    {
        world.Game.Handle(new PointerReleased(at));
        world.Game.Advance(0.1f);
    }

    sealed class TreeView(Perch perch, ActionBars bars, EventBar bar) : UIView(Overlay(perch.Wide(200).High(200).Centered().CenteredVertically()))
    {
        /// <summary>
        /// Ties the use of this bar to the open view; its end on closing brings the world's bar
        /// back.
        /// </summary>
        protected override void OnShow() => WhileOpen(bars.Use(bar));
    }

    sealed class Perch : Element, IDropTarget
    {
        public int Level, Refusals;

        public Perch() => IsSolid = true;

        public bool Takes(IWorker orc) => Level == 0 || Merges(orc);
        public bool Merges(IWorker orc) => orc.Level == Level;
        public void Take(IWorker orc, int level) => Level = Level == 0 ? level : level + 1;
        /// <summary>
        /// Counts its own calls, so a test can tell that a refusal asked for the reason exactly
        /// once.
        /// </summary>
        public string WhyNot(IWorker orc) => $"Refused {++Refusals} times";
    }

    sealed class EventBar : BaseActionBar
    {
        /// <summary>
        /// The index is the slot and the value the level, 0 for an empty slot. Levels must stay
        /// below 10, or the joined digits no longer show slot by slot.
        /// </summary>
        public int[] Cards { get; } = [1, 1, 2, 0, 0, 0];

        public override int LevelOf(int slotId) => Cards[slotId];
        public override void AddWorkerItem(int slotId, int level) => Cards[slotId] = level;
        public override void RemoveWorkerItem(int slotId) => Cards[slotId] = 0;
        public override bool CanMerge(int level) => true;
        protected override void OnMerged(int level) { }
        public override int SpawnLevel => 1;
        public override float SpawnProgress => 0;
        public override int OrcsToNextLevel => 0;
        public override string Currency => "elixir";
        public override double Balance => 0;
        public override float GetSpawnPrice() => 1;
        protected override void Buy(ActionSlot slot, float price) { }
    }
}
