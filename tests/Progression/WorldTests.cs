using Engine.Interface;
using Qel.Composition;
using Qel.Data;
using Qel.DevTools;
using Qel.Orders;
using Qel.Production;
using Qel.Progression;
using Qel.Shop;
using Qel.Ui;
using R3;

namespace Tests.Progression;

public sealed class WorldTests
{
    static readonly DateTime noon = new DateTime(2030, 3, 5, 12, 0, 0, DateTimeKind.Local).ToUniversalTime();

    [Fact]
    public void WithTheMouseFromTheLastStageToTheNextIsland()
    {
        using var world = new TestWorld(hasGreetings: true);
        var player = world.UserData;
        var islands = world.Get<Archipelago>();
        var hand = new Hand(world.Game);
        var next = islands.All[1];
        Assert.Equal((true, "???"), (next.IsHidden, next.Name));
        foreach (var stage in world.Get<StageManager>().UpgradableStages.ToList()) player.UnlockStage(stage.StageType);
        world.Open(StageType.Wheat).ResourceArea.SpawnWorker(1);
        player.HasUnlockedWorldMap = player.IsUnlockedOrder = true;
        player.Gold = next.Row.UnlockPrice - 1;
        Settle(hand);
        Assert.True(next.IsForSale && islands.All[2].IsHidden);
        Assert.False(islands.Buy(next));

        player.Gold = next.Row.UnlockPrice;
        hand.OpenWorld(next);
        hand.Press(WorldDesk.BuyId, until: () => next.IsOwned);
        Assert.Equal(0, player.Gold);
        Settle(hand);
        hand.OpenWorld(next);
        hand.Press(PopupWorldInfoView.GoId, until: () => hand.Front is NextMapTransitionScreen);
        Assert.True(hand.WaitUntil(() => next.IsHere, 10));
        QelGame.Arrive(world.Game);
        double gold = player.Gold;
        Settle(hand);
        Assert.Equal(gold + next.Row.NewWorldGoldReward, player.Gold);
        Assert.False(world.Get<Welcome>().Claim());
    }

    /// <summary>There stands how to earn a star.</summary>
    [Fact]
    public void AnIslandOpensFromItsPictureItsCardAndItsNumber()
    {
        using var world = new TestWorld();
        world.UserData.HasUnlockedWorldMap = true;
        var hand = new Hand(world.Game);
        hand.CloseAll();
        hand.Open<WorldView>(HudRank.WorldMap.Id);
        Func<Element>[] ways =
        [
            () => hand.Find(WorldMapPin.IdOf(0))!,
            () => hand.All<Label>(hand.All<WorldInfoPanel>().Single())[0],
            () => hand.All<Button>(hand.All<WorldMapPreview>().Single())[0],
        ];
        foreach (var way in ways)
        {
            world.Game.Tap(way().CenterOnScreen);
            hand.Close(hand.Await<PopupWorldInfoView>());
        }
        world.Game.Tap(hand.All<Button>(hand.All<WorldMapPreview>().Single())[1].CenterOnScreen);
        hand.Wait(0.5f);
        Assert.IsType<WorldView>(hand.Front); // his rent is taken on his card
        Assert.Equal(WorldFacts.Unknown, hand.All<Label>(hand.All<WorldInfoPanel>().Single())[0].Text);
    }

    [Fact]
    public void WhoeverPressesTwiceToTakeTheRentStaysOnTheMap()
    {
        using var world = new TestWorld();
        world.UserData.HasUnlockedWorldMap = true;
        world.UserData.UpdateWorldProgress(0, 80);
        var hand = new Hand(world.Game);
        hand.CloseAll();
        hand.Open<WorldView>(HudRank.WorldMap.Id);
        hand.Wait(1);
        double gold = world.UserData.Gold;
        var place = hand.Find(WorldPassiveIncomePanel.CollectId)!.CenterOnScreen;
        for (int press = 0; press < 3; press++) world.Game.Tap(place);
        hand.Wait(1);
        Assert.True(world.UserData.Gold > gold);
        Assert.IsType<WorldView>(hand.Front);
    }

    [Theory]
    [InlineData("Map_World_02", true, true)]
    [InlineData("Map_World_02", false, false)]
    [InlineData("Map_World_01", true, false)]
    public void TheVipCardIsShownOnTheSecondIslandToThoseWhoAreOfferedNoAds(string island, bool isOffered, bool isShown)
    {
        using var world = new TestWorld(name: island);
        var views = world.Get<ViewManager>();
        new Hand(world.Game).CloseAll();
        world.Get<VipCardManager>().Record.IsTriggered = true;
        world.Get<NoAdsOffer>().Record.IsTriggered = isOffered;
        world.Get<Welcome>().ShowVipCardOffer();
        world.Game.Advance(0.5f);
        Assert.Equal(isShown, views.IsOpen<PopupVipCardView>());
    }

    /// <summary>It lifts all others, too.</summary>
    [Fact]
    public void TheOrcWithWhomTheTopLevelGoesOnSaleBuildsTheIslandFurther()
    {
        using var world = new TestWorld();
        world.Staff(StageType.Wheat, level: 1);
        world.Game.Advance(0.1f);
        int before = Points();
        world.UserData.BuyOrcCount = world.Get<WorkerLevelConfig>().WorkerLevelDatas[^1].BuyOrcCount;
        world.Game.Advance(0.1f);
        Assert.True(Points() > before);

        int Points() => world.Get<Archipelago>().Here.Record.CurrentProgressPoint;
    }

    [Theory]
    [InlineData(80, 0, false, 0.4f)]
    [InlineData(80, 1, true, 0.8f)]
    [InlineData(500, 0, false, 1)]
    [InlineData(0, 0, false, 0)]
    public void RentFollowsProgressAndStarsAndIsPaidOnce(int points, int stars, bool isDoubled, float share)
    {
        using var world = new TestWorld();
        var rent = world.Get<Rent>();
        var home = world.Get<Archipelago>().Here;
        home.Record.CurrentProgressPoint = points;
        home.Record.PrestigeLevel = stars;
        world.UserData.Gold = 0;
        rent.CollectReward(home, isDoubled);
        rent.CollectReward(home, isDoubled);
        Assert.Equal(share * home.Row.MaxGoldIncome * home.With(stars).GoldEarnMultiplier, world.UserData.Gold, tolerance: 1);
    }

    [Fact]
    public void RentThatWasTakenYearsAheadComesAgainAfterTheUsualTime()
    {
        string folder = TestFolder.Create();
        var usual = TimeSpan.Zero;
        Assert.True(Collects(noon.AddYears(5)));
        Assert.False(Collects(noon));
        Assert.False(Collects(noon + 0.97 * usual));
        Assert.True(Collects(noon + 1.03 * usual));

        bool Collects(DateTime time)
        {
            using var world = new TestWorld(folder, utc: time);
            usual = TimeSpan.FromMinutes(world.Get<UserDataConfig>().OfflineRewardInterval);
            world.UserData.UpdateWorldProgress(0, 50);
            return world.Get<Rent>().CollectReward(world.Get<Archipelago>().Here, x2Reward: false);
        }
    }

    [Fact]
    public void AMilestoneIsPaidOnceFromItsExactShare()
    {
        using var world = new TestWorld();
        var islands = world.Get<Archipelago>();
        world.UserData.UpdateWorldProgress(0, 49);
        Assert.False(islands.ClaimMilestone(islands.Here, 0));
        world.UserData.UpdateWorldProgress(0, 50);
        Assert.True(islands.ClaimMilestone(islands.Here, 0));
        Assert.False(islands.ClaimMilestone(islands.Here, 0));
        Assert.Equal(10, world.UserData.Gem);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatWaitsOnAnIslandIsPaidBeforeItIsRebuilt(bool isThere)
    {
        using var world = new TestWorld(utc: noon);
        var player = world.UserData;
        world.Get<QuestBook>().HasUnlockedQuest = world.Get<TaskBook>().HasUnlockedDailyTask = player.IsUnlockedPrestige = true;
        player.UnlockWorld(world.Get<PrestigeConfig>().UnlockMap);
        world.RaisePlayerTo(3);
        world.Enter(TestWorld.Name);
        world.Game.Advance(1);
        var orders = world.Get<OrderManager>();
        var order = orders.CreateNewOrder(orders.GetNextOrderFromPool(), place: 0);
        orders.Confirm(order);
        foreach (var wanted in order.Requirements)
            while (order.MissingOf(wanted) > 0) order.Deliver(wanted.ResourceType);
        world.Get<QuestManager>().CompleteQuest();
        for (int i = 0; i < 100; i++) world.Game.Broker.Publish(new PlayerDid(QuestKey.CompleteXOrder));
        player.Part<UnclaimedLevels>().First = 3;
        player.UpdateWorldProgress(0, 160);
        player.MapData.ThiefData.RewardToClaim = 7;
        player.SaveMapData();

        if (!isThere) world.Enter("Map_World_03");
        HashSet<string> paid = [];
        using var subscription = player.Ledger.CurrencyChanged.Subscribe(entry => paid.Add(entry.Source));
        var islands = world.Get<Archipelago>();
        islands.Prestige(islands.All[0]);
        QelGame.Arrive(world.Game);
        Assert.Equal(["DailyTask", "LevelUp", "OfflineMapIncome", "Order", "Quest", "Thief", "WorldMap"], paid.Where(source => source != "").Order());
    }

    /// <summary>A quest of the old island asks for it, and nobody goes back for the reward.</summary>
    [Fact]
    public void WhoeverSailsToTheNextIslandIsPaidForItOnTheWay()
    {
        string folder = TestFolder.Create();
        using (var world = new TestWorld(folder))
        {
            var player = world.UserData;
            world.Get<QuestBook>().HasUnlockedQuest = true;
            var rows = world.Get<QuestConfig>().QuestConfigDatas;
            int step = player.Quests.CurrentStep = Array.FindIndex(rows, row => row.QuestKey == QuestKey.UnlockMapX);
            List<float> paid = [];
            player.Ledger.CurrencyChanged.Where(entry => entry.Source == "Quest").Subscribe(entry => paid.Add(entry.Asked));
            world.Enter(TestWorld.Name);
            world.Enter("Map_World_02");
            Assert.Empty(paid);
            world.Enter(TestWorld.Name);
            player.UnlockWorld(1);
            world.Game.Broker.Publish(new PlayerDid(QuestKey.UnlockMapX, new() { MapLevel = 2 }));
            world.Get<Archipelago>().SailTo(world.Get<Archipelago>().All[1]);
            QelGame.Arrive(world.Game);
            Assert.Equal([rows[step].RewardValue], paid);
        }
        using var later = new TestWorld(folder);
        Assert.False(later.Get<QuestManager>().ClaimReward());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void AnIslandSaysOnceThatItCanBeRebuiltAndTheFirstTimePointsToTheMap(int stars)
    {
        string folder = TestFolder.Create();
        using (var world = new TestWorld(folder))
        {
            var player = world.UserData;
            var hand = new Hand(world.Game);
            var home = world.Get<Archipelago>().Here;
            home.Record.PrestigeLevel = stars;
            player.HasUnlockedWorldMap = true;
            player.UnlockWorld(world.Get<PrestigeConfig>().UnlockMap);
            player.UpdateWorldProgress(0, home.Row.MaxProgressPoint);
            Settle(hand);
            Assert.False(IsSaid(world));

            player.IsUnlockedPrestige = true;
            Assert.True(IsSaid(world));
            Assert.Equal(stars == 0, player.HasTutorialHandWorldMap);
            hand.Open<WorldView>(HudRank.WorldMap.Id);
            Assert.False(player.HasTutorialHandWorldMap);
        }
        using var again = new TestWorld(folder);
        Assert.False(IsSaid(again));
        Assert.True(again.Get<Archipelago>().Here.CanPrestige);

        static bool IsSaid(TestWorld world) => new Hand(world.Game).WaitUntil(() => world.Get<NotificationPopup>().IsVisible, 5);
    }

    /// <summary>Whoever could rebuild islands earlier, in an older version, waits for that, too. A star there shows that he has been so far.</summary>
    [Theory]
    [InlineData(3, 0, 0, false)]
    [InlineData(5, -1, 0, false)]
    [InlineData(5, 0, 0, true)]
    [InlineData(5, -1, 1, true)]
    public void IslandsCanBeRebuiltOnceTheLastOneIsBuiltFarEnough(int island, int levelsMore, int stars, bool isExpected)
    {
        using var world = new TestWorld();
        var player = world.UserData;
        player.IsUnlockedPrestige = true;
        player.UnlockWorld(island);
        player.GetWorldData(island)!.PrestigeLevel = stars;
        world.Enter($"Map_World_0{island + 1}");
        player.Level = world.Get<PrestigeConfig>().UnlockLevel + levelsMore;
        var here = world.Get<Archipelago>().Here;
        player.UpdateWorldProgress(island, here.Row.MaxProgressPoint);
        world.Game.Advance(1);
        Assert.Equal((isExpected, stars > 0 || isExpected), (here.CanPrestige, here.ShowsStars));
    }

    [Fact]
    public void AMilestoneThatWasMovedStaysClaimed()
    {
        using var world = new TestWorld();
        var milestones = world.UserData.GetWorldData(0)!.MilestoneRewards;
        float share = milestones[1].TargetPercentage;
        milestones[1] = new(share + 0.1f, HasClaimed: true);
        world.UserData.LoadWorldData();
        Assert.Equal([new(share, true), milestones[2]], world.UserData.GetWorldData(0)!.MilestoneRewards[1..3]);
    }

    [Fact]
    public void RebuildingAnotherIslandWipesItForAStarAndPaysOnceEvenAfterARestart()
    {
        string folder = TestFolder.Create();
        using (var world = new TestWorld(folder))
        {
            var player = world.UserData;
            var hand = new Hand(world.Game);
            world.RaiseTo(StageType.Flour, 3);
            player.Part<UnclaimedLevels>().First = 2;
            player.UnlockNextWorld(0);
            player.UpdateWorldMilestoneRewardData(0, 0, true);
            player.UnlockWorld(world.Get<PrestigeConfig>().UnlockMap);
            player.IsUnlockedPrestige = true;
            world.Enter("Map_World_03");
            var home = world.Get<Archipelago>().All[0];
            int enough = (int)MathF.Round(home.Row.PrestigeCompletionCondition * home.Row.MaxProgressPoint);
            player.UpdateWorldProgress(0, enough - 1);
            Assert.Equal((true, false), (home.HasStarToEarn, home.CanPrestige));
            player.UpdateWorldProgress(0, enough);
            player.UpdateWorldClaimRewardTime(0, world.Game.Wall.Local.AddHours(1).Ticks);
            Settle(hand);
            player.Gold = 7;
            hand.OpenWorld(home);
            hand.Open<PopupPrestigeView>(PopupWorldInfoView.PrestigeId);
            hand.Press(PopupPrestigeView.RebuildId, until: () => home.IsHere);
            QelGame.Arrive(world.Game);
        }
        using (var world = new TestWorld(folder, hasGreetings: true))
        {
            var player = world.UserData;
            var home = world.Get<Archipelago>().Here;
            Assert.Equal((1, 7, 0), (home.Stars, player.Gold, player.Part<UnclaimedLevels>().First));
            Assert.True(home is { Progress: < 0.05f, Record: { CanUnlockNextWorld: true, MilestoneRewards: [{ HasClaimed: false }, ..] } });
            Assert.False(player.IsUnlocked(StageType.Flour));
            Settle(new(world.Game));
            Assert.Equal(7 + home.With(stars: 1).GoldReward, player.Gold);
            Assert.Null(world.Get<Archipelago>().ClaimPrestigeReward(home));
        }
    }

    /// <summary>Until no more popups come.</summary>
    internal static void Settle(Hand hand)
    {
        for (int round = 0; round < 4; round++)
        {
            hand.Wait(2);
            hand.CloseAll();
        }
    }
}
