namespace Qel.Progression;

/// <summary>What the player has been told of the worlds since the game was started, and need not be told again.</summary>
sealed class WorldNews
{
    /// <summary>By the ids of the worlds.</summary>
    public HashSet<int> SeenForSale { get; } = [];
    public HashSet<int> SeenRent { get; } = [];
    public bool HasShownPopupOfflineReward { get; set; }
}
