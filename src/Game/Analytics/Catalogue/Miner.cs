/*
 * Declares the miner event's reports, which cover much the same moments as the caravan's. The
 * event names are fixed, and the caller passes eventLoop instead of having it read from the
 * player's data. No attribute has a list, so renaming or reordering a parameter changes the keys
 * or their order.
 */
using Qel.Data;

namespace Qel.Analytics;

/// <summary>The miner event.</summary>
partial class Reports
{
    /// <summary>
    /// The parameter names already match the keys, such as changeType for change_type. userRank
    /// still goes through RankText, so -1 is sent as "NoRank".
    /// </summary>
    [Appsflyer("miner_resource_change")]
    protected partial void LogEventZurMinerResourceChange(
        ResourceChangeType changeType, int maxMap, CurrencyType resourceType, string source, int eventLevel,
        int currentPoint, int userRank, int orcCount, int sessionId, int eventElapsedTime, int totalPlayingTime,
        float resourceAmount, float resourceBefore, float resourceAfter, int eventLoop);

    [Appsflyer("miner_open_chest")]
    protected partial void LogEventZurMinerOpenChest(
        GachaSet chestType, GachaSource chestSource, int sessionId, int currentPoint, int userRank,
        int eventElapsedTime, int maxMap, int eventLevel, int eventLoop, int totalPlayingTime);

    /// <summary>
    /// Has no event level, unlike the chest and resource reports; the quest is known by quest_id.
    /// </summary>
    [Appsflyer("miner_quest_complete")]
    protected partial void LogEventZurMinerQuestComplete(
        int maxMap, float currentGold, float currentGem, float currentElixir, int questId, int sessionId,
        int currentPoint, int userRank, int eventElapsedTime, int eventLoop, int totalPlayingTime);

    /// <summary>
    /// levelPlayingTime is for the finished level and totalPlayingTime is the running total. They
    /// stand side by side as ints, so their order in the call matters.
    /// </summary>
    [Appsflyer("miner_level_complete")]
    protected partial void LogEventZurMinerLevelComplete(
        int maxMap, float currentGold, float currentGem, float currentElixir, int completedLevel, int sessionId, int currentPoint,
        int userRank, int eventElapsedTime, int eventLoop, int levelPlayingTime, int totalPlayingTime);

    /// <summary>
    /// rewardId is what sets this apart from the leaderboard exchange below, which sends no reward.
    /// </summary>
    [Appsflyer("miner_reward_exchange")]
    public partial void LogEventZurMinerRewardExchange(
        int eventLevel, int maxMap, int rewardId, int currentPoint, int userRank,
        int eventElapsedTime, int eventLoop, int sessionId, int totalPlayingTime);

    /// <summary>
    /// The three leaderboard reports share one signature and differ only in event name.
    /// </summary>
    [Appsflyer("miner_leaderboard_view")]
    public partial void LogEventZurMinerLeaderboardView(
        int eventLevel, int maxMap, int currentPoint, int userRank, int eventElapsedTime,
        int eventLoop, int sessionId, int totalPlayingTime);

    [Appsflyer("miner_leaderboard_join")]
    public partial void LogEventZurMinerLeaderboardJoin(
        int eventLevel, int maxMap, int currentPoint, int userRank, int eventElapsedTime,
        int eventLoop, int sessionId, int totalPlayingTime);

    [Appsflyer("miner_reward_exchange_leaderboard")]
    public partial void LogEventZurMinerRewardExchangeLeaderboard(
        int eventLevel, int maxMap, int currentPoint, int userRank, int eventElapsedTime,
        int eventLoop, int sessionId, int totalPlayingTime);
}
