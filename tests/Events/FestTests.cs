using Engine.Interface;
using Qel.Data;
using Qel.DevTools;
using Qel.Events;
using Qel.Orders;
using Qel.Production;
using Qel.Ui;

namespace Tests;

public class FestTests
{
    [Fact]
    public void AFestDoublesTheOrdersOfItsProductAndEndsWithGems()
    {
        using var world = WithFest(opensProduct: true);
        var fest = world.Get<MarketFestManager>();
        var orders = world.Get<OrderManager>();
        var hand = new Hand(world.Game);
        var sugar = fest.PromotedArea!;
        Assert.Equal((true, 0), (fest.IsPaused, fest.Data.CurrentProgress));
        sugar.SpawnWorker(level: 1);
        world.UserData.AdTicket = 1;
        hand.Press(PopupMarketFestView.BoostId, until: () => sugar.HasDoubleSpeedBuff);
        Assert.True(hand.WaitUntil(() => fest.IsActiveAndStarted));
        Assert.NotEmpty(orders.Orders);
        Assert.All(orders.Orders, order =>
            Assert.True(order is { IsRewardMultiplied: true, Requirements: [{ ResourceType: ResourceType.Sugar, Count: >= 1 }] }));

        var gems = world.UserData.Gem;
        world.Game.Advance(301);
        Assert.Equal((gems + 5, false), (world.UserData.Gem, sugar.HasDoubleSpeedBuff));
        Assert.DoesNotContain(orders.Orders, order => order.IsRewardMultiplied);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnAcceptedOrderPaysWhatItsCardSaidAlsoAfterTheFest(bool isLeftMeanwhile)
    {
        using var world = WithFest(opensProduct: true);
        new Hand(world.Game).CloseAll();
        var accepted = world.Get<OrderManager>().Orders[0];
        var promised = Card();
        Assert.Equal(2, promised.PayFactor);
        world.Get<OrderManager>().Confirm(accepted);
        if (isLeftMeanwhile) world.Enter(EventPlayer.Home);
        world.Game.Advance(301);
        Assert.False(world.Get<MarketFestManager>().IsActive);
        Assert.Equal((promised.Pay, promised.Xp, 2), (Card().Pay, Card().Xp, Card().PayFactor));

        OrderFacts Card() => world.Scene.Find<OrderCards>()!.FactsOf(world.Get<OrderManager>().FindAt(accepted.Id)!);
    }

    [Fact]
    public void OrdinaryOrdersComeWhileTheProductIsLocked()
    {
        using var world = WithFest(opensProduct: false);
        new Hand(world.Game).CloseAll();
        Assert.True(world.Get<MarketFestManager>().IsActiveAndStarted);
        Assert.False(world.Get<OrderManager>().Orders[0].IsRewardMultiplied);
    }

    [Fact]
    public void TheOpenListSurvivesAnOrderThatIsRemadeWithFewerProducts()
    {
        using var world = WithFest(opensProduct: false);
        var hand = new Hand(world.Game);
        hand.CloseAll();
        var order = world.Get<OrderManager>().Orders[0];
        order.Requirements.Add(new() { ResourceType = ResourceType.Cocoa, Count = 1 });
        hand.Open<PopupOrderView>(HudRank.Orders.Id);
        hand.Wait(1);
        order.Requirements.RemoveAt(1);
        world.Game.Broker.Publish(new OrderRemade(order));
        world.PileOf(StageType.Wheat).ChangeCount(1);
        hand.Wait(1);
        Assert.False(world.Game.Log.HasProblems);
    }

    [Fact]
    public void AFestShowsOnceAndAPressOpensIt()
    {
        using var world = WithFest(opensProduct: true);
        var hand = new Hand(world.Game);
        hand.CloseAll();
        hand.Wait(2);
        Assert.Single(hand.All<Button>(), button => button.Name == HudRank.MarketFest.Id);
        hand.Open<PopupMarketFestView>(HudRank.MarketFest.Id);
    }

    static TestWorld WithFest(bool opensProduct)
    {
        var world = new TestWorld(name: EventPlayer.Home);
        world.Game.Advance(5);
        new Hand(world.Game).CloseAll();
        world.RaisePlayerTo(5);
        world.Open(StageType.Wheat);
        if (opensProduct) world.Open(StageType.Sugar);
        world.Get<StageManager>().FindAnyStage(StageType.Order)!.Unlock(unlockImmediately: true);
        world.Game.Advance(30);
        world.Enter(EventPlayer.Home);
        world.Game.Advance(8);
        return world;
    }
}
