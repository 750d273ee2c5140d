using System.Text.Json.Serialization;

namespace Protocol;

/// <summary>A row of a leaderboard.</summary>
/// <param name="UserId">The asker's leaderboard id in his own row. In the others it only tells them apart.</param>
/// <param name="UserName">Whatever that player has sent.</param>
/// <param name="EventTimer">Time played in the event, in ticks.</param>
public sealed record UserRankingInfo(
    [property: JsonPropertyName("userId")] string UserId,
    [property: JsonPropertyName("userName")] string UserName,
    [property: JsonPropertyName("score")] int Score,
    [property: JsonPropertyName("eventTimer")] long EventTimer,
    [property: JsonPropertyName("userAvatarId")] int UserAvatarId);

public sealed record TopUsers([property: JsonPropertyName("topusers")] IReadOnlyList<UserRankingInfo> Rows);

public sealed record AllUsers([property: JsonPropertyName("allusers")] IReadOnlyList<UserRankingInfo> Rows);

/// <summary>Where the asker stands.</summary>
/// <param name="EventRank">From 1; 0 if he is not on the board.</param>
public sealed record UserEventInfo(
    string LeaderboardId, string EventId, int EventCode, int EventRank, int EventTotalScore, long EventTimer, bool IsRewardClaimed);
