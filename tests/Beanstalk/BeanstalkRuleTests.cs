using Engine.Input;
using Qel.Beanstalk;
using Qel.Data;
using Qel.Progression;
using Qel.Shop;
using Qel.Ui;
using static Qel.Data.QuestRewardType;

namespace Tests.Beanstalk;

public sealed class BeanstalkRuleTests : IDisposable
{
    readonly BeanstalkWorld run = new();

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData("Map_World_01", 12, false)]
    [InlineData("Map_World_02", 6, false)]
    [InlineData("Map_World_02", 7, true)]
    [InlineData("Map_World_03", 1, true)]
    public void ItOpensAtALevelOfTheSecondWorld(string name, int level, bool opens)
    {
        using var world = new TestWorld(name: name);
        world.RaisePlayerTo(level);
        world.Game.Advance(8);
        Assert.Equal(opens, world.Get<BeanstalkEventManager>().IsActivated);
    }

    [Fact]
    public void AClearedBranchOpensTheOneAboveAndItsNeighbourButCloudsWaitForBeans()
    {
        Assert.Equal("OL LL LL LL LL LL", Statuses());
        run.Clear(0, 0);
        Assert.Equal("CO OL LL LL LL LL", Statuses());
        for (int floor = 1; floor < 5; floor++) run.Clear(floor, 0);
        Assert.Equal("CO CO CO CO CO LL", Statuses());

        run.Harvest.ClaimReward(run[0, 0]);
        run.Harvest.ClaimReward(run[2, 0]);
        run.Player.ChangeBeans(BeanstalkFruitType.Normal, -10); // what is spent still counts
        Assert.True(run[5, 0].IsLocked);
        run.Harvest.ClaimReward(run[4, 0]);
        Assert.Equal("CO CO CO CO CO OL", Statuses());

        string Statuses() => string.Join(' ', Enumerable.Range(0, 6).Select(floor => $"{$"{run[floor, 0].Status}"[0]}{$"{run[floor, 1].Status}"[0]}"));
    }

    [Fact]
    public void AFaceIsSoldOnceAndNotAgainInTheNextRun()
    {
        var shop = run.World.Get<BeanShop>();
        run.Player.ChangeBeans(BeanstalkFruitType.Normal, 1000);
        Assert.True(shop.Buy(Face()));
        run.Player.ActivateBeanstalkEvent(run.Game.Wall.Utc);
        run.Player.ChangeBeans(BeanstalkFruitType.Normal, 1000);
        Assert.False(shop.CanBuy(Face()));

        BeanstalkShopItemData Face() => shop.Items.Find(item => shop.RowOf(item).RewardType == Avatar)!;
    }

    [Theory]
    [InlineData(false, false, 3600)]
    [InlineData(true, false, 4200)]
    [InlineData(false, true, 7200)]
    public void AnHourAwayDoesTheWorkOfAnHour(bool hasAd, bool isBought, double work)
    {
        var top = StaffTop();
        if (hasAd) run.Events.ActivateBeanstalkDoubleSpeed();
        if (isBought) run.Events.PurchaseBeanstalkDoubleSpeed();
        run.ComeBackAfter(3600);
        Assert.Equal(Math.Min(work, top.Workload), run[29, 0].WorkProgress, tolerance: 2);
        Assert.Equal(isBought, run.Events.IsDoubleSpeed);
    }

    [Fact]
    public void AnHourWatchedLeavesTheSameWorkAsAnHourAway()
    {
        StaffTop();
        double away = WorkOf(() => run.ComeBackAfter(3600));
        run[29, 0].WorkProgress = 0;
        run.Events.SessionCount = 1;
        run.OpenTree();
        Assert.Equal(away, WorkOf(() => run.Game.Advance(3600)), tolerance: 2);
        Assert.Equal(4200, away, tolerance: 2);

        double WorkOf(Action hour)
        {
            double before = run[29, 0].WorkProgress;
            run.Events.ActivateBeanstalkDoubleSpeed();
            hour();
            Assert.True(run.Events.CanDoubleSpeed);
            return run[29, 0].WorkProgress - before;
        }
    }

    /// <summary>A journey takes the work up from the record, as a start after a crash does.</summary>
    [Fact]
    public void SteadyWorkIsNotStoredYetNothingIsLostOrDoubled()
    {
        var top = StaffTop();
        var stamp = run.Player.BeanstalkScheduleData.LastActiveTime;
        run.Game.Advance(100);
        Assert.Equal(stamp, run.Player.BeanstalkScheduleData.LastActiveTime);
        run.Events.ActivateBeanstalkDoubleSpeed();
        run.Game.Advance(50);
        run.World.Enter("Map_World_02");
        Assert.InRange(top.WorkProgress, 200, 208);
    }

    [Theory]
    [InlineData(1000, 1020)]
    [InlineData(-1000, 20)]
    public void AClockThatJumpsInMidPlayOnlyEverAddsWork(int jump, int work)
    {
        StaffTop();
        run.Game.Advance(10);
        run.Game.Wall.Set(run.Game.Wall.Utc.AddSeconds(jump));
        run.Game.Advance(10);
        run.Tree.Init();
        Assert.Equal(work, run[29, 0].WorkProgress, tolerance: 1);
    }

    [Fact]
    public void WorkGoesOnWhileTheWindowIsHiddenAndInAnotherWorld()
    {
        var top = StaffTop();
        run.Game.Advance(2);
        run.Game.Handle(new VisibilityChanged(false));
        run.Game.Wall.Set(run.Game.Wall.Utc.AddSeconds(100));
        run.Game.Handle(new VisibilityChanged(true));
        run.World.Enter("Map_World_02");
        run.Game.Advance(10);
        Assert.InRange(top.WorkProgress, 112, 116);
    }

    [Fact]
    public void AClockSetBackTakesNoWorkAway()
    {
        StaffTop();
        run.Events.ActivateBeanstalkDoubleSpeed();
        run.Game.Advance(10.5f);
        run.ComeBackAfter(-5000);
        Assert.InRange(run[29, 0].WorkProgress, 21, 23);
    }

    [Fact]
    public void BoughtDoubleSpeedIsAnnouncedOnce()
    {
        int told = 0;
        using var listening = R3.ObservableSubscribeExtensions.Subscribe(run.Events.OnTransitionDoubleSpeedState, _ => told++);
        run.Events.PurchaseBeanstalkDoubleSpeed();
        run.Game.Advance(2);
        Assert.Equal((1, true), (told, run.Events.IsDoubleSpeed));
    }

    [Fact]
    public void TheDoubleRewardPaysWhatWasPickedOnceMoreAndTheRestTwice()
    {
        foreach (var (floor, side) in ((int, int)[])[(0, 0), (5, 0), (7, 0), (6, 1), (12, 1), (1, 1)]) run[floor, side].Status = BeanstalkFloorStatus.Cleared;
        run.Player.AddRewardUnclaim(1, 1, BeanstalkPolychromeFruit, 1, StageType.None);
        RewardData[] paid = [new(BeanstalkNormalFruit, 205), new(Token, 4, StageType.Wheat), new(GachaNormal, 1), new(Token, 2, StageType.Syrup)];
        Assert.Equal(paid, run.Harvest.PurchaseBeanstalkDoubleReward());
        Assert.Single(run.World.Get<Qel.Gacha.ChestRewards>().Unseen);

        run.Harvest.ClaimReward(run[1, 1]);
        run.Harvest.ClaimReward(run[1, 1]);
        Assert.Equal((213, 213), (run.Player.BeanstalkNormalFruit, run.Player.BeanstalkMainData.Pig.Total));
    }

    /// <param name="daysAway">Or how far his clock is ahead when he comes home.</param>
    [Theory]
    [InlineData(TestWorld.Name, 0)]
    [InlineData(TestWorld.Name, 40)]
    [InlineData(GameDefine.MAP_MINER, 0.6)]
    public void TheNextRunWaitsUntilThePlayerHasTakenTheLastLeavesAndLeftTheShop(string whereItEnds, double daysAway)
    {
        int price = run.World.Get<BeanShop>().Items.Min(item => run.World.Get<BeanShop>().RowOf(item).Price);
        run.Player.ChangeBeans(BeanstalkFruitType.Normal, price - run.Clear(0, 0).Reward.Amount);
        if (whereItEnds != TestWorld.Name) run.World.Enter(whereItEnds);
        Skip(days: 3.1);
        Assert.False(run.Events.IsActivated);
        if (daysAway > 0) run.ComeBackAfter(daysAway * 86400, hasGreetings: true);
        run.Hand.Await<PopupRewardListView>();
        run.Hand.Press(PopupView.CloseId, until: () => run.Hand.Front is not PopupRewardListView);
        run.Game.Advance(125);
        Assert.Equal((price, true, 1), (run.Player.BeanstalkNormalFruit, run.Events.HasLastChance, run.Player.BeanstalkActivationCount));

        run.ComeBackAfter(86400, hasGreetings: true);
        run.Hand.Await<PopupBeanstalkShopView>();
        run.Hand.Press(PopupView.LeaveId, until: () => run.Events.IsActivated);
        Assert.Equal(0, run.Player.BeanstalkNormalFruit);
    }

    /// <summary>He may want to see first which elders need cards.</summary>
    [Fact]
    public void AShopThatHasComeByItselfWaitsWithHisBeansUntilTheNextStart()
    {
        const int beans = 5000;
        run.Player.ChangeBeans(BeanstalkFruitType.Normal, beans);
        Skip(days: 3.1);
        foreach (bool byKey in (bool[])[true, false])
        {
            run.ComeBackAfter(86400, hasGreetings: true);
            var shop = run.Hand.Await<PopupBeanstalkShopView>();
            run.Game.Advance(1);
            if (byKey) run.Game.Handle(new KeyPressed(Key.Escape));
            else run.Hand.Press(PopupView.CloseId);
            run.Game.Advance(1);
            Assert.False(shop.IsOpen);
            run.World.Enter(TestWorld.Name);
            run.Game.Advance(10);
            Assert.Equal((null, beans, true), (run.Hand.Front, run.Player.BeanstalkNormalFruit, run.Events.HasLastChance));
            run.Hand.Open<PopupBeanstalkShopView>(HudRank.EventBeanstalk.Id); // and he gets out again, whenever he looks
            run.Hand.Press(PopupView.CloseId, until: () => run.Hand.Front == null);
        }
        run.Player.ChangeBeans(BeanstalkFruitType.Normal, -beans);
        run.Game.Advance(1);
        Assert.True(run.Events.IsActivated);
    }

    /// <summary>He has spent his beans, and left the game with the shop still open.</summary>
    [Fact]
    public void ALastChanceEndsWithTheNextRun()
    {
        run.Player.ChangeBeans(BeanstalkFruitType.Normal, 5000);
        Skip(days: 3.1);
        Assert.True(run.Events.HasLastChance);
        run.Player.ChangeBeans(BeanstalkFruitType.Normal, -5000);
        Skip(days: 1);
        Assert.True(run.Events.IsActivated);
        run.Player.ChangeBeans(BeanstalkFruitType.Normal, 5000);
        Assert.False(run.Events.HasLastChance);
    }

    [Fact]
    public void AClockThatIsAheadForAMomentLeavesTheLeavesAsTheyAre()
    {
        var branch = run.Clear(0, 0);
        float beans = run.Player.BeanstalkNormalFruit;
        Skip(days: 9);
        run.Hand.Await<PopupRewardListView>();
        Skip(days: -9);
        run.Game.Advance(2);
        Assert.Null(run.Hand.Front);
        Assert.Equal((true, true, beans), (run.Events.IsActivated, branch.IsRipe, run.Player.BeanstalkNormalFruit));
    }

    /// <summary>The double speed and the double reward are paid for, and last for the run.</summary>
    [Fact]
    public void WhatWasBoughtIsKeptThroughAMomentOfAClockThatIsAhead()
    {
        run.Events.PurchaseBeanstalkDoubleSpeed();
        run.Harvest.PurchaseBeanstalkDoubleReward();
        Skip(days: 1);
        Skip(days: 9);
        Assert.False(run.Events.IsActivated);
        Skip(days: -9);
        Assert.Equal((true, true, 2), (run.Events.IsActivated, run.Events.IsDoubleSpeed, run.Events.GetRewardModifier()));
        Assert.Equal(48, run.Events.RemainingTime.TotalHours, tolerance: 0.1);
    }

    [Fact]
    public void ThePigThatIsBeingPaidForOutlastsTheRun()
    {
        const int beans = 900;
        run.Player.BeanstalkMainData.Pig.NormalAmount = beans;
        run.Game.Call(() =>
        {
            run.World.Get<IAPManager>().BuyProductId("qel.event.beanstalk.piggy");
            return true;
        });
        Skip(days: 6);
        run.Hand.Press(PretendStoreView.BuyId, until: () => !run.Events.IsActivated);
        Assert.Equal((beans, true), (run.Player.BeanstalkNormalFruit, run.Events.HasLastChance));
    }

    [Fact]
    public void AnAdForARunThatEndsMeanwhilePaysATicket()
    {
        run.Game.Call(() =>
        {
            run.World.Get<ViewManager>().Get<PopupBeanstalkDoubleSpeedView>().OnClick_WatchAds();
            return true;
        });
        Skip(days: 3.1);
        run.Game.Advance(FakeRewardedAds.TotalDuration);
        Assert.Equal((1, false), (run.Player.AdTicket, run.Events.IsDoubleSpeed));
    }

    void Skip(double days)
    {
        run.Game.Wall.Set(run.Game.Wall.Utc.AddDays(days));
        run.Game.Advance(1);
    }

    [Fact]
    public void NoOrcStaysBehindTheLevelThatIsSold()
    {
        var workers = run.World.Get<BeanstalkWorkerManager>();
        run.Tree.SetWorker(run[0, 0], 1);
        workers.SetCard(2, 1);
        workers.SetCard(3, 5);
        workers.IncreaseSpawnLevel();
        Assert.Equal((2, 0, 2, 5), (run[0, 0].WorkerLevel, workers.CardAt(1), workers.CardAt(2), workers.CardAt(3)));
        Assert.Equal(2, workers.SpawnPrice);
    }

    Branch StaffTop()
    {
        run[29, 0].Status = BeanstalkFloorStatus.Opened;
        run.Tree.SetWorker(run[29, 0], 1);
        return run[29, 0];
    }
}
