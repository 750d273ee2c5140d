namespace Qel.Shop;

enum SpecialEventType { None, Caravan, Beanstalk, Miner }

/// <summary>The monks' chests, which are sold during some events.</summary>
sealed class MonkChestOfferConfig
{
    public SpecialEventType[] EventType { get; init; } = [];
    /// <summary>Hours after the event has begun.</summary>
    public float ActivationDelay { get; init; }
    /// <summary>Hours.</summary>
    public float Duration { get; init; }
    public int TotalChest { get; init; }
}
