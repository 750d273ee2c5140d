using Qel.Data;

namespace Qel.Events;

/// <summary>What is paid for a place on a leaderboard.</summary>
/// <param name="Top">The last place that gets this.</param>
/// <param name="ExactRank">Only this place gets it.</param>
sealed record LeaderboardRewardConfig(int Top, bool ExactRank, [Column("Reward")] RewardData[] Rewards)
{
    /// <summary>The rewards for a place. Those behind the last band get what it has.</summary>
    public static LeaderboardRewardConfig For(int rank, LeaderboardRewardConfig[] bands) => bands.Find(rank, (band, rank) => band.Top >= rank) ?? bands[^1];
}

/// <summary>How far the made-up rivals are.</summary>
/// <param name="EventTime">It holds until so many hours after the event began.</param>
/// <param name="BotPoints">The points of those who are shown.</param>
sealed record BotConfig(int Id, float EventTime, float[] BotPoints, int Top10, int Top50, int Top100, int Top500)
{
    /// <summary>What is needed for each of the board's bands.</summary>
    public int[] TopPoints { get; } = [.. new[] { Top10, Top50, Top100, Top500 }.Where(points => points > 0)];
}
