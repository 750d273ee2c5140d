namespace Qel.Events;

/// <summary>The numbers of an event's leaderboard.</summary>
/// <param name="MinPoint">Below it nobody has a place.</param>
/// <param name="MaxPoint">Shown behind the points of the leaders.</param>
/// <param name="Tops">The last rank of each band, the best first.</param>
sealed record BoardRules(int MinPoint, float? MaxPoint, int[] Tops, BotConfig[] BotData, string[] BotNamePool, LeaderboardRewardConfig[] Rewards)
{
    /// <summary>The last rival joins so many minutes after the start.</summary>
    public float MaxBotJoinTime { get; init; }
    /// <summary>Hours of play before it is shown.</summary>
    public int MinPlaytimeToShow { get; init; }
    /// <summary>The server's best stand among the rivals.</summary>
    public bool ShowsServerPlayers { get; init; } = true;
    /// <summary>Points from which on the server hears of the player, and reports of his rank.</summary>
    public int JoinPoint { get; init; } = MinPoint;

    /// <summary>The last one that is rewarded.</summary>
    public int LowestRank => Rewards[^1].Top;

    public LeaderboardRewardConfig? RewardFor(int rank) => rank > LowestRank ? null : LeaderboardRewardConfig.For(rank, Rewards);

    /// <summary>The rank of somebody who is not among the leaders: it falls evenly from the bound of one band to that of the next.</summary>
    /// <param name="topPoints">What each band takes at present.</param>
    public int ComputeMyRank(float point, int[] topPoints, IReadOnlyList<LeaderboardEntryInfo> leaders)
    {
        int band = Array.FindIndex(topPoints, needed => point >= needed);
        (int Rank, float Point) lower = band < 0 ? (2 * Tops.Max(), 0) : (Tops[band], topPoints[band]);
        (int Rank, float Point) upper = band switch
        {
            < 0 => (Tops[^1], topPoints[^1]),
            0 => (leaders.Count, leaders[^1].Point),
            _ => (Tops[band - 1], topPoints[band - 1]),
        };
        float share = upper.Point > lower.Point ? (point - lower.Point) / (upper.Point - lower.Point) : 1;
        return (int)MathF.Round(lower.Rank - share * (lower.Rank - upper.Rank - 1));
    }
}
