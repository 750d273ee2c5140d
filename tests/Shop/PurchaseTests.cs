using Qel.Analytics;
using Qel.Composition;
using Qel.DevTools;
using Qel.Shop;
using Qel.Ui;

namespace Tests.Shop;

public sealed class PurchaseTests
{
    const string Gems = "qel.iap.gem01";

    [Fact]
    public void WhatIsPaidIsDeliveredOnceEvenIfTheGameEndsFirst()
    {
        string folder;
        using (var world = new TestWorld())
        {
            folder = world.Folder;
            Assert.False(world.Get<IAPManager>().ProcessPurchase(new(Gems, "1", PurchaseState.Deferred)));
            world.Game.Call(() => world.Get<IAPManager>().ProcessPurchase(new(Gems, "1", PurchaseState.Paid)));
            Assert.Equal(0, world.UserData.Gem);
        }
        for (int start = 0; start < 2; start++)
        {
            using var world = new TestWorld(folder);
            Assert.Equal(80, world.UserData.Gem);
            Assert.Equal([Gems], world.UserData.PurchasedProducts.Value);
        }
    }

    [Theory]
    [InlineData(PretendStoreView.BuyId, 80, null)]
    [InlineData(PopupView.CloseId, 0, "Purchase cancelled.")]
    public void TheStoreAsksFirst(string answer, int gems, string? message)
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Game);
        var iap = world.Get<IAPManager>();
        world.Game.Call(() =>
        {
            iap.BuyProductId(Gems);
            return 0;
        });
        hand.Press(answer, until: () => !iap.IsUnderWay(Gems));
        Assert.Equal(gems, world.UserData.Gem);
        Assert.False(world.Get<LoadingPopup>().IsVisible);
        if (message != null) Assert.NotNull(hand.Find(message));
    }

    [Fact]
    public void ThePretendStoreTakesNoMoreThanPocketMoney()
    {
        var monday = new DateTime(2027, 3, 1, 12, 0, 0, DateTimeKind.Utc);
        string folder = TestFolder.Create();
        var rows = new (double Day, string Sku, decimal Left, string? Message)[]
        {
            (0, "qel.iap.gem02", 1, "Payment declined."), // 4.99
            (0, Gems, 0.01m, null),
            (0.1, Gems, 0.01m, "Payment declined."),
            (1, Gems, 0.02m, null),
            (9, Gems, 0.03m, null),
            (2, Gems, 0.03m, "Payment declined."), // the clock was ahead
            (3, "qel.iap.dailyoffer.free02", 1.03m, "Payment declined."),
        };
        foreach (var (day, sku, left, message) in rows)
        {
            using var game = QelGame.StartInWorld(folder, utc: monday.AddDays(day));
            var hand = new Hand(game);
            var iap = game.Scope.Get<IAPManager>();
            game.Call(() => { iap.BuyProductId(sku); return 0; });
            hand.Press(PretendStoreView.BuyId, until: () => !iap.IsUnderWay(sku));
            Assert.Equal(left, game.Scope.Get<PocketMoney>().Left.Value);
            Assert.Equal(message != null, hand.Find("Payment declined.") != null);
        }
    }

    [Fact]
    public void WhoeverHasSavedCanPayForTheStarterPackWhileItIsThere()
    {
        var monday = new DateTime(2027, 3, 1, 12, 0, 0, DateTimeKind.Utc);
        string folder = TestFolder.Create();
        using (QelGame.StartInWorld(folder, utc: monday)) { }
        using var game = QelGame.StartInWorld(folder, utc: monday.AddHours(23));
        var pack = game.Scope.Get<IAPConfig>().GetPackConfig(game.Scope.Get<StarterPackManager>().Sku);
        Assert.InRange((decimal)pack.Price, 0, game.Scope.Get<PocketMoney>().Left.Value);
    }

    [Fact]
    public void EachFailureHasWordsOfItsOwnAndGrantsNothing()
    {
        using var world = new TestWorld();
        var iap = world.Get<IAPManager>();
        var hand = new Hand(world.Game);
        var reasons = Enum.GetValues<PurchaseFailureReason>();
        Assert.Distinct(reasons.Select(reason => reason.Message));
        foreach (var reason in reasons) Fails(reason.Message, () => iap.OnPurchaseFailed(Gems, reason));
        Fails("This product is not available for purchase.", () => iap.BuyProductId("qel.iap.moon"));
        world.Get<PretendStore>().IsOnline = false;
        Fails("No Internet connection.", () => iap.BuyProductId(Gems));
        Assert.Empty(world.UserData.PurchasedProducts.Value);

        void Fails(string message, Action attempt)
        {
            world.Game.Call(() => { attempt(); return 0; });
            Assert.NotNull(hand.Find(message));
            hand.CloseAll();
        }
    }
}
