using Qel.Data;

namespace Qel.Analytics;

/// <summary>Workers and what speeds them up.</summary>
partial class Reports
{
    [Appsflyer("merge_orc")]
    public partial void LogMergeOrc(
        int mapId, int maxMap, int userLevel, int orcCount, MergeType mergeType, int orcLevel, int session, int totalPlayingTime);

    [Appsflyer("extra_worker_popup_view", "user_level current_map max_map session_id total_playing_time")]
    public partial void LogExtraWorkerView(int mapId, int maxMap, int userLevel, int session, float totalPlayingTime);

    [Appsflyer("double_speed_view")]
    public partial void LogDoubleSpeedView(int userLevel, int mapId, int maxMap, int session, float totalPlayingTime);

    [Appsflyer("select_double_speed_item", "user_level current_map max_map session_id total_playing_time product_type=product")]
    public partial void LogSelectDoubleSpeedItem(int userLevel, int mapId, int maxMap, int session, float totalPlayingTime, ResourceType product);

    [Appsflyer("booster_house", "user_level session_id total_playing_time boost_type=stageType")]
    [Firebase("booster_house", "user_level session_id=$\"{session}\" total_playing_time=$\"{totalPlayingTime}\" boost_type=stageType")]
    public partial void LogBoosterHouseBuff(int userLevel, int session, int totalPlayingTime, StageType stageType);

    [Appsflyer("worker_idle")]
    public partial void LogCheckWorkerIdleBug(string mess);
}
