/*
 * Plays a simulated game world to check how stages are sold, upgraded and evolved, and when
 * clouds, camera tours and pop-ups may come between the player and the game. Each test builds its
 * own TestWorld and disposes it at the end. Tests set up the player through UserData, act through
 * taps or direct calls, then let game time pass with Advance, whose argument is in seconds. What a
 * tap sets off may need such time, so the order of act, advance and assert matters.
 */
using System.Numerics;
using Engine.Input;
using Engine.World;
using Qel.App;
using Qel.Data;
using Qel.DevTools;
using Qel.Production;
using Qel.Progression;
using Qel.Ui;

namespace Tests.Production;

public sealed class StageTests
{
    [Fact]
    public void AStageIsSoldOnceToWhoeverMayAndCanPay()
    {
        using var world = new TestWorld();
        var player = world.UserData;
        var orchard = world.Get<StageManager>().FindStage(StageType.Apple)!;
        player.Gold = 10_000;
        Assert.False(orchard.Unlock(unlockImmediately: false)); // the world has not come so far
        // With these two stages and map level 3 in place, gold alone decides from here on: one
        // coin below the price refuses, the exact price sells.
        foreach (var needed in (StageType[])[StageType.Order, StageType.ExpansionMap_1]) player.UnlockStage(needed);
        player.MapData.Level = 3;
        player.Gold = orchard.UnlockPrice - 1;
        Assert.False(orchard.Unlock(unlockImmediately: false));
        player.Gold = orchard.UnlockPrice;
        long xp = player.Xp;
        Assert.True(orchard.Unlock(unlockImmediately: false));
        Assert.False(orchard.Unlock(unlockImmediately: false));
        // The exact price leaves 0 gold, and the reward in experience is counted once although
        // Unlock was called again.
        Assert.Equal((0, xp + orchard.UnlockXpReward), (player.Gold, player.Xp));
        // This overload counts only entries equal to Apple, so other unlocked stages do not
        // disturb it but a double entry would fail.
        Assert.Single(player.UnlockedStages, StageType.Apple);
    }

    [Fact]
    public void TheScreenOfAStageSellsLevelAfterLevel()
    {
        using var world = new TestWorld();
        var field = world.Open(StageType.Wheat);
        world.UserData.Gold = 1000;
        // The point is projected once and used for both taps, so it holds only while the camera
        // stays where it is.
        var place = world.Get<Camera>().Project(field.Owner.Position + Vector3.UnitZ);
        world.Game.Tap(place);
        Assert.False(world.Get<ViewManager>().Get<StageInfoView>().IsOpen); // there are no customers yet
        world.UserData.IsUnlockedOrder = true;
        world.Game.Tap(place);
        // The field starts at level 1, so the first press must give 2 and the second 3, with the
        // same screen still open.
        for (int level = 2; level <= 3; level++)
        {
            world.Game.Advance(1);
            world.Game.Tap("UPGRADE");
            Assert.Equal(level, field.CurrentLevel);
        }
    }

    /// <summary>When a world opens, its orcs are not at their places yet.</summary>
    [Fact]
    public void AFieldAsksForOrcsOnlyOnceItHasLackedThemForAMoment()
    {
        using var world = new TestWorld();
        world.Open(StageType.Wheat);
        world.Game.Advance(3);
        world.Enter(TestWorld.Name);
        // All prompts must be without a place right after entering; only the 3 further seconds
        // below may give one to a prompt.
        Assert.All(world.Scene.FindAll<NoOrcPrompt>(), prompt => Assert.Null(prompt.Place));
        world.Game.Advance(3);
        Assert.Contains(world.Scene.FindAll<NoOrcPrompt>(), prompt => prompt.Place != null);
    }

    /// <summary>Piles go on changing while the offer that was taken is still on its way out.</summary>
    [Fact]
    public void TheScreenOfAStageSellsTheStageItself()
    {
        using var world = new TestWorld();
        var pile = world.PileOf(StageType.Wheat);
        world.UserData.UnlockStage(StageType.Order);
        world.RaisePlayerTo(2);
        world.UserData.Gold = 1000;
        var mill = world.Get<StageManager>().FindStage(StageType.Flour)!;
        world.Game.Call(() => { mill.ShowUI(); return true; });
        world.Game.Advance(1);
        world.Game.Tap("BUILD");
        // The count changes between the press and the next frame, so the sale has to survive a
        // change of the pile that the offer did not foresee.
        pile.ChangeCount(1);
        world.Game.Advance(1);
        Assert.True(mill.HasUnlocked);
    }

    [Fact]
    public void UpgradesTakeGoldAndWhereTheStageEvolvesCardsOfItsElder()
    {
        using var world = new TestWorld();
        var player = world.UserData;
        var locked = world.Get<StageManager>().FindStage(StageType.TinOreMining)!;
        var field = world.Open(StageType.Wheat);
        player.Gold = 1_000_000;
        // A million gold does not help here: a stage that is still locked refuses to be upgraded.
        Assert.False(locked.Upgrade());
        // Levels 1 and 2 go up for gold; the third call fails because level 4 is a new form and
        // needs an elder of level 1.
        for (int level = 1; level <= 3; level++) Assert.Equal(level < 3, field.Upgrade());
        int elder = world.Get<ElderConfig>().GetIdFromStageType(StageType.Wheat);
        Assert.Equal((true, 1), (field.RequireEvolution, field.RequireTokenLevel));
        // Three cards more than needed, so exactly 3 must be left once the evolution has taken its
        // share.
        player.AddElderCard(elder, field.RequireToken + 3, TokenChangeSource.Gacha);
        // Gold and price are read before the upgrade, since afterwards UpgradePrice belongs to the
        // next level.
        double gold = player.Gold, price = field.UpgradePrice;
        Assert.True(field.Upgrade());
        Assert.Equal((4, 1, 3, gold - price), (field.CurrentLevel, field.ElderLevel, player.GetElderCardCount(elder), player.Gold));
        // Enough cards for the remaining evolutions, so the loop ends only when there is no next
        // level.
        player.AddElderCard(elder, 100, TokenChangeSource.Gacha);
        while (field.HasNextLevel) Assert.True(field.Upgrade());
        Assert.False(field.Upgrade());
        // The last row of the table holds the room of the highest level, which the storage must
        // have reached at level 10.
        int room = world.Get<ProductionStageConfig>().Dict[StageType.Wheat].Stats[^1].StorageValue;
        Assert.Equal((10, 6, room), (field.CurrentLevel, field.MaxWorker, field.ResourceArea.GetStorage()!.TotalStorageValue));
    }

    /// <summary>
    /// An evolution can start from two states: the elder already has the level, or the cards for it
    /// are there and must be spent by the same press.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EvolveWorksAtThePressEvenIfTheScreenClosesAtOnce(bool elderHasTheLevel)
    {
        using var world = new TestWorld();
        var field = world.Open(StageType.Wheat);
        world.RaiseUntil(StageType.Wheat, () => field.RequireEvolution);
        int level = field.CurrentLevel;
        world.UserData.IsUnlockedOrder = true; // until then the field shows no screen
        world.UserData.Gold = 100_000;
        int elder = world.Get<ElderConfig>().GetIdFromStageType(StageType.Wheat);
        if (elderHasTheLevel) world.UserData.UpgradeElder(elder, field.RequireTokenLevel);
        else world.UserData.AddElderCard(elder, field.RequireToken, TokenChangeSource.Gacha);
        var hand = new Hand(world.Game);
        hand.CloseAll();
        hand.Visit(field);
        // The condition is true from the start, so the press does not wait for the evolution and
        // the views can be hidden while it is still under way.
        hand.Press("EVOLVE", until: () => true);
        world.Get<ViewManager>().HideAllView();
        hand.Wait(3);
        // Both cases end alike: the elder stands at level 1, whether raised beforehand or by the
        // press.
        Assert.Equal((level + 1, 1), (field.CurrentLevel, field.ElderLevel));
    }

    /// <summary>Whoever begins a world again needs better elders for new forms, but none for the levels between them.</summary>
    [Fact]
    public void OnlyNewFormsTakeCards()
    {
        using var world = new TestWorld();
        // Two prestige levels raise the elder level asked for at the first evolution; in a fresh
        // world it is 1, here it is 2.
        world.UserData.GetWorldData(0)!.PrestigeLevel = 2;
        world.UserData.Gold = 100_000_000;
        var field = world.Open(StageType.Wheat);
        Assert.True(field.Upgrade() && field.Upgrade());
        // The tuple is evaluated from left to right, so the requirements are read before the last
        // Upgrade is tried, which fails for want of an elder and not of gold.
        Assert.Equal((true, 2, false), (field.RequireEvolution, field.RequireTokenLevel, field.Upgrade()));
    }

    /// <summary>Whatever the player does meanwhile.</summary>
    [Fact]
    public void CloudsWaitForTheCameraAndTheCameraForThePlayer()
    {
        using var world = new TestWorld();
        var stages = world.Get<StageManager>();
        var views = world.Get<ViewManager>();
        world.PileOf(StageType.Wheat).ChangeCount(5);
        Assert.True(world.UserData.IsUnlocked(StageType.ExpansionMap_10));
        var view = views.Get<PopupConfirmationView>();
        views.Enqueue(view);
        world.Game.Advance(10);
        // The stage is unlocked in the data but stays covered for as long as the window is open,
        // here 10 seconds.
        Assert.Equal([StageType.ExpansionMap_10], stages.Covered);
        view.Close();
        world.Game.Advance(10);
        Assert.Equal((0, false, true), (stages.Covered.Count, stages.IsUnlocking, world.UserData.IsUnlockedOrder));
    }

    /// <summary>As somebody does who places one orc after the other.</summary>
    [Fact]
    public void TheCameraTakesNobodyAwayBetweenTwoPresses()
    {
        using var world = new TestWorld();
        var camera = world.Get<CameraController>();
        world.PileOf(StageType.Wheat).ChangeCount(5);
        // Presses one second apart keep putting the tour off, for 15 seconds in all.
        for (int press = 0; press < 15; press++)
        {
            world.Game.Tap(new Vector2(5, 5));
            world.Game.Advance(1);
            Assert.False(camera.IsPlayingCinematic);
        }
        // The last press is now 1 + 0.7 = 1.7 seconds back, so the pause the camera waits for is
        // longer than 1 second and no longer than 1.7.
        world.Game.Advance(0.7f);
        Assert.True(camera.IsPlayingCinematic);
    }

    /// <summary>However long the film waits for somebody who goes on pressing.</summary>
    [Fact]
    public void NoPriceLiesOnCloudsAndNoTapGoesThroughThem()
    {
        using var world = new TestWorld();
        world.RaisePlayerTo(2);
        world.Game.Advance(3);
        new Hand(world.Game).CloseAll();
        world.PileOf(StageType.Wheat).ChangeCount(5);
        var mill = world.Get<StageManager>().FindStage(StageType.Flour)!;
        int covered = 0;
        // Up to 200 steps of 0.1 seconds; the loop ends early once the clouds have been seen above
        // the mill and have gone. Taps fall only in the first 40 steps, and the screen tap every
        // 0.5 seconds holds the film back.
        for (int step = 0; step < 200 && (covered == 0 || mill.HasCloudsAbove); step++)
        {
            if (step < 40) mill.Tap();
            if (step % 5 == 0 && step < 40) world.Game.Tap(new Vector2(5, 5));
            world.Game.Advance(0.1f);
            // Only steps in which the mill is both for sale and under clouds say anything about
            // the sign.
            if (!mill.HasCloudsAbove || !mill.IsForSale) continue;
            covered++;
            Assert.Null(world.Game.Screen.Root.FindShown(BuildSign.Id));
            Assert.False(world.Get<ViewManager>().IsOpen<StageInfoView>());
        }
        Assert.InRange(covered, 40, 150);
        // The sign does appear once the clouds are gone, which shows that its absence before was
        // due to them.
        Assert.NotNull(world.Game.Screen.Root.FindShown(BuildSign.Id));
    }

    /// <summary>On this island the camera shows each new place.</summary>
    [Fact]
    public void WhoeverGoesOnPressingGetsNewPlacesAndHisReward()
    {
        using var world = new TestWorld(name: "Map_World_02");
        world.UserData.CurrentWorld = 1;
        var cocoa = world.Get<StageManager>().FindStage(StageType.Cocoa)!;
        world.UserData.UnlockStage(StageType.Order);
        world.UserData.Level = 2;
        world.Game.Advance(0.1f);
        Assert.True(cocoa.IsForSale);
        // The pauses of 0.6 seconds are too short for a camera tour to begin, yet the level-up
        // window must be open after 4 * 0.6 = 2.4 seconds.
        for (int press = 0; press < 4; press++)
        {
            world.Game.Tap(new Vector2(5, 5));
            world.Game.Advance(0.6f);
        }
        Assert.True(world.Get<ViewManager>().IsOpen<PopupLevelUpView>());
    }

    /// <summary>His hand is on its way somewhere, as it always is.</summary>
    [Fact]
    public void TheCameraFollowsTheNewsThatThePlayerHasJustPutAway()
    {
        using var world = new TestWorld();
        var views = world.Get<ViewManager>();
        world.PileOf(StageType.Wheat).ChangeCount(5);
        var news = new PopupView("News");
        views.Enqueue(news);
        world.Game.Advance(5);
        world.Game.Tap(new Vector2(5, 5));
        Assert.True(news.HasClosed);
        // The pointer moves 17 times in 1.7 seconds without pressing; if moves counted as presses,
        // the tour would be put off again.
        for (int step = 0; step < 17; step++)
        {
            world.Game.Handle(new PointerMoved(new(5 + step, 5)));
            world.Game.Advance(0.1f);
        }
        Assert.True(world.Get<CameraController>().IsPlayingCinematic);
    }

    [Fact]
    public void NothingComesByItselfOverWhatThePlayerHasOpened()
    {
        using var world = new TestWorld();
        var views = world.Get<ViewManager>();
        world.Open(StageType.Wheat);
        // Show opens at once because the player asked for it, while Enqueue has to wait until
        // nothing else is open.
        var reading = views.Show(new PopupView("Something to read"));
        var news = new PopupView("News");
        views.Enqueue(news);
        world.Game.Advance(5);
        Assert.False(news.IsOpen);
        reading.Close();
        world.Game.Advance(1);
        Assert.True(news.IsOpen);
    }

    [Fact]
    public void NoTourBeginsWhileThePlayerHoldsSomething()
    {
        using var world = new TestWorld();
        world.PileOf(StageType.Wheat).ChangeCount(5);
        // No release follows, so the pointer counts as held during all 5 seconds.
        world.Game.Handle(new PointerPressed(new(400, 300)));
        world.Game.Advance(5);
        Assert.False(world.Get<CameraController>().IsPlayingCinematic);
    }
}
