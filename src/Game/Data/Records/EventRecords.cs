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

/// <summary>A player's state in short, for whoever chooses between two of them.</summary>
[MemoryPackable]
sealed partial class CloudSaveData
{
    public int CurrentWorld { get; set; }
    public long Xp { get; set; }
    public int Level { get; set; }
    public float Gold { get; set; }
    public float Gem { get; set; }
    public float Elixir { get; set; }
}
