using Art.Pictures;
using Engine.Interface;
using Engine.World;
using Qel.Data;
using Qel.DevTools;
using Qel.Gacha;
using Qel.Orders;
using Qel.Production;
using Qel.Ui;
using Qel.Workers;
using static Qel.Data.PantheonType;

namespace Tests.Gacha;

public sealed class PantheonTests : IDisposable
{
    readonly TestWorld world = new();

    UserData Player => world.UserData;
    PantheonManager Pantheon => world.Get<PantheonManager>();
    void Own(PantheonType god, int level) => Player.Gods.PantheonData.PantheonOwned[$"{god}"] = level;

    /// <summary>A god of level 1 who is as strong as the test wants him.</summary>
    void Own(PantheonType god, float boon)
    {
        var levels = world.Get<PantheonConfig>().GetConfig($"{god}").Stats;
        levels[1] = levels[1] with { Att1 = boon };
        Own(god, boon > 0 ? 1 : 0);
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void AGodIsWonAndRaisedWithTheMouseFromLevelFour()
    {
        var hand = new Hand(world.Game);
        var oomla = Pantheon.Members[0];
        Player.Gods.AddItemPantheonRelic(oomla.Id, 2);
        Assert.False(Pantheon.Activated);
        Player.Level = 4;
        hand.Wait(5);
        hand.CloseAll();

        hand.Open<PopupPantheonTabView>(HudRank.Pantheon.Id);
        hand.Open<PopupPantheonDetailView>(PantheonItem.IdOf(oomla));
        hand.Press(PopupPantheonDetailView.UpgradeId, until: () => Pantheon.LevelOf(oomla) == 1);
        Assert.True(hand.WaitUntil(() => !IsArrowShown())); // he has the cards, but no gems
        Player.Gem = Pantheon.NextStepOf(oomla).GemNeed;
        Assert.True(hand.WaitUntil(IsArrowShown));
        hand.Press(PopupPantheonDetailView.UpgradeId, until: () => Pantheon.LevelOf(oomla) == 2);

        Assert.Equal((0, 0, 1, 15), (Player.Gem, Pantheon.CardsOf(oomla), Player.Gods.PantheonData.GodLevel, Player.Gods.PantheonData.GodPoint));
        Assert.False(Player.Gods.IsNew(oomla.Id));

        hand.CloseAll();
        hand.Press(GodInMap.Id, until: () => hand.Find(Pantheon.GetGodDesc()) != null);

        bool IsArrowShown() => hand.All<Image>(hand.Front).Exists(image => image.Picture == Icons.Get("up"));
    }

    [Fact]
    public void ItsButtonHasADotUntilEachGodWithinReachWasLookedAt()
    {
        var hand = new Hand(world.Game);
        Player.Level = PantheonManager.FEATURE_ACTIVE_LEVEL;
        hand.Wait(5);
        hand.CloseAll();
        var button = world.Scene.Find<TempleButton>()!.Button;
        var within = Array.FindAll(Pantheon.Members, Pantheon.FitUnlock);
        Assert.InRange(within.Length, 2, Pantheon.Members.Length - 1);
        foreach (var god in within)
        {
            Assert.True(button.HasNews);
            hand.Open<PopupPantheonTabView>(HudRank.Pantheon.Id);
            hand.Open<PopupPantheonDetailView>(PantheonItem.IdOf(god));
            hand.CloseAll();
            hand.Wait(1.1f);
        }
        Assert.False(button.HasNews);
    }

    [Fact]
    public void TheTempleOnTheIslandLeadsToTheGodsWhenTheyHaveMovedIn()
    {
        var hand = new Hand(world.Game);
        var temple = world.Scene.FindAll<Pickable>().First(touch => touch.Owner.Name == nameof(Temple));
        hand.Tap(temple, until: () => hand.Find($"Small gods move in at level {PantheonManager.FEATURE_ACTIVE_LEVEL}.") != null);
        Player.Level = PantheonManager.FEATURE_ACTIVE_LEVEL;
        hand.Wait(5);
        hand.CloseAll();
        hand.Tap(temple, until: () => world.Get<ViewManager>().IsOpen<PopupPantheonTabView>());
    }

    [Fact]
    public void WhatASavedGameHasPutAsideIsClaimedOnceAndNeverOverflows()
    {
        var hand = new Hand(world.Game);
        Player.Gold = 0;
        Player.AddPantheonReward(MultiplyOrderRewardValue, PantheonRewardType.Gold, 2e9f);
        Player.AddPantheonReward(MultiplyOrderRewardValue, PantheonRewardType.Gold, 2e9f);
        world.Get<ViewManager>().Get<PopupPantheonDetailView>().Open(Pantheon.Members[0]);
        hand.Open<PopupPantheonClaimRewardView>(PopupPantheonDetailView.RewardsId);
        hand.Press(PopupPantheonClaimRewardView.ClaimId);
        Player.ClaimRewards(MultiplyOrderRewardValue);
        Assert.Equal(int.MaxValue, Player.Gold);
    }

    [Fact]
    public void AllSmallGodsTogetherRaiseTheGreatOneToHisTop()
    {
        Player.Gem = 100_000;
        foreach (var god in Pantheon.Members) Player.Gods.AddItemPantheonRelic(god.Id, 100);
        Pantheon.CheatAllAvailable = true; // which does nothing for players
        Assert.False(Pantheon.Upgrade(Pantheon.Members[^1]));

        Player.HighestUnlockedWorld = 5;
        foreach (var god in Pantheon.Members)
            while (Pantheon.Upgrade(god)) { }
        Assert.True(Player.Gods.MaxGod());
    }

    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(1, 0, 0, 3 * 100)] // one in four pays double
    [InlineData(0, 0.5f, 0, 6 * 50)] // every second pays half more
    [InlineData(1, 0.5f, 0, 6 * 100)]
    [InlineData(0, 0, 5, 12 * 5)]
    public void TheGodsAddToTwelveOrdersOfAHundred(float oomla, float tikk, int greatGod, float bonus)
    {
        Own(MultiplyOrderRewardValue, oomla);
        Own(MultiplyOrderRewardChance, tikk);
        Player.Gods.PantheonData.GodLevel = greatGod;
        double before = Player.Gold;
        var order = new Order(new() { GoldReward = 100 }, []);
        for (int i = 0; i < 12; i++)
        {
            world.Game.Broker.Publish(new ClaimOrderMessage(order, null!, default));
            world.Game.Broker.Publish(new OrderUpdatedMessage(order, OrderState.Completed));
        }
        Assert.Equal(bonus, Player.Gold - before);
    }

    [Fact]
    public void SaintDiscountLowersWhatAStageCostsButNotOnEventMaps()
    {
        var field = world.Open(StageType.Wheat);
        Own(UnlockUpgradePriceReduce, 0.06f);
        Assert.Equal(57, field.UpgradePrice); // 56.4
        Own(UnlockUpgradePriceReduce, 0.126f);
        Assert.Equal(88, world.Get<StageManager>().FindAnyStage(StageType.Order)!.UpgradePrice); // 87.4
        Own(UnlockUpgradePriceReduce, 0.1f);
        Player.Gold = 54;
        Assert.Equal(60, field.FullUpgradePrice);
        Assert.True(field.Upgrade());
        Assert.Equal(0, Player.Gold);

        Player.CurrentWorld = GameDefine.CARAVAN_EVENT_MAP_ID;
        Assert.Equal(1000, Player.GetReducePrice(1000));
    }

    [Fact]
    public void OrdersAreCountedUpToAThresholdAndForOneDay()
    {
        for (int i = 0; i < 4; i++)
        {
            Player.Gods.CompleteOrder(God, world.Game.Wall.Utc);
            Player.Gods.CheckResetOrderAtThreshold(God, 3);
        }
        Assert.Equal((1, 4), (Player.Gods.GetOrderCompleted(God), Player.Gods.PantheonData.CompleteOrderTotal[God]));
        world.Game.Wall.Set(world.Game.Wall.Utc.AddDays(1));
        Player.Gods.CompleteOrder(God, world.Game.Wall.Utc);
        Assert.Equal((1, 1), (Player.Gods.GetOrderCompleted(God), Player.Gods.PantheonData.CompleteOrderTotal[God]));
    }

    [Fact]
    public void PocketaHelpsOnlyCarriersAndWubAddsToLuck()
    {
        var clan = world.Get<WorkerManager>();
        Own(AddCapacityWorker, 2f);
        Own(SpawnHigherWorkerChance, 0.03f);
        Assert.Equal((2, 4), (clan.GetCapacityByLevel(1, inSpecialArea: false), clan.GetCapacityByLevel(1, inSpecialArea: true)));
        Assert.Equal(0.08f, world.Get<CardDealer>().RateSpawnHigherLevelChance(), 0.0001f);
    }
}
