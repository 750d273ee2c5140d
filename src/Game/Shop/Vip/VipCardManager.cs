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

    /// <summary>The card runs by the clock by which it was bought, and its rewards come by that on the wall.</summary>
    protected override DateTime Now => userData.Clocks.For(Today, Record.Start);
    DateTime Today => userData.HomeTime;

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
        Record.NextDailyRewards = Today + TimeSpan.FromDays(1) - TimeSpan.FromTicks((Now - Record.Start).Ticks % TimeSpan.TicksPerDay);
        iap.Give(DailyRewards);
        Tick();
    }

    public override void Tick()
    {
        base.Tick();
        if (Record.NextDailyRewards.IsAstray(Today, TimeSpan.FromDays(1), out var latest)) Record.NextDailyRewards = latest;
        if (known == (HasVipCard, HasVipCardDailyRewards)) return;
        known = (HasVipCard, HasVipCardDailyRewards);
        Changed.OnNext(default);
    }

    protected override Goods Deliver(string sku)
    {
        Record.IsTriggered = true;
        Record.Start = userData.Clocks.Latest(Today);
        Record.NextDailyRewards = default;
        RunFromNow();
        return InstantRewards;
    }
}
