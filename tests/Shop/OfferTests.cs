using Qel.Composition;
using Qel.Data;
using Qel.DevTools;
using Qel.Events;
using Qel.Gacha;
using Qel.Shop;
using Qel.Ui;

namespace Tests.Shop;

public sealed class OfferTests
{
    [Fact]
    public void TheStarterPackComesInTheSecondWorldAndMakesWayWhenItHasRunOut()
    {
        using var shopper = new Shopper();
        Assert.Empty(shopper.Settle());
        shopper.World.Enter(Shopper.SecondWorld);
        Assert.Contains(nameof(PopupStarterPackView), shopper.Settle());
        shopper.Pass(hours: 23.9);
        Assert.True(shopper.Shows(HudRank.StarterPack));
        Assert.False(shopper.Shows(HudRank.DailyOffers) || shopper.Shows(HudRank.TreasureTrail));
        shopper.Pass(hours: 0.2);
        Assert.False(shopper.Shows(HudRank.StarterPack));
        Assert.True(shopper.Shows(HudRank.DailyOffers) && shopper.Shows(HudRank.TreasureTrail));
    }

    [Fact]
    public void OnTheFirstIslandTheStarterPackComesWithTheLandOfTheHarbour()
    {
        using var shopper = new Shopper();
        shopper.World.Open(StageType.Apple).ResourceArea.SpawnWorker(level: 1);
        Assert.Empty(shopper.Settle());
        shopper.Player.UnlockStage(shopper.Get<ProductionChainGraph>().GetRequiredStage(StageType.TradingDock)[^1]);
        shopper.Hand.Wait(shopper.Get<StarterPackManager>().TriggerToViewDelay);
        Assert.Equal([nameof(PopupStarterPackView)], shopper.Settle());
    }

    [Fact]
    public void TheWelcomeToTheSecondIslandLeadsToTheOfferAgainstAds()
    {
        using var shopper = new Shopper();
        shopper.Settle();
        QelGame.Enter(shopper.World.Game, Shopper.SecondWorld);
        Assert.Equal([nameof(PopupNoAdsView), nameof(PopupStarterPackView)], shopper.Settle());
    }

    [Theory]
    [InlineData(false, nameof(PopupDailyOffersView))]
    [InlineData(true, nameof(PopupMonkChestOfferView))]
    public void OffersGreetInTheirOrderAndOnlyOnceAfterTheStart(bool areMonksThere, string third)
    {
        using var shopper = new Shopper(highestWorld: 4);
        var player = shopper.Player;
        var now = shopper.World.Game.Wall.Local;
        shopper.Get<StarterPackManager>().Record.IsTriggered = true;
        player.PurchasedProducts.Value.Add(shopper.Get<VipCardConfig>().Sku);
        var vault = shopper.Get<GoldVaultManager>();
        vault.Trigger();
        vault.Record.Value = float.MaxValue;
        if (areMonksThere) shopper.Get<MonkChestOffer>().Trigger(now.AddHours(-13));
        player.Gem = 0; // the monks ask nobody what he has
        Assert.Equal([nameof(PopupVipCardView), nameof(PopupTreasureTrailView), third, nameof(PopupGoldVaultView)], shopper.Settle());
        shopper.World.Enter("Map_World_03");
        Assert.Empty(shopper.Settle());
    }

    [Fact]
    public void ADailyPackSellsOncePerPeriodAndPayersSeeLargerOnesForAWhile()
    {
        using var shopper = new Shopper();
        var offers = shopper.Get<DailyOffersManager>();
        offers.Trigger();
        shopper.Settle();
        shopper.Hand.Open<PopupDailyOffersView>(HudRank.DailyOffers.Id);
        shopper.Buy("qel.iap.dailyoffer.free02");
        Assert.Equal([false, true, false], offers.Packs.Select(pack => pack.HasPurchased));
        foreach (var buyer in (UserType[])[UserType.Paid, UserType.Paid, UserType.Free])
        {
            shopper.Pass(hours: 8);
            Assert.All(offers.Packs, pack => Assert.Equal((buyer, false), (offers.ConfigOf(pack).UserType, pack.HasPurchased)));
        }
        shopper.Pay(shopper.Get<IAPConfig>().NoAds.SKU);
        Assert.Equal([1, 2], offers.Packs.Select(pack => pack.PackId)); // the first holds a ticket
    }

    [Fact]
    public void AVaultFillsKeepsItsContentThroughAPurchaseAndFallsBackAfterADay()
    {
        using var shopper = new Shopper(highestWorld: 3);
        var vault = shopper.Get<GoldVaultManager>();
        var player = shopper.Player;
        shopper.Settle();
        player.Gold += 1000;
        player.Gold -= 500;
        Assert.Equal(500 * vault.Figures.GoldSpentValue, vault.Value);

        vault.Record.Value = vault.Capacity;
        double owed = player.Gold + vault.Capacity;
        shopper.Hand.Open<PopupGoldVaultView>(HudRank.GoldVault.Id);
        shopper.Hand.Open<PretendStoreView>(IAPPurchaseButton.BuyId);
        shopper.Pass(hours: 25);
        shopper.Hand.Press(PretendStoreView.BuyId, until: () => vault.Level == 1);
        Assert.Equal((owed, 0), (player.Gold, vault.Value));

        vault.Record.Value = 10;
        shopper.Pass(hours: 25);
        Assert.Equal((0, 0), (vault.Level, vault.Value));
    }

    /// <summary>A full one on the fourth island held 410,000 when vaults did not note it yet.</summary>
    [Theory]
    [InlineData(410000, 0, 1)]
    [InlineData(102500, 0, 0.25f)]
    [InlineData(1000, 1000, 1)]
    [InlineData(250, 1000, 0.25f)]
    public void AVaultIsAsFullAsBeforeWhenItsCapacityHasChanged(float content, int capacity, float filled)
    {
        using var shopper = new Shopper(highestWorld: 3);
        var vault = shopper.Get<GoldVaultManager>();
        shopper.Settle();
        (vault.Record.Value, vault.Record.Capacity) = (content, capacity);
        shopper.World.Enter(Shopper.SecondWorld);
        Assert.Equal(filled * vault.Capacity, vault.Value);
        shopper.World.Enter(TestWorld.Name);
        Assert.Equal(filled * vault.Capacity, vault.Value);
    }

    [Fact]
    public void AFullVaultIsNewsUntilThePlayerHasLookedAlsoInTheNextWorld()
    {
        using var shopper = new Shopper(highestWorld: 3);
        var vault = shopper.Get<GoldVaultManager>();
        shopper.Settle();
        Assert.False(HasDot());
        vault.Add(vault.Capacity);
        shopper.Hand.Wait(1.1f);
        Assert.True(HasDot());
        shopper.Hand.Close(shopper.Hand.Open<PopupGoldVaultView>(HudRank.GoldVault.Id));
        shopper.Hand.Wait(1.1f);
        Assert.False(HasDot());
        shopper.World.Enter(Shopper.SecondWorld);
        shopper.Settle();
        Assert.Equal((true, false), (vault.IsFull, HasDot()));

        bool HasDot() => shopper.World.Scene.FindAll<VaultButton>().Single().Button.HasNews;
    }

    [Fact]
    public void TheChestForAnAdAdvertisesThePackUntilItIsBought()
    {
        using var shopper = new Shopper(highestWorld: 2);
        shopper.Settle();
        shopper.Get<ViewManager>().Get<PopupPreviewGachaView>().Open(GachaSet.Advance);
        shopper.Hand.Open<PopupNoAdsView>(OfferBanner.Id);
        shopper.Buy();
        Assert.IsType<PopupPreviewGachaView>(shopper.Hand.Front);
        Assert.Null(shopper.Hand.Find(OfferBanner.Id));
    }

    [Fact]
    public void AFullVaultWhoseDayEndedInThePlayersAbsenceHasALastChance()
    {
        using var shopper = new Shopper();
        var vault = shopper.Get<GoldVaultManager>();
        vault.Trigger();
        vault.Record.Value = vault.Capacity;
        shopper.Pass(hours: 30);
        shopper.Hand.Await<PopupGoldVaultView>();
        shopper.Hand.Wait(5);
        Assert.NotNull(shopper.Hand.Find("Last chance to open before your Gold resets"));
        Assert.True(vault.IsFull);
        shopper.Settle();
        shopper.Hand.Wait(1);
        Assert.Equal(0, vault.Value);
    }

    [Fact]
    public void ATrailIsTakenStepByStepRestsAndBeginsAgain()
    {
        using var shopper = new Shopper();
        var trail = shopper.Get<TreasureTrailManager>();
        trail.Trigger();
        shopper.Settle();
        shopper.Hand.Open<PopupTreasureTrailView>(HudRank.TreasureTrail.Id);
        shopper.Hand.Close(shopper.Hand.Open<PopupIAPRewardView>(TreasureTrailRewardItem.NextId));
        float gems = shopper.Player.Gem;
        foreach (var step in trail.Steps) trail.ClaimFreeStep(step);
        Assert.Equal((2, gems), (trail.CurrentStep, shopper.Player.Gem));
        shopper.Hand.Wait(1);
        shopper.Buy(TreasureTrailRewardItem.NextId);
        Assert.Equal(3, trail.CurrentStep);

        shopper.Pass(hours: 24);
        Assert.Equal(4, trail.CurrentStep); // the free one behind it was paid for
        shopper.Settle();
        Assert.False(shopper.Shows(HudRank.TreasureTrail));
        shopper.Pass(shopper.Get<TreasureTrailConfig>().Cooldown);
        shopper.Pay("qel.iap.treasuretrail01"); // late, for the second step of the last round
        Assert.Equal((true, 1), (shopper.Shows(HudRank.TreasureTrail), trail.CurrentStep));
    }

    [Fact]
    public void TheVipCardPaysOnceADayFromTheHourOfItsPurchaseUntilItExpires()
    {
        using var shopper = new Shopper(highestWorld: 4);
        var card = shopper.Get<VipCardManager>();
        shopper.Settle();
        shopper.Hand.Open<PopupVipCardView>(HudRank.VipCard.Id);
        shopper.Buy();
        var popup = shopper.Get<ViewManager>().Get<PopupVipCardView>();
        Assert.Equal("VIP CARD", popup.Title);
        foreach (var (hours, pays) in ((double, bool)[])[(0, true), (23, false), (44, true), (4, false), (1.1, true), (27 * 24, false)])
        {
            shopper.Pass(hours);
            float gems = shopper.Player.Gem;
            shopper.World.Game.Call(() => { card.ClaimDailyRewards(); return 0; });
            Assert.Equal((hours, pays), (hours, shopper.Player.Gem > gems));
        }
        Assert.Equal("VIP CARD EXPIRED!", popup.Title);
    }

    [Fact]
    public void TheMonksSellUntilTheirTimeIsUpEvenInTheMiddleOfTheQuestion()
    {
        using var shopper = new Shopper();
        var monks = shopper.Get<MonkChestOffer>();
        var terms = shopper.Get<MonkChestOfferConfig>();
        var hand = shopper.Hand;
        shopper.Player.Gem = 2 * monks.Chest.Price;
        shopper.Player.HasUnlockedShop = true;
        monks.Follow(SpecialEventType.Beanstalk, shopper.World.Game.Wall.Local);
        shopper.Settle();
        Assert.False(monks.TryBuy());
        shopper.Pass(terms.ActivationDelay);
        Assert.True(shopper.World.Game.Call(monks.TryBuy));
        Assert.True(hand.WaitUntil(() => hand.Front is PopupOpenChest));
        hand.Empty((PopupOpenChest)hand.Front!, skips: true);

        hand.Open<ShopView>(HudRank.Shop.Id);
        hand.Open<PopupPurchaseMonkChestOfferView>(MonkChestPopup.BuyId);
        shopper.Pass(terms.Duration);
        Assert.IsType<ShopView>(hand.Front);
        Assert.False(monks.TryBuy());
        Assert.Equal((2, monks.Chest.Price), (monks.AvailableChests, shopper.Player.Gem));
    }

    [Fact]
    public void TheMonksPutTheirQuestionToAPoorPlayerToo()
    {
        using var shopper = new Shopper();
        var monks = shopper.Get<MonkChestOffer>();
        monks.Trigger(shopper.World.Game.Wall.Local.AddHours(-13));
        shopper.Player.Gem = monks.Chest.Price - 1;
        shopper.Player.HasUnlockedShop = true;
        shopper.Settle();
        shopper.Hand.Open<ShopView>(HudRank.Shop.Id);
        shopper.Hand.Press(MonkChestPopup.BuyId, until: () => shopper.Hand.Front is PopupPurchaseMonkChestOfferView, mayBeGrey: true);
        Assert.False(monks.TryBuy());
    }

    [Fact]
    public void TheFiestaHasATrailAndAVaultOfItsOwn()
    {
        using var shopper = new Shopper(GameDefine.MAP_FIESTA);
        var vault = shopper.Get<FiestaVaultManager>();
        var trail = shopper.Get<CaravanTrailManager>();
        var player = shopper.Player;
        shopper.Settle();
        Assert.False(shopper.Shows(HudRank.FiestaVault) || shopper.Shows(HudRank.TreasureTrail));
        player.Level = Math.Max(shopper.Get<FiestaVaultConfig>().MinLevel, shopper.Get<TreasureTrailConfig>().CaravanTrailConfig!.MinLevel);
        shopper.Settle();
        shopper.Hand.CloseAll();
        shopper.Hand.Open<PopupCaravanTrailView>(HudRank.TreasureTrail.Id);
        shopper.Hand.Open<PopupIAPRewardView>(TreasureTrailRewardItem.NextId);
        shopper.Hand.CloseAll();
        Assert.Equal((2, 1), (trail.CurrentStep, shopper.Get<TreasureTrailManager>().CurrentStep));

        player.Gold += 10_000_000;
        player.Gold -= 10_000_000;
        double owed = player.Gold + vault.Capacity;
        shopper.Hand.Open<PopupFiestaVaultView>(HudRank.FiestaVault.Id);
        shopper.Buy();
        Assert.Equal((owed, 1, 0), (player.Gold, vault.Level, shopper.Get<GoldVaultManager>().Value));
    }

    [Fact]
    public void EachRoundOfTheEventSellsItsStarterPackAnew()
    {
        using var shopper = new Shopper(GameDefine.MAP_FIESTA);
        var pack = shopper.Get<CaravanStarterPackManager>();
        Assert.Equal([nameof(PopupCaravanStarterPackView)], shopper.Settle());
        shopper.Hand.Open<PopupCaravanStarterPackView>(HudRank.CaravanStarterPack.Id);
        shopper.Buy();
        Assert.Equal(["qel.event.fiesta.starterpack"], shopper.Player.PurchasedProducts.Value);
        Assert.False(pack.IsAvailable);
        shopper.Get<EventServerManager>().Kinds.First(kind => kind.MapId == GameDefine.FIESTA_EVENT_MAP_ID).Wipe();
        shopper.Hand.Wait(1.1f);
        Assert.True(pack.IsAvailable && shopper.Player.HasPaid);
    }
}
