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

    public override VipCardRecord Record => field ??= new(userData.Values);

    protected override string[] Products => [config.Sku];
    protected override TimeSpan Window => TimeSpan.FromDays(config.Duration);
    protected override bool MeetsTriggerCondition => HasReached(config.TriggerWorld, config.TriggerLevel);

    /// <summary>The card runs by the clock by which it was bought, and its days by one that never goes back.</summary>
    DateTime Today => userData.WaitTime;

    public string Sku => config.Sku;
    public int Days => config.Duration;
    public Goods InstantRewards => new(source, config.InstantRewards);
    public Goods DailyRewards => new(source, config.DailyRewards);

    public bool HasVipCard => Now <= Record.End;
    public bool HasVipCardDailyRewards => HasVipCard && Today >= Record.NextDailyRewards;
    public bool HasExpired => !HasVipCard && userData.HasPurchased(Sku);
    /// <summary>Null when there is nothing to wait for: the rewards are there, or the card ends first.</summary>
    public TimeSpan? UntilDailyRewards =>
        !HasVipCardDailyRewards && Record.NextDailyRewards - Today is var wait && wait < base.UntilEnd ? wait : null;

    public override bool IsSoldHere => true;
    public override bool IsAvailable => IsTriggered;
    public override bool HasNews => HasVipCardDailyRewards;
    public override bool WantsToGreet => HasExpired;
    protected override TimeSpan? UntilEnd => HasVipCard ? base.UntilEnd : null;

    /// <summary>Days that were missed are not made up.</summary>
    public void ClaimDailyRewards()
    {
        if (!HasVipCardDailyRewards) return;
        Record.NextDailyRewards = Record.Start.AddDays((Today - Record.Start).Days + 1);
        iap.Give(DailyRewards);
        Tick();
    }

    public override void Tick()
    {
        base.Tick();
        if (Record.Start.IsAstray(Today)) Record.Start = Record.NextDailyRewards = Today;
        if (Record.NextDailyRewards.IsAstray(Today, TimeSpan.FromDays(1), out var latest)) Record.NextDailyRewards = latest;
        if (known == (HasVipCard, HasVipCardDailyRewards)) return;
        known = (HasVipCard, HasVipCardDailyRewards);
        Changed.OnNext(default);
    }

    protected override Goods Deliver(string sku)
    {
        Record.IsTriggered = true;
        Record.Start = Record.NextDailyRewards = Today;
        RunFromNow();
        return InstantRewards;
    }
}
