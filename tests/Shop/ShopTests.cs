using System.Numerics;
using Engine.Interface;
using Engine.World;
using Qel.Data;
using Qel.DevTools;
using Qel.Gacha;
using Qel.Orders;
using Qel.Progression;
using Qel.Shop;
using Qel.Ui;

namespace Tests.Shop;

public sealed class ShopTests
{
    static TestWorld SecondWorld()
    {
        var world = new TestWorld(name: Shopper.SecondWorld);
        world.Get<PassBook>().HasUnlockedKelvraPass = true; // or its hand would dim all else
        return world;
    }

    [Fact]
    public void TheShopOpensPastItsLevelAndTradesGemsForElixir()
    {
        using var shopper = new Shopper();
        var player = shopper.Player;
        var hand = shopper.Hand;
        shopper.Settle();
        Assert.False(shopper.Shows(HudRank.Shop));
        shopper.World.RaisePlayerTo(GameDefine.SHOP_ACTIVATION_LEVEL + 1);
        hand.Open<ShopView>(HudRank.Shop.Id);
        var cup = shopper.Get<CurrencyPacks>().Elixir.First();
        double elixir = player.Elixir;
        hand.Press(cup.Name, until: () => true, mayBeGrey: true);
        Assert.Equal(elixir, player.Elixir);
        hand.Buy("qel.iap.gem01", until: () => player.Gem == 80);
        hand.Press(cup.Name, until: () => player.Gem == 80 - cup.Price);
        Assert.Equal(elixir + cup.Amount, player.Elixir);
    }

    [Fact]
    public void ThePretendStoreShowsThePurseOverItsPrices()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Game);
        world.Get<ViewManager>().Get<ShopView>().Show();
        hand.Wait(1);
        Assert.NotNull(hand.Find("$1001.00"));
        hand.Buy("qel.iap.gem01", until: () => world.UserData.Gem == 80);
        hand.Wait(1);
        Assert.NotNull(hand.Find("$1000.01"));
    }

    [Fact]
    public void ARealStoreShowsNone()
    {
        using var world = new TestWorld(build: scene => scene.Bind<IStore>(new RealStore()));
        world.Get<ViewManager>().Get<ShopView>().Show();
        world.Game.Advance(1);
        Assert.Empty(new Hand(world.Game).All<PurseSign>());
    }

    sealed class RealStore : IStore
    {
        public bool IsOnline => true;
        public void Initialize(IReadOnlyList<IAPConfig.Data> catalogue, IStoreListener listener) { }
        public StoreProduct? Find(string sku) => null;
        public void Purchase(string sku) { }
    }

    /// <summary>Its screen may open with the price under the mouse.</summary>
    [Fact]
    public void ADoubleClickOnAChestOnlyLooksIntoIt()
    {
        using var shopper = new Shopper(Shopper.SecondWorld, highestWorld: 1);
        var (hand, game) = (shopper.Hand, shopper.World.Game);
        shopper.World.RaisePlayerTo(GameDefine.SHOP_ACTIVATION_LEVEL + 1);
        game.ScreenPixels = new(1600, 900);
        shopper.Player.Gem = 100_000;
        shopper.Settle();
        var shop = hand.Open<ShopView>(HudRank.Shop.Id);
        for (float height = 0.3f; height < 0.9f; height += 0.05f)
        {
            var chest = hand.Find(GachaPack.IdOf(GachaSet.Premium))!;
            shop.Scroll.Glide.GoTo(shop.Scroll.Glide.Offset + chest.CenterOnScreen.Y - height * game.Screen.Size.Y, atOnce: true);
            game.Advance(0.1f);
            var at = chest.CenterOnScreen * new ReferenceCanvas(game.ScreenPixels).Scale;
            game.Tap(at);
            game.Advance(0.2f);
            game.Tap(at);
            Assert.IsType<PopupPreviewGachaView>(hand.Front);
            hand.Close(hand.Front);
        }
        Assert.Equal(100_000, shopper.Player.Gem);
    }

    [Theory]
    [InlineData(TestWorld.Name, true)]
    [InlineData(GameDefine.MAP_MINER, true)] // its elixir is that of the main worlds
    [InlineData(GameDefine.MAP_FIESTA, false)]
    public void ElixirPacksGrowWithTheWorldsWhereTheirElixirCounts(string map, bool grows)
    {
        using var shopper = new Shopper(map);
        var packs = shopper.Get<CurrencyPacks>();
        var atFirst = packs.Elixir.ToArray();
        shopper.Player.HighestUnlockedWorld = 3;
        Assert.All(packs.Elixir.Zip(atFirst), pack => Assert.Equal(grows, pack.First.Amount > pack.Second.Amount));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void ThePorterWakesForAnAd(bool hasSign)
    {
        using var shopper = new Shopper();
        shopper.Player.IsUnlockPorter = true;
        shopper.Player.IsUnlockedOrder = true;
        shopper.World.Enter(TestWorld.Name);
        shopper.Settle();
        var porter = shopper.World.Scene.Find<Porter>()!;
        shopper.Hand.LookAt(porter.StartPosition);
        if (hasSign) shopper.Hand.Open<PopupPorterInfoView>(PorterOnMap.Id);
        else shopper.World.Game.Tap(shopper.Get<Camera>().Project(porter.StartPosition + Vector3.UnitY));
        Assert.False(porter.PorterWorking);
        shopper.Hand.PressForAd(PopupPorterInfoView.WakeId, until: () => porter.PorterWorking);
        Assert.Equal(1, shopper.Get<AdPart>().WatchedAdCounts["ExtraWorker"]);
    }

    [Fact]
    public void SuppliesComeBackSoonerUntilOneIsTaken()
    {
        using var world = SecondWorld();
        var supply = world.Get<EmergencySupplyManager>();
        var config = world.Get<EmergencySupplyConfig>();
        var hand = new Hand(world.Game);
        hand.Wait(config.StartDelay + 2);
        Assert.False(supply.HasTrigger);
        world.RaisePlayerTo(config.UnlockAtUserLevel);
        hand.CloseAll();
        hand.Close(hand.Open<PopupEmergencySupplyView>(EmergencySupplyBox.Id));
        ComesBackAfter(config.UnclaimedRewardCooldown);

        double owed = world.UserData.Elixir + world.Get<OrderRateConfig>().GetMultiplier(config.UnlockAtUserLevel) * config.BaseReward[1];
        hand.CloseAll();
        hand.Open<PopupEmergencySupplyView>(EmergencySupplyBox.Id);
        hand.PressForAd(PopupEmergencySupplyView.IdOf(CurrencyType.Elixir), until: () => world.UserData.Elixir == owed);
        ComesBackAfter(config.Cooldown);

        void ComesBackAfter(float seconds)
        {
            hand.Wait(seconds - 3);
            Assert.False(supply.HasTrigger);
            Assert.True(hand.WaitUntil(() => supply.HasTrigger, 5));
        }
    }

    [Fact]
    public void AdsComeByThemselvesAtTheirPaceUntilThePlayerPays()
    {
        string folder = TestFolder.Create();
        File.WriteAllText(Path.Combine(folder, "remote.json"), """{"first_session_iv_config":[{"InterstitialAdsGem":2,"UseUnlockMapPlacement":false}]}""");
        using var shopper = new Shopper(folder: folder);
        var hand = shopper.Hand;
        var network = shopper.Get<PretendAdNetwork>();
        shopper.Player.AgreeToPolicy();
        shopper.Settle();
        Assert.False(AdComesWithin(100));

        shopper.Player.EmergencySupplySpawned = shopper.Get<InterstitialAdsConfig>().RequiredEmergencySupply - 1;
        shopper.Get<EmergencySupplyManager>().TriggerEmergencySupply();
        network.FailsToDisplay = true;
        Assert.False(AdComesWithin(100));
        network.FailsToDisplay = false;
        Assert.False(AdComesWithin(80));
        var tree = shopper.Get<ViewManager>().UnderHud.Show(new UIView(new Element())); // takes the world's place, as the beanstalk does
        Assert.False(AdComesWithin(15));
        tree.Close();
        Assert.True(AdComesWithin(6));
        hand.SitOut((FakeRewardedAds)hand.Front!);
        Assert.Equal(2, shopper.Player.Gem);

        shopper.Pay("qel.iap.gem01");
        Assert.False(AdComesWithin(200));

        bool AdComesWithin(float seconds) => hand.WaitUntil(() => hand.Front is FakeRewardedAds, seconds);
    }

    [Fact]
    public void TheBotWatchesAdsTakesSuppliesAndBuys()
    {
        using var world = SecondWorld();
        world.RaisePlayerTo(world.Get<EmergencySupplyConfig>().UnlockAtUserLevel);
        world.UserData.HighestUnlockedWorld = 1;
        world.Get<TreasureTrailManager>().Record.IsTriggered = true;
        var bot = new AutoPlayer(world.Game) { Habits = () => [new WatchingAds(), new TakingSupplies()] };
        bot.Play(120, until: "first supply");
        Assert.Equal(["first ad", "first supply"], bot.Milestones.Keys);

        bot = new(world.Game) { Habits = () => [new TakingOffers()], Pays = true };
        bot.Play(60, until: "first purchase");
        Assert.True(world.UserData.HasPurchaseNoAdsPack && world.Get<TreasureTrailManager>().CurrentStep == 3);
    }
}
