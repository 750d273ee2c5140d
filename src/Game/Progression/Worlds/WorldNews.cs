namespace Qel.Progression;

/// <summary>What the player has been told of the worlds since the game was started, and need not be told again.</summary>
sealed class WorldNews
{
    /// <summary>The ids of the worlds that the player has seen for sale.</summary>
    public HashSet<int> SeenForSale { get; } = [];
    public HashSet<int> SeenRent { get; } = [];
    /// <summary>The ids of the worlds that he knows to be ready for a star.</summary>
    public HashSet<int> ReadyForStar { get; } = [];
    public bool HasShownPopupOfflineReward { get; set; }
}
