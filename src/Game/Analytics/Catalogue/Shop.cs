/*
 * Declares the reports for purchases, ads, the pass, the vaults and the treasure trail. Nearly all
 * have a list, because keys often differ from the parameter names or some arguments are not to be
 * sent. In a list, a key alone finds its parameter through the usual names, and a key with an
 * equals sign takes the expression after it. Those expressions use parameter names, so renaming a
 * parameter means changing its list too.
 */
using Qel.Data;

namespace Qel.Analytics;

/// <summary>Purchases, ads, pass and offers.</summary>
partial class Reports
{
    /// <summary>
    /// The state is cast to int, so the number is sent and not the name; renumbering PurchaseState
    /// would change what is reported. The keys with a slash go out without a prefix, and gamemode
    /// gets its text from GameModeInfo.GetLogString.
    /// </summary>
    [Appsflyer("/af_purchase",
        "current_map max_map user_level current_gold current_gem current_elixir session_id total_playing_time /af_sku_id=sku " +
        "/af_order_id=orderId purchase_state=(int)purchaseState /af_revenue=revenue /af_currency=currency " +
        "/af_purchase_path=purchasePath gamemode")]
    public virtual partial void LogPurchase(
        int mapId, int maxMap, int userLevel, float gold, float gem, float elixir, int session,
        int totalPlayingTime, string sku, string orderId, PurchaseState purchaseState, string revenue,
        string currency, PurchasePath purchasePath, GameModeInfo gameModeInfo);

    /// <summary>
    /// adInfo and realTotalPlayingTime are not in the list, so they are not sent. The parameters
    /// match those of LogAdsComplete.
    /// </summary>
    [Appsflyer("ad_start",
        "current_map max_map ad_placement session_id user_level current_gold current_gem current_elixir orc_count " +
        "total_playing_time")]
    public partial void LogAdsStart(
        int mapId, int maxMap, string placement, int session, int userLevel, float gold, float gem,
        float elixir, int orcCount, int totalTime, int realTotalPlayingTime, AdInfo adInfo);

    /// <summary>
    /// One call sends three events. The first gives the revenue twice, once as plain revenue and
    /// once as ad_revenue with the prefix. The currency is read from the type AdInfo, while
    /// network, revenue and unit are read from the adInfo passed in.
    /// </summary>
    [Appsflyer("/ad_revenue",
        "/monetization_network=adInfo.Network /revenue=adInfo.Revenue /currency=AdInfo.Currency " +
        "current_map max_map ad_placement session_id user_level current_gold current_gem current_elixir orc_count " +
        "total_playing_time ad_revenue=adInfo.Revenue ad_network=adInfo.Network ad_unit=adInfo.Unit")]
    [Appsflyer("ad_complete",
        "current_map max_map ad_placement session_id user_level current_gold current_gem current_elixir orc_count " +
        "total_playing_time ad_revenue=adInfo.Revenue ad_network=adInfo.Network ad_unit=adInfo.Unit")]
    [Appsflyer("/rv_finish", "")]
    public partial void LogAdsComplete(
        int mapId, int maxMap, string placement, int session, int userLevel, float gold, float gem,
        float elixir, int orcCount, int totalTime, int realTotalPlayingTime, AdInfo adInfo);

    [Appsflyer("adticket")]
    public partial void LogAdTicket(
        int mapId, int maxMap, float gold, float gem, float elixir, string adPlacement,
        int session, int totalPlayingTime, int userLevel);

    /// <summary>
    /// Goes to Firebase alone. The parameters are already spelled like the keys, except that
    /// currency is sent as fbcurrency, without a prefix.
    /// </summary>
    [Firebase("/ad_impression", "ad_platform ad_source ad_unit_name ad_format value /fbcurrency=currency")]
    public partial void LogAdRevenue(string ad_platform, string ad_source, string ad_unit_name, string ad_format, double value, string currency);

    /// <summary>
    /// elapsedTime would normally be event_elapsed_time, so the pass reports rename it to
    /// pass_elapsed_time. isVip is sent as pass_reward_type, "Paid" when true and "Free" when
    /// false.
    /// </summary>
    [Appsflyer("pass_claim_reward",
        "current_map max_map user_level current_gold current_gem current_elixir pass_reward_level pass_reward_type session_id " +
        "total_playing_time pass_elapsed_time=elapsedTime")]
    public partial void LogPassClaimReward(
        int mapId, int maxMap, int userLevel, float gold, float gem, float elixir, int passRewardLevel,
        bool isVip, int session, int totalPlayingTime, int elapsedTime);

    /// <summary>
    /// Sends the present level as pass_level, whereas the level-up report below sends
    /// pass_reach_level.
    /// </summary>
    [Appsflyer("pass_click_activate",
        "current_map max_map user_level current_gold current_gem current_elixir session_id total_playing_time pass_level " +
        "pass_elapsed_time=elapsedTime")]
    public partial void LogPassClickActivate(
        int mapId, int maxMap, int userLevel, float gold, float gem, float elixir,
        int session, int totalPlayingTime, int passLevel, int elapsedTime);

    [Appsflyer("pass_level_up", "current_map max_map user_level pass_reach_level session_id total_playing_time pass_elapsed_time=elapsedTime")]
    public partial void LogPassLevelUp(int mapId, int maxMap, int userLevel, int passReachLevel, int session, int totalPlayingTime, int elapsedTime);

    /// <summary>
    /// Begins with userLevel, while the reset report below begins with mapId and has userLevel
    /// third. The capacity goes out as gold_vault_max_gold.
    /// </summary>
    [Appsflyer("gold_vault_full",
        "current_map max_map user_level current_gold current_gem current_elixir session_id total_playing_time gold_vault_level " +
        "gold_vault_max_gold=goldVaultCapacity gold_vault_remaining_time=remainingTime")]
    public partial void LogGoldVaultFull(
        int userLevel, int mapId, int maxMap, float gold, float gem, float elixir, int session,
        int totalPlayingTime, int goldVaultLevel, float goldVaultCapacity, int remainingTime);

    /// <summary>
    /// goldVaultValue is what the vault holds and goldVaultCapacity what it can hold. They are
    /// neighbouring floats, so swapping them compiles.
    /// </summary>
    [Appsflyer("gold_vault_reset",
        "current_map max_map user_level current_gold current_gem current_elixir session_id total_playing_time gold_vault_level " +
        "gold_vault_max_level gold_vault_gold=goldVaultValue gold_vault_max_gold=goldVaultCapacity")]
    public partial void LogGoldVaultReset(
        int mapId, int maxMap, int userLevel, float gold, float gem, float elixir, int session, int totalPlayingTime,
        int goldVaultLevel, int goldVaultMaxLevel, float goldVaultValue, float goldVaultCapacity);

    /// <summary>
    /// Keeps the goldVault parameter names of the gold vault report, and the list turns each into a
    /// fiesta_vault key. Without those pairs the values would go out under gold vault keys.
    /// </summary>
    [Appsflyer("fiesta_vault_full",
        "current_map max_map user_level current_gold current_gem current_elixir session_id total_playing_time " +
        "fiesta_vault_level=goldVaultLevel fiesta_vault_max_gold=goldVaultCapacity fiesta_vault_remaining_time=remainingTime")]
    public partial void LogFiestaVaultFull(
        int userLevel, int mapId, int maxMap, float gold, float gem, float elixir, int session,
        int totalPlayingTime, int goldVaultLevel, float goldVaultCapacity, int remainingTime);

    /// <summary>
    /// Also has the same signature as its gold vault twin, so calling the wrong one compiles and
    /// reports the wrong vault.
    /// </summary>
    [Appsflyer("fiesta_vault_reset",
        "current_map max_map user_level current_gold current_gem current_elixir session_id total_playing_time " +
        "fiesta_vault_level=goldVaultLevel fiesta_vault_max_level=goldVaultMaxLevel fiesta_vault_gold=goldVaultValue " +
        "fiesta_vault_max_gold=goldVaultCapacity")]
    public partial void LogFiestaVaultReset(
        int mapId, int maxMap, int userLevel, float gold, float gem, float elixir, int session, int totalPlayingTime,
        int goldVaultLevel, int goldVaultMaxLevel, float goldVaultValue, float goldVaultCapacity);

    [Appsflyer("treasure_trail_view", "user_level current_map max_map session_id total_playing_time")]
    public partial void LogTreasureTrailView(int mapId, int maxMap, int userLevel, int session, float totalPlayingTime);

    /// <summary>
    /// noAds is a string, not a flag, and is sent as treasure_trail_type. step is renamed as well,
    /// since the usual names would make it step_id.
    /// </summary>
    [Appsflyer("treasure_trail_claim",
        "user_level current_map max_map session_id total_playing_time treasure_trail_type=noAds treasure_trail_step=step")]
    public partial void LogTreasureTrailClaim(int mapId, int maxMap, int userLevel, int session, float totalPlayingTime, string noAds, int step);
}
