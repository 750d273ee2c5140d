using Art.Figures;
using Qel.Data;

namespace Qel.Orders;

/// <summary>Why there is too little of a product.</summary>
enum Shortage { None, TooFewMade, PileTooSmall, NotBuilt }

/// <param name="Maker">The stage where it comes from.</param>
/// <param name="There">In store; for an order that was accepted, with its customer.</param>
readonly record struct WantedProduct(ResourceType Type, string Maker, int There, int Needed, Shortage Shortage);

/// <summary>What a card tells of an order at the moment.</summary>
sealed record OrderFacts(string Customer, WantedProduct[] Products, CurrencyType Currency, float Pay, int Xp)
{
    public Stature Stature { get; init; }
    public int Coat { get; init; }
    public bool IsConfirmed { get; init; }
    /// <summary>There is somebody at the well who can bring it.</summary>
    public bool HasCarriers { get; init; } = true;

    public bool CanReject { get; init; } = true;
    public bool CanAccept => !IsConfirmed && HasCarriers && Obstacle == null;
    /// <summary>What is to be done first.</summary>
    public WantedProduct? Obstacle => IsConfirmed ? null : Worst(Shortage.PileTooSmall) ?? Worst(Shortage.NotBuilt) ?? Worst(Shortage.TooFewMade);

    WantedProduct? Worst(Shortage shortage)
    {
        foreach (var product in Products)
            if (product.Shortage == shortage) return product;
        return null;
    }
}
