using Qel.Analytics;
using Qel.Data;
using Qel.DevTools;
using Qel.Shop;
using Qel.Ui;

namespace Tests;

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
}
