/*
 * Declares the reports for showing, opening, launching, leaving and viewing a timed event. The
 * caller passes the event's name and loop count, unlike the caravan reports, which send the same
 * first four event names but work out both values themselves. A change to the keys of one set
 * therefore has to be matched in the other to keep the events alike.
 */
namespace Qel.Analytics;

/// <summary>How timed events come and go.</summary>
partial class Reports
{
    [Appsflyer("event_show", "user_level current_map max_map session_id total_playing_time event_name event_loop")]
    [Unused]
    public partial void LogEventShow(string eventName, int userLevel, int mapId, int maxMap, int session, int totalPlayingTime, int eventLoop);

    /// <summary>
    /// eventName comes first in the call but near the end of the list, and it is the list that
    /// decides the order sent.
    /// </summary>
    [Appsflyer("event_open", "user_level current_map max_map session_id total_playing_time event_name event_loop")]
    public partial void LogEventOpen(string eventName, int userLevel, int mapId, int maxMap, int session, int totalPlayingTime, int eventLoop);

    [Appsflyer("event_launch", "user_level current_map max_map session_id total_playing_time event_elapsed_time event_name event_loop")]
    public partial void LogEventLaunch(
        string eventName, int userLevel, int mapId, int maxMap, int session,
        int totalPlayingTime, int elapsedTime, int eventLoop);

    /// <summary>
    /// elapsedTime and spendTime become event_elapsed_time and event_spend_time. The launch report
    /// has only the first.
    /// </summary>
    [Appsflyer("event_exit",
        "user_level current_map max_map session_id total_playing_time event_elapsed_time event_spend_time event_name event_loop")]
    public partial void LogEventExit(
        string eventName, int userLevel, int mapId, int maxMap, int session,
        int totalPlayingTime, int elapsedTime, int spendTime, int eventLoop);

    /// <summary>
    /// Has no list, so the parameters themselves set keys and order: current_map comes first and
    /// event_name last.
    /// </summary>
    [Appsflyer("event_view")]
    public partial void LogEventView(
        int currentMap, int maxMap, int userLevel, int sessionId, float totalPlayingTime,
        int eventElapsedTime, int eventLoop, string eventName);
}
