namespace Qel.Data;

/// <summary>What is known of a world from outside: on the map, whether one was there or not.</summary>
[CamelCase]
sealed class WorldData
{
    public int Id { get; set; }
    public int TrueId { get; set; }
    /// <summary>Whether the player owns this world.</summary>
    public bool HasUnlocked { get; set; }
    public int CurrentProgressPoint { get; set; }
    /// <summary>When it pays again, in ticks of <see cref="UserData.HomeTime"/>.</summary>
    public long NextClaimRewardTime { get; set; }
    /// <summary>All its stages stand, so the next one is for sale.</summary>
    public bool CanUnlockNextWorld { get; set; }
    public bool HasClaimedNewWorldReward { get; set; }
    /// <summary>In the order of the table.</summary>
    public List<MilestoneRewardClaimState> MilestoneRewards { get; set; } = [];
    public bool HasMaxedOutAllStages { get; set; }
    public int PrestigeLevel { get; set; }
    public bool HasUnclaimedPrestigeReward { get; set; }
}

[CamelCase]
readonly record struct MilestoneRewardClaimState(float TargetPercentage, bool HasClaimed);
