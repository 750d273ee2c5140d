using Engine.Input;
using Engine.Interface;
using Qel.Beanstalk;
using Qel.Data;
using Qel.DevTools;
using Qel.Events;
using Qel.Gacha;
using Qel.Shop;
using Qel.Ui;
using Qel.Workers;

namespace Tests.Beanstalk;

/// <summary>The beanstalk, played with the mouse.</summary>
public sealed class BeanstalkScreenTests : IDisposable
{
    readonly BeanstalkWorld run = new();

    Hand Hand => run.Hand;

    public void Dispose() => run.Dispose();

    [Fact]
    public void OnlyABeanstalkThatCanBeClimbedHasADot()
    {
        var button = run.World.Scene.Find<EventBeanstalkButton>()!.Button;
        Assert.True(button.HasNews);
        run.Player.BeanstalkScheduleData.IsActivated = false;
        run.Game.Advance(1.1f);
        Assert.False(button.HasNews);
    }

    [Fact]
    public void DoubleSpeedIsNewsWhileItCanBeHad()
    {
        run.OpenTree();
        var button = run.World.Scene.Find<BeanstalkDoubleSpeedButton>()!.Button;
        Assert.True(button.HasNews);
        run.Events.ActivateBeanstalkDoubleSpeed();
        run.Game.Advance(1.1f);
        Assert.Equal((true, false), (button.IsVisible, button.HasNews));
    }

    [Fact]
    public void PacksAndCardGoAlongAndOtherOffersStayBehind()
    {
        string[] along = ["StarterPackButton", "VipCardButton", "NoAdsButton"], behind = ["GoldVaultButton", "DailyOffersButton"];
        foreach (var stall in run.World.Scene.FindAll<OfferStall>()) (stall.Offer as TimedOffer)?.Trigger();
        run.Game.Advance(1.1f);
        Hand.CloseAll();
        Assert.All([.. along, .. behind], id => Assert.NotNull(Hand.Find(id)));
        run.OpenTree();
        Assert.All(along, id => Assert.NotNull(Hand.Find(id)));
        Assert.All(behind, id => Assert.Null(Hand.Find(id)));
    }

    [Fact]
    public void AFestEndsOnlyWhenThePlayerIsBackFromTheTree()
    {
        var fest = run.World.Get<MarketFestManager>();
        run.OpenTree();
        fest.IsUnlockedMarketFest = fest.Data.IsUnlocked = fest.Data.IsActive = true;
        fest.Data.PromotedProduct = ResourceType.Wheat;
        fest.Data.CurrentProgress = run.World.Get<MarketFestConfig>().Duration;
        run.Game.Advance(1);
        Assert.True(fest.IsActive);
        run.View.Leave();
        run.Game.Advance(1);
        Assert.False(fest.IsActive);
    }

    /// <summary>Beans have the place of its purse there.</summary>
    [Theory]
    [InlineData(nameof(CurrencyType.Gold), false)]
    [InlineData(nameof(CurrencyType.Elixir), true)]
    public void WhatIsWonOnTheTreeFliesOnlyToAPurseThatIsThere(string currency, bool flies)
    {
        run.OpenTree();
        bool hasArrived = false;
        run.World.Get<ResourcesBar>().PlayGainResourceEffect(default, 5, Enum.Parse<CurrencyType>(currency), () => hasArrived = true);
        Assert.Equal(flies, !hasArrived);
    }

    [Fact]
    public void OrcsAreBoughtPlacedMergedAndMovedUpAndTheirBeansArePicked()
    {
        run.OpenTree();
        Assert.Equal(new(QelGameMode.EventBeanstalk, 1), run.World.Get<DataFlow>().CurrentGameMode);
        var first = run.View.FindBranchWithFloor(0, 0)!;
        for (int level = 1; level <= 2; level++)
        {
            Hand.Press(BaseActionBar.SpawnButtonId, until: () => !run.Slots[0].IsEmpty);
            Hand.Drag(run.Slots[0].Item, first, until: () => first.Branch.WorkerLevel == level);
        }
        Assert.Equal(998, run.Player.Elixir);

        run.Game.Advance(47);
        Hand.Press(first.Bean, until: () => run.Player.BeanstalkNormalFruit == 5);
        Hand.Drag(first.Worker, run.View.FindBranchWithFloor(1, 0)!, until: () => run[1, 0].IsWorking && !run[0, 0].HasWorker);
        run.ComeBackAfter(600);
        Assert.True(run[1, 0].IsRipe);
        Assert.Equal(QelGameMode.MainGame, run.World.Get<DataFlow>().CurrentGameMode.GameMode);
    }

    [Fact]
    public void TwoCardsThatBecomeOneAreAMergeButNoNewOrcOfTheClan()
    {
        run.OpenTree();
        var cards = run.World.Get<BeanstalkWorkerManager>();
        cards.SetCard(0, 1);
        cards.SetCard(1, 1);
        run.Game.Advance(0.1f);
        List<QuestKey> goals = [];
        run.Game.Broker.Subscribe<PlayerDid>(did => goals.Add(did.Key));
        long xp = run.Player.Xp;
        Hand.Drag(run.Slots[0].Item, run.Slots[1].Item, until: () => cards.CardAt(1) == 2);
        run.Game.Advance(2);
        Assert.Equal((xp + run.World.Get<WorkerLevelConfig>().MergeXpReward, run.View), (run.Player.Xp, Hand.Front));
        Assert.Equal([QuestKey.MergeXOrcToLevelY], goals);
    }

    /// <summary>Neither to a free place nor to his equal.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void WhoeverWorksIsToldThatHeDoesNotComeBackToTheTray(int level)
    {
        run.Tree.SetWorker(run[0, 0], 1);
        run.World.Get<BeanstalkWorkerManager>().SetCard(2, level);
        run.OpenTree();
        Element goal = level == 0 ? run.Slots[2] : run.Slots[2].Item;
        Hand.Drag(run.View.FindBranchWithFloor(0, 0)!.Worker, goal, until: () => Hand.All<Tips>().Count > 0);
        Assert.Equal((1, "Nobody comes back here. Drag him to another place."),
            (run[0, 0].WorkerLevel, Hand.All<Label>(run.World.Get<Layers>().Tips).Single().Text));
    }

    [Theory]
    [InlineData(0, "Drag an orc onto the leaf.")]
    [InlineData(1, "The leaf below comes first.")]
    public void APressOnALeafSaysWhatItWaitsFor(int floor, string answer)
    {
        run.OpenTree();
        run.Game.Tap(run.View.FindBranchWithFloor(floor, 0)!.Bean.CenterOnScreen);
        Assert.Equal(answer, Hand.All<Label>(Hand.All<Tips>().Single()).Single().Text);
    }

    [Fact]
    public void AnOrcInTheHandIsStillOnHisBranchAndTheEndOfTheRunTakesHimAlong()
    {
        run.Tree.SetWorker(run[0, 0], 3);
        run.World.Get<BeanstalkWorkerManager>().SetCard(0, 2);
        run.OpenTree();
        var at = run.View.FindBranchWithFloor(0, 0)!.Worker.CenterOnScreen;
        run.Game.Handle(new PointerPressed(at));
        run.Game.Handle(new PointerMoved(at + new System.Numerics.Vector2(0, -200)));
        run.Game.Advance(0.2f);
        Assert.Equal((3, true), (run[0, 0].WorkerLevel, run.Game.Clock.IsHeld));

        Skip(days: 3);
        Assert.Equal((false, false, HudMode.World), (run.View.IsOpen, run.Game.Clock.IsHeld, run.World.Get<HUDView>().Mode));
        Skip(days: 2);
        Assert.Equal((2, 0, true), (run.Player.BeanstalkActivationCount, run[0, 0].WorkerLevel, run.Slots[0].IsEmpty));
    }

    [Fact]
    public void AnOrcHeldAtTheUpperEdgeIsCarriedFarUp()
    {
        run.Player.ChangeBeans(BeanstalkFruitType.Normal, 500);
        run[12, 1].Status = BeanstalkFloorStatus.Opened;
        run.Tree.SetWorker(run[0, 0], 3);
        run.OpenTree();
        var goal = run.View.FindBranchWithFloor(12, 1)!;
        var middle = run.Game.Screen.Size / 2;
        run.Game.Handle(new PointerPressed(run.View.FindBranchWithFloor(0, 0)!.Worker.CenterOnScreen));
        run.Game.Handle(new PointerMoved(middle with { Y = 260 }));
        Assert.True(Hand.WaitUntil(() => goal.IsVisible && goal.CenterOnScreen.Y > middle.Y - 300, 10));
        run.Game.Handle(new PointerMoved(goal.CenterOnScreen));
        run.Game.Handle(new PointerReleased(goal.CenterOnScreen));
        Assert.Equal((0, 3), (run[0, 0].WorkerLevel, run[12, 1].WorkerLevel));
    }

    [Fact]
    public void BeansThatAreLeftCanBeSpentUntilThePlayerGivesUpHisLastChance()
    {
        run.Player.ChangeBeans(BeanstalkFruitType.Normal, 65);
        Skip(days: 3);
        var items = run.Player.BeanstalkShopItemDatas;
        var shop = Hand.Open<PopupBeanstalkShopView>(HudRank.EventBeanstalk.Id);
        run.Game.Advance(0.5f);
        Assert.Null(Hand.Find(PopupBeanstalkShopView.OpenEventId));
        Hand.Open<PopupConfirmationView>(BeanstalkShopItem.IdOf(items[2]));
        Hand.Press(PopupConfirmationView.YesId);
        Assert.Equal((25, 25, true), (run.Player.BeanstalkNormalFruit, run.Player.Gem, items[2].HasPurchase));
        Assert.Equal("WARNING", Hand.Open<PopupConfirmationView>(BeanstalkShopItem.IdOf(items[1])).Title);
        Hand.Press(PopupView.CloseId);

        Hand.Open<PopupConfirmationView>(PopupView.CloseId);
        Hand.Press(PopupConfirmationView.NoId);
        Hand.Press(PopupView.CloseId, until: () => Hand.Front == null); // he was asked, and may go on meanwhile
        Assert.Equal((25, true), (run.Player.BeanstalkNormalFruit, run.Events.HasLastChance));
        Hand.Open<PopupBeanstalkShopView>(HudRank.EventBeanstalk.Id);
        Hand.Press(PopupView.LeaveId, until: () => !shop.IsOpen); // whoever has read what it says needs no question
        Assert.False(run.Events.HasLastChance);
    }

    [Fact]
    public void WhoCanPayForNothingMoreIsNotAskedWhetherHeReallyLeaves()
    {
        run.Player.ChangeBeans(BeanstalkFruitType.Normal, 25);
        Skip(days: 3);
        var shop = Hand.Open<PopupBeanstalkShopView>(HudRank.EventBeanstalk.Id);
        Hand.Open<PopupConfirmationView>(BeanstalkShopItem.IdOf(run.Player.BeanstalkShopItemDatas[0]));
        Hand.Press(PopupConfirmationView.YesId);
        Hand.Press(PopupView.CloseId, until: () => !shop.IsOpen);
        Assert.False(run.Events.HasLastChance);
    }

    [Fact]
    public void ThePigHoldsNoMoreThanFitsAndIsBrokenForMoney()
    {
        run.OpenTree();
        var pig = run.World.Scene.Find<BeanstalkPiggyBar>()!.Button;
        Assert.False(pig.HasNews);
        run.Player.FeedBeanstalkPig(999);
        run.Game.Advance(1.1f);
        Assert.True(pig.HasNews);
        var popup = Hand.Open<PopupBeanstalkPigView>(HudRank.BeanstalkPig.Id);
        run.Game.Advance(1.1f);
        Assert.False(pig.HasNews);
        Hand.Close(popup);
        run.Game.Advance(1.1f);
        Assert.True(pig.HasNews);
        Hand.Open<PopupBeanstalkPigView>(HudRank.BeanstalkPig.Id);
        Hand.Buy(IAPPurchaseButton.BuyId, until: () => Hand.Front is PopupBeanstalkPigRewardView);
        Assert.Equal((400, 0, -1), (run.Player.BeanstalkNormalFruit, run.Player.BeanstalkMainData.Pig.Total, run.Tree.FirstLockedArea));

        Hand.Press("Collect");
        run.Game.Advance(10); // four areas, one after the other
        Assert.Equal(run.View.Scroll.OffsetOf(23), run.View.Scroll.Glide.Offset, tolerance: 1);
    }

    [Theory]
    [InlineData(5, 4, 0)]
    [InlineData(6, 9, 4)]
    public void TheFreeOrcGoesToTheBarOrElseToALeaf(int cards, int lastCard, int onLeaf)
    {
        foreach (var slot in run.Slots[..cards]) run.World.Get<BeanstalkWorkerManager>().SetCard(slot.SlotId, 9);
        run.OpenTree();
        Hand.Open<PopupBeanstalkSupplyView>(HudRank.BeanstalkSupply.Id);
        Hand.PressForAd(PopupBeanstalkSupplyView.ClaimId, until: () => !run.Player.BeanstalkMainData.IsSupplyActive);
        Assert.Equal((lastCard, onLeaf), (run.Slots[5].Level, run[0, 0].WorkerLevel));
    }

    [Fact]
    public void PopupsOfTheWorldWaitUntilTheTreeIsLeft()
    {
        run.OpenTree();
        var news = new PopupView("News");
        run.World.Get<ViewManager>().Enqueue(news);
        Hand.Open<PopupBeanstalkDoubleSpeedView>(HudRank.BeanstalkDoubleSpeed.Id);
        Hand.PressForAd(PopupBeanstalkDoubleSpeedView.BoostId, until: () => run.Events.IsDoubleSpeed);
        run.Game.Advance(1);
        Assert.False(news.IsOpen);

        run.Game.Handle(new KeyPressed(Key.Escape));
        Hand.Press(PopupExitBeanstalkEvent.ExitId, until: () => news.IsOpen);
    }

    [Fact]
    public void ABoxLandsOnTheTreeAndNeverOffersLessThanBefore()
    {
        run.Player.HasUnlockedEmergencySupply = true;
        run.Player.HighestBeanstalkSupply = 5_000;
        run.OpenTree();
        Assert.True(Hand.WaitUntil(() => run.View.Scroll.Box.IsVisible, 70));
        run.Game.Advance(1);
        Hand.Press(run.View.Scroll.Box);
        Hand.PressForAd(PopupEmergencySupplyView.IdOf(CurrencyType.Elixir), until: () => run.Player.BeanstalkEmergencySupplyUsedCount == 1);
        Assert.Equal((6_000, false), (run.Player.Elixir, run.View.Scroll.Box.IsVisible));
    }

    [Fact]
    public void TheShopHasTheDoubleRewardOnlyOnTheTreeAndUntilItIsBought()
    {
        var offers = run.World.Get<SpecialOffers>();
        long outside = offers.Shown;
        run.OpenTree();
        Assert.NotEqual(outside, offers.Shown);
        run.Game.Broker.Publish(new ShopRequested());
        Hand.Open<PopupBeanstalkDoubleRewardView>($"{IAPPackageType.BeanstalkDoubleReward}");
        Hand.Buy(IAPPurchaseButton.BuyId, until: () => Hand.Front is PopupBeanstalkPigRewardReceiveView);
        Assert.Equal((200, false), (run.Player.BeanstalkNormalFruit, run.Harvest.CanDoubleReward));
    }

    [Fact]
    public void TheListOfEventsLeadsToTheTreeAndLeavesItOutWhileItRests()
    {
        var list = run.World.Get<Qel.Events.EventList>();
        run.Player.HasUnlockedEventList = true;
        Hand.Open<Qel.Events.EventListView>(HudRank.EventList.Id);
        Hand.Open<PopupBeanstalkShopView>(Qel.Events.EventCard.GoIdOf("Beanstalk"));
        Hand.Press(PopupBeanstalkShopView.OpenEventId, until: () => Hand.Front == run.View && !run.View.IsPlayingEventIntro || Hand.Front is IOfferOfRun);

        Skip(days: 3);
        Assert.DoesNotContain(list.Entries(), entry => entry.Name == "Beanstalk");
        run.Player.SkipBeanstalkEventTime(TimeSpan.FromHours(45));
        Assert.Equal("Event is not started", list.Entries().Single(entry => entry.Name == "Beanstalk").Press());
    }

    [Fact]
    public void NothingIsOfferedForARunThatHasEndedMeanwhile()
    {
        run.Clear(0, 0);
        run.Harvest.ClaimReward(run[0, 0]);
        run.Player.BeanstalkMainData.Pig.NormalAmount = 400;
        Hand.Open<PopupBeanstalkShopView>(HudRank.EventBeanstalk.Id);
        Hand.Press(PopupBeanstalkShopView.OpenEventId, until: () => Hand.Front is PopupBeanstalkDoubleRewardView);
        Skip(days: 3);
        Assert.IsNotType<PopupBeanstalkPigView>(Hand.Front);
    }

    [Fact]
    public void WhoeverIsSentHomeInTheMiddleOfTheIntroHasHisButtonsAgain()
    {
        Hand.Open<PopupBeanstalkShopView>(HudRank.EventBeanstalk.Id);
        Hand.Press(PopupBeanstalkShopView.OpenEventId, until: () => run.View.IsPlayingEventIntro);
        run.View.Leave();
        run.Game.Advance(2);
        Assert.True(run.World.Get<HUDView>().IsShowing);
        run.OpenTree();
    }

    [Fact]
    public void NobodyClimbsWhileAThiefIsAbout()
    {
        run.World.Get<Qel.Features.ThiefManager>().StartHeist([run.World.Open(StageType.Wheat).ResourceArea]);
        run.Game.Call(() => run.World.Get<ViewManager>().Show(run.World.Get<ViewManager>().Get<PopupBeanstalkShopView>()));
        run.Game.Advance(1);
        Assert.False(((Button)run.Hand.Find(PopupBeanstalkShopView.OpenEventId)!).IsEnabled);
    }

    [Fact]
    public void TheBotClimbs()
    {
        var bot = new AutoPlayer(run.Game) { Habits = () => [new ClimbingBeanstalk()] };
        bot.Play(600, until: "first bean");
        Assert.Contains("first bean", bot.Milestones);
        Assert.False(run.View.IsOpen);
    }

    void Skip(int days)
    {
        run.Player.SkipBeanstalkEventTime(TimeSpan.FromDays(days));
        run.Game.Advance(1.5f);
    }
}
