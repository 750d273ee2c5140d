using Qel.Analytics;
using Qel.Data;
using Qel.Rewards;

namespace Qel.Shop;

/// <summary>A card that pays something at once, and something each day until it runs out. Its days begin at the hour of the purchase.</summary>
sealed class VipCardManager : TimedOffer
{
    static readonly RewardSource source = new("VipCard", GachaSource.VipCard, TokenChangeSource.VipCard);
    [Inject] readonly VipCardConfig config = null!;
    (bool HasCard, bool HasRewards) known;

    VipCardRecord Card => userData.VipCard;

    protected override OfferRecord Record => Card;
    protected override string[] Products => [config.Sku];
    protected override TimeSpan Window => TimeSpan.FromDays(config.Duration);
    protected override bool MeetsTriggerCondition => HasReached(config.TriggerWorld, config.TriggerLevel);

    public string Sku => config.Sku;
    public int Days => config.Duration;
    public Goods InstantRewards => new(source, config.InstantRewards);
    public Goods DailyRewards => new(source, config.DailyRewards);

    public bool HasVipCard => Now <= Card.End;
    public bool HasVipCardDailyRewards => HasVipCard && Now >= Card.NextDailyRewards;
    public bool HasExpired => !HasVipCard && userData.HasPurchased(Sku);
    /// <summary>Null when there is nothing to wait for: the rewards are there, or the card ends first.</summary>
    public TimeSpan? UntilDailyRewards => !HasVipCardDailyRewards && Card.End > Card.NextDailyRewards ? Card.NextDailyRewards - Now : null;

    public override bool IsSoldHere => true;
    public override bool IsAvailable => IsTriggered;
    public override bool HasNews => HasVipCardDailyRewards;
    public override bool WantsToGreet => HasExpired;
    public override TimeSpan? RemainingTime => HasVipCard ? base.RemainingTime : null;

    /// <summary>Days that were missed are not made up.</summary>
    public void ClaimDailyRewards()
    {
        if (!HasVipCardDailyRewards) return;
        Card.NextDailyRewards = Card.Start.AddDays((Now - Card.Start).Days + 1);
        iap.Give(DailyRewards);
        Tick();
    }

    public override void Tick()
    {
        base.Tick();
        if (Card.Start.IsAstray(Now)) Card.Start = Card.NextDailyRewards = Now;
        if (Card.NextDailyRewards.IsAstray(Now, TimeSpan.FromDays(1), out var latest)) Card.NextDailyRewards = latest;
        if (known == (HasVipCard, HasVipCardDailyRewards)) return;
        known = (HasVipCard, HasVipCardDailyRewards);
        Changed.OnNext(default);
    }

    protected override Goods Deliver(string sku)
    {
        Card.IsTriggered = true;
        Card.Start = Card.NextDailyRewards = Now;
        RunFromNow();
        return InstantRewards;
    }
}
