using Desktop.Windowing;
using Engine.Core;
using Engine.Input;
using Engine.Interface;
using Qel.Analytics;
using Qel.Data;
using Qel.DevTools;
using Qel.Events;
using Qel.Gacha;
using Qel.Miner;
using Qel.Production;
using Qel.Progression;
using Qel.Shop;
using Qel.Ui;
using Qel.Workers;
using R3;
using Tests.Events;

namespace Tests.Miner;

public sealed class MineScreenTests
{
    [Fact]
    public void APressInTheOrderPanelCountsAlthoughAPieceArrivesMeanwhile()
    {
        using var world = new MineWorld(isWide: true);
        world.Do(() => world.Mine.Order.DeliveryOrder(world.Order.QuantityNeed - 1));
        world.Settle();
        var claim = world.Hand.Find(MinerOrder.ClaimId)!.CenterOnScreen * new ReferenceCanvas(world.Game.ScreenPixels).Scale;
        world.Game.Handle(new PointerPressed(claim));
        world.Do(() => world.Mine.Order.DeliveryOrder(1));
        world.Game.Advance(0.1f);
        world.Game.Handle(new PointerReleased(claim));
        Assert.True(world.Player.MinerPoint > 0);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheMouseLeadsFromTheFirstOrcToAmber(bool isWide)
    {
        using var world = new MineWorld(isWide);
        var hand = world.Hand;
        var mine = world.Mine;
        var view = world.View;
        var player = world.Player;
        Assert.Equal(isWide, view.HasPanels);
        hand.Press(MinerAreaLock.IdOf(0), until: () => mine.Stages[0].HasUnlocked);
        hand.Press(world.Bar.SpawnButton, until: () => world.Bar.LevelOf(0) == 1);
        hand.Drag(world.Bar.ActionSlots[0].Item, view.Places[0], until: () => mine.Stopes[0].WorkerLevel == 1);

        List<OreMoved> moves = [];
        using var watch = mine.OnOreMoved.Subscribe(moves.Add);
        Assert.True(hand.WaitUntil(() => player.MinerCurrency == 8, 40));
        Assert.Equal([mine.Stopes[0].CartPlace, Art.Mine.Shaft.Entrance, Art.Mine.Shaft.Counter], [moves[0].To, moves[2].To, moves[4].To]);

        hand.WaitUntil(() => world.Order.IsDelivered, 120);
        hand.Press(isWide ? MinerOrder.ClaimId : MinerOrderItemUi.ClaimId, until: () => player.MinerPoint > 0);

        player.MinerCurrency = 100;
        hand.OpenStation(view, mine.StageOf(StageType.EventMinerElevator));
        hand.Press(StageUpgradePanel.UpgradeId, until: () => mine.Elevator.Cabin.OreMax == 5);
        world.Do(() => player.Xp = player.Levels!.GetXpRange(3).X);
        world.Settle();
        hand.ScrollMine(view, view.OffsetOf(mine.Stages[1]));
        hand.Open<PopupConfirmationView>(MinerAreaLock.IdOf(1));
        hand.Press(PopupConfirmationView.YesId, until: () => mine.Stages[1].HasUnlocked);
        Assert.Equal(100 - 18 - 15, player.MinerCurrency);

        world.Staff(0, 1, 0);
        player.MinerCurrency = 0; // the cards are asked for first
        world.Settle();
        hand.OpenStation(view, mine.Stages[0]);
        Assert.Null(hand.Find("Lv. 0")); // nobody is drawn in an empty stope
        hand.Open<Qel.Gacha.PopupPreviewElderView>(StageUpgradePanel.UpgradeId);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void QuickPressesOnUpgradeAllCount(bool isWide)
    {
        using var world = new MineWorld(isWide);
        world.Player.MinerCurrency = 1000;
        var elevator = world.Mine.StageOf(StageType.EventMinerElevator);
        int level = elevator.CurrentLevel;
        world.Hand.OpenStation(world.View, elevator);
        world.Hand.Wait(1);
        float scale = new ReferenceCanvas(world.Game.ScreenPixels).Scale;
        for (int press = 0; press < 3; press++) world.Game.Tap(world.Hand.Find(StageUpgradePanel.UpgradeId)!.CenterOnScreen * scale);
        Assert.Equal(level + 3, elevator.CurrentLevel);
    }

    /// <summary>The first level takes as little as some merges would bring elsewhere.</summary>
    [Fact]
    public void AMergeCountsForGoalsButBringsNoExperience()
    {
        using var world = new MineWorld();
        world.World.RaisePlayerTo(2);
        for (int place = 0; place < 2; place++) world.Bar.AddWorkerItem(place, 1);
        world.Game.Advance(0.1f);
        List<QuestKey> goals = [];
        world.Game.Broker.Subscribe<PlayerDid>(did => goals.Add(did.Key));
        long xp = world.Player.Xp;
        world.Hand.Drag(world.Bar.ActionSlots[0].Item, world.Bar.ActionSlots[1].Item, until: () => world.Bar.LevelOf(1) == 2);
        Assert.Equal([QuestKey.MergeXOrcToLevelY, QuestKey.HaveXOrcLevelY, QuestKey.Miner_HaveXOrcLevelY, QuestKey.HaveXWorkerLevelYAtMapZ], goals);
        Assert.Equal(xp, world.Player.Xp);
    }

    [Fact]
    public void AHouseInThePictureLeadsToItsScreenAsItsSignDoes()
    {
        using var world = new MineWorld();
        var place = world.View.Scroll.ToScreenPlace(System.Numerics.Vector2.UnitY);
        world.Game.Tap(place * new ReferenceCanvas(world.Game.ScreenPixels).Scale);
        world.Game.Advance(0.1f);
        Assert.Equal(world.Mine.StageOf(StageType.EventMinerWarehouse).DisplayName, Assert.IsType<MinerStageInfoView>(world.Hand.Front).Title);
    }

    /// <summary>The value that is drawn for an order is seldom a whole number of pieces.</summary>
    [Fact]
    public void AnOrderShowsTheCashThatItsPiecesBring()
    {
        using var world = new MineWorld(isWide: true);
        var order = world.Mine.Order;
        world.World.RaisePlayerTo(12);
        world.Do(world.Mine.CheatUnlockAllMinerAreas);
        world.Settle();
        for (int claims = 0; order.CurOrder.CashReward == order.CashInAll; claims++)
        {
            Assert.True(claims < 30);
            order.CurOrder.CurOrderDelivered = order.CurOrder.QuantityNeed;
            world.Game.Call(order.CompleteOrder);
        }
        double before = world.Player.MinerCurrency;
        world.Game.Advance(0.1f);
        var promise = Cash();
        world.Do(() => order.DeliveryOrder(order.CurOrder.QuantityNeed));
        world.Game.Advance(0.1f);
        double paid = world.Player.MinerCurrency - before;
        Assert.Equal((paid, paid), (promise, Cash()));
        Assert.Single(world.Hand.All<MinerOrderItemUi>().SelectMany(sign => world.Hand.All<Label>(sign)),
            label => label.Text.EndsWith($"<sprite name=miner_currency>{paid}"));

        double Cash() => world.Hand.All<RewardCell>(world.Hand.All<MinerOrder>().Single()).Single(cell => cell.Reward.Icon == "miner_currency").Reward.Amount;
    }

    /// <summary>Nobody has to look for the gallery: its screen takes orcs for it, from the bar and from elsewhere in the mine.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APlaceOnAGallerysScreenIsThePlaceInTheGallery(bool isWide)
    {
        using var world = new MineWorld(isWide);
        var hand = world.Hand;
        var stopes = world.Staff(0, 0, 0, 1);
        world.Do(() => world.Bar.AddWorkerItem(0, 1));
        world.Settle();
        hand.OpenStation(world.View, world.Mine.Stages[0]);
        hand.Wait(1);
        hand.Drag(world.Bar.ActionSlots[0].Item, Place(1), until: () => stopes[1].WorkerLevel == 1);
        hand.Wait(0.1f);
        hand.Drag(world.View.Places[2].Worker, Place(0), until: () => stopes[0].WorkerLevel == 1);
        Assert.Equal([1, 1, 0], stopes.Select(stope => stope.WorkerLevel));
        Assert.True(world.Bar.ActionSlots[0].IsEmpty);
        world.Do(() => world.Bar.AddWorkerItem(0, 1));
        hand.Wait(0.1f);
        foreach (var place in (Element[])[world.View.Places[0], Place(0)])
        {
            world.World.Get<Layers>().Tips.IsVisible = false;
            hand.Drag(world.Bar.ActionSlots[0].Item, place, until: () => hand.All<Tips>().Count == 1);
            Assert.Equal("Needs level 2.", hand.All<Label>(hand.All<Tips>().Single()).Single().Text);
        }
        world.World.RaisePlayerTo(2);
        hand.Drag(world.Bar.ActionSlots[0].Item, Place(0), until: () => stopes[0].WorkerLevel == 2);
        hand.Drag(Place(0), world.View.Places[2], until: () => stopes[2].WorkerLevel == 2);
        Assert.Equal([0, 1, 2], stopes.Select(stope => stope.WorkerLevel));

        Element Place(int number) => hand.All<Element>(hand.All<WorkerDetailPanel>().Single()).Where(place => place is IDropTarget).ElementAt(number);
    }

    /// <summary>The second upgrade of a gallery takes cards, which the page shows, too.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnUpgradeLeavesItsButtonUnderTheMouse(bool isWide)
    {
        using var world = new MineWorld(isWide);
        var gallery = world.Mine.Stages[0];
        world.Staff(0, 0);
        world.Player.MinerCurrency = 1000;
        world.Settle();
        world.Hand.OpenStation(world.View, gallery);
        world.Hand.Wait(1);
        var place = world.Hand.Find(StageUpgradePanel.UpgradeId)!.CenterOnScreen;
        world.Hand.Press(StageUpgradePanel.UpgradeId, until: () => gallery.CurrentLevel == 2);
        world.Hand.Wait(1);
        Assert.Equal(place, world.Hand.Find(StageUpgradePanel.UpgradeId)!.CenterOnScreen);
    }

    /// <summary>It may be over before the page has shown what comes next.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.1f)]
    public void ADoubleClickOnUpgradeTakesNoCards(float pause)
    {
        using var world = new MineWorld(isWide: true);
        var gallery = world.Mine.Stages[0];
        world.Staff(0, 0);
        world.Do(() => world.Player.AddElderCard(gallery.Elder.Id, 99, TokenChangeSource.Gacha));
        world.Player.MinerCurrency = 1000;
        world.Settle();
        world.Hand.OpenStation(world.View, gallery);
        world.Hand.Wait(1);
        var at = world.Hand.Find(StageUpgradePanel.UpgradeId)!.CenterOnScreen * new ReferenceCanvas(world.Game.ScreenPixels).Scale;
        for (int press = 0; press < 2; press++)
        {
            world.Game.Handle(new PointerPressed(at));
            world.Game.Handle(new PointerReleased(at));
            world.Game.Advance(pause);
        }
        Assert.Equal((2, 99), (gallery.CurrentLevel, gallery.OwnedToken));
    }

    [Fact]
    public void AnAreaThatIsNotDugShowsItsThreeLocks()
    {
        using var world = new MineWorld(isWide: true);
        world.View.Station.Show(world.Mine.Stages[1]);
        world.Game.Advance(0.1f);
        var words = world.Hand.All<Label>(world.View.Station).Select(label => label.Text);
        Assert.Equal(["Lv 1", "Lv 2", "Lv 3"], words.Where(text => text.StartsWith("Lv ")));
    }

    [Fact]
    public void EveryEndOfADragLeavesTheOrcSomewhereAndLetsTimeRun()
    {
        using var world = new MineWorld();
        var hand = world.Hand;
        var places = world.View.Places;
        var stopes = world.Staff(0, 1, 1, 0);
        hand.ScrollMine(world.View, world.View.OffsetOf(world.Mine.Stages[0]));
        hand.Drag(places[0].Worker, places[1], until: () => true); // too early to merge
        Assert.Equal([1, 1, 0], stopes.Select(stope => stope.WorkerLevel));

        var at = places[0].Worker.CenterOnScreen * new ReferenceCanvas(world.Game.ScreenPixels).Scale;
        world.Game.Handle(new PointerPressed(at));
        world.Game.Handle(new PointerMoved(at + new System.Numerics.Vector2(0, 60)));
        hand.Wait(0.1f);
        float progress = stopes[1].Progress;
        hand.Wait(1);
        Assert.Equal(progress, stopes[1].Progress);
        world.Do(() => world.Game.Broker.Publish(new FocusLost()));
        hand.Wait(1);
        Assert.True(stopes[1].Progress > progress && stopes[0].WorkerLevel == 1);

        world.World.RaisePlayerTo(2);
        hand.Drag(places[0].Worker, places[1], until: () => stopes[1].WorkerLevel == 2);
        hand.Drag(places[1].Worker, places[2], until: () => stopes[2].WorkerLevel == 2);
        Assert.Equal([0, 0, 2], stopes.Select(stope => stope.WorkerLevel));
    }

    [Fact]
    public void HoursAwayFillTheOrderAndTheirPayWaitsThroughAnotherRestart()
    {
        using var world = new MineWorld();
        world.Staff(0, 1);
        int need = world.Order.QuantityNeed;
        world.Restart(TimeSpan.FromHours(3));
        world.Restart(TimeSpan.FromHours(1));
        Assert.True(world.Hand.WaitUntil(() => world.Hand.Front is PopupEventOfflineReward, 10));
        Assert.Null(world.Hand.Find(PopupEventOfflineReward.DoubleId));
        world.Settle();
        Assert.Equal((10f + need, need, need), (world.Player.MinerCurrency, (int)world.Player.Xp, world.Order.CurOrderDelivered));
        Assert.Equal((4, 0f), (world.Mine.Stopes[0].Storage.OreQuantity, world.Player.MinerPoint));
    }

    [Fact]
    public void TheStarterPackHasALastChanceAndDailyPacksKeepTheLevelOfTheirPurchase()
    {
        using var world = new MineWorld();
        var hand = world.Hand;
        var player = world.Player;
        var daily = world.World.Get<MinerDailyOffersManager>();
        world.World.RaisePlayerTo(5);
        Assert.True(hand.WaitUntil(() => hand.Front is PopupMinerStarterPackView));
        world.Settle();

        var pack = daily.Packs.ElementAt(1);
        hand.Open<PopupMinerDailyOffersView>(HudRank.MinerDailyOffers.Id);
        hand.Open<PretendStoreView>(pack.Sku);
        world.World.RaisePlayerTo(9);
        foreach (double hours in (double[])[8.1, 1.1]) // the window ends and another one opens, while he thinks
        {
            world.Skip(TimeSpan.FromHours(hours));
            hand.Wait(1.1f);
        }
        Assert.Equal(9, player.MinerData.OffersData.CurrentLevel);
        hand.Press(PretendStoreView.BuyId, until: () => player.MinerCurrency > 10);
        Assert.Equal(10 + pack.GetRewardsByLevel(5)[0].Amount, player.MinerCurrency);
        world.Settle();

        world.Skip(TimeSpan.FromHours(3));
        Assert.True(hand.WaitUntil(() => hand.Front is PopupMinerStarterPackView));
        hand.Open<PopupConfirmationView>(PopupView.CloseId);
        hand.Press(PopupConfirmationView.YesId, until: () => hand.Front == null);
        Assert.False(player.MinerData.StarterPackData.HasPendingLastChance);
    }

    [Fact]
    public void AnEldersCardsAreForTheMineAndNoGoldRaisesHim()
    {
        using var world = new MineWorld();
        world.Staff(0, 0);
        var elder = world.Mine.Stages[0].Elder;
        world.Player.Gold = 10_000;
        world.Player.AddElderCard(elder.Id, 10, TokenChangeSource.Unknown);
        var council = world.World.Get<ElderCouncil>();
        Assert.False(world.Player.CanUpgradeElder(elder) || council.Upgrade(elder));
        world.Hand.OpenStation(world.View, world.Mine.Stages[0]);
        Assert.Empty(world.Hand.All<Label>(world.Hand.Find(ElderSlot.Id)!)); // no level, which he could only keep
        world.Do(() => world.World.Get<ViewManager>().Get<UpgradeElderView>().Open(elder));
        world.Game.Advance(1);
        Assert.Null(world.Hand.Find(UpgradeElderView.UpgradeId));
        Assert.Equal((10_000, 10), (world.Player.Gold, world.Player.GetElderCardCount(elder.Id)));
    }

    [Fact]
    public void EveryRunOfTheScheduleHasItsKind()
    {
        using var player = new EventPlayer(EventServerType.Miner);
        var planned = player.Game.Scope.Get<EventServerConfig>().Schedule.Select(run => run.Type).ToHashSet();
        Assert.Equal(player.Rotation.Kinds.Select(kind => kind.Type).ToHashSet(), planned);
    }

    [Fact]
    public void TheQuestCardLeadsToItsGalleryAndTheSupplyBoxPaysOnce()
    {
        using var world = new MineWorld();
        var hand = world.Hand;
        var glide = world.View.Scroll.Glide;
        var supply = world.World.Get<MinerEmergencySupplyManager>();
        world.Do(() => world.Player.Xp = world.Player.Levels!.GetXpRange(3).X);
        world.Settle();
        hand.ScrollMine(world.View, 2000);
        var card = hand.All<Button>(hand.All<QuestCard>().Single())[0];
        hand.Press(card, until: () => glide.Offset == world.View.OffsetOf(world.Mine.Stages[0]));

        world.Game.Advance(120);
        Assert.False(supply.HasTrigger); // not before the first area is open
        world.Staff(0, 0);
        Assert.True(hand.WaitUntil(() => supply.HasTrigger, 120));
        world.Settle();
        float expected = world.Player.MinerCurrency + supply.CalculateRewardAmount();
        hand.ScrollMine(world.View, 0);
        hand.Open<PopupEmergencySupplyView>(EmergencySupplyBox.Id);
        hand.PressForAd(PopupEmergencySupplyView.IdOf(CurrencyType.MinerCurrency), until: () => world.Player.MinerEmergencySupplyUsedCount == 1);
        Assert.Equal((expected, false), (world.Player.MinerCurrency, supply.HasTrigger));
    }

    /// <summary>Both are dark, and a window without room beside the shaft has both at once.</summary>
    [Fact]
    public void TheOrderInShortKeepsOffTheSignsOfShutGalleries()
    {
        using var world = new MineWorld();
        var hand = world.Hand;
        for (float offset = 600; offset < 3000; offset += 150)
        {
            hand.ScrollMine(world.View, offset);
            var chip = hand.Find(MinerOrder.ChipId)!.Area;
            Assert.InRange(chip.Right, 0, world.Game.Screen.Size.X);
            foreach (var sign in hand.All<MinerAreaLock>().SelectMany(shut => shut.Children).Where(sign => sign.IsVisible))
                Assert.False(sign.Area.Clip(chip) is { Width: > 0, Height: > 0 }, $"It covers a sign {offset} down.");
        }
    }

    [Fact]
    public void TheRockReachesBothEdgesOfTheWidestScreen()
    {
        using var world = new MineWorld();
        using var window = new GameWindow("Test", 5120, 1440, isOffscreen: true);
        using var painter = new Desktop.Graphics.Painter(window.Gl, new(Samples: 1, ShadowSize: 64));
        world.Game.ScreenPixels = window.PixelSize;
        world.Game.Advance(1);
        painter.Paint(window.PixelSize, world.Game.View, world.Game.Draw);
        using var picture = painter.Copy();
        Assert.All([picture.GetPixel(2, 1000), picture.GetPixel(5117, 1000)], seen => Assert.True(seen.Red > seen.Blue, $"{seen} is the dark behind the rock."));
    }
}
