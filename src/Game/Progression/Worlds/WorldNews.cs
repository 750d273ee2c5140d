namespace Qel.Progression;

/// <summary>What the player has been told of the worlds since the game was started, and need not be told again.</summary>
sealed class WorldNews
{
    /// <summary>The ids of the worlds that the player has seen for sale.</summary>
    public HashSet<int> SeenForSale { get; } = [];
    public HashSet<int> SeenRent { get; } = [];
    public bool HasShownPopupOfflineReward { get; set; }
}
