/*
 * Plays the game with simulated input and checks what the tutorial allows, refuses and says when
 * the player strays from it. Most tests take a Pupil to a known state with AtWell or Meet, then
 * either walk through a real flow with Follow up to the task of interest, or hand Play a list of
 * tasks made for the test. Game.Tap and Game.Handle take positions in pixels, so a control's
 * CenterOnScreen is first multiplied by the scale of the ReferenceCanvas. Hand.Wait and
 * Hand.WaitUntil let the game run on, and what fades, moves or comes later must be given that time
 * before it is asserted.
 */
using System.Numerics;
using Art.Battle;
using Engine.Geometry;
using Engine.Input;
using Engine.Interface;
using Engine.World;
using Qel.Account;
using Qel.App;
using Qel.Battle;
using Qel.Composition;
using Qel.Data;
using Qel.DevTools;
using Qel.Features;
using Qel.Gacha;
using Qel.Orders;
using Qel.Production;
using Qel.Progression;
using Qel.Shop;
using Qel.Tutorials;
using Qel.Ui;
using Qel.Workers;
using static Qel.Data.TutorialId;

namespace Tests.Tutorials;

/// <summary>What players do that the hand has not asked for, and the kinds of task that no flow uses.</summary>
public sealed class TaskTests
{
    [Fact]
    public void ANewPlayerIsPaidWithinThreeMinutesAndTheBotSaysWhatItWasShown()
    {
        using var game = QelGame.StartInWorld(TestFolder.Create()).WithTutorials();
        // Whatever the game logs throws here, so trouble that would otherwise be a mere line of
        // text stops the play.
        game.Log.Write = text => throw new InvalidOperationException(text);
        var bot = new AutoPlayer(game, 20);
        bot.Play(900, until: "tutorial OpenChest");
        // Milestones are times. The first pay must lie between those of IntroduceGame and
        // IntroduceOrder, and the next line holds the later one to 180 seconds, so the pay is
        // within three minutes as well.
        Assert.InRange(bot.Milestones["first order paid"], bot.Milestones["tutorial IntroduceGame"], bot.Milestones["tutorial IntroduceOrder"]);
        Assert.InRange(bot.Milestones["tutorial IntroduceOrder"], 0, 180);
        // Play also stops when its 900 are used up. This tells that case from having reached the
        // chest.
        Assert.Contains("tutorial OpenChest", bot.Milestones);
    }

    [Fact]
    public void WhoeverTakesHisTimeIsShownTheMergeAndThenTheWell()
    {
        using var pupil = new Pupil();
        pupil.Meet(IntroduceGame);
        // Takes back the mark that this flow is done, so that it can follow when IntroduceGame
        // ends, which is awaited further down.
        pupil.Player.TutorialData.CompletedFlows.Remove(IntroduceOrder);
        pupil.Follow(until: () => pupil.Flow?.CurrentTask is MergeOrc);
        var quest = pupil.Get<Layers>().Hud.Tasks.All().OfType<QuestCard>().Single();
        // A very long pause in front of the merge. The quest card has to stay hidden for all of
        // it, not just at the first moment.
        pupil.Hand.Wait(400);
        Assert.False(quest.IsShownIn(pupil.Game.Screen.Root)); // it would ask for something else
        pupil.Follow();
        // A worker of level 2 comes from merging, so this shows that the task was really carried
        // out and not passed over.
        Assert.Equal(2, pupil.Player.HighestWorkerLevel);
        Assert.True(pupil.Hand.WaitUntil(() => pupil.Tutorials.CurrentFlow == IntroduceOrder));
        pupil.Follow();
        Assert.Equal(1, pupil.Player.MapData.CompletedOrderCount);
        pupil.Hand.Wait(1);
        Assert.True(quest.IsShownIn(pupil.Game.Screen.Root));
    }

    [Fact]
    public void ACardGoesOnlyWhereItIsAskedForAndNothingElseCanBePressed()
    {
        using var pupil = Pupil.AtWell();
        var wheat = pupil.World.Open(StageType.Wheat).ResourceArea;
        var card = pupil.Get<ActionBar>().ActionSlots[0];
        pupil.Get<ActionBar>().AddWorkerItem(0, 2);
        // The two tasks disagree on purpose: the camera goes to the wheat, while the card is
        // wanted at the order stage. A drop in the middle of the screen therefore lands on the
        // wrong stage.
        pupil.Play(new FocusStage(StageType.Wheat), new DragOrcToStage(StageType.Order));
        wheat.Workers[0].Leave();
        pupil.Hand.Wait(1);
        // Counted after the worker has left and a second has passed. Taken earlier, his leaving
        // could look like a change made by the drop.
        int orcs = wheat.WorkerCount;
        var middle = pupil.Game.Screen.Size / 2;
        var scale = new ReferenceCanvas(pupil.Game.ScreenPixels).Scale;
        pupil.Game.Handle(new PointerPressed(card.CenterOnScreen * scale));
        pupil.Game.Handle(new PointerMoved(middle * scale));
        // Checked between press and release, to prove that the drag had reached the world.
        // Otherwise the unchanged counts below could also mean that no drag had begun.
        Assert.True(pupil.Get<WorkerDrag>().IsOverWorld);
        pupil.Game.Handle(new PointerReleased(middle * scale));
        // The field has gained nobody and the slot still holds its level 2 card, so the drop was
        // refused and the card went back unspent.
        Assert.Equal((orcs, 2), (wheat.WorkerCount, card.Level));
        pupil.Tutorials.EndFlow();

        // This time the task has words, so there is a prompt on which Hop can measure a reaction
        // to the wrong press.
        pupil.Play(new FocusStage(StageType.Order), new DragOrcToStage(StageType.Order, "IntroduceOrder.Carrier"));
        Assert.Throws<OutOfReachException>(() => pupil.Hand.Press(HudRank.Settings.Id));
        Assert.Equal(1, Hop());
        // Hand.Press has just refused this button by throwing. A tap by position gets past that
        // check and reaches the game as a real finger would.
        pupil.Game.Tap(pupil.Game.Screen.Root.Find(HudRank.Settings.Id)!.CenterOnScreen * scale);
        Assert.NotEqual(1, Hop()); // what was said asks to be heard
        pupil.Follow();
        // The same card that was refused over the wheat is now used up: one worker at the well,
        // and an empty slot.
        Assert.Equal((1, true), (pupil.Well.WorkerCount, card.IsEmpty));

        // The horizontal scale of the prompt's first child, 1 while it is at rest. Call it only
        // while a prompt is up, since a missing one fails here with a null reference.
        float Hop() => pupil.Get<TutorialView>().ActivePrompt!.Children[0].Scale.X;
    }

    [Fact]
    public void WhatMustWaitIsGreyAndSaysSo()
    {
        using var pupil = Pupil.AtWell();
        var hire = pupil.Get<ActionBar>().SpawnButton;
        pupil.Play(new Wait(5, block: true));
        Assert.True(pupil.Game.Screen.Withholds!(hire));
        pupil.Game.Tap(hire.CenterOnScreen * new ReferenceCanvas(pupil.Game.ScreenPixels).Scale);
        pupil.Hand.Wait(0.1f);
        Assert.Single(pupil.Hand.All<Label>(pupil.Get<Layers>().Tips));
        // The task blocks for 5 and the limit is 10, so the block has to lift by itself, without a
        // press from the player.
        Assert.True(pupil.Hand.WaitUntil(() => !pupil.IsBlocked, 10));
        Assert.False(pupil.Game.Screen.Withholds(hire));
    }

    [Fact]
    public void APressBesideAHandWithoutWordsIsToldWhatComesFirst()
    {
        using var pupil = Pupil.AtWell();
        pupil.Play(new ClickButton(HudRank.Settings.Id));
        pupil.Hand.Wait(1);
        // Half of ScreenPixels is in pixels already, so no canvas scale is applied, unlike with
        // positions taken from controls.
        pupil.Game.Tap(pupil.Game.ScreenPixels / 2);
        Assert.Equal("This comes first.", pupil.Hand.All<Label>(pupil.Get<Layers>().Tips).Single().Text);
    }

    /// <summary>A lesson often begins just when he has opened a screen, and knows what he wants there.</summary>
    [Fact]
    public void WhoeverPressesAtOnceWhatALessonIsAboutToShowIsNotRefused()
    {
        using var pupil = Pupil.AtWell();
        pupil.Play(new ClickButton(HudRank.Settings.Id));
        // Just a tenth of a second, where the test above lets a whole one pass. The press thus
        // falls into the opening moment of the task, and it must still open the settings.
        pupil.Hand.Wait(0.1f);
        pupil.Game.Tap(pupil.Hand.Find(HudRank.Settings.Id)!.CenterOnScreen * new ReferenceCanvas(pupil.Game.ScreenPixels).Scale);
        Assert.IsType<SettingsView>(pupil.Hand.Front);
    }

    [Theory]
    [InlineData(1600, 900)]
    [InlineData(1100, 720)]
    [InlineData(1000, 800)]
    public void TheWayOutLiesOnNothingOfTheHudWhileAScreenStandsBesideTheWorld(int width, int height)
    {
        using var pupil = new Pupil(isWide: true);
        pupil.Game.ScreenPixels = new(width, height);
        pupil.Meet(IntroduceTradingDock);
        pupil.Follow(until: () => pupil.Hand.Front is TradingDockView);
        pupil.Hand.Wait(1.5f);
        var root = pupil.Game.Screen.Root;
        var wayOut = root.FindShown(TutorialView.SkipId)!.Area;
        // The alternatives after "is" form one pattern, and the test for being shown applies to
        // them all. Hidden parts of the HUD may lie under the way out without harm.
        var parts = root.All().Where(part => part is FeatureButton or CurrencyPill or XpBox or { Name: BaseActionBar.DockId } && part.IsShownIn(root)).ToList();
        // Assert.All passes on an empty list, so a renamed or hidden HUD would go unnoticed
        // without this lower bound of 6.
        Assert.InRange(parts.Count, 6, 30);
        // An overlap needs both width and height. Areas that merely share an edge give a clip with
        // a zero side and pass.
        Assert.All(parts, part => Assert.False(part.Area.Clip(wayOut) is { Width: > 0, Height: > 0 }, $"{wayOut} lies on {part} at {part.Area}"));
    }

    /// <summary>The lane is as wide as the marked beach, and the fight begins there.</summary>
    [Theory]
    [InlineData(1600, 900)]
    [InlineData(1100, 720)]
    [InlineData(900, 1200)]
    [InlineData(720, 1280)]
    public void WhatIsSaidInTheFirstBattleHidesNoFight(int width, int height)
    {
        using var pupil = new Pupil();
        pupil.Game.ScreenPixels = new(width, height);
        pupil.Meet(IntroducePvE);
        pupil.Follow(until: () => pupil.Flow?.CurrentTask is SpawnUnit);
        pupil.Hand.Wait(2);
        var lane = pupil.Get<BattleManager>().LevelController.CurrentDeployZone;
        var field = pupil.Get<Expedition>().Field;
        var camera = pupil.Get<Camera>();
        // The far end of the lane, projected to the screen. Together with the two sides below it
        // bounds the part of the picture that the words must keep clear of.
        var foe = camera.Project(field.ToWorld(lane.Middle with { Z = Lane.LastRow }));
        var edge = camera.Project(field.ToWorld(lane.Middle with { X = -Lane.Width / 2 }));
        var otherEdge = camera.Project(field.ToWorld(lane.Middle with { X = Lane.Width / 2 }));
        var words = pupil.Get<TutorialView>().ActivePrompt!.Children[0].Area;
        // Either place will do: wholly to the left of the lane, or wholly above its far end, as Y
        // grows downwards. With sides at 700 and 900, the words may reach to 700 at most. The
        // smaller X is taken because the projection decides which side is the left one.
        Assert.True(words.Right <= MathF.Min(edge.X, otherEdge.X) || words.Bottom <= foe.Y, $"{words} {edge} {otherEdge} {foe}");
    }

    [Fact]
    public void APlotThatMustWaitSaysSoWhileTheHandPointsElsewhere()
    {
        using var pupil = Pupil.AtWell();
        // Enough gold in hand, so that the answer on the plot is about waiting its turn and not
        // about the price.
        pupil.Player.Gold = 1000;
        pupil.Play(new FocusStage(StageType.Flour), new ClickButton(BaseActionBar.SpawnButtonId));
        // The hand takes a while to arrive, and At is null until it points somewhere. The test is
        // about a press made while it points at the spawn button and not at the plot.
        Assert.True(pupil.Hand.WaitUntil(() => pupil.Get<TutorialView>().Hand.At != null, 10));
        pupil.Game.Tap(pupil.Game.Screen.Root.Find(BuildSign.Id)!.CenterOnScreen * new ReferenceCanvas(pupil.Game.ScreenPixels).Scale);
        Assert.StartsWith("In a moment.", pupil.Hand.All<Label>(pupil.Get<Layers>().Tips).Single().Text);
    }

    /// <summary>The hand points at the customer, but a press on what he wants means the same.</summary>
    [Fact]
    public void ACustomersWishIsAsGoodAsHimself()
    {
        using var pupil = Pupil.AtWell();
        // Without an order there is no bubble to press, so the customer must have come before the
        // task begins.
        Assert.True(pupil.Hand.WaitUntil(() => pupil.Well.DeliveryPoints[0].Order != null, 30));
        pupil.Play(new ClickCustomer(0, "IntroduceOrder.Open"));
        Assert.True(pupil.Hand.WaitUntil(() => pupil.Get<TutorialView>().Hand.At != null, 10));
        pupil.Game.Tap(pupil.Game.Screen.Root.Find(OrderStatusBubble.Id)!.CenterOnScreen * new ReferenceCanvas(pupil.Game.ScreenPixels).Scale);
        // The flow may be over by now, as this was its single task; a missing flow or task then
        // counts as completed. Hidden tips show that the press was not answered with a refusal.
        Assert.Equal((true, false), (pupil.Flow?.CurrentTask?.IsCompleted ?? true, pupil.Get<Layers>().Tips.IsVisible));
    }

    [Theory]
    [InlineData(1600, 900)]
    [InlineData(1100, 720)]
    [InlineData(720, 1280)]
    public void WhatAnElderDoesCanBeReadWhileTheHandPointsAtHisButton(int width, int height)
    {
        using var pupil = Pupil.AtWell();
        pupil.Game.ScreenPixels = new(width, height);
        var granny = pupil.Get<ElderConfig>().GetElderConfigDataFromStage(StageType.Wheat)!;
        pupil.Player.AddElderCard(granny.Id, 2, TokenChangeSource.Gacha);
        // The elder's screen is opened before the task is played, so that the button it points at
        // is there to be found.
        pupil.Get<ViewManager>().Get<UpgradeElderView>().Open(granny);
        pupil.Play(new ClickUnlockElderCard("OpenChest.Unlock"));
        pupil.Hand.Wait(4);
        var card = pupil.Get<ViewManager>().Get<UpgradeElderView>().Content;
        var words = pupil.Get<TutorialView>().ActivePrompt!.Children[0].Area;
        // The children are checked beside the card itself, since a child may reach beyond its
        // parent's area and be covered there.
        Assert.All([card, .. card.Children], part => Assert.False(part.Area.Clip(words) is { Width: > 0, Height: > 0 }, $"{words} lies on {part} at {part.Area}"));
    }

    [Theory]
    [InlineData(1100, 720)]
    [InlineData(720, 1280)]
    public void APriceMakesRoomForTheWayOut(int width, int height)
    {
        using var pupil = Pupil.AtWell();
        pupil.Game.ScreenPixels = new(width, height);
        pupil.Play(new Prompt("Gods"));
        pupil.Hand.Wait(1);
        var wayOut = pupil.Get<TutorialView>().WayOut;
        var price = pupil.Game.Screen.Root.Find(BuildSign.Id)!;
        var camera = pupil.Get<Camera>();
        var mill = pupil.Get<StageManager>().FindStage(StageType.Flour)!.Owner.Position;
        for (int step = 0; step < 5; step++) // the price hangs a little above its place
        {
            // Moves the camera by the way from the ground now under the chosen point to the mill,
            // which brings the mill to that point. If the ground there is at X 3 and the mill at X
            // 10, the target moves by 7. The five steps put the mill 0 to 160 below the centre of
            // the way out.
            pupil.Get<CameraController>().SetCameraPosition(camera.Target + mill - camera.GroundAt(wayOut.CenterOnScreen + new Vector2(0, 40 * step)));
            pupil.Hand.Wait(1);
            var sign = (WorldSign)price.Parent!;
            // Area does not include the sign's own scale, so the box is built anew around the
            // centre with the scaled width and height.
            var box = Rect.Around(sign.CenterOnScreen, sign.Area.Width * sign.Scale.X, sign.Area.Height * sign.Scale.Y);
            // A sign that has gone away passes, and so does an overlap of up to 3 in either
            // direction. Room can be made by hiding or by moving.
            Assert.False(!sign.IsAway && box.Clip(wayOut.Area) is { Width: > 3, Height: > 3 }, $"{wayOut.Area} lies on {box}");
        }
    }

    [Fact]
    public void NothingIsSaidInTheDarkAfterTheBoatsFilm()
    {
        using var pupil = new Pupil();
        pupil.Meet(IntroduceTradingDock);
        Assert.True(pupil.Hand.WaitUntil(() => pupil.Get<Layers>().Fade.Light == 0, 60));
        pupil.Hand.Wait(0.5f);
        // Half a second into the dark the player is blocked already, yet the tutorial is fully
        // transparent, and the next line makes sure that its way out cannot be found either.
        Assert.Equal((true, 0), (pupil.IsBlocked, pupil.Get<TutorialView>().Opacity));
        Assert.Null(pupil.Game.Screen.Root.FindShown(TutorialView.SkipId));
        pupil.Hand.Wait(2.5f);
        Assert.Equal(1, pupil.Get<TutorialView>().Opacity);
    }

    [Fact]
    public void AnOrderCanBeAwaitedDeliveredByHandAndClaimedForThePlayer()
    {
        using var pupil = Pupil.AtWell();
        var point = pupil.Well.DeliveryPoints[0];
        pupil.Well.SpawnWorker(1);
        pupil.Hand.WaitUntil(() => point.Order != null, 20);
        var order = point.Order!;
        // Strings together waits, a delivery, timeline commands and a forced claim. Each task must
        // finish before the next begins, so one that never completes shows up as a Follow that
        // gets no further.
        pupil.Play(
            new WaitOrderStageBecomeUnlockable(),
            new WaitCinematicCameraCompleted(),
            new WaitAcceptOrder(),
            new FocusStage(StageType.Order),
            new DeliverOrder(0.5f, "Gods"),
            new RunCommand(run => run.ControlTutorialOrderCompleteTimeline(ActionType.Intro)),
            new Prompt("Gods") { SetAdTicketOnExit = true },
            new RunCommand(run => run.ControlTutorialOrderCompleteTimeline(ActionType.Outro), run => run.ForceClaimOrder(0)));
        pupil.Hand.Wait(5);
        // After 5 the two waits before this one have let go, while this one still holds, because
        // nobody has confirmed the order. The Confirm below is what releases it.
        Assert.IsType<WaitAcceptOrder>(pupil.Flow!.CurrentTask);
        pupil.Get<OrderManager>().Confirm(order);
        pupil.Follow();
        Assert.Equal((OrderState.Completed, 2), (order.State, pupil.Player.AdTicket));
        Assert.Null(pupil.World.Scene.Find(item => item.Name == "Tutorial wheat"));
    }

    [Fact]
    public void WhoHasBeenToTheGodsIsNotShownTheWay()
    {
        using var pupil = Pupil.AtWell();
        // X is the lower end of the range, so this is the least experience with which the player
        // counts as level 4.
        pupil.Player.Xp = pupil.Player.Levels!.GetXpRange(4).X;
        pupil.Hand.Wait(2);
        pupil.Hand.CloseAll();
        pupil.Hand.Open<PopupPantheonTabView>(HudRank.Pantheon.Id);
        pupil.Hand.CloseAll();
        // Opening the tab has left the visit on record. With the completed mark removed, that
        // visit is what remains to make the flow end by itself, as nobody follows it here.
        pupil.Player.TutorialData.CompletedFlows.Remove(TutorialId.Pantheon);
        pupil.Tutorials.StartFlow(TutorialId.Pantheon);
        Assert.True(pupil.Hand.WaitUntil(() => pupil.Tutorials.CurrentFlow == TutorialId.None, 10));
    }

    /// <summary>The next quest is done already, too. Whoever is quicker than its card is paid at once.</summary>
    [Fact]
    public void WhatIsDueCanBeTakenWhileALessonLeads()
    {
        using var pupil = Pupil.AtWell();
        pupil.Restart(); // brings the first quest, which is done
        var point = pupil.Well.DeliveryPoints[0];
        pupil.Well.SpawnWorker(1);
        pupil.Hand.WaitUntil(() => point.Order != null, 20);
        var order = point.Order!;
        pupil.Get<OrderManager>().Confirm(order);
        pupil.Hand.WaitUntil(() => order.IsFulfilled, 60);
        pupil.Play(new FocusStage(StageType.Order), new Highlight(HudRank.Settings.Id, "Gods"));
        pupil.Hand.Wait(2.5f);
        Assert.True(pupil.IsBlocked);
        int step = pupil.Player.Quests.CurrentStep;
        // The position is kept because the button cannot be found once it has been pressed, and
        // the loop below taps the same place before it is back.
        var card = pupil.Hand.Find(QuestCard.ClaimId)!.CenterOnScreen;
        Take(card);
        Assert.Equal(step + 1, pupil.Player.Quests.CurrentStep);
        Take(pupil.Hand.All<CollectOrderRewardButton>().Single().CenterOnScreen);
        Assert.Equal((OrderState.Completed, true), (order.State, pupil.IsBlocked));
        Assert.True(pupil.Get<QuestManager>().CurrentQuest!.IsReached);
        // The old button must be gone first, or the loop would find it and end before its first
        // tap.
        pupil.Hand.WaitUntil(() => pupil.Hand.Find(QuestCard.ClaimId) == null);
        // Taps the remembered place every 0.05 until the step moves on or the button can be found
        // again. Should the button win, the step is still one short and the assertion after the
        // loop fails. Starting at step 3, the first Take gives 4 and this loop must give 5.
        while (pupil.Player.Quests.CurrentStep == step + 1 && pupil.Hand.Find(QuestCard.ClaimId) == null)
        {
            pupil.Hand.Wait(0.05f);
            Take(card);
        }
        Assert.Equal(step + 2, pupil.Player.Quests.CurrentStep);

        void Take(Vector2 at) => pupil.Game.Tap(at * new ReferenceCanvas(pupil.Game.ScreenPixels).Scale);
    }

    /// <summary>Also when another one has begun to rest meanwhile.</summary>
    [Fact]
    public void ALessonAboutAScreenWaitsUntilThePlayerIsThere()
    {
        using var pupil = new Pupil();
        pupil.Meet(IntroduceTradingDock);
        pupil.Follow(until: () => pupil.Tutorials.IsResting);
        // Lets a second flow begin while the first one rests. Staffing the bread stage brings it
        // on, and it is followed until it rests in its turn.
        pupil.Player.TutorialData.CompletedFlows.Remove(NextMap);
        pupil.World.Staff(StageType.Bread, 1);
        pupil.Follow(until: () => pupil.Tutorials is { CurrentFlow: NextMap, IsResting: true });
        pupil.Hand.CloseAll();
        pupil.Hand.Visit(pupil.Get<StageManager>().FindStage(StageType.TradingDock)!);
        // The condition is true at once, so the press is made without waiting for an effect. The
        // Dock tab is the wrong one, and the 5 that follow must bring no lesson.
        pupil.Hand.Press(Tabs.IdOf("Dock"), until: () => true);
        pupil.Hand.Wait(5);
        Assert.False(pupil.IsBlocked);
        pupil.Hand.Press(Tabs.IdOf("Trade"), until: () => pupil.IsBlocked);
        Assert.Equal(IntroduceTradingDock, pupil.Tutorials.CurrentFlow);
    }

    /// <summary>A single spear is not enough for what comes next, so he gets the others like anybody else.</summary>
    [Theory]
    [InlineData(1, "Spear")]
    [InlineData(2, "Barracks")]
    public void WhoHasMadeSpearsByHimselfIsNotShownHow(int spears, string expected)
    {
        using var pupil = new Pupil();
        pupil.Meet(IntroduceBlacksmithAndGarrison);
        pupil.Follow(until: () => pupil.Flow?.CurrentStep?.Id == "Spear");
        // Puts the spears on the pile as if he had made them. With 1 the flow stays at "Spear",
        // with 2 it moves on to "Barracks"; both ways end with two warriors.
        pupil.World.PileOf(StageType.MilitaryHouse).ChangeCount(spears);
        pupil.Hand.Visit(pupil.Get<StageManager>().FindStage(StageType.MilitaryHouse)!);
        pupil.Hand.Press(Tabs.IdOf("Codex"), until: () => true);
        pupil.Hand.Wait(1);
        Assert.Equal(expected, pupil.Flow?.CurrentStep?.Id);
        pupil.Follow();
        Assert.Equal(2, pupil.Player.Warriors?.Count);
    }

    /// <summary>The step in which he quits counts as done. He is sent to battle when he has somebody for it, unless he has been there.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverQuitsBeforeHisFirstWarriorIsTrainedIsNotSentToBattleAlone(bool hasFought)
    {
        using var pupil = new Pupil();
        pupil.Meet(IntroduceBlacksmithAndGarrison);
        // With the mark removed the battle lesson is still to come. For the player who has fought
        // it stays, and the lesson must not start.
        if (!hasFought) pupil.Player.TutorialData.CompletedFlows.Remove(IntroducePvE);
        pupil.Follow(until: () => pupil.Flow?.CurrentTask is TrainOrc);
        pupil.Restart();
        pupil.Hand.Wait(10);
        Assert.False(pupil.IsBlocked);
        pupil.Player.AddWarrior(0, WarriorType.Swordsman, level: 2);
        // WaitUntil gives false when its time runs out. For hasFought the whole 5 must pass
        // without a Highlight, otherwise one must appear within them.
        Assert.Equal(!hasFought, pupil.Hand.WaitUntil(() => pupil.Flow?.CurrentTask is Highlight, 5));
    }

    /// <summary>He has read that the rest is up to him, and the next customer has come.</summary>
    [Fact]
    public void WhoeverQuitsAfterHisFirstPayIsNotAskedToTakeTheNext()
    {
        using var pupil = new Pupil();
        pupil.Meet(IntroduceOrder);
        pupil.Follow(until: () => pupil.Player.MapData.CompletedOrderCount == 1);
        // Quits at the awkward moment: the closing prompt is up and a new, unconfirmed order is
        // there already. The pattern does not match a null order, so this waits for the customer
        // too.
        Assert.True(pupil.Hand.WaitUntil(() => pupil.Flow?.CurrentTask is Prompt && pupil.Well.DeliveryPoints[0].Order is { IsConfirmed: false }, 60));
        pupil.Restart();
        Assert.True(pupil.Hand.WaitUntil(() => pupil.Flow?.CurrentTask is Prompt, 2));
    }

    [Fact]
    public void WhoeverHasOpenedTodaysChestNeedsNoLessonAboutIt()
    {
        using var pupil = new Pupil();
        pupil.Meet(OpenChest);
        pupil.Player.TutorialData.CompletedFlows.Remove(UnlockElderForest);
        pupil.Follow(until: () => pupil.Tutorials.IsResting);
        // Takes the chest directly from the player's data, past the resting lesson. That lesson
        // has then lost its subject and must give way to the next flow without blocking him.
        pupil.Player.FreeChests.TakeOfToday();
        Assert.True(pupil.Hand.WaitUntil(() => pupil.Tutorials.CurrentFlow == UnlockElderForest, 5));
        Assert.False(pupil.IsBlocked);
    }

    [Fact]
    public void AWayCanBeShownToWhatABoatBringsAndToTheBattles()
    {
        using var pupil = new Pupil();
        pupil.Meet(IntroduceTradingDock);
        pupil.Follow(until: () => pupil.Tutorials.IsResting);
        pupil.Tutorials.EndFlow();
        pupil.Play(
            new FocusHotel(),
            new ClickBoat(0, "Gods"),
            new SetupTradingDockItemButtons(0, ResourceType.Gear),
            new ClickButton(SetupTradingDockItemButtons.TUTORIAL_ELEMENT_1),
            new ClickButton(SetupTradingDockItemButtons.TUTORIAL_ELEMENT_2));
        pupil.Follow();
        // The task has changed the reward in the boat's data and not merely pointed at buttons:
        // the first cabin now gives gear.
        Assert.Equal(ResourceType.Gear, pupil.Player.Part<Harbour>().TradingBoats[0]!.Cabins[0].Reward.ResourceType);
        pupil.Hand.CloseAll();
        pupil.Play(new ClickButton(HudRank.PvE.Id, "Gods"), new WaitLoadingBattleSelectionScene());
        pupil.Follow();
        Assert.True(pupil.Get<BattleSelectionManager>().View is { HasInit: true });
    }

    [Fact]
    public void ACustomerWhoIsCalledComesAlthoughOthersAreHeldBack()
    {
        using var pupil = Pupil.AtWell();
        var points = pupil.Well.DeliveryPoints;
        pupil.Hand.WaitUntil(() => points[1].Order != null, 30);
        // Holds back new customers and claims both orders, which empties the two points. The
        // customer called to point 1 is then the one exception that can fill either of them.
        pupil.Play(
            new RunCommand(run => run.DelayCreatingCustomer(true), run => run.ForceClaimOrder(0), run => run.ForceClaimOrder(1)),
            new Qel.Tutorials.Wait(1),
            new RunAction(run => run.TriggerNewCustomer(1)),
            new WaitView<StageInfoView>(checkViewOpened: true) { BlockDrag = true },
            new RunAction(run => run.CloseStageInfoView()));
        // Time enough for a customer to come to point 0 if the hold did not work. The flow
        // meanwhile waits for the stage view, with dragging blocked.
        pupil.Hand.Wait(30);
        Assert.Equal((false, true, false), (points[0].Order != null, points[1].Order != null, pupil.Get<CameraController>().CanDrag));
        var wheat = pupil.World.Open(StageType.Wheat);
        // The player may not drag now, so the test itself brings the wheat into view. The tap
        // opens the awaited view, and the last action closes it again.
        pupil.Get<CameraController>().SetCameraPosition(wheat.ZoomPos);
        pupil.Hand.Tap(wheat, until: () => !pupil.Tutorials.IsActive);
        pupil.Hand.Wait(1);
        Assert.Null(pupil.Hand.Front);
        pupil.AssertFree();
    }

    [Fact]
    public void ActionsPutTheWantedElderAwayAndRenewTheMarkOverACustomer()
    {
        using var pupil = Pupil.AtWell();
        var point = pupil.Well.DeliveryPoints[0];
        Assert.True(pupil.Hand.WaitUntil(() => point.Notice == OrderNotice.New, 30));
        pupil.Game.Broker.Publish(new ElderCardsMissing(StageType.Wheat, 2));
        Assert.True(pupil.Hand.WaitUntil(() => pupil.Hand.Front is Qel.Gacha.PopupPreviewElderView));
        // The order now counts as seen, but the mark above the customer was set before that.
        // RefreshDeliveryPointNoti(0) in the actions below brings it up to date.
        point.Order!.HasViewed = true;
        pupil.Play(
            new RunAction(run => run.ClosePopupPreviewElder(), run => run.RefreshDeliveryPointNoti(0), run => run.SetUpgradedTutorialOrder(true)),
            new Prompt("Gods"));
        pupil.Hand.Wait(1);
        Assert.Null(pupil.Hand.Front);
        Assert.NotEqual(OrderNotice.New, point.Notice);
        Assert.True(pupil.Player.HasUpgradeTutorialOrder);
    }

    [Fact]
    public void TheBoxOfSuppliesWaitsForTheTutorial()
    {
        using var pupil = Pupil.AtWell();
        var supply = pupil.Get<Qel.Shop.EmergencySupplyManager>();
        pupil.Play(new Prompt("Gods"));
        pupil.Player.HasUnlockedEmergencySupply = true;
        // Two more than the delay after which the supplies are due, so what still holds them back
        // is the open prompt. Once Follow has ended it, they must come.
        pupil.Hand.Wait(pupil.Get<EmergencySupplyConfig>().StartDelay + 2);
        Assert.False(supply.HasTrigger);
        pupil.Follow();
        Assert.True(pupil.Hand.WaitUntil(() => supply.HasTrigger));
    }

    [Fact]
    public void AnOrcCanBeAskedForAWholeFloorOfTheTree()
    {
        using var pupil = new Pupil();
        pupil.Meet(IntroduceBeanstalk);
        pupil.Follow(until: () => pupil.Flow?.CurrentTask is DragWorkerToBranch);
        // The real lesson serves to bring the player to the tree. It is ended at the branch task
        // so that the task for a whole floor can take its place.
        pupil.Tutorials.EndFlow();
        pupil.Play(new DragWorkerToFloor(0));
        pupil.Follow();
        Assert.Contains(pupil.Get<Qel.Beanstalk.BeanstalkTree>().Branches, branch => branch is { Floor: 0, HasWorker: true });
    }

    [Theory]
    [InlineData(TestWorld.Name, true)]
    [InlineData("Map_World_Caravan_01", false)]
    public void LevelFourOpensShopAndEldersWithoutTheFlowWhichNoEventMapStarts(string map, bool isSkipped)
    {
        using var pupil = Pupil.AtWell();
        pupil.Player.TutorialData.CompletedFlows.Remove(OpenChest);
        pupil.World.Enter(map);
        pupil.WaitForWorld();
        // Skipping comes before the level is reached. The unlocks that the flow would have brought
        // must then come with level 4 alone; on the caravan map nothing is skipped, and just the
        // absence of a flow is checked.
        if (isSkipped) pupil.Tutorials.End();
        pupil.Player.Xp = pupil.Player.Levels!.GetXpRange(4).X;
        pupil.Hand.Wait(2);
        Assert.Equal(None, pupil.Tutorials.CurrentFlow);
        if (isSkipped) Assert.True(pupil.Player is { HasUnlockedShop: true, IsUnlockedElder: true } && pupil.Player.Part<WayToElders>().IsUnlockedElderButton);
    }
}
