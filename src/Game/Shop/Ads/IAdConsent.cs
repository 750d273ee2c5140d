namespace Qel.Shop;

/// <summary>The player's say in what the ad network may know of him.</summary>
interface IAdConsent
{
    /// <summary>The law of his country lets him look at his answer again at any time.</summary>
    bool CanBeReviewed { get; }

    /// <summary>Shows the network's own form.</summary>
    void LoadAndShowCmpFlow();
}
