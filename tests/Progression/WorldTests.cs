using Qel.App;
using Qel.Composition;
using Qel.Data;
using Qel.DevTools;
using Qel.Production;
using Qel.Progression;
using Qel.Ui;

namespace Tests;

public sealed class WorldTests
{
    static readonly DateTime noon = new DateTime(2030, 3, 5, 12, 0, 0, DateTimeKind.Local).ToUniversalTime();

    [Fact]
    public void WithTheMouseFromTheLastStageToTheNextIsland()
    {
        using var world = new TestWorld();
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
        float gold = player.Gold;
        Settle(hand);
        Assert.Equal(gold + 3300, player.Gold);
        Assert.False(world.Get<Welcome>().Claim());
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
        world.UserData.VipCard.IsTriggered = true;
        world.UserData.NoAdsPack.IsTriggered = isOffered;
        world.Get<Welcome>().ShowVipCardOffer();
        world.Game.Advance(0.5f);
        Assert.Equal(isShown, views.IsOpen<Qel.Shop.PopupVipCardView>());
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
        Assert.True(Collects(noon.AddYears(5)));
        Assert.False(Collects(noon));
        Assert.False(Collects(noon.AddHours(3.9)));
        Assert.True(Collects(noon.AddHours(4.1)));

        bool Collects(DateTime time)
        {
            using var world = new TestWorld(folder, utc: time);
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

    [Fact]
    public void RebuildingAnotherIslandWipesItForAStarAndPaysOnceEvenAfterARestart()
    {
        string folder = TestFolder.Create();
        using (var world = new TestWorld(folder))
        {
            var player = world.UserData;
            var hand = new Hand(world.Game);
            world.RaiseTo(StageType.Flour, 3);
            player.UnclaimedLevel = 2;
            player.UnlockNextWorld(0);
            player.UpdateWorldMilestoneRewardData(0, 0, true);
            player.UpdateWorldProgress(0, 159);
            world.Enter("Map_World_03");
            var home = world.Get<Archipelago>().All[0];
            Assert.Equal((true, false), (home.HasStarToEarn, home.CanPrestige));
            player.UpdateWorldProgress(0, 160);
            Settle(hand);
            player.Gold = 7;
            hand.OpenWorld(home);
            hand.Open<PopupPrestigeView>(PopupWorldInfoView.PrestigeId);
            hand.Press(PopupPrestigeView.RebuildId, until: () => home.IsHere);
            QelGame.Arrive(world.Game);
        }
        using (var world = new TestWorld(folder))
        {
            var player = world.UserData;
            var home = world.Get<Archipelago>().Here;
            Assert.Equal((1, 7, 0), (home.Stars, player.Gold, player.UnclaimedLevel));
            Assert.True(home is { Progress: < 0.05f, Record: { CanUnlockNextWorld: true, MilestoneRewards: [{ HasClaimed: false }, ..] } });
            Assert.False(player.IsUnlocked(StageType.Flour));
            Settle(new(world.Game));
            Assert.Equal(1507, player.Gold);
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
