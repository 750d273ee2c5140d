/*
 * Drives HUD buttons in a running TestWorld through a made-up button, Offer, whose fields the
 * tests set to play readiness, unlocking, countdown and badge. Add puts an Offer into the scene
 * and lets a second pass, after which its button can be looked up and tapped. The tests follow it
 * through unlocking, ranking, fading and the raised hand that darkens the world. xUnit builds a
 * new instance for each test, so each has its own world, which Dispose ends.
 */
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Engine.World;
using Qel.Data;
using Qel.Progression;
using Qel.Shop;
using Qel.Ui;
using Qel.Workers;

namespace Tests.Ui;

public sealed class HudButtonTests : IDisposable
{
    readonly TestWorld world = new();

    public HudButtonTests()
    {
        world.Get<StarterPackManager>().Withdraw(); // its place is taken by a made-up button
        Hud.ShowHUD();
    }

    HUDView Hud => world.Get<HUDView>();
    ViewManager Views => world.Get<ViewManager>();

    public void Dispose() => world.Dispose();

    [Fact]
    public void ALockedButtonIsNotThereAndAnUnlockedOneStays()
    {
        // The condition is met, but the gate is shut, so the button may not unlock yet.
        var offer = Add(new() { Gate = false, Condition = true, Flag = false });
        Assert.False(offer.Flag);

        offer.Gate = true;
        offer.Condition = false;
        world.Game.Advance(1.1f);
        Assert.Null(Hud.FindShown("StarterPackButton"));

        offer.Condition = true;
        world.Game.Advance(1.1f);
        offer.Condition = false;
        world.Game.Advance(1.1f);
        // It was unlocked while the condition held, and now that it no longer does, the button can
        // still be pressed.
        world.Game.Tap(Hud.FindShown("StarterPackButton")!.CenterOnScreen);
        Assert.Equal((true, 1), (offer.Flag, offer.Presses));
    }

    [Fact]
    public void ButtonsStandByRankAndLeaveForAnEventView()
    {
        Add(new(HudRank.NoAds));
        Add(new(HudRank.PvE));
        Add(new(HudRank.VipCard));
        var shown = Hud.Right.Children.Where(button => button.IsVisible).Select(button => button.Name);
        // Intersect keeps the order of shown and drops other buttons, so the made-up ones are
        // judged by rank and not by when they were added.
        Assert.Equal(["PvEButton", "VipCardButton", "NoAdsButton"], shown.Intersect(["NoAdsButton", "PvEButton", "VipCardButton"]));

        Hud.Mode = HudMode.Beanstalk;
        world.Game.Advance(0.05f);
        Assert.Null(Hud.FindShown("NoAdsButton"));
        Assert.NotNull(Hud.FindShown("ExitEventButton"));
    }

    /// <summary>Where no quest is left, its place is given up, and other cards stand beside the buttons.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void ACardThatComesAndGoesMovesNoButton(bool hasQuest)
    {
        world.RaisePlayerTo(3);
        // Set before Enter, so that the map entered next finds no quest left.
        if (!hasQuest) world.Get<QuestBook>().Present.CurrentStep = int.MaxValue;
        world.Enter(TestWorld.Name);
        Hud.ShowHUD();
        bool isOn = false;
        var card = new Element { Width = 360, Height = 150 };
        world.Get<QuestSwitcher>().Add(QuestSlot.Thief, card, () => isOn);
        world.Game.Advance(2);
        var before = Hud.LeftButtons.Area;
        isOn = true;
        world.Game.Advance(2);
        // The buttons keep their Y in both cases, but start below the top of the column just when
        // a quest holds its place there.
        Assert.Equal((before.Y, hasQuest), (Hud.LeftButtons.Area.Y, before.Y > Hud.Left.Area.Y));
        Assert.True(hasQuest ? card.Area.Bottom <= before.Y : card.Area.X >= before.Right);
    }

    [Fact]
    public void AButtonThatComesAboveMovesTheOthersOnlyWhenTheMouseHasLeft()
    {
        // It stands above low by rank, but waits behind its gate until the pointer rests on low.
        var high = Add(new(HudRank.PvE) { Gate = false, Condition = true });
        var low = Add(new(HudRank.NoAds));
        var place = low.Button.CenterOnScreen;
        world.Game.Handle(new PointerMoved(place));
        world.Game.Advance(0.1f);
        high.Gate = true;
        world.Game.Advance(1.1f);
        Assert.True(high.Button.IsVisible);
        // Were low to move now, a click meant for it could hit the newcomer.
        Assert.Equal(place, low.Button.CenterOnScreen);
        world.Game.Handle(new PointerMoved(new(500, 900)));
        world.Game.Advance(1);
        Assert.True(low.Button.CenterOnScreen.Y > place.Y + 50);
    }

    /// <summary>In a high window the buttons fade away while a screen about a place comes in.</summary>
    [Fact]
    public void APressThatBeginsWhileTheButtonFadesStillCounts()
    {
        var offer = Add(new());
        world.Game.Call(() => Views.Show(new SideView("Mill")));
        world.Game.Advance(0.1f);
        var place = offer.Button.CenterOnScreen;
        // Pressed 0.1 s into the fade and let go 0.3 s later, which must still count as one press.
        world.Game.Handle(new PointerPressed(place));
        world.Game.Advance(0.3f);
        world.Game.Handle(new PointerReleased(place));
        Assert.Equal(1, offer.Presses);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void APressDropsTheBadgeAndTheNextButtonMayRememberThat(bool remembers, bool isBack)
    {
        var offer = Add(new() { Remembers = remembers });
        Assert.True(offer.Button.HasNews);
        world.Game.Tap(offer.Button.CenterOnScreen);
        Assert.False(offer.Button.HasNews);

        // The second button is a new object, so a dropped badge can be remembered only outside of
        // it.
        offer.Owner.Destroy();
        Assert.Equal(isBack, Add(new() { Remembers = remembers }).Button.HasNews);
    }

    [Fact]
    public void AButtonThatShrinksAwayIsGoneAtOnceAndLeavesNothingBehind()
    {
        var offer = Add(new());
        var effects = world.Get<Layers>().Effects;
        var place = offer.Button.Face.CenterOnScreen;
        // A copy, since Except must later tell the new effect from those that were there.
        var before = effects.Children.ToArray();

        Hud.Mode = HudMode.Beanstalk;
        world.Game.Advance(0.1f);
        Assert.False(offer.Button.IsVisible);
        // The button itself is gone at once; what remains is a single effect within 1 unit of its
        // face, and that is gone 0.5 s later.
        Assert.InRange((Assert.Single(effects.Children.Except(before)).CenterOnScreen - place).Length(), 0, 1);
        world.Game.Advance(0.5f);
        Assert.Empty(effects.Children.Except(before));
    }

    [Fact]
    public void TheCountdownGoesOnWhileGameTimeStands()
    {
        // 425 s are 7 minutes and 5 seconds.
        var offer = Add(new() { Left = TimeSpan.FromSeconds(425) });
        Assert.Equal("07m 05s", offer.Button.Clock);
        // Holds game time for the rest of the test, so the clock text must be renewed by some
        // other time.
        world.Game.Clock.Hold(offer, () => true);
        offer.Left = TimeSpan.FromSeconds(-1);
        world.Game.Advance(1.1f);
        Assert.Equal("Event Ended", offer.Button.Clock);
    }

    [Fact]
    public void UnderTheHandTheWorldIsDarkButTheHudAndPopupsAreNot()
    {
        var offer = Add(new());
        var other = Add(new(HudRank.NoAds));
        offer.RaiseHand();
        world.Game.Advance(0.1f);
        world.Game.Tap(other.Button.CenterOnScreen);
        Assert.Equal((1, true), (other.Presses, Views.BlockOverworldInteraction));
        world.Game.Tap(world.Game.Screen.Size / 2);
        Assert.Equal("This comes first.", world.Get<Layers>().Tips.All().OfType<Label>().Single().Text);

        var popup = Views.Show(new Notice());
        world.Game.Advance(1);
        world.Game.Tap("Understood");
        world.Game.Advance(2.1f);
        Assert.Equal((false, true), (popup.IsOpen, Views.BlockOverworldInteraction));

        world.Game.Tap(offer.Button.CenterOnScreen);
        Assert.Equal((1, false, false), (offer.Presses, offer.IsHandRaised, Views.BlockOverworldInteraction));
    }

    [Fact]
    public void ItGetsDarkOnlyWhenTheHandRests()
    {
        var offer = Add(new());
        var other = Add(new(HudRank.NoAds));
        world.Game.Tap(other.Button.CenterOnScreen);
        offer.RaiseHand();
        // One second after a tap the world is still open; 1.7 s after the next it is dark. Without
        // a tap before, as in the test above, 0.1 s is enough.
        world.Game.Advance(1);
        world.Game.Tap(other.Button.CenterOnScreen);
        Assert.Equal((2, false), (other.Presses, Views.BlockOverworldInteraction));
        world.Game.Advance(1.7f);
        Assert.True(Views.BlockOverworldInteraction);
    }

    [Fact]
    public void AnOrcCanBeSentToWorkWhileItIsDark()
    {
        var field = world.Open(StageType.Wheat).ResourceArea;
        var bar = world.Get<ActionBar>();
        world.UserData.Elixir = 1000;
        // The orc must lie in the first slot before the hand darkens the world, as the drag below
        // starts there.
        bar.OnSpawnButtonClicked();
        Add(new()).RaiseHand();
        world.Game.Advance(1);
        Assert.True(Views.BlockOverworldInteraction);
        var goal = world.Get<Camera>().Project(field.Owner.Position);
        world.Game.Handle(new PointerPressed(bar.ActionSlots[0].CenterOnScreen));
        world.Game.Handle(new PointerMoved(goal));
        world.Game.Advance(0.1f);
        world.Game.Handle(new PointerReleased(goal));
        Assert.Equal(1, field.WorkerCount);
        world.Game.Advance(1.7f);
        Assert.True(Views.BlockOverworldInteraction);
    }

    Offer Add(Offer offer)
    {
        world.Scene.Objects.Add(new SceneObject("Offer") { Components = { offer } });
        // Gives the button time to appear and find its place before a test asks for either.
        world.Game.Advance(1);
        return offer;
    }

    sealed class Notice : PopupView
    {
        public Notice() : base("Notice") => Hold(Buttons.Green("Understood", Close));
    }

    /// <summary>
    /// A button whose answers to the base class come from fields that a test can change at any
    /// time. By default it is ready and unlocked; with Flag false it has to meet Condition first,
    /// and the base class then sets Flag through IsUnlocked.
    /// </summary>
    sealed class Offer(HudRank rank = HudRank.StarterPack) : HudButton(rank, "gift", "Offer")
    {
        public bool Gate = true, Flag = true, Condition, Remembers;
        public TimeSpan? Left;
        public int Presses;

        protected override bool IsReady => Gate;
        public override bool IsUnlocked { get => Flag; protected set => Flag = value; }
        protected override bool MeetsUnlockCondition => Condition;
        protected override bool ShrinksAway => true;
        protected override bool StartsWithBadge => true;
        protected override bool RemembersBadge => Remembers;
        protected override TimeSpan? TimeLeft => Left;
        protected override string EndedText => "Event Ended";
        protected override void Open() => Presses++;
    }
}
