namespace Qel.Rewards;

/// <summary>What the next reward for an ad would cost the player.</summary>
enum AdCost { Ad, Ticket, Nothing }

/// <summary>The one way to pay a reward for an ad. The shop stands behind it.</summary>
interface IRewardedAds
{
    AdCost Cost { get; }
    int Tickets { get; }

    /// <summary>
    /// Grants at once for the owner of the no-ads pack, else for a ticket, else when an ad has been watched to its end, which may be never.
    /// Game time stands during the ad. What <paramref name="grant"/> changes is saved in its frame.
    /// If the player's world has gone meanwhile, as at the end of an event, he gets a ticket instead.
    /// </summary>
    /// <param name="placement">What reports call the occasion, such as "ExtraWorker".</param>
    /// <param name="adPlacement">Where they call it something else when an ad is shown.</param>
    /// <param name="isOfUse">Where it can be too late for it also in the same world: asked at the end of the ad.</param>
    void Watch(string placement, Action grant, string? adPlacement = null, Func<bool>? isOfUse = null);
}
