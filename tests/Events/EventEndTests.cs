using Engine.Input;
using Engine.Interface;
using Qel.Composition;
using Qel.Data;
using Qel.DevTools;
using Qel.Events;
using Qel.Gacha;
using Qel.Miner;
using Qel.Online;
using Qel.Progression;
using Qel.Shop;
using Qel.Ui;

namespace Tests.Events;

/// <summary>The end of an event takes nothing that was reached, and nothing that is being paid for.</summary>
public sealed class EventEndTests : IDisposable
{
    const float SixSteps = 600;
    const int GemsOfSixSteps = 5 + 5 + 10, PremiumGemsOfSixSteps = 20 + 30;
    readonly EventPlayer player = new(EventServerType.Caravan);

    Hand Hand => player.Hand;

    public void Dispose() => player.Dispose();

    void EndRun()
    {
        player.Skip(player.Rotation.Running!.RemainingTime + TimeSpan.FromMinutes(1));
        player.Settle();
    }

    void Do(Action deed) => player.Game.Call(() =>
    {
        deed();
        return true;
    });

    [Theory]
    [InlineData("by its button")]
    [InlineData("by Escape")]
    [InlineData("by a film")]
    [InlineData("after a kill")]
    [InlineData("on another island")]
    public void HoweverTheLastTrackClosesItPaysAllThatWasReached(string how)
    {
        player.Settle();
        player.Data.CaravanPoint = SixSteps;
        player.Rotation.Running!.HasPass = true;
        float gems = player.Data.Gem;
        EndRun();
        Hand.Await<PopupEventDetailView>();
        if (how == "after a kill") player.Restart();
        if (how == "on another island") player.World.Enter(TestWorld.Name);
        var track = Hand.Await<PopupEventDetailView>();
        if (how == "by a film") Do(() => player.World.Get<ViewManager>().HideAllView());
        else if (how == "by Escape") player.Game.Handle(new KeyPressed(Key.Escape));
        else Hand.Close(track);
        player.Settle();
        Assert.Equal((gems + GemsOfSixSteps + PremiumGemsOfSixSteps, 0), (player.Data.Gem, player.Data.CaravanPoint));
        player.Restart();
        Assert.Equal(gems + GemsOfSixSteps + PremiumGemsOfSixSteps, player.Data.Gem);
    }

    [Theory]
    [InlineData(EventServerType.Caravan, false)]
    [InlineData(EventServerType.Caravan, true)]
    [InlineData(EventServerType.Miner, false)]
    [InlineData(EventServerType.Miner, true)]
    internal void WhatIsDoneAndNotClaimedWhenTheRunEndsStillCounts(EventServerType type, bool hasLeft)
    {
        using var guest = new EventPlayer(type);
        var kind = guest.Rotation.Running!;
        guest.World.Get<QuestBook>().HasUnlockedQuest = true;
        guest.Enter(kind);
        guest.Hand.CloseAll();
        if (type == EventServerType.Caravan) guest.World.Get<QuestManager>().CompleteQuest();
        else guest.Data.MinerData.OrderData.CurOrderData.CurOrderDelivered = guest.Data.MinerData.OrderData.CurOrderData.QuantityNeed;
        if (hasLeft) guest.World.Enter(EventPlayer.Home);
        guest.Skip(kind.RemainingTime);
        guest.Settle();
        Assert.True(kind.Final.Points > 0);
    }

    /// <summary>What it pays is gone then.</summary>
    [Theory]
    [InlineData(EventServerType.Fiesta)]
    [InlineData(EventServerType.Miner)]
    internal void NothingIsOnSaleForLongerThanItsEventRuns(EventServerType type)
    {
        using var guest = new EventPlayer(type);
        var kind = guest.Rotation.Running!;
        guest.Skip(kind.RemainingTime - TimeSpan.FromHours(2));
        guest.Enter(kind);
        guest.World.RaisePlayerTo(9);
        guest.Settle();
        var offers = guest.World.Scene.FindAll<OfferStall>().Select(stall => stall.Offer)
            .Where(offer => offer is { IsAvailable: true, RemainingTime: not null }).ToList();
        Assert.True(offers.Count > 1);
        Assert.All(offers, offer => Assert.InRange(offer.RemainingTime!.Value, default, kind.RemainingTime));
    }

    /// <summary>The clock was ahead for a while, and is right again before the last track is closed.</summary>
    [Theory]
    [InlineData("in play")]
    [InlineData("in play", true)]
    [InlineData("at the next start")]
    [InlineData("at the next start", true)]
    [InlineData("before the track opens")]
    public void ARunThatAWrongClockHasEndedGoesOn(string isRight, bool isScheduled = false)
    {
        if (isScheduled) player.AwaitScheduledRun();
        player.Enter(player.Rotation.Running!);
        Hand.CloseAll();
        player.World.RaisePlayerTo(4);
        player.Data.CaravanPoint = SixSteps;
        player.Rotation.Running!.HasPass = true;
        float gems = player.Data.Gem;
        var left = player.Rotation.Running.RemainingTime;

        var ahead = left + TimeSpan.FromHours(20);
        player.Skip(ahead);
        player.Game.Advance(1.5f);
        QelGame.Arrive(player.Game);
        Assert.Equal((null, 1), (player.Rotation.Running, player.Data.CurrentWorld));
        if (isRight == "before the track opens")
        {
            var views = player.World.Get<ViewManager>();
            Do(() => views.Enqueue(views.PopupConfirmationView, QueuePlace.First)); // what else comes by itself waits until this is closed
            player.Settle();
        }
        else
        {
            Hand.Await<PopupEventDetailView>();
            Hand.Press(RewardTrack.IdOf(new(0, IsVip: false)), until: () => player.Data.Gem == gems + 5);
        }
        if (isRight == "at the next start") player.Restart(-ahead);
        else player.Skip(-ahead);
        player.Settle();
        Assert.DoesNotContain(player.World.Get<ViewManager>().UIViewList, view => view is PopupEventDetailView);
        Hand.CloseAll();
        Assert.Equal(left.TotalHours, player.Rotation.Running!.RemainingTime.TotalHours, tolerance: 0.1);

        player.Enter(player.Rotation.Running);
        Hand.CloseAll();
        Assert.Equal((4, SixSteps, true), (player.Data.Level, player.Data.CaravanPoint, player.Rotation.Running.HasPass));
        player.Data.CaravanPoint++;
        var board = player.Game.Scope.Get<LeaderboardNetworkManager>();
        if (isScheduled) player.Game.Until(() => player.Game.Await(board.GetLeaderboardTopList) && board.TopUser is [{ Score: (int)SixSteps + 1 }]);
        EndRun();
        Hand.Close(Hand.Await<PopupEventDetailView>());
        Hand.Await<PopupClaimLeaderboardReward>();
        Assert.Equal(gems + GemsOfSixSteps + PremiumGemsOfSixSteps, player.Data.Gem);
    }

    /// <summary>Nobody loses an event to a moment of a wrong clock, even before his first point.</summary>
    [Theory]
    [InlineData(0, false, 1)]
    [InlineData(0, false, 80)] // the next one would be running
    [InlineData(0, false, 80, true)]
    [InlineData(0, false, 80, false, true)]
    [InlineData(0, false, 80, true, true)]
    [InlineData(3, false, 80)]
    [InlineData(3, false, 80, true)]
    [InlineData(0, true, 1)]
    public void ARunThatHasHardlyBegunIsKeptThroughAMomentOfAWrongClock(
        float points, bool hasPass, double hoursBeyond, bool isAtStart = false, bool isScheduled = false)
    {
        if (isScheduled) player.AwaitScheduledRun();
        player.Settle();
        Hand.CloseAll();
        var (name, left) = (player.Rotation.Running!.Name, player.Rotation.Running.RemainingTime);
        player.Data.CaravanPoint = points;
        player.Rotation.Running!.HasPass = hasPass;
        var ahead = left + TimeSpan.FromHours(hoursBeyond);
        Turn(ahead);
        Assert.Null(player.Rotation.Running);
        Turn(-ahead);
        var run = player.Rotation.Running!;
        Assert.Equal((name, points, hasPass), (run.Name, run.Points, run.HasPass));
        Assert.False(Hand.Front is PopupEventDetailView or PopupClaimLeaderboardReward);
        Assert.Equal(left.TotalHours, run.RemainingTime.TotalHours, tolerance: 0.1);

        void Turn(TimeSpan by)
        {
            if (isAtStart) player.Restart(by);
            else player.Skip(by);
            player.Settle();
        }
    }

    [Theory]
    [InlineData(EventServerType.Caravan, 0, "")]
    [InlineData(EventServerType.Caravan, 3, "PopupClaimLeaderboardReward")] // too few for the board, but he has taken part
    [InlineData(EventServerType.Caravan, 20, "PopupEventDetailView PopupClaimLeaderboardReward")]
    [InlineData(EventServerType.Caravan, 60, "PopupEventDetailView PopupClaimLeaderboardReward", true)] // a pass is still for sale
    [InlineData(EventServerType.Miner, 0, "")]
    [InlineData(EventServerType.Miner, 5, "PopupEventDetailView PopupClaimLeaderboardReward")]
    internal void AnEndShowsNoMoreThanThereIs(EventServerType type, float points, string expected, bool hasClaimedAll = false)
    {
        using var guest = new EventPlayer(type);
        var run = guest.Rotation.Running!;
        guest.Settle();
        guest.Hand.CloseAll();
        guest.Data.ChangeResource(run.PointCurrency, points, "Test");
        if (hasClaimedAll) guest.Rotation.Claim(run, new(0, IsVip: false));
        guest.Skip(run.RemainingTime + TimeSpan.FromMinutes(1));
        guest.Settle();
        List<string> seen = [];
        for (int closed = 0; guest.Hand.Front is { } view; guest.Settle())
        {
            Assert.True(closed++ < 30, $"{view.GetType().Name} keeps coming.");
            if (view.GetType().Namespace == typeof(TimedEvent).Namespace) seen.Add(view.GetType().Name);
            guest.Hand.Close(view);
        }
        guest.LetClockHold();
        Assert.Equal(expected, string.Join(' ', seen));
        Assert.Equal((false, 0), (guest.Data.HasShowCaravanRewardView, run.Points));
    }

    [Fact]
    public void WhatIsForSaleAfterTheEndCanStillBeHad()
    {
        player.Settle();
        player.Data.CaravanPoint = 60;
        float gems = player.Data.Gem;
        EndRun();
        var track = Hand.Await<PopupEventDetailView>();
        var offer = Hand.Open<KelvraPassBuyIAPView>(PopupEventDetailView.PassId);
        Assert.Equal([20], Hand.All<RewardCell>(offer).Select(cell => cell.Reward.Amount));
        Hand.Buy(IAPPurchaseButton.BuyId, until: () => player.Rotation.Current!.HasPass);
        Assert.True(Hand.WaitUntil(() => Hand.Front == track));
        Hand.Close(track);
        player.Settle();
        Assert.Equal(gems + 5 + 20, player.Data.Gem);
    }

    [Theory]
    [InlineData("qel.event.caravan.starterpack", 15_000)]
    [InlineData("qel.event.caravan.treasure01", 4_000)]
    public void WhatIsPaidAfterTheEndComesAtTheNextEvent(string sku, int gold)
    {
        var iap = player.Game.Scope.Get<IAPManager>();
        player.Enter(player.Rotation.Running!);
        Hand.CloseAll();
        Do(() => iap.BuyProductId(sku));
        EndRun();
        Assert.Equal(1, player.Data.CurrentWorld);
        double goldAtHome = player.Data.Gold;
        Hand.Press(PretendStoreView.BuyId, until: () => Hand.Find("PAID") != null);
        Hand.CloseAll();
        player.Restart();
        player.AwaitScheduledRun();
        Assert.Equal((goldAtHome, false), (player.Data.Gold, player.Data.HasPurchased(sku)));
        player.Enter(player.Rotation.Running!);
        Hand.CloseAll();
        Assert.Equal((1500 + gold, true), (player.Data.Gold, player.Data.HasPurchased(sku)));
    }

    [Fact]
    public void NothingIsSoldForAnEventThatIsOver()
    {
        player.Enter(player.Rotation.Running!);
        Hand.CloseAll();
        player.Data.AdTicket = 1;
        player.Skip(player.Rotation.Running!.RemainingTime);
        Do(() => player.Game.Scope.Get<IAPManager>().BuyProductId("qel.event.caravan.starterpack"));
        Do(() => player.World.Get<EmergencySupplyManager>().OnAccept(CurrencyType.Gold));
        Assert.Equal((1, true), (player.Data.AdTicket, Hand.Find(AdsManager.TooLateNotice) != null));
        Assert.Null(Hand.Find(PretendStoreView.BuyId));
    }

    [Theory]
    [InlineData("supplies")]
    [InlineData("chest")]
    public void AnAdThatOutlastsTheEventPaysATicket(string reward)
    {
        player.Enter(player.Rotation.Running!);
        Hand.CloseAll();
        var chest = player.Data.Chests.GachaConfig.GetGachaSetConfig(GachaSet.Advance)!;
        int chests = player.Data.FreeChests.CurrentAdvanceSetCount, tickets = player.Data.AdTicket;
        if (reward == "supplies") Do(() => player.World.Get<EmergencySupplyManager>().OnAccept(CurrencyType.Gold));
        else Do(() => player.World.Get<ChestCounter>().Buy(chest, () => { }));
        Assert.IsType<FakeRewardedAds>(Hand.Front);
        player.Skip(player.Rotation.Running!.RemainingTime);
        player.Game.Advance(3);
        double gold = player.Data.Gold;
        player.Game.Advance(FakeRewardedAds.TotalDuration);
        Assert.Equal((1, gold), (player.Data.CurrentWorld, player.Data.Gold));
        Assert.Equal((tickets + 1, chests), (player.Data.AdTicket, player.Data.FreeChests.CurrentAdvanceSetCount));
    }
}
