using Qel.Data;

namespace Qel.Events;

/// <summary>The leaderboard of the caravan event.</summary>
[Folder("Map_World_Caravan_01")]
sealed class CaravanLeaderboardConfig
{
    /// <summary>Below this nobody has a place.</summary>
    public int MinCaravanPoint { get; init; }
    /// <summary>Minutes.</summary>
    public float MaxBotJoinTime { get; init; }
    /// <summary>Hours of play before it is shown.</summary>
    public int MinPlaytimeToShow { get; init; }
    /// <summary>The bands in which the board is drawn.</summary>
    public int[] Tops { get; init; } = [];
    /// <summary>The best first.</summary>
    [Sheet("CaravanLeaderboardRewards")] public LeaderboardRewardConfig[] LeaderboardRewards { get; init; } = [];
    [Sheet("CaravanBot")] public BotConfig[] BotData { get; init; } = [];
    [Sheet("BotNamePool")] public string[] BotNamePool { get; init; } = [];

    /// <summary>The leaderboard of the fiesta.</summary>
    [Folder("Map_World_Fiesta")] public CaravanLeaderboardConfig? FiestaLeaderConfig { get; init; }

    [Unused] public int LowestRank => LeaderboardRewards[^1].Top;

    [Unused] public LeaderboardRewardConfig GetRewardConfigFromRank(int rank) => LeaderboardRewardConfig.For(rank, LeaderboardRewards);
}
