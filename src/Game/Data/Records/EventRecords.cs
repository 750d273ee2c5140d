using MemoryPack;

namespace Qel.Data;

/// <summary>What was taken of a step of an event's reward track.</summary>
[MemoryPackable]
sealed partial class CaravanRewardData
{
    public bool IsClaimed { get; set; }
    public bool IsClaimedVip { get; set; }
}

/// <summary>A line of a leaderboard. The player's rivals of the caravan event are kept as such.</summary>
sealed class LeaderboardEntryInfo
{
    public int Rank { get; set; }
    public float Point { get; set; }
    public string Name { get; set; } = "";
    public int AvatarId { get; set; }
    public bool IsMe { get; set; }
    public bool IsBot { get; set; }
    public TimeSpan PlayingTime { get; set; }
    public DateTime BotJoinTime { get; set; }
    public DateTime EventEndDate { get; set; }
}
