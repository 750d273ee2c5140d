/*
 * Declares the reports for opening chests, for elders, tokens and monks, and for the steps of the
 * monk chest offer. Where an attribute gives just an event name, the arguments are sent in their
 * order under keys made from the parameter names, so renaming or moving a parameter changes what
 * is sent. Where it gives a list, the list sets the keys and their order. The order of parameters
 * differs between methods, and many neighbours are ints, so check each call against its own
 * signature.
 */
using Qel.Data;

namespace Qel.Analytics;

/// <summary>Chests, elders and monks.</summary>
partial class Reports
{
    /// <summary>
    /// Takes two playing times. totalPlayingTime fills total_playing_time, while
    /// totalRealPlayingTime stands under the dash in the usual names; the caravan's chest report
    /// sends the real time instead.
    /// </summary>
    [Appsflyer("open_chest")]
    protected partial void LogOpenChest(
        int mapId, int maxMap, GachaSet chestType, GachaSource chestSource, int session,
        int userLevel, int totalPlayingTime, int totalRealPlayingTime);

    [Appsflyer("unlock_orc_elder")]
    public partial void LogUnlockOrcElder(int mapId, int maxMap, int userLevel, int session, int totalPlayingTime, string elderName);

    /// <summary>
    /// elderName and elderLevel become orc_elder_name and orc_elder_level through the usual names,
    /// while upgradeType keeps its own name as upgrade_type.
    /// </summary>
    [Appsflyer("upgrade_orc_elder")]
    public partial void LogUpgradeOrcElder(
        int mapId, int maxMap, int userLevel, int session, int totalPlayingTime,
        UpgradeOrcElderType upgradeType, string elderName, int elderLevel);

    /// <summary>
    /// The list is needed to send source as token_source_sink, since by itself it would go out as
    /// source. change_type is found through resourceChangeType.
    /// </summary>
    [Appsflyer("token_change",
        "user_level current_map max_map session_id total_playing_time token_source_sink=source chest_count change_type " +
        "token_amount token_name")]
    public partial void LogTokenChange(
        int userLevel, int mapId, int maxMap, int session, float totalPlayingTime, string source, int chestCount,
        ResourceChangeType resourceChangeType, int tokenAmount, string tokenName);

    /// <summary>
    /// The list puts user_level first although the parameters begin with mapId, so the order sent
    /// is not the order of the call.
    /// </summary>
    [Appsflyer("monk_level_up",
        "user_level current_map max_map session_id total_playing_time current_gold current_gem current_elixir monk_name " +
        "monk_level")]
    public partial void LogMonkLevelUp(
        int mapId, int maxMap, int userLevel, int session, float totalPlayingTime, float gold,
        float gem, float elixir, string monkName, int monkLevel);

    /// <summary>
    /// source goes out as monk_source_sink, for the same reason as in the token report.
    /// </summary>
    [Appsflyer("monk_card_change",
        "user_level current_map max_map session_id total_playing_time monk_source_sink=source change_type chest_count monk_name " +
        "monk_amount")]
    public partial void LogMonkCardChange(
        int userLevel, int mapId, int maxMap, int session, float totalPlayingTime, string source,
        ResourceChangeType resChangeType, int chestCount, string monkName, int monkAmount);

    [Appsflyer("monk_chest_offer_trigger")]
    public partial void LogMonkChestOfferTrigger(
        int currentMap, int maxMap, int userLevel, int appearCount, int currentGem, int session, float totalPlayingTime);

    /// <summary>
    /// chestRemain is sent as offer_remain. The trigger report above has no such value.
    /// </summary>
    [Appsflyer("monk_chest_offer_buy")]
    public partial void LogMonkChestOfferPurchase(
        int currentMap, int maxMap, int userLevel, int appearCount, int chestRemain,
        int currentGem, int session, float totalPlayingTime);

    /// <summary>
    /// This report, the purchase and the two views below take the same arguments in the same order,
    /// so choosing the wrong method still compiles and shows only in the event name.
    /// </summary>
    [Appsflyer("monk_chest_offer_info_view")]
    public partial void LogMonkChestOfferViewInfo(
        int currentMap, int maxMap, int userLevel, int appearCount, int chestRemain,
        int currentGem, int session, float totalPlayingTime);

    [Appsflyer("monk_chest_offer_confirm_view")]
    public partial void LogMonkChestOfferConfirmView(
        int currentMap, int maxMap, int userLevel, int appearCount, int chestRemain,
        int currentGem, int session, float totalPlayingTime);

    [Appsflyer("monk_chest_offer_popup_view")]
    public partial void LogMonkChestOfferViewPopup(
        int currentMap, int maxMap, int userLevel, int appearCount, int chestRemain,
        int currentGem, int session, float totalPlayingTime);
}
