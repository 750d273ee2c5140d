using Qel.App;
using Qel.Data;
using Qel.Events;
using Qel.Production;
using Qel.Progression;

namespace Qel.DevTools;

/// <summary>Spends a quarter of its time on the map of the event that runs, and takes what the track has for it.</summary>
sealed class VisitingEvents : Habit
{
    public const double Visit = 600;
    [Inject] readonly EventServerManager rotation = null!;
    [Inject] readonly EventScreens screens = null!;
    [Inject] readonly UserData player = null!;
    [Inject] readonly ITravel travel = null!;

    /// <summary>Seconds of play from one visit to the next.</summary>
    public double Round { get; init; } = 4 * Visit;

    public override void Act()
    {
        if (rotation.Running is not { } kind) return;
        bool isThere = player.CurrentWorld == kind.MapId, isTime = Bot.Now % Round < Visit;
        if (isThere && new EventTrack(kind).HasClaimRewardItem()) ClaimTrack(Hand.Open<PopupEventDetailView>(ButtonOf(kind).Id), kind);
        else if (isThere && !isTime) Leave();
        else if (!isThere && isTime && player.HasUnlockedEventList) Launch(kind);
    }

    /// <summary>What is left of the track when an event has ended.</summary>
    public override bool Answer(UIView view)
    {
        if (view is PopupClaimLeaderboardReward) Bot.Note("first event rank");
        if (view is not PopupEventDetailView || rotation.WipeDue is not { } over || !new EventTrack(over).HasClaimRewardItem()) return false;
        ClaimTrack(view, over);
        return true;
    }

    static HudRank ButtonOf(TimedEvent kind) => kind.Type == EventServerType.Miner ? HudRank.EventMiner : HudRank.CaravanEvent;

    bool HasLeft() => !travel.IsLoadingFinished || !screens.IsAlive;

    void Leave()
    {
        Hand.Open<PopupExitBeanstalkEvent>(HudRank.ExitMap.Id);
        Hand.Press(PopupExitBeanstalkEvent.ExitId, until: HasLeft);
    }

    void Launch(TimedEvent kind)
    {
        Hand.Open<EventListView>(HudRank.EventList.Id);
        Hand.Open<PopupEventRewardView>(EventCard.GoIdOf(kind.Name));
        Hand.Press(PopupEventRewardView.LaunchId, until: HasLeft);
    }

    /// <summary>Claims the steps of the track, until a chest comes in front of it.</summary>
    void ClaimTrack(UIView view, TimedEvent kind)
    {
        var track = new EventTrack(kind);
        for (int step = 0; step < track.Count; step++)
            foreach (bool isVip in (bool[])[false, true])
            {
                if (!track.CanClaim(new(step, isVip)) || Hand.Front != view) continue;
                Hand.Press(RewardTrack.IdOf(new(step, isVip)), until: () => track.IsClaimed(new(step, isVip)));
                Bot.Note(step == 0 ? "first event reward" : $"event step {step + 1}");
                Hand.Wait(1);
            }
    }
}

/// <summary>Hurries the product of a fest, once. Its popup is closed like all others, which starts it.</summary>
sealed class Feasting : Habit
{
    /// <summary>Seconds that must be left.</summary>
    const double WorthAnAd = 120;
    [Inject] readonly MarketFestManager fest = null!;

    public override void Act()
    {
        if (!fest.IsActiveAndStarted) return;
        Bot.Note("first fest");
        if (fest.IsBoostActive || fest.PromotedArea is not { WorkerCount: > 0 } || fest.RemainingActiveTime.TotalSeconds < WorthAnAd) return;
        Hand.Open<PopupMarketFestView>(HudRank.MarketFest.Id);
        Hand.PressForAd(PopupMarketFestView.BoostId, until: () => fest.IsBoostActive);
    }
}

/// <summary>Takes the longest deal in the money that it lacks, and upgrades with what the next stage does not need.</summary>
sealed class Dealing : Habit
{
    /// <summary>The share of the next stage's price up to which upgrades are bought while saving, too.</summary>
    const float SavingShare = 0.15f;
    [Inject] readonly CaravanDeals deals = null!;
    [Inject] readonly CaravanOffline estimates = null!;
    [Inject] readonly UserData player = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly QuestManager quests = null!;

    public override void Act()
    {
        if (Hand.Find(CaravanDesk.ClaimId) != null)
        {
            Hand.Press(CaravanDesk.ClaimId, until: () => deals.Deal == null);
            Bot.Note("first deal");
        }
        else if (Hand.Find(CaravanDesk.OffersId) != null) Pick();
        else Upgrade();
    }

    void Upgrade()
    {
        var cheapest = stages.UnlockedStages.Where(stage => stage.HasNextLevel && stage.RequireToken <= stage.ElderCards)
            .MinBy(stage => stage.UpgradePrice);
        if (cheapest == null) return;
        float saved = BuildingStages.NextOf(stages)?.UnlockPrice ?? 0;
        if (cheapest.UpgradePrice <= SavingShare * saved || player.Gold >= saved + cheapest.UpgradePrice) Bot.TryUpgrade(cheapest);
    }

    void Pick()
    {
        var offers = deals.Offers().Index().Where(offer => estimates.CalculatingProcessTime(offer.Item) >= 0).ToList();
        if (offers.Count == 0) return; // until somebody makes what is wanted
        Hand.Open<PopupCaravanDealView>(CaravanDesk.OffersId);
        bool wantsGold = quests.CurrentQuest?.Row.QuestKey switch
        {
            QuestKey.BuyXOrc => false,
            QuestKey.UnlockStageTypeX or QuestKey.UpgradeStageTypeXToLevelY or QuestKey.UpgradeXStageToLevelY => true,
            _ => deals.Visits % 2 == 0,
        };
        int choice = offers.OrderBy(offer => offer.Item.GoldInventory > 0 == wantsGold).Last().Index;
        Hand.Press(PopupCaravanDealView.IdOf(choice), until: () => deals.Deal != null);
        Hand.WaitUntil(() => Hand.Front is not PopupCaravanDealView);
    }
}
