namespace Qel.Analytics;

/// <summary>Worlds and the way between them.</summary>
partial class Reports
{
    [Appsflyer("unlock_map", "target_map user_level current_gold current_gem current_elixir session_id total_playing_time")]
    public partial void LogUnlockMap(int unlockedMapId, int userLevel, int session, float gold, float gem, float elixir, int totalPlayingTime);

    [Appsflyer("switch_map", "current_map target_map max_map user_level current_gold current_gem current_elixir session_id total_playing_time")]
    public partial void LogSwitchMap(
        int currentMapId, int targetMapId, int maxMap, int userLevel, int session,
        float gold, float gem, float elixir, int totalPlayingTime);

    [Appsflyer("view_all_map", "current_map max_map current_gold current_gem current_elixir session_id total_playing_time")]
    public partial void LogViewAllMap(int mapId, int maxMap, int session, float gold, float gem, float elixir, int totalPlayingTime);

    [Appsflyer("level_completed")]
    protected partial void LogLevelComplete(
        int mapId, int maxMap, int session, float gold, float gem, float elixir,
        int completedLevel, int completeLevelTime, int totalPlayingTime);

    [Appsflyer("prestige")]
    public partial void LogPrestige(
        int prestigeLevel, int targetMap, int maxMap, int sessionId, float totalPlayingTime, float gold, float gem, float elixir);
}
