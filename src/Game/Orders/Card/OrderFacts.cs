using Art.Figures;
using Qel.Data;

namespace Qel.Orders;

/// <summary>Why there is too little of a product.</summary>
enum Shortage { None, TooFewMade, PileTooSmall, NotBuilt }

/// <param name="Maker">The stage where it comes from.</param>
/// <param name="There">How many are in store or, for an order that was accepted, with its customer.</param>
readonly record struct WantedProduct(ResourceType Type, string Maker, int There, int Needed, Shortage Shortage)
{
    /// <summary>How many more lie on the piles, but are set aside, and for whom.</summary>
    public (int Count, string Keepers) Kept { get; init; }

    /// <summary>"2/3", red or green.</summary>
    public string Amounts => $"<color={(There < Needed ? Theme.TooFew : GameDefine.TEXT_GREEN)}>{Utility.MoneyToString(There)}</color>/{Utility.MoneyToString(Needed)}";
}

/// <summary>What a card tells of an order at the moment.</summary>
sealed record OrderFacts(string Customer, WantedProduct[] Products, CurrencyType Currency, float Pay, int Xp)
{
    public const string WhyNoRejection = "Not this one. It is our first.";

    public (float Gold, float Elixir) GodsShare { get; init; }
    public Stature Stature { get; init; }
    public int Coat { get; init; }
    public bool IsConfirmed { get; init; }
    /// <summary>How many times as much it pays since a market fest.</summary>
    public float PayFactor { get; init; } = 1;
    /// <summary>Whether there is somebody at the well who can bring it.</summary>
    public bool HasCarriers { get; init; } = true;

    /// <summary>Asked whenever it matters, as a tutorial may take hold of an order whose card is open.</summary>
    public Func<bool> CanReject { get; init; } = () => true;
    public bool CanAccept => !IsConfirmed && HasCarriers && Obstacle == null;
    /// <summary>The product for which something has to be done before the order can be accepted.</summary>
    public WantedProduct? Obstacle => IsConfirmed ? null : Worst(Shortage.PileTooSmall) ?? Worst(Shortage.NotBuilt) ?? Worst(Shortage.TooFewMade);

    /// <summary>What would help; empty when nothing is in the way.</summary>
    public string Advice => this switch
    {
        { IsConfirmed: true } => "",
        { Obstacle: { Shortage: Shortage.PileTooSmall } product } => $"The {product.Maker} has no room for {product.Needed}. Upgrade it.",
        { Obstacle: { Shortage: Shortage.NotBuilt } product } => $"Build the {product.Maker} first.",
        { Obstacle: { Kept: ( > 0 and var kept, var keepers) } product } =>
            $"The {product.Maker} has to make more. {kept} {(kept == 1 ? "is" : "are")} kept for {keepers}.",
        { Obstacle: { } product } => $"The {product.Maker} has to make more.",
        { HasCarriers: false } => "Nobody carries for the well yet. Bring an orc there.",
        _ => "",
    };

    /// <summary>Why it cannot be accepted.</summary>
    public string WhyNot => Obstacle is { } product
        ? $"Not enough {Utility.PluralOf(product.Type)}: {product.There} of {product.Needed}. {Advice}"
        : Advice;

    WantedProduct? Worst(Shortage shortage)
    {
        foreach (var product in Products)
            if (product.Shortage == shortage) return product;
        return null;
    }
}
