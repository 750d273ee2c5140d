/*
 * Declares the reports for an event whose name depends on the player's current skin. The methods
 * have no body here: each attribute lists the keys to send, and the build writes the sending code
 * from it. The callers never pass the event's name or loop, because SkinName, Skin and SkinLoop
 * read them from userData and dataFlow at the time of the call. The first four share the general
 * event names and put the skin in event_name, while the rest build the skin into the event name
 * itself. The protected ones can be called only from Reports and classes derived from it.
 */
using Qel.Data;

namespace Qel.Analytics;

/// <summary>The caravan event, in either of its forms.</summary>
partial class Reports
{
    /// <summary>
    /// Goes out under the same event_show name as LogEventShow, so event_name is what tells this
    /// event from others. Here it comes from SkinName and not from an argument.
    /// </summary>
    [Appsflyer("event_show", "user_level current_map max_map session_id total_playing_time event_name=SkinName event_loop=SkinLoop")]
    public partial void LogEventCaravanShow(int userLevel, int mapId, int maxMap, int session, int totalPlayingTime);

    [Appsflyer("event_open", "user_level current_map max_map session_id total_playing_time event_name=SkinName event_loop=SkinLoop")]
    [Unused]
    public partial void LogEventCaravanOpen(int userLevel, int mapId, int maxMap, int session, int totalPlayingTime);

    /// <summary>
    /// Adds the time since the event began as event_elapsed_time, which the usual names take from
    /// elapsedTime.
    /// </summary>
    [Appsflyer("event_launch",
        "user_level current_map max_map session_id total_playing_time event_elapsed_time event_name=SkinName " +
        "event_loop=SkinLoop")]
    public partial void LogEventCaravanLaunch(int userLevel, int mapId, int maxMap, int session, int totalPlayingTime, int elapsedTime);

    /// <summary>
    /// Carries two times: elapsedTime goes out as event_elapsed_time and spendTime as
    /// event_spend_time. Both are plain ints side by side, so swapping them at a call still
    /// compiles.
    /// </summary>
    [Appsflyer("event_exit",
        "user_level current_map max_map session_id total_playing_time event_elapsed_time event_spend_time event_name=SkinName " +
        "event_loop=SkinLoop")]
    public partial void LogEventCaravanExit(int userLevel, int mapId, int maxMap, int session, int totalPlayingTime, int elapsedTime, int spendTime);

    /// <summary>
    /// The event name starts with SkinName in lower case, so changing CARAVAN_NAME or FIESTA_NAME
    /// also renames this event. The rank goes through RankText: -1 is sent as "NoRank" and 5 as
    /// "5".
    /// </summary>
    [Appsflyer("{Skin}_resource_change",
        "change_type max_map resource_type source event_level orc_count session_id current_point user_rank event_elapsed_time " +
        "total_playing_time resource_amount resource_before resource_after event_loop=SkinLoop")]
    protected partial void LogResourceChangeCaravan(
        ResourceChangeType resChangeType, int maxMap, CurrencyType currencyType, string source,
        int eventLevel, int orcCount, int session, int currentPoint, int rank, int elapsedTime,
        int totalTime, float resourceAmount, float resourceBefore, float resourceAfter);

    /// <summary>
    /// Names totalRealPlayingTime outright as total_playing_time. The usual names put that
    /// parameter under the dash, so without this pair it would not fill the key.
    /// </summary>
    [Appsflyer("{Skin}_open_chest",
        "chest_type chest_source session_id current_point user_rank event_elapsed_time max_map event_level " +
        "total_playing_time=totalRealPlayingTime event_loop=SkinLoop")]
    protected partial void LogOpenChestCaravan(
        GachaSet chestType, GachaSource chestSource, int session, int currentPoint, int rank,
        int elapsedTime, int maxMap, int eventLevel, int totalRealPlayingTime);

    /// <summary>
    /// completeLevelTime is the time for this one level and goes out as level_playing_time, beside
    /// the running total in total_playing_time.
    /// </summary>
    [Appsflyer("{Skin}_level_completed",
        "max_map current_gold current_gem current_elixir completed_level session_id current_point user_rank event_elapsed_time " +
        "level_playing_time total_playing_time event_loop=SkinLoop")]
    protected partial void LogLevelCompleteCaravan(
        int maxMap, float gold, float gem, float elixir, int completedLevel, int session, int currentPoint,
        int rank, int elapsedTime, int completeLevelTime, int totalPlayingTime);

    /// <summary>
    /// Unlike the other reports named after the skin, this one also sends current_map, so it needs
    /// mapId as well as maxMap.
    /// </summary>
    [Appsflyer("{Skin}_quest_complete",
        "event_level current_map max_map session_id current_point user_rank event_elapsed_time total_playing_time current_gold " +
        "current_gem current_elixir quest_id event_loop=SkinLoop")]
    protected partial void LogQuestCompleteCaravan(
        int eventLevel, int mapId, int maxMap, int session, int currentPoint, int rank, int elapsedTime,
        int totalPlayingTime, float gold, float gem, float elixir, int questId);

    /// <summary>
    /// The event level comes in as its own argument here, whereas the leaderboard reports below
    /// fill event_level from userLevel.
    /// </summary>
    [Appsflyer("{Skin}_reward_exchange",
        "event_level max_map reward_id event_elapsed_time session_id current_point user_rank total_playing_time " +
        "event_loop=SkinLoop")]
    public partial void LogRewardExchangeCaravan(
        int eventLevel, int maxMap, int rewardId, int elapsedTime, int session,
        int currentPoint, int userRank, int totalPlayingTime);

    /// <summary>
    /// Whatever is passed as userLevel is sent as event_level, and no user_level key goes out.
    /// </summary>
    [Appsflyer("{Skin}_leaderboard_view",
        "event_level=userLevel max_map current_point user_rank event_elapsed_time session_id total_playing_time " +
        "event_loop=SkinLoop")]
    public partial void LogCaravanLeaderBoardView(
        int userLevel, int maxMap, int currentPoint, int userRank, int elapsedTime, int session, float totalPlayingTime);

    /// <summary>
    /// Same keys and parameters as the view report, so the event name alone tells joining from
    /// viewing.
    /// </summary>
    [Appsflyer("{Skin}_leaderboard_join",
        "event_level=userLevel max_map current_point user_rank event_elapsed_time session_id total_playing_time " +
        "event_loop=SkinLoop")]
    public partial void LogCaravanLeaderBoardJoin(
        int userLevel, int maxMap, int currentPoint, int userRank, int elapsedTime, int session, float totalPlayingTime);

    /// <summary>
    /// Sends no reward_id, unlike LogRewardExchangeCaravan. A rank of -1 still goes out as
    /// "NoRank".
    /// </summary>
    [Appsflyer("{Skin}_reward_exchange_leaderboard",
        "event_level=userLevel max_map current_point user_rank event_elapsed_time session_id total_playing_time " +
        "event_loop=SkinLoop")]
    public partial void LogCaravanRewardExchangeLeaderBoard(
        int userLevel, int maxMap, int currentPoint, int userRank, int elapsedTime, int session, float totalPlayingTime);
}
