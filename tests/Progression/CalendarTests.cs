/*
 * Checks daily tasks, the season pass and the goals behind them against a clock that the test
 * sets. Open starts a world at a given time in the folder of the test, so several worlds opened
 * one after the other act as one player who leaves and returns. Do and ReachLevels publish deeds
 * instead of playing them, and Hand presses the buttons on the screen. A world has to be disposed
 * before the next one opens, as the save passes between them.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Engine.Input;
using Engine.Interface;
using Qel.Data;
using Qel.DevTools;
using Qel.Features;
using Qel.Progression;
using Qel.Shop;
using Qel.Ui;

namespace Tests.Progression;

/// <summary>Daily tasks and the season pass.</summary>
public sealed class CalendarTests
{
    /// <summary>
    /// Noon in the local zone, turned into UTC, so adding 12 hours leads to the local midnight at
    /// which tasks change.
    /// </summary>
    static readonly DateTime noon = new DateTime(2030, 3, 5, 12, 0, 0, DateTimeKind.Local).ToUniversalTime();
    /// <summary>
    /// The test runner makes a new instance for each case, so cases do not share a folder but the
    /// worlds within one case do.
    /// </summary>
    readonly string folder = TestFolder.Create();

    TestWorld Open(DateTime time, Action<Tables>? rows = null)
    {
        var world = new TestWorld(folder, utc: time, rows: rows);
        // Both features are unlocked by hand, and the second that follows lets the managers react
        // before the test looks at them.
        world.Get<TaskBook>().HasUnlockedDailyTask = world.Get<PassBook>().HasUnlockedKelvraPass = true;
        world.Game.Advance(1);
        return world;
    }

    /// <summary>
    /// Publishes the same deed several times over: times is the number of messages, count the
    /// amount within each, so 800 wheat can be one message while 100 orders are 100.
    /// </summary>
    static void Do(TestWorld world, QuestKey key, ResourceType product = default, int count = 1, int times = 1)
    {
        for (int i = 0; i < times; i++) world.Game.Broker.Publish(new PlayerDid(key, new() { ResourceType = product, Count = count }));
    }

    /// <summary>
    /// A message of 100 flowers is worth one level of the pass, so two of them lead from step 1 to
    /// step 3.
    /// </summary>
    static void ReachLevels(TestWorld world, int levels) => Do(world, QuestKey.CollectXResource, ResourceType.Flower, count: 100, times: levels);

    [Fact]
    public void TasksArePaidOnceLastTheDayAndAreNewAtMidnight()
    {
        int[] drawn;
        using (var world = Open(noon))
        {
            var daily = world.Get<DailyTaskManager>();
            var hand = new Hand(world.Game);
            drawn = [.. daily.Tasks.Select(task => task.Id)];
            Assert.Equal(10, drawn.Distinct().Count());
            Assert.False(daily.ClaimTask(daily.Tasks[0]));
            Do(world, QuestKey.CompleteXOrder, times: 100);
            Do(world, QuestKey.BuyXOrc, times: 40);
            Do(world, QuestKey.CollectXResource, ResourceType.Wheat, 800);
            var first = daily.Checkpoints.First();
            // Tasks that are merely done do not count for a checkpoint; it opens after the three
            // claims below.
            Assert.False(daily.CanClaim(first));
            // The list is fixed before the loop, because each claim changes what CanClaim answers.
            foreach (var task in daily.Tasks.Where(daily.CanClaim).Take(3).ToList())
            {
                WorldTests.Settle(hand);
                hand.Open<KelvraPassView>(HudRank.DailyTask.Id);
                hand.Press(DailyTaskView.IdOf(task), until: () => daily.IsClaimed(task));
                Assert.False(daily.ClaimTask(task));
            }
            float gems = world.UserData.Gem;
            // The first claim must succeed and the second fail, and the gems below rise by one
            // reward of 10 only.
            Assert.True(daily.ClaimAccumulationReward(first) && !daily.ClaimAccumulationReward(first));
            Assert.Equal(gems + 10, world.UserData.Gem);
        }
        // A clock set back by a day must not draw new tasks, and neither must a start 30 seconds
        // before midnight.
        foreach (var time in (DateTime[])[noon.AddDays(-1), noon.AddHours(12).AddSeconds(-30)])
        {
            using var world = Open(time);
            var daily = world.Get<DailyTaskManager>();
            Assert.Equal(drawn, daily.Tasks.Select(task => task.Id));
            Assert.Equal(3, daily.ClaimedTaskCount);
            // Together with the second spent in Open this passes midnight only in the second case,
            // where the claimed tasks fall back to 0.
            world.Game.Advance(35);
            Assert.Equal(time > noon ? 0 : 3, daily.ClaimedTaskCount);
        }
    }

    /// <summary>
    /// With 0 the world is open when midnight comes; with 2 the player returns two days later and
    /// must be paid on his return.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void MidnightPaysForWhatWasDoneAndNotTaken(int daysAway)
    {
        var world = Open(noon);
        var daily = world.Get<DailyTaskManager>();
        Do(world, QuestKey.CompleteXOrder, times: 100);
        Do(world, QuestKey.BuyXOrc, times: 40);
        Do(world, QuestKey.CollectXResource, ResourceType.Wheat, 800);
        var done = daily.Tasks.Where(daily.CanClaim).ToList();
        // Adds up the gems as if each finished task had been claimed: the rewards of the tasks and
        // of those checkpoints whose number of tasks is reached.
        var owed = done.Select(task => task.Goal.Reward)
            .Concat(daily.Checkpoints.Where(checkpoint => checkpoint.TaskCount <= done.Count).Select(checkpoint => checkpoint.Reward))
            .Where(reward => reward.Currency == CurrencyType.Gem).ToList();
        float gems = world.UserData.Gem;
        // Without this an empty list would let the comparison of gems pass while nothing was paid.
        Assert.NotEmpty(owed);
        if (daysAway > 0)
        {
            world.Dispose();
            world = Open(noon.AddDays(daysAway));
        }
        else world.Game.Wall.Set(noon.AddHours(12));
        world.Game.Advance(3);
        Assert.Equal(gems + owed.Sum(reward => reward.Amount), world.UserData.Gem);
        world.Dispose();
    }

    [Fact]
    public void TheButtonOfATaskOutlastsDeedsThatCountForOthers()
    {
        using var world = Open(noon);
        var daily = world.Get<DailyTaskManager>();
        var hand = new Hand(world.Game);
        Do(world, QuestKey.CompleteXOrder, times: 100);
        WorldTests.Settle(hand);
        hand.Open<KelvraPassView>(HudRank.DailyTask.Id);
        hand.Wait(1);
        var task = daily.Tasks.First(daily.CanClaim);
        // The button is found before the next deed and pressed after it, so a list that rebuilt
        // its rows on each deed would leave this object dead.
        var button = hand.Find(DailyTaskView.IdOf(task))!;
        Do(world, QuestKey.CollectXResource, ResourceType.Wheat);
        hand.Wait(0.1f);
        hand.Press(button, until: () => daily.IsClaimed(task));
    }

    [Fact]
    public void NoTaskAsksForWhatNobodyMakesYet()
    {
        using var world = Open(noon);
        // Wheat is the one product made so far, so tasks may name wheat or no product, and no
        // stage at all.
        world.Open(StageType.Wheat);
        Assert.All(world.Get<DailyTaskManager>().Tasks, task => Assert.True(
            task.Goal.Row is { ResourceType: ResourceType.None or ResourceType.Wheat, ProductionStageType: StageType.None }));
    }

    [Fact]
    public void AnotherSheetLeavesTheTasksOfTheDayAsTheyAre()
    {
        (int, QuestKey, string, float, RewardData)[] before;
        using (var world = Open(noon))
        {
            Do(world, QuestKey.CompleteXOrder, times: 7);
            Do(world, QuestKey.BuyXOrc, times: 7);
            before = Look(world);
        }
        // The same hour is opened with a table in which each row asks for something else; tasks
        // already drawn must keep their goal, progress and reward.
        using (var world = Open(noon, Change)) Assert.Equal(before, Look(world));

        static void Change(Tables tables) =>
            Array.Fill(tables.Read<DailyTaskConfig>(TestWorld.Name).TaskConfigDatas, new() { QuestKey = QuestKey.UpgradeXStage, QuestValue = "3" });

        static (int, QuestKey, string, float, RewardData)[] Look(TestWorld world) => [.. world.Get<DailyTaskManager>().Tasks.Select(task =>
            (task.Id, task.Goal.Row.QuestKey, task.Goal.Row.QuestValue, task.Goal.Value, task.Goal.Reward))];
    }

    /// <summary>They kept only the places of the rows, some of which ask for other things now.</summary>
    [Fact]
    public void TasksOfOlderVersionsAreStillToServeCustomers()
    {
        using (var world = Open(noon))
        {
            // Puts four tasks into the save by their numbers alone, each with a progress of 9.
            world.Get<TaskBook>().Present.QuestValueDic = ((int[])[1, 5, 6, 15]).ToDictionary(id => id, _ => new QuestGoal { Value = 9 });
            Do(world, QuestKey.CompleteXOrder); // saves them
            world.UserData.SaveMapData();
            // Without this entry the save holds no rows for the tasks, only their numbers.
            world.Game.Preferences.Remove("DAILY_TASK_ROWS");
        }
        using (var world = Open(noon))
        {
            // One served customer must move all four from 9 to 10, which shows that each of them
            // counts customers.
            Do(world, QuestKey.CompleteXOrder);
            (float, int, RewardData)[] expected =
            [
                (10, 50, new(QuestRewardType.GachaNormal, 1)),
                (10, 10, new(QuestRewardType.Gem, 3)),
                (10, 70, new(QuestRewardType.GachaAdvance, 1)),
                (10, 35, new(QuestRewardType.GachaNormal, 1)),
            ];
            Assert.Equal(expected, world.Get<DailyTaskManager>().Tasks.Select(task => (task.Goal.Value, task.Goal.Target, task.Goal.Reward)));
        }
        // The next day draws from the present table, where at most two tasks of this kind may come
        // up together.
        using (var world = Open(noon.AddDays(1)))
            Assert.True(world.Get<DailyTaskManager>().Tasks.Count(task => task.Goal.Row.QuestKey == QuestKey.CompleteXOrder) <= 2);
    }

    [Fact]
    public void TasksMoveOnlyWhenThePointerHasLeftThem()
    {
        using var world = Open(noon);
        var daily = world.Get<DailyTaskManager>();
        var hand = new Hand(world.Game);
        Do(world, QuestKey.CompleteXOrder, times: 100);
        Do(world, QuestKey.CollectXResource, ResourceType.Wheat, 800);
        WorldTests.Settle(hand);
        hand.Open<KelvraPassView>(HudRank.DailyTask.Id);
        hand.Wait(1);
        var done = daily.Tasks.Where(task => daily.CanClaim(task) && task.Goal.Reward.Currency != null).Take(3).ToList();
        // The places are measured before the first claim, so the taps below hit their tasks only
        // if no row moves meanwhile.
        var places = done.ConvertAll(PlaceOf);
        var rows = RowsToClaim();
        foreach (var (task, place) in done.Zip(places))
        {
            world.Game.Handle(new PointerMoved(place));
            hand.Wait(0.2f);
            world.Game.Tap(place);
            hand.Wait(0.2f);
            Assert.True(daily.IsClaimed(task));
        }
        // Moving the pointer to the corner takes it off the list, which is now free to close up.
        world.Game.Handle(new PointerMoved(new(2, 2)));
        hand.Wait(0.2f);
        // The remaining tasks take the upper places: as many rows as were claimed fall away at the
        // lower end.
        Assert.Equal(rows.SkipLast(done.Count), RowsToClaim());

        Vector2 PlaceOf(DailyTask task) => hand.Find(DailyTaskView.IdOf(task))!.CenterOnScreen;
        List<float> RowsToClaim() => [.. daily.Tasks.Where(daily.CanClaim).Select(task => PlaceOf(task).Y).Order()];
    }

    [Fact]
    public void TasksAndSeasonOfAClockThatWasYearsAheadGoOnFromToday()
    {
        // This start saves tasks and season with a date five years ahead; the next two must not
        // wait for that date to come round.
        Open(noon.AddYears(5)).Dispose();
        Open(noon).Dispose();
        using var world = Open(noon.AddDays(1));
        Assert.True(world.Get<DailyTaskManager>().IsNewTaskData);
        // One day after the start at noon, 12 or 13 days of the season must be left.
        Assert.Matches("^1[23]d", world.Get<KelvraPassManager>().Season.Time);
    }

    [Fact]
    public void ASeasonThatWasClosedByAWrongClockGoesOn()
    {
        Open(noon).Dispose();
        // Forty days ahead the season is over and pays out what was unclaimed, including the free
        // reward of step 0.
        using (var ahead = Open(noon.AddDays(40))) ahead.Get<KelvraPassManager>().UnclaimedReward();
        using var world = Open(noon.AddDays(1));
        ReachLevels(world, 1);
        WorldTests.Settle(new(world.Game));
        Assert.NotNull(new Hand(world.Game).Find(HudRank.KelvraPass.Id));
        // One level opens step 1. Step 0 is missing here because it was paid during the start with
        // the wrong clock.
        Assert.Equal([new(1, IsVip: false)], world.Get<KelvraPassManager>().Unclaimed);
    }

    [Theory]
    [InlineData(QuestKey.SpendXCurrency)]
    [InlineData(QuestKey.UpgradeXStage)]
    [InlineData(QuestKey.CompleteXTradingDock)]
    internal void WhatWasDoneBeforeDoesNotCount(QuestKey key)
    {
        using var world = new TestWorld();
        // Totals from before the goal, far above its target of 2; had the goal started from them,
        // it would be reached at once.
        world.UserData.GoldSpent = 50;
        world.UserData.UpgradeCount = 50;
        world.Get<Harbour>().GeneratedOrderCount = 50;
        var goal = new Goal(new() { QuestKey = key, QuestValue = "2" }, new() { IsNew = true }, world.Get<Clan>(), isTask: true);
        goal.Hear(key, new() { CurrencySpend = 1 });
        // Only the one deed heard since the goal began counts, so it stands at 1 of 2.
        Assert.Equal((1, false), (goal.Value, goal.IsReached));
    }

    [Fact]
    public void ATaskToBuyOrcsIsNotDoneBecauseAllPlacesAreTaken()
    {
        using var world = new TestWorld();
        world.Staff(StageType.Wheat, level: 1);
        // Fills the six slots, so there is no place left for another orc when the purchase is
        // reported.
        for (int slot = 0; slot < 6; slot++) world.UserData.AddWorkerItemUI(slot, 1);
        var goal = new Goal(new() { QuestKey = QuestKey.BuyXOrc, QuestValue = "40" }, new() { IsNew = true }, world.Get<Clan>(), isTask: true);
        goal.Hear(QuestKey.BuyXOrc, new());
        Assert.Equal((1, 40, false), (goal.Value, goal.Target, goal.IsReached));
    }

    [Fact]
    public void NoMoreThanTwoCustomersInARowDoTheSame()
    {
        using var world = Open(noon);
        // Writes 200 results as letters, so that runs can be searched with a pattern.
        string drops = string.Concat(Enumerable.Range(0, 200).Select(_ => world.Get<Flowers>().GenerateFlowerEvent() ? 'F' : '-'));
        Assert.DoesNotMatch("FFF|---", drops);
        // Pairs of both kinds must occur, so the results do not simply alternate.
        Assert.Matches("FF.*--", drops);
    }

    [Fact]
    public void LevelsComeOneByOneAndThePremiumTrackPaysThoseBefore()
    {
        using var world = Open(noon);
        var pass = world.Get<KelvraPassManager>();
        var hand = new Hand(world.Game);
        ReachLevels(world, 2);
        // Two levels lead to step 3, and the free rewards of steps 0, 1 and 2 are waiting.
        Assert.Equal((3, 3), (pass.CurrentStep, pass.Unclaimed.Count()));
        WorldTests.Settle(hand);
        hand.Open<KelvraPassView>(HudRank.KelvraPass.Id);
        hand.Press(RewardTrack.IdOf(new(0, false)), until: () => world.UserData.Gem == 5);
        // Pressing a premium reward before the track is bought leads to the purchase instead of a
        // payment.
        hand.Open<KelvraPassBuyIAPView>(RewardTrack.IdOf(new(0, true)));
        hand.Buy(IAPPurchaseButton.BuyId, until: () => pass.IsActivated);
        // Two free rewards are left after the claim, and the purchase adds the premium ones of all
        // three steps: 2 + 3 = 5.
        Assert.Equal(5, pass.Unclaimed.Count());
    }

    [Fact]
    public void TheTasksCountTheTimeToMidnightLikeAClock()
    {
        // The clock shows 22:57, which leaves 1:03 to midnight; the seconds spent on opening the
        // view make it 01:02 or 01:01.
        using var world = Open(noon.AddHours(10).AddMinutes(57));
        var hand = new Hand(world.Game);
        WorldTests.Settle(hand);
        hand.Open<KelvraPassView>(HudRank.DailyTask.Id);
        Assert.Contains(hand.All<Label>(), label => Regex.IsMatch(label.Text, "^Progress will be reset in <color=#709D26>01:0[12]:[0-5][0-9]</color>$"));
    }

    /// <summary>
    /// Hours count from the first start and the season lasts 24 * 14 = 336. With 30.5 hours left
    /// the text is 1d 6h, and 1.51 hours leave a margin for the second spent in Open. A clock 12
    /// hours early shows no more than the full length, and after the end the text is empty.
    /// </summary>
    [Theory]
    [InlineData(-12, "13d 23h")]
    [InlineData(24 * 14 - 30.5, "1d 6h")]
    [InlineData(24 * 14 - 1.51, "1h 30m")]
    [InlineData(24 * 14 + 0.01, "")]
    public void TheSeasonCountsDown(double hoursLater, string time)
    {
        Open(noon).Dispose();
        using var world = Open(noon.AddHours(hoursLater));
        Assert.Equal(time, world.Get<KelvraPassManager>().Season.Time);
    }

    [Fact]
    public void TheEndOfTheSeasonPaysWhatIsLeftOnceAndLeavesTheDailyTasks()
    {
        using (var world = Open(noon)) ReachLevels(world, 3);
        // The second start repeats the first one, and the same totals of gems and tickets show
        // that nothing is paid twice.
        for (int start = 0; start < 2; start++)
        {
            using var world = Open(noon.AddDays(15));
            var hand = new Hand(world.Game);
            // Flowers collected after the end must no longer raise the pass or add to its rewards.
            ReachLevels(world, 2);
            WorldTests.Settle(hand);
            Assert.Equal((10, 1, true), (world.UserData.Gem, world.UserData.AdTicket, world.Get<PassBook>().HasKelvraPassCompleted));
            Assert.Null(hand.Find(HudRank.KelvraPass.Id));
            hand.Open<KelvraPassView>(HudRank.DailyTask.Id);
            Assert.Single(hand.All<DailyTaskView>());
            Assert.Null(hand.Find(Tabs.IdOf("Daily tasks"))); // there is nothing else to choose
        }
    }

    [Fact]
    public void WhoeverLooksOnWhileTheSeasonEndsIsAskedBeforeHeLeaves()
    {
        using var world = Open(noon);
        var pass = world.Get<KelvraPassManager>();
        var hand = new Hand(world.Game);
        // Takes the one free reward open at the start, so none of that kind is outstanding when
        // the season ends.
        pass.ClaimReward(new(0, false));
        WorldTests.Settle(hand);
        var view = hand.Open<KelvraPassView>(HudRank.KelvraPass.Id);
        // The clock jumps past the end while the view stays open, so the view has to notice it by
        // itself.
        world.Game.Wall.Set(noon.AddDays(15));
        hand.Wait(2);
        hand.Open<PopupConfirmationView>(PopupView.CloseId);
        // Answering no must lead back to the same view, and the next attempt to close has to ask
        // again.
        hand.Press(PopupConfirmationView.NoId, until: () => hand.Front == view);
        hand.Wait(1);
        hand.Open<PopupConfirmationView>(PopupView.CloseId);
        hand.Press(PopupConfirmationView.YesId, until: () => !view.IsOpen);
        Assert.True(world.Get<PassBook>().HasKelvraPassCompleted);
    }
}
