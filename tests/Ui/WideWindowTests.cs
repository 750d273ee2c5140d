/*
 * Checks that in wide, small and high windows the things a player needs are in view, uncovered and
 * clickable. Show puts a single exhibit on a stand in a whole game, while OpenWide starts a
 * playable world, which a Hand then works like a player. After some game time the tests compare
 * the areas of interface parts with each other or with places projected by the camera. Areas are
 * in canvas units and input is in window pixels, so a centre is multiplied by pixelsPerUnit before
 * a tap; that factor belongs to the 1600 by 900 window alone.
 */
using System.Numerics;
using Art.Village;
using Engine.Core;
using Engine.Input;
using Engine.Interface;
using Engine.World;
using Qel.Beanstalk;
using Qel.Data;
using Qel.DevTools;
using Qel.Features;
using Qel.Gacha;
using Qel.Gallery;
using Qel.Orders;
using Qel.Production;
using Qel.Progression;
using Qel.Ui;
using Qel.Workers;

namespace Tests.Ui;

/// <summary>What a player with a mouse and the usual window relies on.</summary>
public sealed class WideWindowTests
{
    static readonly Vector2 window = new(1600, 900);
    static readonly float pixelsPerUnit = new ReferenceCanvas(window).Scale;

    [Fact]
    public void TheFullHudCoversAFifthAtMost()
    {
        using var game = Show(HudStates.Exhibits().Last(), window);
        var parts = game.Screen.Root.All().OfType<HUDView>().Single().All()
            .Where(part => (part.Background != null || part is Image or Label) && part.IsShownIn(game.Screen.Root)).ToList();
        // One point for every 10 pixels of the window, 14,400 in all, turned into canvas units.
        var points = (
            from x in Enumerable.Range(0, 160)
            from y in Enumerable.Range(0, 90)
            select new Vector2(x, y) * 10 / pixelsPerUnit).ToList();
        // A point under several parts counts once. As a float it keeps the division below from
        // being cut to 0.
        float covered = points.Count(point => parts.Exists(part => part.Area.Contains(point)));
        // The lower limit of a tenth shows that a HUD was there at all.
        Assert.InRange(covered / points.Count, 0.1f, 0.2f);
    }

    [Fact]
    public void AllThatAFullChestHeldIsSeenAtOnceInASmallWindow()
    {
        using var game = Show(PopupOpenChest.Exhibits().Last(), new(1280, 720));
        game.Advance(5);
        var list = game.Screen.Root.All().OfType<ScrollView>().Single();
        var cards = list.All().OfType<CollectionCard>().ToList();
        Assert.InRange(cards.Count, 19, 30);
        // Centre plus half the size is the lower right corner; a card cut off by the list's edge
        // would need scrolling.
        Assert.All(cards, card => Assert.True(list.Area.Contains(card.Area.Center + card.Area.Size / 2)));
    }

    [Theory]
    [InlineData("Wheat")]
    [InlineData("Flour")]
    public void AWholePlaceOfWorkIsSeenBesideItsScreen(string type)
    {
        using var world = OpenWide();
        var hand = new Hand(world.Game);
        world.PileOf(StageType.Wheat).ChangeCount(20);
        hand.Wait(20);
        var stage = world.Open(Enum.Parse<StageType>(type));
        hand.CloseAll();
        hand.Visit(stage);
        hand.Wait(2);
        var site = world.Get<StageSitesConfig>().Sites[stage.StageType];
        Vector3[] places = [site.Pile, .. type == "Wheat" ? site.Nodes : site.PlacesOfMachines()];
        // The screen stands on the right, so its left edge ends the free part; with an edge at
        // 1,000 the places must lie between 150 and 850.
        float free = hand.Front!.Content.Area.X;
        Assert.All(places, place => Assert.InRange(world.Get<Camera>().Project(place).X, 150, free - 150));
        Assert.True(world.Get<ActionBar>().SpawnButton.Area.Right < free);
    }

    /// <summary>What he claims and buys is meant for the place whose screen is open. A press into the world means something else.</summary>
    [Fact]
    public void APlacesScreenStaysWhileTheQuestBesideItPays()
    {
        using var world = OpenWide();
        var hand = new Hand(world.Game);
        var quests = world.Get<QuestManager>();
        var mill = OpenMill(world, hand);
        hand.Wait(10);
        hand.Visit(mill);
        world.Get<HUDView>().ShowHUD();
        quests.CompleteQuest();
        hand.Wait(3);
        // Remembered to prove that the tap claimed the reward, as another quest then takes its
        // place.
        var claimed = quests.CurrentQuest;
        world.Game.Tap(world.Get<HUDView>().Find(QuestCard.ClaimId)!.CenterOnScreen * pixelsPerUnit);
        Assert.NotEqual(claimed, quests.CurrentQuest);
        hand.Wait(1);
        Assert.True(world.Get<ViewManager>().IsOpen<StageInfoView>());
        world.Game.Tap(new Vector2(500, 400));
        hand.Wait(1);
        Assert.Null(hand.Front);
    }

    /// <summary>The first customer is there by then.</summary>
    static ProductionStage OpenMill(TestWorld world, Hand hand)
    {
        world.PileOf(StageType.Wheat).ChangeCount(20);
        hand.Wait(20);
        // With 6 Xp the mill is for sale. The waits let the first customer come, and CloseAll
        // clears what has opened meanwhile, so the caller starts without a screen.
        world.UserData.Xp = 6;
        var mill = world.Open(StageType.Flour);
        hand.Wait(5);
        hand.CloseAll();
        return mill;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APlacesScreenStaysWhileACustomerPays(bool clicksSign)
    {
        using var world = OpenWide();
        var hand = new Hand(world.Game);
        var orders = world.Get<OrderManager>();
        var mill = OpenMill(world, hand);
        var order = orders.Orders[0];
        // Confirmed first, then supplied until nothing is missing, so that the customer is ready
        // to pay.
        orders.Confirm(order);
        foreach (var wanted in order.Requirements)
            while (order.MissingOf(wanted) > 0) order.Deliver(wanted.ResourceType);
        hand.Wait(3);
        hand.Visit(mill);
        hand.Wait(2);
        var camera = world.Get<Camera>();
        var customer = world.Scene.FindAll<Customer>().First(customer => customer.Tray.Order == order);
        // The test moves the camera itself and notes the target afterwards, so a later shift comes
        // from the tap.
        camera.Show(customer.Owner.Position);
        hand.Wait(1);
        var place = camera.Target;
        var sign = hand.All<CollectOrderRewardButton>().Single();
        // Either his sign or the customer himself, aimed at half a world unit above his position.
        // Both points are in canvas units, hence the factor.
        world.Game.Tap((clicksSign ? sign.CenterOnScreen : camera.Project(customer.Owner.Position + Vector3.UnitY / 2)) * pixelsPerUnit);
        hand.Wait(1);
        Assert.Equal((OrderState.Completed, true), (order.State, hand.Front is StageInfoView));
        Assert.InRange(Vector3.Distance(camera.Target, place), 0, 0.1f);
        world.Game.Tap(new Vector2(500, 400));
        hand.Wait(1);
        Assert.Null(hand.Front);
    }

    /// <summary>The smallest wide windows leave the tray less room there than it takes in a high one.</summary>
    [Fact]
    public void TheWholeTrayIsSeenBesideAScreenInASmallWindow()
    {
        using var world = OpenWide();
        // Set before the mill's screen opens, so that screen and tray are laid out for this
        // window.
        world.Game.ScreenPixels = new(1000, 800);
        var hand = new Hand(world.Game);
        hand.Visit(OpenMill(world, hand));
        hand.Wait(2);
        var tray = world.Game.Screen.Root.FindShown(BaseActionBar.DockId)!.Area;
        Assert.InRange(tray.X, 0, 50);
        // At least 850 of width remain: the left edge lies within 50 and the right edge at 900 or
        // beyond, but not past the screen's edge.
        Assert.InRange(tray.Right, 900, hand.Front!.Content.Area.X);
    }

    [Fact]
    public void BesideAScreenTheTrayLiesOnNoButtonOfAFullHud()
    {
        using var game = Show(HudStates.Exhibits().Last(), new(1100, 720));
        game.Call(() => game.Screen.Root.All().OfType<Layers>().Single().Views.Show(new SideView("Wheat Field").Hold(new Element { Height = 600 })));
        game.Advance(2);
        var hud = game.Screen.Root.All().OfType<HUDView>().Single();
        var tray = hud.Find(BaseActionBar.DockId)!.Area;
        // The tray may begin where a button ends, but not above; the message gives both areas when
        // it does.
        Assert.All(hud.LeftButtons.Children, button => Assert.True(button.Area.Bottom <= tray.Y, $"{button.Area} {tray}"));
    }

    [Fact]
    public void TheWholeHarbourIsSeenBesideThePiersScreen()
    {
        using var world = OpenWide();
        world.Game.ScreenPixels = new(1280, 720); // where screens take more of the window
        var hand = new Hand(world.Game);
        world.RaisePlayerTo(7);
        var pier = world.Open(StageType.TradingDock);
        hand.CloseAll();
        hand.Visit(pier);
        hand.Wait(2);
        float length = Barges.LengthOf(5), free = hand.Front!.Content.Area.X;
        // Half a barge's length along X from the first berth: at a length of 8 the point lies 4
        // further along.
        var stern = pier.Owner.Position + Berths.PlaceOf(0, length) + new Vector3(length / 2, 0, 0);
        Vector3[] places = [stern, .. PierBuilder.Places.Select(place => pier.Owner.Position + place)];
        Assert.All(places, place => Assert.InRange(world.Get<Camera>().Project(place).X, 100, free));
    }

    [Fact]
    public void OnTheWorldMapNoIslandHidesAnother()
    {
        using var game = Show(WorldView.Exhibits().Last(), window);
        var islands = game.Screen.Root.All().OfType<WorldMapPin>().Select(pin => pin.Area).ToList();
        // Zip with Skip(1) pairs neighbours in the list, first with second, second with third;
        // islands further apart in it are not compared.
        Assert.All(islands.Zip(islands.Skip(1)), pair =>
        {
            var shared = pair.First.Clip(pair.Second).Size;
            Assert.True(shared.X * shared.Y < 0.05f * pair.First.Width * pair.First.Height);
        });
    }

    [Fact]
    public void OnASmallWorldMapNoIslandsSignLiesOnAnothers()
    {
        using var game = Show(new("World map", "fifth island", stand =>
        {
            WorldDesk.Stage(stand, owned: 5, progress: 0.6f);
            stand.Layers.Views.Get<WorldView>().Show();
        }), new(1100, 720));
        // Each visible part with a background is kept with its pin, so that parts of one pin may
        // overlap and only those of different pins are held against each other.
        var signs = game.Screen.Root.All().OfType<WorldMapPin>()
            .SelectMany(pin => pin.All().Where(part => part.Background != null && part.IsShownIn(pin)).Select(part => (Pin: pin, part.Area))).ToList();
        Assert.InRange(signs.Count, 6, 30);
        Assert.DoesNotContain(signs, sign => signs.Exists(other => other.Pin != sign.Pin && other.Area.Clip(sign.Area) is { Width: > 0, Height: > 0 }));
    }

    [Fact]
    public void EldersOfAllIslandsStandInTheSameColumns()
    {
        using var game = Show(ElderView.Exhibits().First(), window);
        var columns = game.Screen.Root.All().OfType<ElderCardItem>().Select(card => MathF.Round(card.CenterOnScreen.X)).Distinct();
        Assert.Equal(6, columns.Count());
    }

    [Theory]
    [InlineData(1600, 900)]
    [InlineData(1100, 720)]
    [InlineData(900, 1200)]
    public void HowFarTheBeanstalkIsClimbedStandsOnNothingElse(int width, int height)
    {
        using var game = Show(BeanstalkExhibits.Exhibits().First(), new(width, height));
        game.Advance(3);
        var root = game.Screen.Root;
        var overTree = root.All().OfType<EventBeanstalkMainView>().Single().Content.Children.Where(part => part is not TreeScroll);
        var progress = overTree.Single(part => part.All().OfType<Meter>().Any()).Area;
        // The type pattern ends before &&, so the test for being shown applies to all four kinds.
        var parts = root.All().Where(part => part is FeatureButton or CurrencyPill or XpBox or ClanChip && part.IsShownIn(root));
        // Shared edges are fine, a common area is not. For the beans below only left and right are
        // compared, as their height changes with scrolling.
        Assert.All(parts, part => Assert.False(part.Area.Clip(progress) is { Width: > 0, Height: > 0 }, $"{progress} lies on {part} at {part.Area}"));
        // each prize comes by at that height when the player scrolls
        Assert.All(root.All().OfType<Bean>(), bean => Assert.False(bean.Area.X < progress.Right && bean.Area.Right > progress.X, $"{progress} is in the way of {bean.Area}"));
    }

    [Fact]
    public void InAHighWindowNoBeanHangsUnderTheButtons()
    {
        using var game = Show(BeanstalkExhibits.Exhibits().First(), new(720, 1280));
        var shown = game.Screen.Root.All().Where(part => part.IsShownIn(game.Screen.Root)).ToList();
        var buttons = shown.OfType<FeatureButton>().ToList();
        // The inner edges of the two button columns. Right edges at 90 and 700 and left edges at
        // 10 and 620 leave the beans the room from 90 to 620.
        float left = buttons.Min(button => button.Area.Right), right = buttons.Max(button => button.Area.X);
        Assert.All(shown.OfType<Bean>(), bean => Assert.True(bean.Area.X >= left && bean.Area.Right <= right));
    }

    [Fact]
    public void InAHighWindowAPlaceIsSeenAboveItsScreen()
    {
        // OpenWide is not used, so the world keeps its own high window. The screen lies below the
        // place there, which is why heights are compared, with 60 to spare.
        using var world = new TestWorld();
        var hand = new Hand(world.Game);
        world.PileOf(StageType.Wheat).ChangeCount(20);
        hand.Wait(20);
        var mill = world.Open(StageType.Flour);
        hand.CloseAll();
        hand.Visit(mill);
        hand.Wait(2);
        var site = world.Get<StageSitesConfig>().Sites[StageType.Flour];
        Vector3[] places = [site.Pile, .. site.PlacesOfMachines()];
        Assert.All(places, place => Assert.InRange(world.Get<Camera>().Project(place).Y, HUDView.TopHeight, hand.Front!.Content.Area.Y - 60));
    }

    [Fact]
    public void TheFirstFieldAnswersBeforeItHasAScreen()
    {
        using var world = OpenWide();
        var hand = new Hand(world.Game);
        hand.Tap(world.Open(StageType.Wheat), until: () => hand.All<Label>().Exists(label => label.Text.StartsWith("Orcs cut the wheat")));
        Assert.Null(hand.Front);
    }

    [Fact]
    public void TheFirstTourEndsWhereTheCustomersAre()
    {
        using var world = OpenWide();
        world.Game.Call(() => world.Get<UserData>().Xp += 6); // the mill is for sale, and the tour leads there
        world.Game.Advance(3);
        new Hand(world.Game).CloseAll();
        world.PileOf(StageType.Wheat).ChangeCount(5);
        world.Game.Advance(20);
        var camera = world.Get<Camera>();
        var well = world.Get<StageManager>().FindAnyStage(StageType.Order)!;
        Assert.True(well.HasUnlocked && world.Get<StageManager>().FindAnyStage(StageType.Flour)!.IsForSale);
        // Divided by the height of the camera's screen: at 1,000 the well must stand between 300
        // and 600.
        Assert.InRange(camera.Project(well.Owner.Position).Y / camera.Screen.Y, 0.3f, 0.6f);
    }

    [Fact]
    public void WheelAndDragWorkOverASignAndASlowClickStillPressesIt()
    {
        using var world = OpenWide();
        var game = world.Game;
        var camera = world.Get<Camera>();
        var place = camera.Target;
        int clicks = 0;
        // The sign asks for its place through a delegate; place was read before the drag, so the
        // sign stays put in the world while the camera moves.
        var sign = game.Call(() => new WantSign("orc", () => place, () => clicks++));
        world.Get<SignLayer>().Children.Add(sign);
        game.Advance(1);
        PressAndMove(game, OnSign(), way: Vector2.Zero);
        Assert.Equal(1, clicks);

        // Dragging 120 pixels to the left moves the view to the right and must not press the sign.
        PressAndMove(game, OnSign(), way: new(-120, 0));
        Assert.Equal(1, clicks);
        Assert.True(camera.Target.X > place.X + 1);
        float size = camera.Size;
        game.Handle(new WheelTurned(OnSign(), 2));
        game.Advance(1);
        Assert.True(camera.Size < size);

        // Asked anew for each gesture, because the drag has moved the sign on the screen.
        Vector2 OnSign() => sign.All().OfType<Button>().Single().CenterOnScreen * pixelsPerUnit;
    }

    /// <summary>
    /// Rests a second with the pointer held and another after letting go, so way alone separates a
    /// click from a drag.
    /// </summary>
    static void PressAndMove(Game game, Vector2 from, Vector2 way)
    {
        game.Handle(new PointerPressed(from));
        game.Handle(new PointerMoved(from + way));
        game.Advance(1);
        game.Handle(new PointerReleased(from + way));
        game.Advance(1);
    }

    static Game Show(Exhibit exhibit, Vector2 size)
    {
        var game = TestGame.StartWhole();
        // The window is set before the stand opens, and the second afterwards lets it be laid out.
        // The caller disposes of the game.
        game.ScreenPixels = size;
        game.Open("Stand", scene => scene.Add(new Stand(exhibit).World));
        game.Advance(1);
        return game;
    }

    static TestWorld OpenWide()
    {
        var world = new TestWorld();
        world.Game.ScreenPixels = window;
        world.Game.Advance(3);
        return world;
    }
}
