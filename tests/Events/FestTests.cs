/*
 * Checks what a market fest does to the orders, the pay and the screens of a running game. Each
 * test begins with WithFest, which brings a new world to the point where a fest is announced but
 * still paused; dealing with its popup, by CloseAll or by the boost button, is what starts it. So
 * whatever a test reads before that is the state without a fest. A started fest is over after 301
 * seconds of Advance, and tests that need the next one add 1800 to CurrentProgress instead of
 * playing that long.
 */
using Engine.Interface;
using Qel.App;
using Qel.Data;
using Qel.DevTools;
using Qel.Events;
using Qel.Gacha;
using Qel.Orders;
using Qel.Production;
using Qel.Ui;

namespace Tests.Events;

public class FestTests
{
    /// <summary>
    /// Starts the fest with the boost button rather than by closing the popup, and follows it to
    /// its end, where the speed buff must be gone as well.
    /// </summary>
    [Fact]
    public void AFestDoublesTheOrdersOfItsProductAndEndsWithGems()
    {
        using var world = WithFest(ResourceType.Sugar, stock: 30);
        var fest = world.Get<MarketFestManager>();
        var orders = world.Get<OrderManager>();
        var hand = new Hand(world.Game);
        var sugar = fest.PromotedArea!;
        foreach (var order in orders.Orders) PayNextToNothing(order); // else one may keep to his wish, since he pays more for it
        // The fest's clock still stands at 0, though WithFest has let the world run for 8 seconds
        // since entering it.
        Assert.Equal((true, 0), (fest.IsPaused, fest.Data.CurrentProgress));
        sugar.SpawnWorker(level: 1);
        world.UserData.AdTicket = 1;
        Assert.True(CanStart());
        hand.Press(PopupMarketFestView.BoostId, until: () => sugar.HasDoubleSpeedBuff);
        // Short enough to find the popup still in front while it is already leaving, with its
        // Start label gone.
        hand.Wait(0.2f);
        Assert.Equal((true, false), (hand.Front is PopupMarketFestView, CanStart())); // it leaves by itself, and nobody need aim at it
        Assert.True(hand.WaitUntil(() => fest.IsActiveAndStarted));
        Assert.NotEmpty(orders.Orders);
        // The list pattern has one element, so sugar must be the sole product asked for; an order
        // for sugar and wheat would fail.
        Assert.All(orders.Orders, order =>
            Assert.True(order is { IsRewardMultiplied: true, Requirements: [{ ResourceType: ResourceType.Sugar, Count: >= 1 }] }));

        // Read only after the start, so that the 5 gems expected below are what the end of the
        // fest brings.
        var gems = world.UserData.Gem;
        world.Game.Advance(301);
        Assert.Equal((gems + 5, false), (world.UserData.Gem, sugar.HasDoubleSpeedBuff));
        Assert.All(orders.Orders, order => Assert.True(order.IsRewardMultiplied)); // who waits still pays what he has said

        bool CanStart() => hand.All<Label>().Any(label => label.Text == "Start");

        // Sets the pay in the record first and then has the order take the record's values over;
        // the other way round the order would get its old pay back.
        static void PayNextToNothing(Order order)
        {
            order.Record.GoldReward = order.Record.XpReward = 1;
            order.CopyFrom(order.Record);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    [InlineData(30)]
    public void NobodyWaitsInVainForTheProductOfAFestNorPaysLessThanBefore(int stock)
    {
        using var world = WithFest(ResourceType.Sugar, stock);
        var orders = world.Get<OrderManager>();
        // Taken while the fest is still paused, since CloseAll below starts it. The numbers are
        // kept by Id because an order may be remade in the meantime.
        var before = orders.Orders.ToDictionary(order => order.Id, order => (order.GoldReward, order.XpReward, Sugar: order.AskedOf(ResourceType.Sugar)));
        new Hand(world.Game).CloseAll();
        // An order that has vanished fails here too, as the pattern does not match null.
        Assert.All(before, old => Assert.True(orders.FindAt(old.Key) is { } now && now.GoldReward >= old.Value.GoldReward && now.XpReward >= old.Value.XpReward));
        // The && binds tighter than the ||. With 30 in stock the right side is false, so every
        // order must be multiplied; with 0 or 5 an order may keep its usual pay, unless it asks
        // for sugar alone.
        Assert.All(orders.Orders, order => Assert.True(order.IsRewardMultiplied || stock < 30 && order.Requirements is not [{ ResourceType: ResourceType.Sugar }]));
        // Picks the orders that ask for more sugar than they did before the fest. These must be
        // servable from what is there, or a guest would wait in vain.
        foreach (var order in orders.Orders.FindAll(order => order.AskedOf(ResourceType.Sugar) > before[order.Id].Sugar))
        {
            Assert.True(orders.CanAcceptOrder(order));
            // Confirmed within the loop, so that CanAcceptOrder judges the next order with this
            // one already accepted.
            orders.Confirm(order);
        }
    }

    /// <summary>At this level a usual order is worth more than a full pile of wheat.</summary>
    [Theory]
    [InlineData(20, true)]
    [InlineData(6, false)]
    public void NewGuestsWantTheProductHoweverCheapItIsButNoCrumbs(int stock, bool isWanted)
    {
        using var world = WithFest(ResourceType.Wheat, stock: 0);
        world.RaisePlayerTo(14);
        new Hand(world.Game).CloseAll();
        world.Clear(StageType.Wheat);
        world.PileOf(StageType.Wheat).ChangeCount(stock);
        var orders = world.Get<OrderManager>();
        // Runs over a copy, so that Decline can take orders out of the list during the loop.
        foreach (var old in orders.Orders.ToArray()) orders.Decline(old);
        var guest = orders.CreateNewOrder(orders.Bag.Draw(), place: 0);
        // True only if the guest is multiplied, asks for wheat alone and wants no more than the
        // stock. With 6 in stock it is enough that one of these fails.
        Assert.Equal(isWanted, guest is { IsRewardMultiplied: true, Requirements: [{ ResourceType: ResourceType.Wheat } wanted] } && wanted.Count <= stock);
    }

    /// <summary>He may want it by chance, too, while none is there.</summary>
    [Fact]
    public void WhoeverAsksForTheProductAlonePaysMore()
    {
        using var world = WithFest(ResourceType.Sugar, stock: 0);
        new Hand(world.Game).CloseAll();
        var orders = world.Get<OrderManager>();
        List<Order> guests = [];
        // What a guest asks for is partly chance, so a hundred are drawn, each after the orders
        // before him have been declined.
        for (int i = 0; i < 100; i++)
        {
            foreach (var old in orders.Orders.ToArray()) orders.Decline(old);
            if (orders.CreateNewOrder(orders.Bag.Draw(), place: 0) is { Requirements: [{ ResourceType: ResourceType.Sugar }] } guest) guests.Add(guest);
        }
        // Assert.All passes on an empty list, so without this line the test would prove nothing if
        // no guest had asked for sugar.
        Assert.NotEmpty(guests);
        Assert.All(guests, guest => Assert.True(guest.IsRewardMultiplied));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnAcceptedOrderPaysWhatItsCardSaidAlsoAfterTheFest(bool isLeftMeanwhile)
    {
        using var world = WithFest(ResourceType.Sugar, stock: 30);
        new Hand(world.Game).CloseAll();
        var accepted = world.Get<OrderManager>().Orders[0];
        var promised = Card();
        Assert.Equal(2, promised.PayFactor);
        world.Get<OrderManager>().Confirm(accepted);
        // Entering the world again in the middle of the fest has the accepted order come back from
        // the player's data.
        if (isLeftMeanwhile) world.Enter(EventPlayer.Home);
        world.Game.Advance(301);
        Assert.False(world.Get<MarketFestManager>().IsActive);
        Assert.Equal((promised.Pay, promised.Xp, 2), (Card().Pay, Card().Xp, Card().PayFactor));

        // Looks up cards and order anew on each call, since after world.Enter the objects held
        // from before need not be the ones in use. The Id is what stays the same.
        OrderFacts Card() => world.Scene.Find<OrderCards>()!.FactsOf(world.Get<OrderManager>().FindAt(accepted.Id)!);
    }

    [Fact]
    public void WhoeverHoldsOutHisPayWhenAFestBeginsHoldsOutMoreThen()
    {
        using var world = WithFest(ResourceType.Sugar, stock: 0);
        var orders = world.Get<OrderManager>();
        var hand = new Hand(world.Game);
        var served = orders.Orders[0];
        // Rewritten to a single sugar, so that one Deliver fulfils the order and no stock is
        // needed.
        served.Requirements.Clear();
        served.Requirements.Add(new() { ResourceType = ResourceType.Sugar, Count = 1 });
        orders.Confirm(served);
        served.Deliver(ResourceType.Sugar);
        // The pay is held out only after the order is fulfilled. Waiting for exactly one button
        // also makes sure that Single in Offered finds it.
        Assert.True(hand.WaitUntil(() => hand.All<CollectOrderRewardButton>().Count == 1));
        string before = Offered();
        Assert.Equal(Pay.Money(served.Currency, orders.PayFor(served)), before);
        // The fest starts here, between the two readings of the offer.
        hand.CloseAll();
        Assert.True(world.Get<MarketFestManager>().IsActiveAndStarted);
        Assert.NotEqual(before, Offered());
        Assert.Equal(Pay.Money(served.Currency, orders.PayFor(served)), Offered());

        // Reads the text on the button as the player sees it, not the number behind it.
        string Offered() => hand.All<Label>(hand.All<CollectOrderRewardButton>().Single())[0].Text;
    }

    [Fact]
    public void AFestWaitsUntilThePlayerHasClosedWhatHeReads()
    {
        using var world = WithFest(ResourceType.Wheat, stock: 0);
        var fest = world.Get<MarketFestManager>();
        var hand = new Hand(world.Game);
        hand.CloseAll();
        // Plays the first fest to its end, and CloseAll then clears what is shown after it, so
        // that the next fest finds only the settings in its way.
        world.Game.Advance(301);
        hand.CloseAll();
        var settings = hand.Open<Qel.Account.SettingsView>(HudRank.Settings.Id);
        // Moves the progress on by hand, which makes the next fest due while the settings are
        // open.
        fest.Data.CurrentProgress += 1800;
        hand.Wait(3);
        // The fest has come but stands paused, and after 3 seconds the settings are still in
        // front.
        Assert.Equal((true, true, settings), (fest.IsActive, fest.IsPaused, hand.Front));
        settings.Close();
        Assert.True(hand.WaitUntil(() => hand.Front is PopupMarketFestView));
    }

    /// <summary>The news waits behind the screen of a stage. Who has pressed the button meanwhile need not read the same again.</summary>
    [Fact]
    public void WhoeverOpensAFestHimselfIsNotToldOfItAgain()
    {
        using var world = WithFest(ResourceType.Wheat, stock: 0);
        world.Game.ScreenPixels = new(1600, 900);
        var fest = world.Get<MarketFestManager>();
        var hand = new Hand(world.Game);
        hand.CloseAll();
        world.Game.Advance(301);
        hand.CloseAll();
        hand.Visit(world.Get<StageManager>().FindStage(StageType.Wheat)!);
        fest.Data.CurrentProgress += 1800;
        hand.Wait(3);
        // Tap takes pixels, so the centre of the button is multiplied by the scale the canvas has
        // at 1600 by 900, the size set above.
        world.Game.Tap(world.Get<MarketFestButton>().Button.CenterOnScreen * new ReferenceCanvas(world.Game.ScreenPixels).Scale);
        hand.Wait(1);
        hand.Close(hand.Front!);
        // Gives a second popup 3 seconds to appear before its absence is checked.
        hand.Wait(3);
        Assert.Equal((true, false), (fest.IsActiveAndStarted, hand.Front is PopupMarketFestView));
    }

    [Fact]
    public void AnyProductThatIsMadeHasItsFest()
    {
        using var world = WithFest(ResourceType.Wheat, stock: 0); // sugar, which comes first here, is not made yet
        var fest = world.Get<MarketFestManager>();
        Assert.Equal(ResourceType.Wheat, fest.Data.PromotedProduct);
        // The array is filled at once, so ProductOf opens cocoa, milk and sugar here, before the
        // first fest of the loop is chosen.
        ResourceType[] made = [ResourceType.Wheat, .. ((StageType[])[StageType.Cocoa, StageType.Milk, StageType.Sugar]).Select(ProductOf)];
        world.PileOf(StageType.Cocoa).ChangeCount(30);
        var promoted = new Dictionary<ResourceType, int>();
        for (int i = 0; i < 40; i++)
        {
            // The first pass ends the running fest and the second crosses the pause, so that
            // PromotedProduct then names the next one.
            Pass(fest.RemainingActiveTime.TotalSeconds);
            Pass(1800);
            promoted[fest.Data.PromotedProduct] = promoted.GetValueOrDefault(fest.Data.PromotedProduct) + 1;
        }
        Assert.Equal(made.Order(), promoted.Keys.Order());
        // Forty fests over four products make 10 each on average; 3 to 20 leaves room for chance
        // but catches a product that is hardly ever or nearly always chosen.
        Assert.All(promoted.Values, times => Assert.InRange(times, 3, 20));

        ResourceType ProductOf(StageType stage) => world.Open(stage).ResourceArea.ProductType;

        // Closes the screens first, since a fest waits while the player reads. The one second of
        // play lets the game act on the progress that was set.
        void Pass(double seconds)
        {
            new Hand(world.Game).CloseAll();
            fest.Data.CurrentProgress += (float)seconds;
            world.Game.Advance(1);
        }
    }

    [Fact]
    public void TheOpenListSurvivesAnOrderThatIsRemadeWithFewerProducts()
    {
        using var world = WithFest(ResourceType.Wheat, stock: 0);
        var hand = new Hand(world.Game);
        hand.CloseAll();
        var order = world.Get<OrderManager>().Orders[0];
        // A second product is there when the list opens and is taken away while it stays open.
        order.Requirements.Add(new() { ResourceType = ResourceType.Cocoa, Count = 1 });
        hand.Open<PopupOrderView>(HudRank.Orders.Id);
        hand.Wait(1);
        order.Requirements.RemoveAt(1);
        world.Game.Broker.Publish(new OrderRemade(order));
        world.PileOf(StageType.Wheat).ChangeCount(1);
        hand.Wait(1);
        // The log is the only check: the test passes if updating the list after the remake has
        // reported no problem.
        Assert.False(world.Game.Log.HasProblems);
    }

    [Fact]
    public void ButtonAndBannerOpenAFestAndItsCardLeadsToTheWell()
    {
        using var world = WithFest(ResourceType.Wheat, stock: 0);
        var hand = new Hand(world.Game);
        Assert.Null(hand.Find(FestAtWell.BannerId)); // it has yet to be started
        hand.CloseAll();
        hand.Wait(2);
        foreach (string way in (string[])[HudRank.MarketFest.Id, FestAtWell.BannerId]) hand.Close(hand.Open<PopupMarketFestView>(way));
        var camera = world.Get<CameraController>();
        // Moves the camera off the well. The press on the card below counts as done once the
        // banner can be found there.
        camera.MoveToPosition(new(20, 0, 20));
        hand.Wait(2);
        hand.Press(MarketFestButton.CardId, until: () => hand.Find(FestAtWell.BannerId) != null);

        world.Game.Advance(301);
        hand.CloseAll();
        Assert.All((string[])[HudRank.MarketFest.Id, FestAtWell.BannerId, MarketFestButton.CardId], id => Assert.Null(hand.Find(id)));
    }

    [Fact]
    public void TheEndTellsAllThatOrdersHaveBroughtWithWhatTheGodsAdd()
    {
        using var world = WithFest(ResourceType.Sugar, stock: 30);
        var player = world.UserData;
        // With these gods an order brings more than its GoldReward says, which is the difference
        // the test is about.
        var gods = player.Gods.PantheonData;
        gods.PantheonOwned[nameof(PantheonType.MultiplyOrderRewardValue)] = gods.PantheonOwned[nameof(PantheonType.God)] = gods.GodLevel = 1;
        var orders = world.Get<OrderManager>();
        var hand = new Hand(world.Game);
        hand.CloseAll();
        var fest = world.Get<MarketFestManager>().Data;
        double promised = 0, paid = 0;
        for (int served = 0; served < 5; served++)
        {
            Assert.True(hand.WaitUntil(() => orders.Orders.Count > 0, 60));
            var order = orders.Orders[0];
            promised += order.GoldReward;
            orders.Confirm(order);
            while (!order.IsFulfilled) order.Deliver(ResourceType.Sugar);
            hand.CloseAll(); // a new level pays, too
            // Takes the purse off before the press and adds it after, so that only the change
            // counts: 100 before and 130 after give 30. Gold and elixir are summed, whichever of
            // them an order pays in.
            paid -= player.Gold + player.Elixir;
            hand.Press(CollectOrderRewardButton.Id, until: () => fest.AccumulatedOrders > served);
            paid += player.Gold + player.Elixir;
        }
        Assert.Equal(paid, fest.AccumulatedGold + fest.AccumulatedElixir);
        // Shows that the gods did add something; otherwise the equality above would also hold for
        // a fest that counts only the plain rewards. The margin of 1 keeps a tiny rounding
        // difference from passing as their gift.
        Assert.True(paid > promised + 1);
    }

    /// <summary>A fest of the second island that waits to be started.</summary>
    static TestWorld WithFest(ResourceType product, int stock)
    {
        // The steps build on each other: level and finished first orders, then the stages, then a
        // second entry into the world, after which the fest waits. The caller owns the world and
        // disposes it.
        var world = new TestWorld(name: EventPlayer.Home);
        world.Game.Advance(5);
        new Hand(world.Game).CloseAll();
        world.RaisePlayerTo(5);
        world.UserData.MapData.CompletedFtueOrders.AddRange([1, 2, 3]);
        world.Open(StageType.Wheat);
        // Sugar stays closed for a wheat fest, because it would be promoted first if it were made.
        if (product == ResourceType.Sugar) world.Open(StageType.Sugar);
        world.Get<StageManager>().FindAnyStage(StageType.Order)!.Unlock(unlockImmediately: true);
        world.Game.Advance(30);
        world.Enter(EventPlayer.Home);
        world.Game.Advance(8);
        // The stock goes to the sugar pile whatever the product is, so tests with a wheat fest
        // pass 0 and fill their piles themselves.
        if (stock > 0) world.PileOf(StageType.Sugar).ChangeCount(stock);
        return world;
    }
}
