/*
 * Checks what the player is given for time away: the sums of OfflineWork, and the IdleRewardView
 * that tells him of them. Some tests staff stages in the evening, dispose the world and open
 * another on the same folder at a later time; others move the clock of a running game. WritePiles
 * goes to both worlds where full piles are compared, so that full means 30 before and after the
 * night. A Hand waits for the view to come to the front, and Clear or ProductCount then tells what
 * the piles hold.
 */
using Engine.Core;
using Engine.Interface;
using Engine.Scenes;
using Engine.Injection;
using Qel.App;
using Qel.Data;
using Qel.DevTools;
using Qel.Progression;
using Qel.Ui;
using static Qel.Data.ResourceType;

namespace Tests.Progression;

public sealed class OfflineTests
{
    /// <summary>
    /// Eight in the evening by local time, turned into UTC because that is what TestWorld takes.
    /// The day is fixed, so the tests do not depend on when they run.
    /// </summary>
    static readonly DateTime evening = new DateTime(2030, 3, 5, 20, 0, 0, DateTimeKind.Local).ToUniversalTime();

    /// <summary>At first, 30 pieces find room.</summary>
    static void WritePiles(Tables tables)
    {
        // The first entry is copied with a new StorageValue and put back, so its other numbers
        // stay as they are, and the entries of later levels keep their own room.
        foreach (var (_, stage) in tables.Read<ProductionStageConfig>(TestWorld.Name).Dict) stage.Stats[0] = stage.Stats[0] with { StorageValue = 30 };
    }

    /// <summary>
    /// Ten minutes at 1.4 make 14 wheat, enough for 7 flour at 2 each. With 6 in stock there are
    /// 20, so 10 flour and a change of -6. At a rate of 5, 50 wheat less 20 leaves 30. With room
    /// for 4 flour, 8 wheat are ground and 42 remain.
    /// </summary>
    [Theory]
    [InlineData(1.4f, 0, 100, 0, 7)]     // wheat is short
    [InlineData(1.4f, 6, 100, -6, 10)]   // the stock fills the gap
    [InlineData(5, 0, 100, 30, 10)]
    [InlineData(5, 0, 4, 42, 4)]         // no wheat is ground for which there is no room
    public void MachinesPayForWhatTheyMake(float wheatRate, int wheatStock, int flourRoom, int wheat, int flour)
    {
        IdleStage[] stages = [new(Flour, 1, 0, flourRoom, 1, (Wheat, 2)), new(Wheat, wheatRate, wheatStock, 100, 1)];
        var change = OfflineWork.Calculate(stages, minutes: 10);
        Assert.Equal((wheat, flour), (change[Wheat], change[Flour]));
    }

    /// <summary>
    /// There are 12 x 10 = 120 wheat. Flour wants 200 and eggs want 100, so each gets 120 / 300 of
    /// its need: 40 of 100 flour and 20 of 50 eggs. No stage makes or stocks syrup, so pancakes
    /// stay at 0.
    /// </summary>
    [Fact]
    public void WhatIsShortIsSharedByNeedAndNothingComesFromNothing()
    {
        var change = OfflineWork.Calculate(
        [
            new(Wheat, 12, 0, 500, 1),
            new(Flour, 10, 0, 500, 1, (Wheat, 2)),
            new(Egg, 5, 0, 500, 1, (Wheat, 2)),
            new(Pancake, 5, 0, 500, 1, (Syrup, 2)),
        ], minutes: 10);
        Assert.Equal((0, 40, 20, 0), (change[Wheat], change[Flour], change[Egg], change[Pancake]));
    }

    /// <summary>
    /// Forty years pay no more than the piles can hold. Nothing is paid for 0.03 hours, which is
    /// 108 seconds, for a clock that went back 100 hours, or to a player of level 2.
    /// </summary>
    [Theory]
    [InlineData(3, 10, true)]
    [InlineData(3, 24 * 365 * 40, true)]
    [InlineData(3, 0.03, false)]
    [InlineData(3, -100, false)]
    [InlineData(2, 10, false)]
    public void TheMorningFindsFullPilesOnce(int level, double hoursAway, bool isPaid)
    {
        string folder = TestFolder.Create();
        using (var world = new TestWorld(folder, utc: evening, rows: WritePiles))
        {
            world.RaisePlayerTo(level);
            world.Enter(TestWorld.Name);
            world.Staff(StageType.Wheat, 1);
            world.Staff(StageType.Flour, 1);
        }
        var morning = evening.AddHours(hoursAway);
        Assert.Equal(isPaid, FindsFullPiles(morning));
        // A minute later nothing may be paid. The first visit has emptied both piles, so a second
        // payment would show in them as well as in the view.
        Assert.False(FindsFullPiles(morning.AddMinutes(1)));

        bool FindsFullPiles(DateTime time)
        {
            using var world = new TestWorld(folder, utc: time, rows: WritePiles);
            var hand = new Hand(world.Game);
            bool isTold = hand.WaitUntil(() => hand.Front is IdleRewardView, 6);
            int wheat = world.Clear(StageType.Wheat), flour = world.Clear(StageType.Flour);
            // Both parts follow isTold. With the view, wheat lies within 26 to 30 and flour is
            // exactly 30; without it neither may hold. So goods without a report fail just as a
            // report without goods does.
            Assert.Equal((isTold, isTold), (wheat is >= 26 and <= 30, flour == 30));
            return isTold;
        }
    }

    [Fact]
    public void WhoeverTouchesAPlaceAtOnceIsPaidForTheNight()
    {
        string folder = TestFolder.Create();
        using (var world = new TestWorld(folder, utc: evening, rows: WritePiles))
        {
            world.RaisePlayerTo(3);
            world.Enter(TestWorld.Name);
            world.Staff(StageType.Wheat, 1);
            world.Staff(StageType.Flour, 1);
        }
        using var morning = new TestWorld(folder, utc: evening.AddHours(10), rows: WritePiles);
        // The camera goes close before the view has come up, as when the player turns to a place
        // at once. The view must still appear within 6 seconds and the flour must be there.
        morning.Get<CameraController>().Focus(default, CameraController.CloseUpOrthoSize);
        var hand = new Hand(morning.Game);
        Assert.True(hand.WaitUntil(() => hand.Front is IdleRewardView, 6));
        Assert.Equal(30, morning.Clear(StageType.Flour));
    }

    [Fact]
    public void TheMorningGreetsThenGivesThenSells()
    {
        string folder = TestFolder.Create();
        using (var world = new TestWorld(folder, utc: evening, rows: WritePiles))
        {
            // Set directly, since this player is not raised to level 3 as in the tests above.
            world.Get<IdleManager>().HasUnlockedIdle = true;
            world.Staff(StageType.Wheat, 1);
        }
        using var morning = new TestWorld(folder, scene => scene.Bind(new Hawker()), hasGreetings: true, utc: evening.AddHours(10));
        var hand = new Hand(morning.Game);
        List<string> seen = []; // the well's clouds lift between them, and nobody sells anything meanwhile
        // Each pass notes the title in front, closes that popup and waits up to 20 seconds for the
        // next. The limit of ten titles ends the loop even if popups keep coming.
        for (; seen.Count < 10 && hand.WaitUntil(() => hand.Front is PopupView, 20); hand.Close(hand.Front!)) seen.Add(((PopupView)hand.Front!).Title);
        string[] expected = ["Welcome back", "Gift", "Offer"];
        // Intersect keeps the order of seen and drops the other titles, so this compares the order
        // and not just the presence.
        Assert.Equal(expected, seen.Intersect(expected)); // others may come between them
    }

    /// <summary>He is up before everybody else.</summary>
    sealed class Hawker : Component
    {
        [Inject] readonly ViewManager views = null!;

        protected override void Wake()
        {
            // Offer is queued first but with QueuePlace.Last, so Gift has to overtake it. The
            // greeting must come before both, although these two are queued as early as Wake.
            views.Enqueue(new PopupView("Offer"), QueuePlace.Last);
            views.Enqueue(new PopupView("Gift"));
        }
    }

    [Fact]
    public void AWindowThatIsPutAwayCountsAsAbsenceAndPlayingDoesNot()
    {
        using var world = new TestWorld(utc: evening, rows: WritePiles);
        var game = world.Game;
        var hand = new Hand(world.Game);
        world.Get<IdleManager>().HasUnlockedIdle = true;
        game.Advance(200);
        // OfflineTime has to follow the clock while the game runs: after 200 seconds it may lag by
        // 61 at most. If it stood still, time spent playing would count as absence.
        Assert.InRange((game.Wall.Local - world.Get<IdleManager>().OfflineTime).TotalSeconds, 0, 61); // all that a crash could add

        world.Staff(StageType.Wheat, 1);
        // The hour has to pass between the two messages. The same world goes on, so the absence
        // must be noticed without a restart.
        game.Broker.Publish(new GamePaused());
        game.Wall.Set(evening.AddHours(1));
        game.Broker.Publish(new GameResumed());
        Assert.True(hand.WaitUntil(() => hand.Front is IdleRewardView));
        Assert.Equal(30, world.PileOf(StageType.Wheat).ProductCount);
    }

    [Fact]
    public void ANightInWhichTheMachineSleepsIsAnAbsence()
    {
        using var world = new TestWorld(utc: evening, rows: WritePiles);
        var hand = new Hand(world.Game);
        world.Get<IdleManager>().HasUnlockedIdle = true;
        world.Staff(StageType.Wheat, 1);
        // Two hours back must pay nothing. The eight hours forward then count as an absence,
        // although no pause or resume has been published.
        world.Game.Jump(TimeSpan.FromHours(-2));
        Assert.False(hand.WaitUntil(() => hand.Front is IdleRewardView));
        world.Game.Jump(TimeSpan.FromHours(8));
        Assert.True(hand.WaitUntil(() => hand.Front is IdleRewardView));
        Assert.Equal(30, world.PileOf(StageType.Wheat).ProductCount);
    }

    /// <summary>
    /// 1 hour 35 minutes is below the limit of 8 hours, so visit and work show the same time. 1 day
    /// 2 hours is told in full for the visit and cut to 8h for the work.
    /// </summary>
    [Theory]
    [InlineData("0.01:35:06", "00d 01h 35m 06s", "01h 35m 06s")]
    [InlineData("1.02:03:04", "01d 02h 03m 04s", "8h")]
    public void TheAbsenceIsToldToTheSecond(string away, string visit, string work)
    {
        using var world = new TestWorld(rows: WritePiles);
        var hand = new Hand(world.Game);
        WorldTests.Settle(hand);
        world.Get<ViewManager>().Enqueue(new IdleRewardView(TimeSpan.Parse(away), TimeSpan.FromHours(8), [(Wheat, 4)]));
        hand.WaitUntil(() => hand.Front is IdleRewardView);
        // The angle brackets mark both ends of the time. Without them the shorter text of the
        // first case would also match inside the longer one.
        foreach (string told in (string[])[visit, work]) Assert.Single(hand.All<Label>(hand.Front), label => label.Text.Contains($">{told}<"));
    }

    /// <summary>
    /// The pile holds 30 and the reward is 4 wheat. A stock of 30 leaves no room and 29 leaves room
    /// for one, and neither brings the offer; at 28 two would fit and the button shows.
    /// </summary>
    [Theory]
    [InlineData(30, false)]
    [InlineData(29, false)]
    [InlineData(28, true)]
    public void AnAdIsOfferedOnlyForWhatFindsRoom(int stock, bool isOffered)
    {
        using var world = new TestWorld(rows: WritePiles);
        var hand = new Hand(world.Game);
        WorldTests.Settle(hand);
        world.PileOf(StageType.Wheat).ChangeCount(stock);
        world.Get<ViewManager>().Enqueue(new IdleRewardView(TimeSpan.FromHours(9), TimeSpan.FromHours(8), [(Wheat, 4)]));
        hand.WaitUntil(() => hand.Front is IdleRewardView);
        hand.Wait(1);
        // The pattern is false for a missing button as well as for a hidden one.
        Assert.Equal(isOffered, hand.Find(IdleRewardView.DoubleId) is { IsVisible: true });
    }

    [Fact]
    public void AnAdBringsAsMuchAgain()
    {
        using var world = new TestWorld(rows: WritePiles);
        var hand = new Hand(world.Game);
        WorldTests.Settle(hand);
        world.Get<ViewManager>().Enqueue(new IdleRewardView(TimeSpan.FromMinutes(3), TimeSpan.FromHours(8), [(Wheat, 4)]));
        hand.WaitUntil(() => hand.Front is IdleRewardView);
        // Nobody works in this new world, so exactly 4 in the pile means that the reward was added
        // once. Afterwards the view must be gone without being closed by hand.
        hand.PressForAd(IdleRewardView.DoubleId, until: () => world.PileOf(StageType.Wheat).ProductCount == 4);
        Assert.Null(hand.Front);
    }
}
