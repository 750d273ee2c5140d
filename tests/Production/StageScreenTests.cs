/*
 * Opens the screens of stages as a player would and checks what they show, what they let him do
 * and what it costs him. Each test builds its own world and shapes it directly with levels, gold
 * or cards. Most of the work then goes through a Hand, which visits stages, presses, drags and
 * closes, often with a condition that tells when the step has taken effect. Other tests send taps
 * or pointer events themselves, and where they set the size of the screen they scale positions
 * from canvas units to pixels. Waits are part of what is tested, since a screen takes quick
 * presses differently from slow ones.
 */
using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Engine.World;
using Qel.Analytics;
using Qel.App;
using Qel.Data;
using Qel.DevTools;
using Qel.Gacha;
using Qel.Orders;
using Qel.Production;
using Qel.Ui;
using Qel.Workers;

namespace Tests.Production;

public sealed class StageScreenTests
{
    [Theory]
    [InlineData("Flour")]
    [InlineData("Order")]
    public void AScreenOpensAgainWhileItClosesAndGivesTheCameraBack(string type)
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Game);
        world.PileOf(StageType.Wheat).ChangeCount(20);
        world.Open(StageType.Flour);
        hand.Wait(20);
        hand.CloseAll();
        var stage = world.Get<StageManager>().FindAnyStage(Enum.Parse<StageType>(type))!;
        // Taken while no screen is open, so this is the size the camera must come back to.
        float size = world.Get<Camera>().Size;
        hand.Visit(stage);
        hand.Wait(1);
        hand.Close(hand.Front!);
        // No time passes after Close, so the stage is asked for while its screen is still closing.
        Show(stage);
        Assert.NotNull(hand.Front);
        // Asking again for an open screen must not make the camera forget the size it had before
        // the first.
        Show(stage); // as when a product leads to its maker
        hand.CloseAll();
        Assert.False(world.Get<CameraController>().IsFocus);
        Assert.Equal(size, world.Get<Camera>().Size, tolerance: 0.01f);

        void Show(Stage shown)
        {
            world.Game.Call(() => { shown.ShowUI(); return true; });
            hand.Wait(1);
        }
    }

    /// <summary>As when the page of all places leads to one whose screen is still open behind it.</summary>
    [Theory]
    [InlineData("Flour")]
    [InlineData("Order")]
    [InlineData("TradingDock")]
    public void AScreenThatIsAskedForComesOutFromBehindOthers(string type)
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Game);
        world.RaisePlayerTo(7);
        var stage = world.Get<StageManager>().FindAnyStage(Enum.Parse<StageType>(type))!;
        stage.Unlock(unlockImmediately: true);
        hand.Wait(3);
        hand.CloseAll();
        hand.Visit(stage);
        var screen = hand.Front;
        world.Game.Call(() => world.Get<ViewManager>().Show(new PageView("Places")));
        world.Game.Call(() => { stage.ShowUI(); return true; });
        hand.Wait(1);
        // The very same screen has to come to the front, not a second one for the same stage.
        Assert.Same(screen, hand.Front);
    }

    /// <summary>Whoever upgrades several times presses on the same spot, and next to it are his orcs.</summary>
    [Theory]
    [InlineData(1600, 900)]
    [InlineData(900, 1600)]
    public void AnUpgradeMovesNeitherItsButtonNorThePlacesForOrcs(int width, int height)
    {
        const float Slip = 25; // where it has to shrink
        using var world = new TestWorld();
        world.Game.ScreenPixels = new(width, height);
        world.RaisePlayerTo(11);
        var hand = new Hand(world.Game);
        StageType[] types = [StageType.Wheat, StageType.Flour, StageType.Order, StageType.TradingDock];
        var stages = Array.ConvertAll(types, type => world.Get<StageManager>().FindAnyStage(type)!);
        foreach (var stage in stages) stage.Unlock(unlockImmediately: true);
        hand.Wait(10); // until the clouds have gone
        foreach (var stage in stages)
        {
            // Evolutions cost cards of the stage's elder, so a stage that has one gets plenty of
            // them. The others need none.
            if (stage.Elder is { Elder.Id: var elder }) world.UserData.GiveElderCards(elder, 50, default);
            hand.CloseAll();
            world.Game.Call(() => { stage.PointOutUpgrade(); return true; });
            world.Game.Advance(2);
            int levels = 0;
            // The limit of 20 ends the loop if a stage never runs out of levels. The check after
            // it allows 15 at most, so such a stage would fail.
            for (; stage.HasNextLevel && levels < 20; levels++)
            {
                // Filled up before each press, so that no price stands in the way.
                world.UserData.Gold = 1e8f;
                // Notes where the button and the places are before the press, to be compared with
                // where they are after it.
                var (button, places, level) = (Find<PriceButton>(), Find<WorkerDetailPanel>(), stage.CurrentLevel);
                var at = button * new ReferenceCanvas(world.Game.ScreenPixels).Scale;
                world.Game.Handle(new PointerPressed(at, IsFinger: true)); // under a mouse it would be held fast
                world.Game.Handle(new PointerReleased(at));
                world.Game.Advance(1.2f); // an evolution is shown first
                Assert.Equal(level + 1, stage.CurrentLevel);
                // At the highest level there is nothing left to buy, so the places aren't
                // compared. This last upgrade isn't counted in levels either.
                if (!stage.HasNextLevel) break;
                Assert.InRange(Vector2.Distance(button, Find<PriceButton>()), 0, Slip);
                Assert.InRange(Vector2.Distance(places, Find<WorkerDetailPanel>()), 0, Slip);
            }
            Assert.InRange(levels, 3, 15);
        }

        // Measured in canvas units, as Slip is. If the front screen has no such element, Last
        // throws and the test fails.
        Vector2 Find<T>() where T : Element => hand.All<T>(hand.Front!).Last().CenterOnScreen;
    }

    [Theory]
    [InlineData(1600, 900)]
    [InlineData(720, 1280)]
    public void BesideAScreenItsSubjectAndAllCustomersAreInSight(int width, int height)
    {
        using var world = new TestWorld();
        world.Game.ScreenPixels = new(width, height);
        var (camera, hud) = (world.Get<Camera>(), world.Get<HUDView>());
        var customers = world.Get<OrderManager>().Owner.Scene.Find<OrderArea>()!.DeliveryPoints;
        foreach (var type in (StageType[])[StageType.Flour, StageType.Apple, StageType.Order])
        {
            var stage = world.Get<StageManager>().FindAnyStage(type)!;
            stage.Unlock(unlockImmediately: true);
            world.Game.Advance(2);
            world.Game.Call(() => { stage.ShowUI(); return true; });
            world.Game.Advance(2);
            // ZoomPos stands for the stage itself, and of the customers only the unlocked ones
            // count. Each point is projected onto the screen and must lie in the part that the HUD
            // reports as free.
            Assert.All([stage.ZoomPos, .. customers.Where(point => point.IsUnlocked).Select(point => point.Owner.Position)],
                place => Assert.True(hud.Free.Contains(camera.Project(place)), $"{place} is out of sight beside {type}."));
        }
    }

    /// <summary>A press beside it closes it and does what it was meant for. Orcs can be bought for it, and dropped on its free places or on the map.</summary>
    [Fact]
    public void AllAroundAScreenCanBeUsed()
    {
        using var world = new TestWorld();
        world.Game.ScreenPixels = new(1600, 900);
        var hand = new Hand(world.Game);
        var (orchard, mill) = (world.Open(StageType.Apple), world.Open(StageType.Flour));
        var bar = world.Get<ActionBar>();
        // Two cards of level 1: the first goes to a place on the screen, the second to the mill on
        // the map.
        foreach (int slot in (int[])[0, 1]) world.UserData.AddWorkerItemUI(slot, 1);
        world.UserData.Elixir = 100;
        hand.CloseAll();

        hand.Visit(mill);
        hand.Wait(1);
        var screen = (StageInfoView)hand.Front!;
        var free = hand.All<Element>(screen).Find(place => place is IDropTarget)!;
        hand.Press(free, until: () => hand.All<Tips>().Count == 1);
        hand.Drag(bar.ActionSlots[0].Item, free, until: () => mill.ResourceArea.WorkerCount == 1); // the tip is in nobody's way
        // The second orc is dropped on the map beside the open screen, which must take him without
        // closing.
        hand.Put(bar.ActionSlots[1].Item, mill.ResourceArea);
        Assert.Equal((2, true), (mill.ResourceArea.WorkerCount, screen is { IsOpen: true, HasClosed: false }));

        // A tap on another stage turns the open screen to that stage. The object stays the same,
        // which is why it can be compared with the one from before.
        hand.Tap(orchard, until: () => screen.Stage == orchard);
        hand.Wait(1);
        Assert.Same(screen, hand.Front);
        // Slot 0 has been empty since its card was dropped, so a card in it shows that the
        // purchase worked.
        hand.Press(bar.SpawnButton, until: () => !bar.ActionSlots[0].IsEmpty);
        Assert.Same(screen, hand.Front);

        hand.Visit(mill);
        hand.Wait(1);
        // Looking away to another place closes the screen, unlike the drops and the purchase
        // above.
        hand.LookAt(orchard.Owner.Position);
        Assert.Null(hand.Front);
    }

    /// <summary>
    /// A card of level 1 equals the orc who works there and is refused because of the highest
    /// level. A card of level 2 doesn't match him, so the answer turns on whether he could go home
    /// to make room.
    /// </summary>
    [Theory]
    [InlineData(1, true, "Maximum level reached.")]
    [InlineData(2, true, "Somebody works here. The little house sends him home.")]
    [InlineData(2, false, "Somebody works here. He can't go home: all beds there are taken.")]
    public void ATakenPlaceSaysWhyItTakesNobody(int level, bool hasBed, string answer)
    {
        using var world = new TestWorld();
        world.Game.ScreenPixels = new(1600, 900);
        var hand = new Hand(world.Game);
        var mill = world.Open(StageType.Flour);
        mill.ResourceArea.SpawnWorker(level: 1);
        world.UserData.AddWorkerItemUI(0, level);
        world.UserData.IsUnlockedOrder = true; // the village opens with the well
        // Runs only for the case without a bed, and fills the village until it has no room left.
        for (var village = world.Get<ResourceAreaManager>().Hotel!; !hasBed && !village.IsFullWorker;) village.SpawnWorker(level: 1);
        hand.CloseAll();
        hand.Visit(mill);
        hand.Wait(1);
        var card = world.Get<ActionBar>().ActionSlots[0];
        hand.Drag(card.Item, hand.All<Element>(hand.Front!).First(place => place is IDropTarget), until: () => hand.All<Tips>().Count == 1);
        Assert.Equal(answer, hand.All<Label>(world.Get<Layers>().Tips).Single().Text);
        // After a refusal the card is still in its slot with its level, and nobody was added at
        // the mill.
        Assert.Equal((level, 1), (card.Level, mill.ResourceArea.WorkerCount));
    }

    /// <summary>The next orc moves up, and his little house lies under the mouse.</summary>
    [Fact]
    public void ADoubleClickOnALittleHouseSendsOneOrcHome()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Game);
        var field = world.Open(StageType.Wheat);
        world.UserData.IsUnlockedOrder = true;
        // The field needs room for three orcs before they are spawned.
        world.RaiseTo(StageType.Wheat, 4);
        for (int orc = 0; orc < 3; orc++) field.ResourceArea.SpawnWorker(level: 1);
        hand.CloseAll();
        hand.Visit(field);
        hand.Wait(1);
        // Keeps the point and not the button, since after the first press the house of the next
        // orc lies there.
        var house = hand.All<Button>(hand.Front!).First(button => button.Name?.StartsWith("House") == true).CenterOnScreen;
        // Of two presses without a wait only the first may count, so three orcs become two and not
        // one.
        for (int press = 0; press < 2; press++) world.Game.Tap(house);
        Assert.Equal(2, field.ResourceArea.WorkerCount);
        // After half a second the same spot takes presses again.
        hand.Wait(0.5f);
        world.Game.Tap(house);
        Assert.Equal(1, field.ResourceArea.WorkerCount);
    }

    [Theory]
    [InlineData("a purchase that raises all who are behind")]
    [InlineData("a card that was dropped on him")]
    public void AnOpenScreenSeesAnOrcRise(string cause)
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Game);
        var mill = world.Open(StageType.Flour);
        world.RaisePlayerTo(5);
        var orc = mill.ResourceArea.SpawnWorker(level: 1)!;
        hand.CloseAll();
        hand.Visit(mill);
        hand.Wait(1);
        Assert.Equal("Lv 1", ShownLevel());
        // Neither cause touches the screen. It has to notice by itself that the orc has risen, be
        // it through the number of purchases or through a merge.
        if (cause.Contains("purchase")) world.UserData.BuyOrcCount = (int)world.Get<WorkerLevelConfig>().WorkerLevelDatas[1].BuyOrcCount;
        else world.Get<Merging>().Merge(orc, from: default, MergeType.Hybrid);
        hand.Wait(0.2f);
        Assert.Equal("Lv 2", ShownLevel());

        // Reads the only label inside the first place, which is that of the orc.
        string ShownLevel() => hand.All<Label>(hand.All<Element>(hand.Front!).First(place => place is IDropTarget)).Single().Text;
    }

    /// <summary>The grey button says what is missing and takes nothing, and it works as soon as that is there.</summary>
    [Fact]
    public void BuildNeedsGold()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Game);
        var mill = world.Get<StageManager>().FindStage(StageType.Flour)!;
        world.UserData.UnlockStage(StageType.Order);
        world.RaisePlayerTo(2);
        // Twelve short of the price, which is the number the answer must name.
        double gold = world.UserData.Gold = mill.UnlockPrice - 12;
        hand.CloseAll();
        world.Game.Call(() => { mill.ShowUI(); return true; });
        Assert.Equal("You need 12 <sprite name=ic_coin> more.", AnswerOf(hand, StageInfoView.BuildId));
        // The refused press has neither taken gold nor unlocked the mill.
        Assert.Equal((gold, false), (world.UserData.Gold, mill.HasUnlocked));
        world.UserData.Gold += 12;
        hand.Press(StageInfoView.BuildId, until: () => mill.HasUnlocked);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, 12)]
    [InlineData(1, 12)]
    public void EvolveNeedsCardsAndGold(int cardsMissing, int goldMissing)
    {
        // With one card and 12 gold missing, the button first leads to the elder's preview, then
        // names the missing gold, and takes the field to level 4 only when both are there. With
        // only one of them missing, the other step is left out.
        using var world = new TestWorld();
        var (hand, player) = (new Hand(world.Game), world.UserData);
        player.IsUnlockedOrder = true; // until then the field shows no screen
        world.RaiseTo(StageType.Wheat, 3);
        var field = world.Open(StageType.Wheat);
        int elder = world.Get<ElderConfig>().GetIdFromStageType(StageType.Wheat);
        // Gives exactly the cards that the next level asks for, less those that are to be missing.
        player.AddElderCard(elder, field.RequireToken - cardsMissing, TokenChangeSource.Gacha);
        double gold = player.Gold = field.UpgradePrice - goldMissing;
        hand.CloseAll();
        hand.Visit(field);
        if (cardsMissing > 0)
        {
            hand.Open<PopupPreviewElderView>("EVOLVE"); // it sells them
            hand.CloseAll();
            player.AddElderCard(elder, cardsMissing, TokenChangeSource.Gacha);
            // Visited anew, because CloseAll has closed the field's screen along with the preview.
            hand.Visit(field);
        }
        if (goldMissing > 0) Assert.Equal("You need 12 <sprite name=ic_coin> more.", AnswerOf(hand, "EVOLVE"));
        // Checked before the rest of the gold arrives: neither the preview nor the refusal may
        // have cost anything or raised the field.
        Assert.Equal((gold, 3), (player.Gold, field.CurrentLevel));
        player.Gold += goldMissing;
        hand.Press("EVOLVE", until: () => field.CurrentLevel == 4);
    }

    /// <summary>Quick presses go on counting, but what costs something else waits for half a second.</summary>
    [Fact]
    public void QuickPressesOnUpgradeEndAtAnEvolution()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Game);
        world.UserData.IsUnlockedOrder = true; // until then the field shows no screen
        var field = world.Open(StageType.Wheat);
        // Cards and gold are plentiful, so whatever stops the presses is the button itself and not
        // the price.
        world.UserData.AddElderCard(world.Get<ElderConfig>().GetIdFromStageType(StageType.Wheat), 99, TokenChangeSource.Gacha);
        world.UserData.Gold = 100_000;
        hand.CloseAll();
        hand.Visit(field);
        hand.Wait(1);
        Press(times: 7, level: 3); // he has not seen yet what comes after it
        Press(times: 1, level: 4);
        Press(times: 5, level: 4);
        Press(times: 4, level: 7);

        // The level is the one expected after all the taps. Seven taps end at level 3, where the
        // evolution waits, and a single one then takes it to 4. The next five change nothing,
        // because they follow the evolution too quickly, and the last four end at 7.
        void Press(int times, int level)
        {
            // The button is looked up again for each tap, so the tap goes to where it is at that
            // moment.
            for (; times > 0; times--) world.Game.Tap(hand.Find(StageUpgradePanel.UpgradeId)!.CenterOnScreen);
            Assert.Equal(level, field.CurrentLevel);
        }
    }

    /// <summary>Its panel may open with the price under the mouse.</summary>
    [Theory]
    [InlineData("Wheat", StageUpgradePanel.UpgradeId)]
    [InlineData("Flour", StageInfoView.BuildId)]
    public void ADoubleClickOnAPlaceOnlyOpensItsPanel(string type, string price)
    {
        using var world = new TestWorld();
        var (hand, game, camera) = (new Hand(world.Game), world.Game, world.Get<Camera>());
        game.ScreenPixels = new(1600, 900);
        world.Open(StageType.Wheat);
        world.UserData.UnlockStage(StageType.Order);
        world.UserData.IsUnlockedOrder = true; // until then the field shows no screen
        world.RaisePlayerTo(4);
        double gold = world.UserData.Gold = 100_000;
        var stage = world.Get<StageManager>().FindStage(Enum.Parse<StageType>(type))!;
        hand.CloseAll();
        world.PileOf(StageType.Wheat).ChangeCount(5);
        // The stage has to be free of clouds before it can be visited.
        game.PlayUntil(() => !stage.IsUnderClouds);
        hand.Wait(2);
        hand.CloseAll();
        hand.Visit(stage);
        hand.Wait(1);
        // The first visit only serves to learn where the price appears. The screen is closed again
        // before the real test.
        var at = hand.Find(price)!.CenterOnScreen;
        hand.CloseAll();
        hand.Wait(1);
        camera.Show(Camera.Closest);
        // Drags the map until the stage lies under the spot where the price was. A tap there now
        // opens the panel, and the next one meets the price.
        camera.Drag(camera.Project(stage.Owner.Position), at);
        camera.LetGo();
        hand.Wait(2);
        // The camera took the point in canvas units and the taps need pixels, so it may be scaled
        // only after the drag.
        at *= new ReferenceCanvas(game.ScreenPixels).Scale;
        // The first tap opens the panel. The other two fall on the price at once and must not buy.
        for (int press = 0; press < 3; press++) game.Tap(at);
        Assert.Equal((gold, stage), (world.UserData.Gold, (hand.Front as StageInfoView)?.Stage));
        hand.Wait(0.5f);
        game.Tap(at);
        // The same tap does buy after half a second, which proves that the point really lay on the
        // price.
        Assert.True(world.UserData.Gold < gold);
    }

    /// <summary>Presses a grey button.</summary>
    static string AnswerOf(Hand hand, string button)
    {
        // An ordinary press must fail first, which proves that the button is grey. The second
        // press is allowed to meet a grey button and waits for the tip, whose text is returned.
        Assert.Throws<OutOfReachException>(() => hand.Press(button));
        hand.Press(button, until: () => hand.All<Tips>().Count == 1, mayBeGrey: true);
        return hand.All<Label>(hand.All<Tips>()[0]).Single().Text;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALockedPlaceSaysWhenItOpens(bool isDropped)
    {
        using var world = new TestWorld();
        world.Game.ScreenPixels = new(1600, 900);
        var hand = new Hand(world.Game);
        var mill = world.Open(StageType.Flour);
        world.UserData.AddWorkerItemUI(0, level: 1);
        hand.CloseAll();
        hand.Visit(mill);
        hand.Wait(1);
        // The place after the last open one is the first that is locked. The level that opens it
        // is part of the name under which the hand finds it.
        int level = mill.GetLevelUnlockWorker(mill.MaxWorker + 1);
        if (isDropped) hand.Drag(world.Get<ActionBar>().ActionSlots[0].Item, hand.Find($"Lv {level}")!, until: IsTold);
        else hand.Press($"Lv {level}", until: IsTold);

        // Both a dropped card and a plain press must bring this same answer.
        bool IsTold() => hand.All<Label>(world.Get<Layers>().Tips).Exists(tip => tip.Text == $"Opens at level {level}.");
    }

    [Fact]
    public void NothingMakesMoreThanItsScreenSaysIsPossible()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Game);
        // The orcs are one level above the player's, so they could work faster than the maximum
        // that is calculated for him.
        world.Staff(StageType.Flour, level: world.UserData.Level + 1); // as when each of them was bought with luck
        hand.CloseAll();
        hand.Visit(world.Open(StageType.Flour));
        hand.Wait(1);
        var rate = hand.All<Label>(hand.Front!).First(label => label.Text.StartsWith("<color") && label.Text.Contains('/')).Text;
        // A text such as "<color=x>12</color>/12" falls into "<color=x>12" and "12". The first
        // part must end with ">12", so the rate that is shown equals the one that is possible.
        string[] parts = rate.Split("</color>/");
        Assert.EndsWith($">{parts[1]}", parts[0]);
    }

    [Fact]
    public void NoSignHangsOnCloudsThatWaitForTheCameraAndNoButtonLeadsThere()
    {
        using var world = new TestWorld();
        world.Get<HUDView>().ShowHUD();
        var stages = world.Get<StageManager>();
        world.UserData.Gold = 1000;
        world.PileOf(StageType.Wheat).ChangeCount(20);
        int looks = 0;
        world.Game.PlayUntil(HasCloudsThatWait);
        // Looks every tenth of a second while clouds wait or clear. If they never go, the count
        // reaches 101 and fails the check below.
        for (; HasCloudsThatWait() && looks <= 100; looks++)
        {
            // Only what is really shown counts, since signs may exist in the tree while they are
            // hidden.
            var shown = world.Game.Screen.Root.All().Where(sign => sign.IsShownIn(world.Game.Screen.Root)).ToArray();
            Assert.DoesNotContain(shown, sign => sign is LockSign or OrderStatusBubble || sign.Name == HudRank.Orders.Id);
            world.Game.Advance(0.1f);
        }
        // At least five looks are required, so the test can't pass without having seen the clouds.
        Assert.InRange(looks, 5, 100);
        // The button for orders must appear once the clouds are gone. This shows that it was held
        // back and not merely missing.
        world.Game.PlayUntil(() => world.Get<HUDView>().FindShown(HudRank.Orders.Id) != null);

        bool HasCloudsThatWait() => stages.Covered.Count + stages.Clearing.Count > 0;
    }

    [Fact]
    public void APlotUnderCloudsShowsNoSignAndTakesNoTaps()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Game);
        var kettle = world.Get<StageManager>().FindStage(StageType.Syrup)!;
        hand.CloseAll();
        // The tap on the covered plot has no effect, and the hand reports that as an exception.
        Assert.Throws<DeadPressException>(() => hand.Visit(kettle));
        Assert.DoesNotContain(world.Game.Screen.Root.All(), sign => sign is LockSign { IsVisible: true });
        // Unlocks each stage that has clouds of its own. The same visit that failed before must
        // then succeed.
        foreach (var part in world.Get<SceneryConfig>().Clouds.Keys) world.UserData.UnlockStage(part);
        hand.Visit(kettle);
    }
}
