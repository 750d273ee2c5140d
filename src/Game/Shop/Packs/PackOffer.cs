using Qel.Rewards;

namespace Qel.Shop;

/// <summary>A single product that can be bought once.</summary>
abstract class PackOffer : TimedOffer
{
    public abstract string Sku { get; }
    public abstract string Icon { get; }
    public abstract string Blurb { get; }
    /// <summary>A boast for its corner, if it has one.</summary>
    public virtual string? Tag => null;
    /// <summary>What it pays besides the amounts of the catalogue.</summary>
    protected virtual Goods Extras => new(new RewardSource("StarterPack"));

    protected override string[] Products => [Sku];

    public string Title => catalogue.GetPackConfig(Sku).Name;
    public bool IsPurchased => userData.HasPurchased(Sku);
    public bool HasExpired => IsTriggered && !IsPurchased && Now >= Record.End;
    public override bool IsAvailable => base.IsAvailable && !IsPurchased;
    /// <summary>All that the buyer gets.</summary>
    public Goods Content => Extras with { Rewards = [.. Extras.Rewards, .. catalogue.GetPackConfig(Sku).Content] };

    protected override Goods? Deliver(string sku) => Extras;
}
