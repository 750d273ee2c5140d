using System.Numerics;
using Art.Pictures;
using Engine.Input;
using Engine.Interface;
using Engine.World;
using Qel.App;
using Qel.Data;
using Qel.DevTools;
using Qel.Orders;
using Qel.Locks;
using Qel.Production;
using Qel.Ui;
using Qel.Workers;

namespace Tests.Orders;

public sealed class OrderTests
{
    [Fact]
    public void TheFirstWheatBringsTheFirstCustomer()
    {
        using var world = new TestWorld(rows: FirstOrders.Write);
        var player = world.UserData;
        var orders = world.Get<OrderManager>();
        var field = world.Open(StageType.Wheat);
        var well = world.Scene.Find<OrderArea>()!;
        world.Game.Advance(30);
        Assert.False(well.IsUnlocked);
        field.ResourceArea.GetStorage()!.Storages[0].ChangeCount(20);
        world.Game.Advance(20);
        Assert.Equal([(1, 3f), (2, 4f)], orders.Orders.Select(order => (order.OrderNumber, order.Requirements[0].Count)));

        var order = orders.Orders[0];
        orders.Confirm(order);
        Assert.Equal(3, field.ResourceArea.BusyProductCount);
        well.SpawnWorker(level: 1);
        world.Game.Advance(60);
        Assert.True(order.IsFulfilled);
        Assert.Equal((17, 0f), (field.ResourceArea.GetStorage()!.TotalProductCount, field.ResourceArea.BusyProductCount));

        double gold = player.Gold;
        long xp = player.Xp;
        well.DeliveryPoints[0].ClaimOrderReward();
        Assert.Equal((gold + 40, xp + 14), (player.Gold, player.Xp));
        world.Game.Advance(20);
        Assert.Equal([2, 3], orders.Orders.Select(next => next.OrderNumber));
    }

    /// <summary>He waits until it has grown, and all others would stand there with him.</summary>
    [Fact]
    public void OnlyOneOfThoseWhoWaitAsksForMoreThanAPileHolds()
    {
        using var world = new TestWorld();
        world.Open(StageType.Wheat);
        world.UserData.MapData.CompletedFtueOrders.AddRange(world.Get<OrderConfig>().FtueData.Select(row => row.OrderNumber));
        var orders = world.Get<OrderManager>();
        var rate = orders.Bag.Rate with { Base = 10_000 };
        OrderGenerator large = new(rate, OrderDifficultyType.Long, OrderCurrencyType.GoldType, OrderRewardType.BalanceRate, OrderType.StockRate);
        for (int place = 0; place < 6; place++) orders.CreateNewOrder(large, place);
        orders.Decline(Assert.Single(orders.Orders, orders.AsksForTooMuch));
        orders.CreateNewOrder(large, place: 0);
        Assert.Single(orders.Orders, orders.AsksForTooMuch);
    }

    /// <summary>Older versions let all of them ask for more.</summary>
    [Fact]
    public void AfterAnUpdateAllButOneOfThoseWhoWaitAreContentWithAFullPile()
    {
        string folder = TestFolder.Create();
        int pile;
        using (var world = new TestWorld(folder))
        {
            pile = world.Open(StageType.Wheat).StorageValue;
            int[] wishes = [pile + 5, pile + 5, pile + 5, pile - 1];
            for (int place = 0; place < wishes.Length; place++)
            {
                var order = new OrderData { OrderNumber = 10 + place, SiblingIndex = place, GoldReward = 70, IsConfirmed = place == 0 };
                order.Requirements = [new() { ResourceType = ResourceType.Wheat, Count = wishes[place] }, new() { ResourceType = ResourceType.Flour, Count = 1 }];
                world.UserData.AddOrder(order.OrderNumber, order);
            }
            world.UserData.SaveNow();
        }
        using var again = new TestWorld(folder);
        var orders = again.Get<OrderManager>().Orders;
        Assert.Equal([pile + 5, pile + 5, pile, pile - 1], orders.Select(order => order.AskedOf(ResourceType.Wheat)));
        Assert.All(orders, order => Assert.Equal((70, 1), (order.GoldReward, order.AskedOf(ResourceType.Flour))));
    }

    [Fact]
    public void CarriersFetchWhatTheSheetNamesFirst()
    {
        using var world = OpenWell(TestFolder.Create());
        var order = world.Get<OrderManager>().FindAt(0)!;
        order.Requirements.Add(new() { ResourceType = ResourceType.Tea, Count = 1 });
        order.Requirements.Add(new() { ResourceType = ResourceType.Bread, Count = 1 });
        world.Get<OrderManager>().Confirm(order);
        Assert.Equal([ResourceType.Bread, ResourceType.Wheat, ResourceType.Tea], order.ToFetch.Select(wanted => wanted.ResourceType));
        Assert.Equal([ResourceType.Wheat, ResourceType.Tea, ResourceType.Bread], order.Requirements.Select(wanted => wanted.ResourceType));
    }

    /// <summary>Whoever is sent away leaves his place empty for a while, which goes on after a restart. Gems end it, but only those that are there.</summary>
    [Fact]
    public void ARejectedCustomerScaresTheNextOnes()
    {
        string folder = TestFolder.Create();
        using (var world = OpenWell(folder))
        {
            var orders = world.Get<OrderManager>();
            orders.Decline(orders.FindAt(0)!);
            world.Game.Advance(5);
        }
        using (var world = OpenWell(folder))
        {
            var player = world.UserData;
            var point = world.Scene.Find<OrderArea>()!.DeliveryPoints[0];
            Assert.InRange(point.PenaltyTime, 1, 5); // of FirstOrders.Penalty
            Assert.Null(point.Customer);
            int price = point.SkipPrice;
            player.Gem = price - 1;
            point.SkipPenaltyTime();
            Assert.Equal(price - 1, player.Gem);
            player.Gem = price;
            point.SkipPenaltyTime();
            Assert.Equal((0f, 0), (player.Gem, point.PenaltyTime));
            world.Game.Advance(10);
            Assert.Equal(1, point.Order!.OrderNumber); // the first orders come again until somebody has served them
        }
    }

    [Fact]
    public void WhoeverRejectsIsToldForHowLongNobodyComes()
    {
        using var world = OpenWell(TestFolder.Create());
        var order = world.Get<OrderManager>().FindAt(0)!;
        world.Game.Call(() => { world.Scene.Find<OrderCards>()!.AskForRejection(order); return true; });
        world.Game.Advance(0.5f);
        Assert.NotNull(new Hand(world.Game).Find("Reject this order?\nThe place stays empty for 20 seconds."));
    }

    [Fact]
    public void APenaltyGoesOnAfterARestartWithTheSecondThatItShowed()
    {
        string folder = TestFolder.Create();
        DateTime now;
        using (var world = OpenWell(folder))
        {
            var orders = world.Get<OrderManager>();
            orders.Decline(orders.FindAt(0)!);
            world.Game.Advance(0.5f);
            Assert.Equal(19, world.Scene.Find<OrderArea>()!.DeliveryPoints[0].PenaltyCountdown); // of FirstOrders.Penalty
            now = world.Game.Wall.Utc;
        }
        using (var world = OpenWell(folder, now.AddHours(1))) Assert.Equal(19, world.Scene.Find<OrderArea>()!.DeliveryPoints[0].PenaltyTime);
    }

    [Fact]
    public void CustomersWearTheSameCoatAfterARestart()
    {
        string folder = TestFolder.Create();
        List<int> coats;
        using (var world = OpenWell(folder))
        {
            world.RaiseUntil(StageType.Order, () => world.Scene.Find<OrderArea>()!.OrderSlotCount >= 6);
            world.Game.Advance(60);
            coats = Coats(world);
        }
        using (var world = OpenWell(folder)) Assert.Equal(coats, Coats(world));
        Assert.Equal(6, coats.Count);

        static List<int> Coats(TestWorld world) => [.. world.Scene.Find<OrderArea>()!.DeliveryPoints.Select(point => point.Customer!.Coat)];
    }

    [Fact]
    public void TheListSaysThatSomebodyComesAsSoonAsAPenaltyIsOver()
    {
        using var game = TestGame.Start();
        int left = 1;
        var line = new OrderSlotItem(new() { PenaltyTime = () => left }, lockedHeight: 108);
        game.Screen.Root.Children.Add(line);
        game.Advance(0.1f);
        Assert.DoesNotContain("Somebody is on the way.", Texts());
        left = 0;
        game.Advance(0.1f);
        Assert.Contains("Somebody is on the way.", Texts());

        IEnumerable<string> Texts() => line.All().OfType<Label>().Select(label => label.Text);
    }

    /// <summary>There, the time of a penalty stayed written down when it was over, and some customers wanted nothing.</summary>
    [Fact]
    public void SavesOfOlderVersionsCloseNoPlace()
    {
        string folder = TestFolder.Create();
        using (var world = OpenWell(folder))
        {
            world.Get<OrderManager>().FindAt(0)!.Requirements.Clear();
            world.UserData.GetOrderPlace(1).PenaltyTime = 15;
        }
        using (var world = OpenWell(folder))
            Assert.Equal([1, 2], world.Scene.Find<OrderArea>()!.DeliveryPoints.Take(2).Select(point => point.Order?.OrderNumber));
    }

    [Fact]
    public void APorterWorksForHisTimeByTheClock()
    {
        string folder = TestFolder.Create();
        DateTime end;
        using (var world = OpenWell(folder))
        {
            var porter = world.Scene.Find<Porter>()!;
            porter.PorterWorkerStartWorking();
            Assert.False(porter.PorterWorking); // nobody knows him yet
            world.UserData.IsUnlockPorter = true;
        }
        using (var world = OpenWell(folder))
        {
            var porter = world.Scene.Find<Porter>()!;
            var orders = world.Get<OrderManager>();
            orders.Confirm(orders.FindAt(0)!);
            world.Game.Advance(30);
            Assert.Equal(0, orders.FindAt(0)!.CurrentProgress);
            porter.PorterWorkerStartWorking();
            world.Game.Advance(30);
            Assert.True(orders.FindAt(0)!.IsFulfilled);
            end = world.Game.Wall.Utc.AddSeconds(50);
            world.Game.Clock.Hold(porter, () => true);
            world.Game.Advance(20);
            Assert.Equal(150, porter.RemainPorterTime, tolerance: 0.1f);
        }
        using (var world = OpenWell(folder, end)) Assert.InRange(world.Scene.Find<Porter>()!.RemainPorterTime, 95, 100);
    }

    [Fact]
    public void AnEmptyBedWakesNobody()
    {
        using var world = OpenWell(TestFolder.Create());
        var porter = world.Scene.Find<Porter>()!;
        var orders = world.Get<OrderManager>();
        porter.AddPorter();
        orders.Confirm(orders.FindAt(0)!);
        porter.WorkFor(4);
        world.Game.Advance(4.1f);
        new Hand(world.Game).LookAt(porter.StartPosition);
        world.Game.Tap(world.Get<Camera>().Project(porter.StartPosition + Vector3.UnitY));
        Assert.False(world.Get<ViewManager>().BlockOverworldInteraction);
    }

    /// <summary>He looks at an order, accepts it and takes the pay; sends the next customer away, and pays for another one.</summary>
    [Fact]
    public void ThePlayerServesHisCustomersByHand()
    {
        using var world = OpenWell(TestFolder.Create());
        var player = world.UserData;
        var game = world.Game;
        var camera = world.Get<Camera>();
        var well = world.Scene.Find<OrderArea>()!;
        well.SpawnWorker(level: 1);
        player.MapData.Xp = player.Levels!.GetXpRange(player.Level).Y - 1; // the next order is enough for a new level
        player.Gold = 0;
        camera.Show(well.Owner.Position);
        game.Advance(1);
        Tap(well.DeliveryPoints[0]);
        game.Tap("Accept");
        game.Advance(40);
        game.Tap("<sprite name=coin> 40");
        Assert.Equal(40, player.Gold);
        game.Advance(2);
        game.Tap("Take it");
        game.Advance(10);

        Tap(well.DeliveryPoints[1]);
        game.Tap(game.Screen.Root.All().OfType<OrderDetail>().Single().All().First(element => element.Background == Theme.RedWide).CenterOnScreen);
        game.Advance(1);
        game.Tap("Yes");
        game.Advance(1);
        Assert.InRange(well.DeliveryPoints[1].PenaltyTime, 15, 20);
        Assert.NotNull(new Hand(game).Find($"{well.DeliveryPoints[1].PenaltyTime - 1}s"));
        player.Gem = well.DeliveryPoints[1].SkipPrice;
        game.Tap($"<sprite name=gem> {player.Gem}");
        game.Advance(1);
        game.Tap("Yes");
        Assert.Equal((0, 0), (player.Gem, well.DeliveryPoints[1].PenaltyTime));

        void Tap(DeliveryPoint point)
        {
            game.Tap(camera.Project(point.Owner.Position + Vector3.UnitY));
            game.Advance(1);
        }
    }

    [Fact]
    public void WhoClimbsIntoTheWellDoesNotKeepThePlayerFromIt()
    {
        using var world = OpenWell(TestFolder.Create());
        var camera = world.Get<Camera>();
        var well = world.Scene.Find<OrderArea>()!;
        var customer = well.DeliveryPoints[0].Customer!;
        camera.Show(well.Owner.Position);
        world.Get<OrderManager>().Decline(world.Get<OrderManager>().FindAt(0)!);
        world.Game.PlayUntil(() => Vector3.Distance(customer.Owner.Position, well.Owner.Position) <= 0.7f);
        world.Game.Tap(camera.Project(customer.Owner.Position + 2 * Vector3.UnitY));
        world.Game.Advance(1);
        Assert.IsType<PopupOrderView>(new Hand(world.Game).Front);
    }

    [Fact]
    public void ATutorialCanKeepAWishFromOpening()
    {
        using var world = OpenWell(TestFolder.Create());
        var hand = new Hand(world.Game);
        world.Get<TutorialManager>().IsClickingDeliveryPointBlocked = true;
        var wish = hand.All<OrderStatusBubble>()[0];
        Assert.Throws<DeadPressException>(() => hand.Press(wish));
        world.Get<TutorialManager>().IsClickingDeliveryPointBlocked = false;
        hand.Press(wish);
    }

    /// <summary>A tap beside it closes it, unless a tutorial wants it to stay. In a film it is in the way, and far from its customer too.</summary>
    [Fact]
    public void TheCardOfAnOrderKnowsWhenToGo()
    {
        using var world = OpenWell(TestFolder.Create());
        var cards = world.Scene.Find<OrderCards>()!;
        var points = world.Scene.Find<OrderArea>()!.DeliveryPoints;
        var tutorials = world.Get<TutorialManager>();
        Open(points[0]);
        var guest = world.Get<Camera>().Project(points[1].Customer!.Owner.Position + new Vector3(0, 1, 0));
        for (int half = 0; half < 2; half++)
        {
            world.Game.Tap(guest);
            Assert.Equal(points[1], cards.Shown);
        }
        world.Game.Advance(0.5f);
        var reject = (Button)world.Game.Screen.Root.Find(OrderDetail.RejectId)!;
        Assert.True(reject.IsEnabled);
        tutorials.IsInOrderTutorial = true;
        Assert.False(reject.IsEnabled);
        world.Game.Tap(new Vector2(5, 5));
        Assert.Equal(points[1], cards.Shown);
        tutorials.IsInOrderTutorial = false;
        world.Game.Tap(new Vector2(5, 5));
        Assert.Null(cards.Shown);
        Open(points[0]);
        world.Get<Layers>().Hud.IsCleared = true; // as for the chase of a thief
        world.Game.Advance(0.1f);
        Assert.Null(cards.Shown);
        world.Get<Layers>().Hud.IsCleared = false;
        Open(points[0]);
        world.Get<Camera>().Show(points[0].Owner.Position + new Vector3(3, 0, 0));
        world.Game.Advance(0.1f);
        Assert.Equal(points[0], cards.Shown);
        world.Get<Camera>().Show(points[0].Owner.Position + new Vector3(50, 0, 0));
        world.Game.Advance(0.1f);
        Assert.Null(cards.Shown);
        world.Get<Camera>().Show(points[0].Owner.Position);
        Open(points[0]);
        var field = world.Open(StageType.Wheat);
        world.Game.Call(() =>
        {
            world.Get<CameraController>().PlayCinematic([field], returnToOriginalPos: true);
            return true;
        });
        world.Game.Advance(0.1f);
        Assert.Null(cards.Shown);

        void Open(DeliveryPoint point) => world.Game.Call(() =>
        {
            cards.Open(point);
            return true;
        });
    }

    /// <summary>Accept may come where the wish was, and who presses on there wants it.</summary>
    [Fact]
    public void PressingOnAcceptsAnOrderSoonAfterTheDoubleClickThatHasOpenedIt()
    {
        using var world = OpenWell(TestFolder.Create());
        var (cards, hand) = (world.Scene.Find<OrderCards>()!, new Hand(world.Game));
        world.Scene.Find<OrderArea>()!.SpawnWorker(level: 1);
        hand.CloseAll();
        hand.Press(hand.All<OrderStatusBubble>()[0], until: () => cards.Shown != null);
        hand.Wait(1);
        var (order, place) = (cards.Shown!.Order!, hand.Find(OrderDetail.AcceptId)!.Area);
        world.Game.Tap(new Vector2(5, 5));
        hand.Wait(1);
        var wish = hand.All<OrderStatusBubble>()[0].Area;
        var at = Vector2.Clamp(wish.Center, new(place.X + 9, place.Y + 9), new(place.Right - 9, place.Bottom - 9));
        Assert.True(wish.Contains(at));
        for (int press = 0; press < 3; press++)
        {
            Assert.False(order.IsConfirmed);
            world.Game.Tap(at);
            hand.Wait(0.2f);
        }
        Assert.True(order.IsConfirmed);
    }

    [Fact]
    public void TheListAnswersTheOrderOfItsRowAndSaysWhyItCannot()
    {
        using var world = OpenWell(TestFolder.Create());
        var hand = new Hand(world.Game);
        var orders = world.Get<OrderManager>();
        var first = orders.FindAt(0)!;
        var second = orders.FindAt(1)!;
        hand.CloseAll();
        var list = hand.Open<PopupOrderView>("Orders");
        hand.Wait(1);
        world.Game.Tap(ButtonOf(1, "Accept").CenterOnScreen);
        Assert.Contains("Nobody carries", world.Get<Layers>().Tips.All().OfType<Label>().Single().Text);

        world.Scene.Find<OrderArea>()!.SpawnWorker(level: 1);
        hand.Wait(5);
        var accept = ButtonOf(1, "Accept").CenterOnScreen;
        world.Game.Tap(accept);
        world.Game.Tap(accept); // a double click
        Assert.Equal((OrderState.Confirmed, false), (second.State, list.HasClosed));
        Assert.NotEqual(OrderState.Confirmed, first.State);
        hand.Wait(0.5f);
        world.Game.Tap((ButtonOf(0, "Accept").CenterOnScreen + ButtonOf(0, "Reject").CenterOnScreen) / 2);
        Assert.Equal((false, true), (list.HasClosed, first.State == OrderState.New));
        hand.Press(ButtonOf(0, "Reject"));
        hand.Press("Yes", until: () => !orders.Orders.Contains(first));
        Assert.Contains(second, orders.Orders);

        Assert.True(hand.WaitUntil(() => second.IsFulfilled, 120));
        hand.Wait(1);
        hand.Press(hand.All<OrderRow>(list).First(row => hand.All<Label>(row).Exists(label => label.Text == "Collect")), until: () => !orders.Orders.Contains(second));

        Button ButtonOf(int row, string text) =>
            hand.All<Button>(hand.All<OrderRow>(list)[row]).Last(button => hand.All<Label>(button).Exists(label => label.Text == text));
    }

    /// <summary>As when the forge has set it aside in the moment of the press.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AcceptSaysWhatIsMissingEvenWhenItIsStillGreen(bool isInList)
    {
        using var world = OpenWell(TestFolder.Create());
        var hand = new Hand(world.Game);
        world.Scene.Find<OrderArea>()!.SpawnWorker(level: 1);
        hand.Wait(5);
        hand.CloseAll();
        if (isInList) hand.Open<PopupOrderView>("Orders");
        else hand.Press(hand.All<OrderStatusBubble>()[0], until: () => hand.Find(OrderDetail.AcceptId) != null);
        hand.Wait(1);
        var accept = (Button)hand.Find(isInList ? OrderRow.ConfirmId : OrderDetail.AcceptId)!;
        world.Open(StageType.Wheat).ResourceArea.GetStorage()!.SetAside(1000);
        Assert.True(accept.IsEnabled);
        world.Game.Tap(accept.CenterOnScreen);
        Assert.Contains("Not enough", world.Get<Layers>().Tips.All().OfType<Label>().Single().Text);
        Assert.False(accept.IsEnabled);
    }

    /// <summary>Or the number on the pile would contradict the one on the card.</summary>
    [Fact]
    public void TheCardSaysForWhomSomeOfThePileIsKept()
    {
        using var world = OpenWell(TestFolder.Create());
        var orders = world.Get<OrderManager>();
        int wanted = Order.Need(orders.Orders[0].Requirements[0]);
        world.Clear(StageType.Wheat);
        world.PileOf(StageType.Wheat).ChangeCount(wanted);
        Assert.Equal("", Advice());
        using var forging = world.PileOf(StageType.Wheat).Group.SetAside(1, "the forge");
        Assert.EndsWith("has to make more. 1 is kept for the forge.", Advice());
        using var loading = world.PileOf(StageType.Wheat).Group.SetAside(1, "the boats");
        using var cooking = world.PileOf(StageType.Wheat).Group.SetAside(1, "the cook");
        Assert.EndsWith("kept for the forge, the boats and the cook.", Advice());

        string Advice() => (world.Scene.Find<OrderCards>()!.FactsOf(orders.Orders[0]) with { HasCarriers = true }).Advice;
    }

    [Fact]
    public void WhoServesACustomerLooksAtHimUntilTheLastPieceHasArrived()
    {
        using var world = OpenWell(TestFolder.Create());
        var (orders, area) = (world.Get<OrderManager>(), world.Scene.Find<OrderArea>()!);
        orders.FindAt(0)!.Requirements[0].Count = 12;
        orders.Confirm(orders.FindAt(0)!);
        area.SpawnWorker(level: 5);
        var second = area.SpawnWorker(level: 5)!; // passes the customer on his way
        world.Game.PlayUntil(() => second.Hands.IsProviding);
        world.Game.PlayUntil(() => !second.Hands.IsProviding);
        var way = area.DeliveryPoints[0].Customer!.Owner.Position - second.Owner.Position;
        Assert.Equal(1, MathF.Cos(second.Owner.Yaw - MathF.Atan2(way.X, way.Z)), tolerance: 0.1f);
    }

    /// <summary>Others take from the same pile and bring there.</summary>
    [Fact]
    public void TheMarkOverAWishAndItsCardStandStillWhileAPileComesAndGoes()
    {
        using var world = OpenWell(TestFolder.Create());
        var (cards, hand, pile) = (world.Scene.Find<OrderCards>()!, new Hand(world.Game), world.PileOf(StageType.Wheat));
        world.Scene.Find<OrderArea>()!.SpawnWorker(level: 1);
        hand.Press(hand.All<OrderStatusBubble>()[0], until: () => cards.Shown != null);
        int stock = world.Clear(StageType.Wheat);
        hand.Wait(1);
        Assert.Single(AWhileOf(() => hand.Find(OrderDetail.AcceptId)!.Area));
        hand.Press(PopupView.CloseId, until: () => cards.Shown == null);
        hand.Wait(1);
        Assert.Null(Assert.Single(AWhileOf(Mark)));
        pile.ChangeCount(stock);
        hand.Wait(2.5f);
        Assert.Equal(Icons.Get("check"), Mark());

        Picture? Mark() => hand.All<OrderStatusBubble>()[0].All().OfType<Image>().Last().Picture;

        HashSet<T> AWhileOf<T>(Func<T> look)
        {
            HashSet<T> seen = [];
            for (int change = 0; change < 8; change++)
            {
                pile.ChangeCount(change % 2 == 0 ? stock : -stock);
                for (int glance = 0; glance < 5; glance++)
                {
                    hand.Wait(0.2f);
                    seen.Add(look());
                }
            }
            return seen;
        }
    }

    [Fact]
    public void AnOpenCardSaysThatItsAdviceHasHelped()
    {
        using var world = OpenWell(TestFolder.Create());
        var (cards, hand) = (world.Scene.Find<OrderCards>()!, new Hand(world.Game));
        int stock = world.Clear(StageType.Wheat);
        hand.Press(hand.All<OrderStatusBubble>()[0], until: () => cards.Shown != null);
        world.PileOf(StageType.Wheat).ChangeCount(stock);
        hand.Wait(0.1f);
        Assert.Null(hand.Find("There is enough now.")); // but nobody carries it
        world.Scene.Find<OrderArea>()!.SpawnWorker(level: 1);
        hand.Wait(0.1f);
        Assert.NotNull(hand.Find("Somebody carries for the well now."));
        world.Clear(StageType.Wheat);
        hand.Wait(0.1f);
        world.PileOf(StageType.Wheat).ChangeCount(stock);
        hand.Wait(0.1f);
        Assert.NotNull(hand.Find("There is enough now."));
    }

    [Fact]
    public void ACustomerWhoComesOrGoesMovesNoOtherRowOfTheList()
    {
        using var world = OpenWell(TestFolder.Create());
        var hand = new Hand(world.Game);
        hand.CloseAll();
        var list = hand.Open<PopupOrderView>("Orders");
        hand.Wait(1);
        var before = hand.All<OrderRow>(list)[1].Area;
        world.Get<OrderManager>().Decline(world.Get<OrderManager>().FindAt(0)!);
        hand.Wait(1);
        Assert.Equal(before, Assert.Single(hand.All<OrderRow>(list)).Area);
    }

    /// <summary>The card that asks for a carrier covers the well to which he is to be brought.</summary>
    [Fact]
    public void ACarrierReachesTheWellThroughAnOpenCard()
    {
        using var world = OpenWell(TestFolder.Create());
        var game = world.Game;
        var well = world.Scene.Find<OrderArea>()!;
        world.UserData.AddWorkerItemUI(0, 1);
        world.Get<Layers>().Hud.ShowHUD();
        world.Get<Camera>().Show(well.Owner.Position);
        game.Advance(1);
        game.Call(() =>
        {
            world.Scene.Find<OrderCards>()!.Open(well.DeliveryPoints[0]);
            return true;
        });
        game.Advance(1);
        var slot = world.Get<ActionBar>().ActionSlots[0].CenterOnScreen;
        var goal = world.Get<Camera>().Project(well.Owner.Position);
        Assert.IsNotType<WorldTouch>(game.Screen.Root.FindAt(goal));
        game.Handle(new PointerPressed(slot));
        game.Handle(new PointerMoved(goal));
        game.Advance(0.1f);
        game.Handle(new PointerReleased(goal));
        game.Advance(0.1f);
        Assert.Single(well.Workers);
    }

    /// <summary>The fifth of them sleeps right behind the roof.</summary>
    [Fact]
    public void TheSignForAnotherCarrierHidesNoneOfThoseWhoSleep()
    {
        const int sleepers = 5;
        using var world = new TestWorld();
        world.UserData.IsUnlockedOrder = true;
        var well = world.Scene.Find<OrderArea>()!;
        well.Stage!.Unlock(unlockImmediately: true);
        world.RaiseUntil(StageType.Order, () => well.MaxWorker > sleepers);
        while (well.WorkerCount < sleepers) well.SpawnWorker(level: 1);
        var hand = new Hand(world.Game);
        hand.Wait(5);
        hand.Put(well.Workers[sleepers - 1], world.Get<ResourceAreaManager>().Hotel!);
    }

    /// <summary>Both while other orders come and go, and while the list of carriers changes.</summary>
    [Fact]
    public void WhyAPlaceAtTheWellTakesNobodyStaysToBeRead()
    {
        using var world = OpenWell(TestFolder.Create());
        var (hand, well) = (new Hand(world.Game), world.Scene.Find<OrderArea>()!);
        well.SpawnWorker(level: 1);
        world.UserData.AddWorkerItemUI(0, level: 2);
        hand.CloseAll();
        hand.Visit(well.Stage!);
        hand.Wait(1);
        hand.Drag(world.Get<ActionBar>().ActionSlots[0].Item, hand.All<Element>(hand.Front!).First(place => place is IDropTarget), until: IsTold);
        for (int change = 0; change < 3; change++)
        {
            hand.Wait(1);
            world.Game.Broker.Publish(new OrderUpdatedMessage(world.Get<OrderManager>().FindAt(0)!, OrderState.New));
            world.Game.Broker.Publish(new WorkerListChanged(well));
            Assert.True(IsTold());
        }
        hand.Wait(2);
        Assert.False(IsTold());

        bool IsTold() => hand.All<Tips>().Count == 1;
    }

    /// <summary>In a high window there is no room for the card beside the HUD.</summary>
    [Fact]
    public void ACardCanBeAnsweredWhereTheHudLies()
    {
        using var world = OpenWell(TestFolder.Create());
        var hud = world.Get<HUDView>();
        hud.ShowHUD();
        hud.Tasks.Children.Add(new Element { Width = 2000, Height = 2000, IsSolid = true });
        world.Game.Call(() =>
        {
            world.Scene.Find<OrderCards>()!.Open(world.Scene.Find<OrderArea>()!.DeliveryPoints[0]);
            return true;
        });
        new Hand(world.Game).Press(OrderDetail.RejectId, until: () => world.Get<ViewManager>().IsOpen<PopupConfirmationView>());
    }

    /// <summary>It costs nothing, so he need not wait until he is listened to.</summary>
    [Fact]
    public void AQuickYesRejectsAnOrder()
    {
        using var world = OpenWell(TestFolder.Create());
        var point = world.Scene.Find<OrderArea>()!.DeliveryPoints[0];
        world.Game.Call(() =>
        {
            world.Scene.Find<OrderCards>()!.Open(point);
            return true;
        });
        var rejected = point.Order;
        new Hand(world.Game).Press(OrderDetail.RejectId, until: () => world.Get<ViewManager>().IsOpen<PopupConfirmationView>());
        world.Game.Advance(0.3f);
        world.Game.Tap(PopupConfirmationView.YesId);
        world.Game.Advance(0.1f);
        Assert.NotEqual(rejected, point.Order);
    }

    /// <summary>The first world with customers at the well.</summary>
    static TestWorld OpenWell(string folder, DateTime? now = null)
    {
        var world = new TestWorld(folder, utc: now, rows: FirstOrders.Write);
        world.UserData.UnlockStage(StageType.Wheat);
        if (!world.Scene.Find<OrderArea>()!.IsUnlocked) world.Open(StageType.Wheat).ResourceArea.GetStorage()!.Storages[0].ChangeCount(20);
        world.Game.Advance(now == null ? 12 : 0.1f);
        return world;
    }
}
