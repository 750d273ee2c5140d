/*
 * Checks the timed events: when they open, what they pay, how scores and ranks pass between player
 * and server, and how the event list shows them. The longer tests work on an EventPlayer, which
 * holds the game, its clock, a server and a hand for the mouse, and which can skip time or restart
 * the game between two steps. A typical test reaches a run, sets the points, skips the run's
 * RemainingTime and then looks at what is paid or shown. The tests of rank bands and of list order
 * need no such player and feed their own numbers or entries.
 */
using Protocol;
using Qel.Data;
using Qel.Events;
using Qel.Miner;
using Qel.Online;
using Qel.Progression;
using Qel.Ui;
using Tests.Online;

namespace Tests.Events;

public class RotationTests
{
    [Fact]
    public void EventsOpenAtTheirLevel()
    {
        using var world = new TestWorld(name: EventPlayer.Home);
        var rotation = world.Get<EventServerManager>();
        world.RaisePlayerTo(9);
        world.Game.Advance(3);
        // At level 9 nothing may come, even after 3 seconds in which the rotation could have begun
        // a run.
        Assert.Null(rotation.Current);
        world.RaisePlayerTo(10);
        world.Game.Advance(1.5f);
        // Up to 1.5 seconds of the run are already gone, hence the rounding: 47.9996 hours count
        // as 48.
        Assert.Equal((1, 48), (rotation.Running!.Loop, Math.Round(rotation.Running.RemainingTime.TotalHours)));
    }

    [Fact]
    public void AnEventIsLaunchedClaimedAndLeftWithTheMouse()
    {
        using var player = new EventPlayer(EventServerType.Fiesta);
        var hand = player.Hand;
        var kind = player.Rotation.Running!;
        player.Settle();
        hand.CloseAll();
        foreach (var button in player.World.Scene.FindAll<HudButton>()) button.DropHand();
        hand.Open<EventListView>(HudRank.EventList.Id);
        hand.Open<PopupEventRewardView>(EventCard.GoIdOf("Fiesta"));
        hand.Press(PopupEventRewardView.LaunchId);
        player.Settle();
        hand.CloseAll();
        Assert.True(player.Data.IsInFiestaEvent);

        player.Data.CaravanPoint = 50;
        float gems = player.Data.Gem;
        hand.Open<PopupEventDetailView>(HudRank.CaravanEvent.Id);
        // Presses step 0 twice and then step 1, which 50 points do not reach. Each press counts as
        // done at once, whether it has an effect or not, so the 5 gems below show that only the
        // first one paid.
        foreach (int step in (int[])[0, 0, 1]) hand.Press(RewardTrack.IdOf(new(step, IsVip: false)), until: () => true);
        Assert.Equal(gems + 5, player.Data.Gem);
        // Without the pass this press claims nothing but leads to the purchase, which the next
        // line completes.
        hand.Press(RewardTrack.IdOf(new(0, IsVip: true)));
        hand.Buy(Qel.Shop.IAPPurchaseButton.BuyId, until: () => kind.HasPass);
        hand.WaitUntil(() => hand.Front is PopupEventDetailView);
        hand.Press(RewardTrack.IdOf(new(0, IsVip: true)), until: () => player.Data.Gem > gems + 5);
        // The gems were counted before the first claim, so 25 is the 5 of the free reward and 20
        // of the paid one.
        Assert.Equal(gems + 25, player.Data.Gem);

        hand.CloseAll();
        hand.Open<PopupEventDetailView>(HudRank.LeaderBoard.Id);
        Assert.NotNull(hand.Find("Rewards by rank"));
        hand.CloseAll();
        hand.Open<PopupExitBeanstalkEvent>(HudRank.ExitMap.Id);
        hand.Press(PopupExitBeanstalkEvent.ExitId);
        player.Settle();
        Assert.Equal(1, player.Data.CurrentWorld);
    }

    [Fact]
    public void AnOpenListFollowsItsEvents()
    {
        using var player = new EventPlayer(EventServerType.Caravan);
        player.Settle();
        player.Hand.CloseAll();
        player.Data.HasUnlockedEventList = true;
        foreach (var button in player.World.Scene.FindAll<HudButton>()) button.DropHand();
        player.Hand.Open<EventListView>(HudRank.EventList.Id);
        var view = (EventListView)player.Hand.Front!;
        var list = player.World.Get<EventList>();
        Assert.Equal(["Caravan"], view.GetLaunchableEvents().Select(card => card.EventName));

        var miner = list.Entries().Single(entry => entry.Name == "Miner");
        Assert.Equal(("<color=#709D26>03/08 - 03/10</color>", true), (miner.Tag, miner.HasNoti));
        // A tuple is evaluated from left to right, so Press has already run when HasNoti is read:
        // looking at the event once clears its mark.
        Assert.Equal(("Event is not started", false), (miner.Press(), miner.HasNoti));

        player.Data.CaravanPoint = 50; // a gift that keeps the event in the list
        player.Skip(player.Rotation.Running!.RemainingTime);
        // Checked right after the skip, while the ended event still heads the list. After another
        // 2.5 seconds it stands second, behind Beanstalk.
        Assert.Equal("Closed in <color=#709D26>Event Ended</color>", list.Entries()[0].Tag);
        player.Game.Advance(2.5f);
        Assert.Equal(["Beanstalk", "Caravan", "Miner", "Fiesta"], list.Entries().Select(entry => entry.Name));
        Assert.Empty(view.GetLaunchableEvents());
    }

    [Fact]
    public void ScoresReachTheServerSparinglyAndAlsoAfterARestart()
    {
        using var player = new EventPlayer(EventServerType.Caravan);
        player.Data.CaravanPoint = 20;
        player.Game.Advance(10);
        Assert.Equal(0, player.Server.CountOf(CmdId.RegisterLeaderboard)); // the first event is his own
        player.AwaitScheduledRun();
        player.Restart();
        player.Data.CaravanPoint = 20;
        player.Game.Until(() => player.Rotation.Running!.IsRegistered);
        // Twenty separate changes take the score from 20 to 40, yet a single submission is
        // expected for them all.
        for (int i = 0; i < 20; i++) player.Data.CaravanPoint++;
        var server = player.Game.Scope.Get<LeaderboardNetworkManager>();
        // Fetches the board again on each try, until the score of its only user is 40.
        player.Game.Until(() => player.Game.Await(server.GetLeaderboardTopList) && server.TopUser is [{ Score: 40 }]);
        Assert.Equal(1, player.Server.CountOf(CmdId.SubmitLeaderboardScore));
    }

    [Fact]
    public void StrangersOnTheBoardDoNotChangeTheRankThatIsPaid()
    {
        using var player = new EventPlayer(EventServerType.Caravan);
        player.AwaitScheduledRun();
        var kind = player.Rotation.Running!;
        player.Data.CaravanPoint = 9000;
        // Each of the three stands 234 points above the player's 9000, so the board must show him
        // behind them, while the rank he is paid for stays 1.
        var strangers = Enumerable.Range(0, 3).Select(number => new UserRankingInfo($"{number}", "Mal", 9234, 0, 0)).ToArray();
        string mine = JsonText.Of(new UserEventInfo("me", "Caravan", 1, 4, 9000, 0, false));
        // Only the answer to GetLeaderboard is made up; for any other command the function returns
        // null.
        player.Server.Spoil = command => command == CmdId.GetLeaderboard
            ? FlakyServer.Saying(new GetLeaderboardResponse { RetCode = 1, Top3Users = JsonText.Of(new TopUsers(strangers)), MyRanking = mine })
            : null;
        player.Game.Until(() => player.Game.Await(player.Game.Scope.Get<LeaderboardNetworkManager>().GetLeaderboardTopList));
        var board = player.Game.Scope.Get<EventLeaderboardManager>();
        board.UpdateLeaderboard();
        Assert.True(board.Rank > 3);
        player.Skip(kind.RemainingTime);
        player.Game.Advance(2);
        Assert.Equal((1, 9000), kind.Final);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARunThatAnotherServerMadeUpEndsAndTheNextOneComes(bool hasTrueStart)
    {
        using var player = new EventPlayer(EventServerType.Caravan);
        player.AwaitScheduledRun();
        // Either both dates are wrong or only the end is. A run with a true start must not be
        // taken for a scheduled one on that ground alone.
        if (!hasTrueStart) player.Data.EventStartDate = player.Game.Wall.Local.AddDays(-1);
        // With this end the run would never be over by itself, so the restart has to notice that
        // it does not belong to the schedule.
        player.Data.EventEndDate = new(9999, 12, 31);
        player.Restart();
        player.Hand.CloseAll();
        player.AwaitScheduledRun();
        var (start, end) = (player.Data.EventStartDate, player.Data.EventEndDate);
        // Start and end are compared as a pair, since one matching date could be left over from
        // the made-up run.
        Assert.Contains(player.Game.Scope.Get<NetworkManager>().EventConfigs!, run => (run.StartDate, run.EndDate) == (start, end));
    }

    /// <summary>The clock was ahead by a day for some seconds, three hours before.</summary>
    [Fact]
    public void AnEventThatAWrongClockHasBegunLastsAsLongAsForEverybody()
    {
        using var player = new EventPlayer(EventServerType.Caravan);
        player.AwaitScheduledRun();
        player.Skip(player.Rotation.Running!.RemainingTime);
        player.Settle();
        player.LetClockHold();
        var next = player.Game.Scope.Get<NetworkManager>().EventConfigs!.Where(run => run.StartDate > player.Game.Wall.Local).MinBy(run => run.StartDate)!;
        // Stops three hours before the next run, at a moment when none is running.
        player.Skip(next.StartDate - player.Game.Wall.Local - TimeSpan.FromHours(3));
        player.Settle();
        Assert.Null(player.Rotation.Running);
        // One day ahead, back again, then 4 hours on: from 3 hours before the start this ends 1
        // hour after it. Of the 48 hours 47 must be left, whereas a run counted from the wrong
        // clock would show another number.
        foreach (int hours in (int[])[24, -24, 4])
        {
            player.Skip(TimeSpan.FromHours(hours));
            player.Settle();
        }
        Assert.Equal(next.Name, player.Rotation.Running!.Name);
        Assert.Equal(47, player.Rotation.Running.RemainingTime.TotalHours, tolerance: 0.1);
    }

    /// <summary>Each run is played to 50 points, which reach the first step, or to the top of track and board.</summary>
    [Fact]
    public void AMonthOfEventsPaysEverythingOnceAndMixesNoPurses()
    {
        using var player = new EventPlayer();
        // The fixed seed gives the same skips and restarts each time, so a failure can be
        // repeated.
        var random = new Random(5);
        player.Settle();
        player.Hand.CloseAll();
        var gold = player.Data.Gold;
        var runs = 0;
        // The header has no step, because the clock is moved by the skips and restarts in the
        // body. Each way through the loop must move it, or the loop would not end.
        for (var end = player.Game.Wall.Utc.AddDays(30); player.Game.Wall.Utc < end;)
        {
            // Both a time without a run and a run of another kind go this way: 8 to 29 hours are
            // skipped and the loop looks again.
            if (player.Rotation.Running is not CaravanEvent kind)
            {
                player.Skip(TimeSpan.FromHours(random.Next(8, 30)));
                player.Settle();
                player.LetClockHold();
                player.Hand.CloseAll();
                continue;
            }
            // A new run must start clean, with no points, pass or claims left from the run before.
            Assert.Equal((0, false, 0), (kind.Points, kind.HasPass, kind.Claims.Value.Count));
            player.Enter(kind);
            player.Hand.CloseAll();
            int welcome = runs == 0 ? 200 + 10 : 200; // what a new purse holds, and an emptied one does not
            Assert.Equal((1500, welcome, 1), (player.Data.Gold, player.Data.Elixir, player.Data.Level));
            // Gold earned in the event's world must not turn up at home, where the check after the
            // run expects the old amount.
            player.Data.Gold += 77;
            player.World.RaisePlayerTo(3);
            player.Data.CaravanPoint = runs % 2 == 0 ? 50 : 9000;
            float gems = player.Data.Gem;
            // One minute past the end. Points alternate and every third run ends on the map, so
            // six runs, the least allowed below, cover both scores with both ways of ending.
            LiveThroughTheEnd(player, kind.RemainingTime + TimeSpan.FromMinutes(1), random, endsOnMap: runs % 3 == 0);
            // Gems are the one purse that grows: by 5 for the first step, or by 90 and 300 for the
            // top of track and board.
            Assert.Equal((1, gold, gems + (runs % 2 == 0 ? 5 : 90 + 300)), (player.Data.CurrentWorld, player.Data.Gold, player.Data.Gem));
            runs++;
        }
        Assert.InRange(runs, 6, 9);
    }

    /// <summary>
    /// Passes the end of a run in the open game or while the player is away, then takes the track's
    /// reward and the board's, in the order in which they come up. Restarts may fall between the
    /// steps, so a reward that is lost or paid twice shows in the caller's count of gems.
    /// </summary>
    static void LiveThroughTheEnd(EventPlayer player, TimeSpan left, Random random, bool endsOnMap)
    {
        if (endsOnMap) player.Skip(left);
        else player.Restart(away: left);
        player.Settle();
        MaybeRestart();
        player.Hand.Await<PopupEventDetailView>();
        // Waits for the claim to be recorded, not just for the press, since a restart may follow
        // at once.
        player.Hand.Press(RewardTrack.IdOf(new(0, IsVip: false)), until: () => player.Rotation.Current!.Claims.Value is [{ IsClaimed: true }, ..]);
        if (new EventTrack(player.Rotation.Current!).HasClaimRewardItem()) MaybeRestart(); // or the track would not open again
        player.Hand.Close(player.Hand.Await<PopupEventDetailView>());
        player.Settle();
        MaybeRestart();
        player.Hand.Close(player.Hand.Await<PopupClaimLeaderboardReward>());
        player.Settle();
        MaybeRestart();
        player.Hand.CloseAll();

        void MaybeRestart()
        {
            // One chance in three, drawn from the caller's Random, so the places of the restarts
            // follow from its seed.
            if (random.Next(3) == 0) player.Restart();
        }
    }

    [Theory]
    [InlineData(0, 800, 200)]
    [InlineData(20, 800, 160)]
    [InlineData(50, 800, 100)]
    [InlineData(350, 800, 30)]
    [InlineData(600, 800, 8)]
    [InlineData(500, 500, 4)]
    public void RanksFallEvenlyBetweenTheBands(float points, float third, int rank)
    {
        // Points of 500, 200 and 50 mean ranks 10, 50 and 100, with a straight line between them.
        // 350 lies halfway from 200 to 500, so the rank is halfway from 50 to 10, which is 30. 600
        // is a third of the way from 500 to the third leader's 800, which gives 8 between 10 and
        // 4. If the third leader has 500 too, that band has no width and the rank is 4.
        var rules = new BoardRules(5, null, [10, 50, 100], [], [], []);
        Assert.Equal(rank, rules.ComputeMyRank(points, [500, 200, 50], [new(), new(), new() { Point = third }]));
    }

    [Fact]
    public void RivalsKeepTheirNamesAndTheServersBestStandAmongThem()
    {
        using var player = new EventPlayer(EventServerType.Caravan);
        player.Data.LeaderboardId = "me";
        var ranking = new Ranking(player.Rotation.Running!, player.Data, avatarCount: 3, player.Game.Random);
        var early = ranking.Compute([]);
        player.Skip(TimeSpan.FromHours(30));
        // The entry with the player's own id is left out despite its 9999 points. The stranger's
        // 6100 falls between the rivals' 6300 and 6000 and pushes the third rival off the board.
        var late = ranking.Compute([new("me", "Me", 9999, 0, 0), new("other", "<b>Other", 6100, 0, 0)]);
        Assert.Equal([early.Leaders[0].Name, "<b>Other", early.Leaders[1].Name], late.Leaders.Select(leader => leader.Name));
        Assert.Equal([6300, 6100, 6000], late.Leaders.Select(leader => leader.Point));
        Assert.NotEqual(late.Leaders[0].PlayingTime, late.Leaders[2].PlayingTime);
    }

    /// <summary>The player may be about to press one of them.</summary>
    [Fact]
    public void TheListKeepsItsOrderWhileItIsOpen()
    {
        using var world = new TestWorld();
        List<Entry> entries = [new("Mine"), new("Carnival"), new("Beach")];
        // The view gets a function instead of the list, so it sees the new list that is assigned
        // below while it is open.
        var list = new EventListView(() => entries);
        world.Game.Call(() => world.Get<ViewManager>().Show(list));
        world.Game.Advance(1);
        entries = [new("Beach"), new("Beanstalk"), new("Mine")];
        world.Game.Advance(2);
        // Carnival is gone, Mine and Beach keep their old order although the new list has Beach
        // first, and the newcomer Beanstalk goes to the end.
        Assert.Equal(["Mine", "Beach", "Beanstalk"], new Qel.DevTools.Hand(world.Game).All<EventCard>(list).Select(card => card.EventName));
    }

    /// <summary>
    /// An entry that differs from others by its name alone. As a record it is compared by that
    /// name, so the Beach of the second list equals the Beach of the first.
    /// </summary>
    sealed record Entry(string Name) : IEventEntry
    {
        public EventSkin Skin => CaravanEvent.SkinOf(EventSkinType.Caravan);
        public bool IsShown => true;
        public bool IsLaunchable => false;
        public TimeSpan Time => default;
        public string Tag => "";
        public string? Press() => null;
    }

    [Fact]
    public void ReportsFromTheMineNameARankOnlyFromItsLeastPointsOn()
    {
        using var player = new EventPlayer(EventServerType.Miner);
        player.Enter(player.Rotation.Running!);
        // This is a function, called anew for each check, so it reports the points of that moment.
        var standing = player.Game.Scope.Get<Qel.Analytics.LogManager>().EventStanding;
        int least = player.Game.Scope.Get<MinerConfig>().MinMinerPoint;
        player.Data.MinerPoint = least - 1;
        Assert.False(standing().IsOnBoard);
        player.Data.MinerPoint = least;
        Assert.True(standing().IsOnBoard);
    }
}
