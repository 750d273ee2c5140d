using Qel.Data;

namespace Qel.Gacha;

enum PantheonRewardType { Free, RewardedAds, Gold, Gem, Xp, Elixir, Ticket, BuffStage, BuffWell, BuffAllStage }

/// <summary>What the player has of the gods, in all worlds.</summary>
sealed class PantheonData
{
    public bool Activated { get; set; }
    /// <summary>Cards, by the names of <see cref="InventoryItemId"/>.</summary>
    public Dictionary<string, int> ItemsOwned { get; init; } = [];
    /// <summary>Levels, by the gods' ids.</summary>
    public Dictionary<string, int> PantheonOwned { get; init; } = [];

    /// <summary>What gods have put aside for the player and not paid yet, by their ids.</summary>
    public Dictionary<string, PantheonReward> UnClaimRewards { get; init; } = [];

    [Unused] public int OrderCompleted { get; set; }
    [Unused] public int CountWatchAdsSupply { get; set; }
    [Unused] public int CountWatchAdsBoost { get; set; }

    /// <summary>The day on which the orders of <see cref="CompleteOrder"/> were counted. The totals ignore thresholds.</summary>
    public int DayOfYearRecord { get; set; }
    public Dictionary<PantheonType, int> CompleteOrder { get; init; } = [];
    public Dictionary<PantheonType, int> CompleteOrderTotal { get; init; } = [];

    public int GodLevel { get; set; }
    /// <summary>Towards the next level.</summary>
    public int GodPoint { get; set; }
    public int GodPointTotal { get; set; }
}

[CamelCase]
sealed record PantheonReward(PantheonType PantheonType, int DayAddReward, Dictionary<PantheonRewardType, int> Rewards);
