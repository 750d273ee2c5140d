using Qel.Analytics;
using Qel.Data;

namespace Qel.Rewards;

/// <summary>The giver of a reward, and how the reward is booked. A feature keeps its own as a constant.</summary>
/// <param name="Name">What reports say that currencies came from, such as "VipCard".</param>
/// <param name="Chests">What they say that chests came from.</param>
/// <param name="Cards">What they say that elder cards came from.</param>
sealed record RewardSource(string Name, GachaSource Chests = GachaSource.Undefined, TokenChangeSource Cards = TokenChangeSource.Gacha)
{
    /// <summary>The kind of map whose purse and chests are meant. Without one, it is that where the player is.</summary>
    public MapType? Map { get; init; }

    /// <summary>The giver lists the rewards in a popup first. Chests are drawn at once all the same, and shown when that has closed.</summary>
    public bool ShowsChestsLater { get; init; }
}
