using Qel.Account;
using Qel.Analytics;
using Qel.Battle;
using Qel.Beanstalk;
using Qel.Data;
using Qel.DevTools;
using Qel.Events;
using Qel.Features;
using Qel.Orders;
using Qel.Progression;
using Qel.Shop;
using Qel.Ui;

namespace Tests.Rough;

/// <summary>The purchases and claims that child and bot seldom come to by themselves.</summary>
public sealed class RareDeedKillTests
{
    const string Island = "second island";

    /// <summary>By how their booking in the ledger begins, during the deed or when its popups close.</summary>
    static readonly Dictionary<string, (string Place, Action<Visit> Do)> deeds = new()
    {
        ["ChangeUsername-Gem"] = (Island, visit => Assert.True(visit.Get<Renaming>().Rename("Grub") && visit.Get<Renaming>().Rename("Grob"))),
        ["SkipPenalty-Gem"] = (Island, SkipPenalty),
        ["SkipPenalty-"] = ("carnival", SkipMerchantsPenalty),
        ["KelvraPassPremium+Gem"] = (Island, ClaimPaidTrack),
        ["BuyTradingProduct-Gem"] = (Island, visit => DockWithBoat(visit).BuyItemByGem(0, 0)),
        ["SkipBoatReturn-Gem"] = (Island, CallBoatBack),
        ["MonkChestOffer-Gem"] = (Island, visit => Assert.True(visit.Get<MonkChestOffer>().TryBuy())),
        ["VipCard+Gem"] = (Island, TakeVipRewards),
        ["MarketFest+Gem"] = (Island, visit => visit.Obey("skipMf 9h")),
        ["Thief+"] = (Island, CatchThief),
        ["Thief+Gem"] = (Island, TakeStoredGems),
        ["Interstitial+Gem"] = (Island, WatchBreak),
        ["+Gold"] = (Island, Rebuild),
        ["CaravanLeaderboard+"] = ("carnival", EndEvent),
        ["MinerLeaderboard+"] = ("mine", EndEvent),
        ["EventMiner+"] = ("mine", ClaimTrack),
        ["EventFiesta+Gem"] = ("beach", ClaimTrack),
        ["EventBeanstalk+Cards"] = ("beanstalk", visit => visit.Get<BeanShop>().Items.ForEach(item => visit.Get<BeanShop>().Buy(item))),
        ["Loot"] = ("battle", Fight),
    };

    public static TheoryData<string> Bookings => [.. deeds.Keys];

    [Theory]
    [MemberData(nameof(Bookings))]
    public void AKillLosesNothingAndGivesNothingTwice(string booking)
    {
        var (place, faults) = (Place.Called(deeds[booking].Place), new Faults());
        var killer = new Killer(place, faults);
        using var visit = Visit.To(place);
        visit.Settle();
        killer.Watch(visit);
        deeds[booking].Do(visit);
        killer.Strike(visit, booking);
        faults.AssertNone();
        Assert.True(killer.Met.Any(met => met.StartsWith(booking)), $"There was only {string.Join(' ', killer.Met)}.");
    }

    static void SkipPenalty(Visit visit)
    {
        var point = visit.Game.Scenes[^1].Find<OrderArea>()!.DeliveryPoints[0];
        Assert.True(visit.Hand.WaitUntil(() => point.Order != null, 60));
        visit.Get<OrderManager>().Decline(point.Order!);
        Assert.True(visit.Hand.WaitUntil(() => point.SkipPrice > 0));
        point.SkipPenaltyTime();
    }

    static void SkipMerchantsPenalty(Visit visit)
    {
        var deals = visit.Get<CaravanDeals>();
        deals.CaravanReject();
        Assert.True(deals.IsPenalty);
        visit.Hand.Press(PenaltyDisplay.SkipId, until: () => visit.Hand.Front != null);
        visit.Hand.Press(PopupConfirmationView.YesId, until: () => !deals.IsPenalty);
    }

    static void ClaimPaidTrack(Visit visit)
    {
        visit.Get<IAPManager>().ProcessPurchase(new(PremiumTrack.Sku, "order", PurchaseState.Paid));
        visit.Settle();
        Assert.True(visit.Get<KelvraPassManager>().ClaimReward(new(Level: 0, IsVip: true)));
    }

    /// <summary>They wait on the thief's card when the world is entered.</summary>
    static void TakeStoredGems(Visit visit)
    {
        visit.Player.MapData.ThiefData.RewardToClaim = 7;
        visit.Player.SaveMapData();
        visit.GoTo(visit.Player.CurrentWorld);
        visit.Settle();
        visit.Hand.Press("Claim <sprite name=gem> 7", until: () => visit.Player.MapData.ThiefData.RewardToClaim == 0);
    }

    static TradingDockManager DockWithBoat(Visit visit)
    {
        var dock = visit.Get<TradingDockManager>();
        Assert.True(visit.Hand.WaitUntil(() => dock.GetBoatDataByIndex(0) is { IsLoading: true }, 120));
        return dock;
    }

    static void CallBoatBack(Visit visit)
    {
        var dock = DockWithBoat(visit);
        var boat = dock.GetBoatDataByIndex(0)!;
        for (int cabin = 0; cabin < boat.Cabins.Count; cabin++) dock.BuyItemByGem(0, cabin);
        Assert.True(visit.Hand.WaitUntil(() => boat.TradingBoatStatus == TradingBoatStatus.Pending, 60));
        dock.SkipBoatReturn(0);
    }

    static void TakeVipRewards(Visit visit)
    {
        var card = visit.Get<VipCardManager>();
        visit.Get<IAPManager>().ProcessPurchase(new(card.Sku, "order", PurchaseState.Paid));
        visit.Settle();
        visit.Obey("skipvipcardtime 1500");
        Assert.True(card.HasVipCardDailyRewards);
        card.ClaimDailyRewards();
    }

    static void CatchThief(Visit visit)
    {
        var thieves = visit.Get<ThiefManager>();
        Assert.True(visit.Hand.WaitUntil(() => thieves.Thieves.Count > 0, 20));
        thieves.CatchThief(thieves.Thieves[0]);
        visit.Hand.Wait(3);
    }

    static void WatchBreak(Visit visit)
    {
        visit.Obey("addIVtime 6000; IV");
        Assert.True(visit.Hand.WaitUntil(() => visit.Hand.Front is FakeRewardedAds, 10));
        visit.Hand.SitOut((FakeRewardedAds)visit.Hand.Front!);
    }

    /// <summary>The kill comes while the boat is still under way.</summary>
    static void Rebuild(Visit visit)
    {
        visit.Player.UnlockWorld(visit.Get<PrestigeConfig>().UnlockMap);
        visit.Player.IsUnlockedPrestige = true;
        var here = visit.Get<Archipelago>().Here;
        visit.Player.UpdateWorldProgress(here.Id, here.Row.MaxProgressPoint);
        visit.Get<Archipelago>().Prestige(here);
        Assert.True(visit.Hand.WaitUntil(() => here.Record.HasUnclaimedPrestigeReward));
    }

    static void EndEvent(Visit visit)
    {
        visit.Obey("caravanpoint 100000; minerpoint 100000; endevent");
        visit.Hand.Wait(3);
        visit.GoTo(visit.Player.LastWorld);
    }

    static void ClaimTrack(Visit visit)
    {
        var kind = visit.Get<EventServerManager>().Running!;
        visit.Get<EventScreens>().ShowDetail(kind);
        for (int step = 0; step < 3; step++)
        {
            visit.Hand.Press(RewardTrack.IdOf(new(step, false)), until: () => true);
            visit.Hand.Wait(1);
            if (visit.Hand.Front is not PopupEventDetailView) visit.Hand.Close(visit.Hand.Front!);
        }
    }

    static void Fight(Visit visit)
    {
        var battle = visit.Get<BattleManager>();
        for (int second = 0; battle.Result == null; second++)
        {
            Assert.True(second < 3600, "The battle does not end.");
            if (battle.TakesOrders) visit.Hand.LandArmy();
            visit.Hand.Wait(1);
        }
    }
}
