/*
 * Declares the reports for rejected orders, orders over storage, the order indicator and quests.
 * None has a list, so each sends its arguments in order, with mapId as current_map, session as
 * session_id and the three currencies as current_gold, current_gem and current_elixir.
 */
using Qel.Data;

namespace Qel.Analytics;

/// <summary>Orders and quests.</summary>
partial class Reports
{
    /// <summary>
    /// Starts with mapId, whereas the other reports here start with userLevel. All are ints, so the
    /// compiler does not catch a mix-up.
    /// </summary>
    [Appsflyer("order_reject")]
    public partial void LogOrderReject(
        int mapId, int maxMap, int userLevel, int session, int totalPlayingTime, OrderDifficultyType orderRate, string orderItem);

    /// <summary>
    /// The generated, viewed and rejected reports take the same arguments, so the event name alone
    /// gives the stage.
    /// </summary>
    [Appsflyer("order_over_storage_gen")]
    public partial void LogOrderOverStorageGen(
        int userLevel, int mapId, int maxMap, int session, int totalPlayingTime, float gold, float gem,
        float elixir, OrderDifficultyType orderRate, string itemOverStorage);

    [Appsflyer("order_over_storage_view")]
    public partial void LogOrderOverStorageView(
        int userLevel, int mapId, int maxMap, int session, int totalPlayingTime, float gold, float gem,
        float elixir, OrderDifficultyType orderRate, string itemOverStorage);

    [Appsflyer("order_over_storage_reject")]
    public partial void LogOrderOverStorageReject(
        int userLevel, int mapId, int maxMap, int session, int totalPlayingTime, float gold, float gem,
        float elixir, OrderDifficultyType orderRate, string itemOverStorage);

    [Appsflyer("order_indicator")]
    public partial void LogOrderIndicator(
        int userLevel, int mapId, int maxMap, int session, int totalPlayingTime, float gold, float gem, float elixir);

    /// <summary>
    /// Protected, so outside code has to go through a derived class to send it.
    /// </summary>
    [Appsflyer("quest")]
    protected partial void LogQuest(
        int userLevel, int mapId, int maxMap, int session, int totalPlayingTime,
        float gold, float gem, float elixir, int questId);
}
