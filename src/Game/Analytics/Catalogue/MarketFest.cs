/*
 * Declares the reports for clicks on the market fest's ads and icon and for the stages of its
 * orders. marketFestId and marketFestLifetime are in every report, and the usual names send the
 * latter as market_fest_life_time, not as market_fest_lifetime.
 */
using Qel.Data;

namespace Qel.Analytics;

/// <summary>The market fest.</summary>
partial class Reports
{
    /// <summary>
    /// With no list, marketFestAdButtonClick goes out as market_fest_ad_button_click, and it is a
    /// string here.
    /// </summary>
    [Appsflyer("market_fest_ads_click")]
    public partial void LogMarketFestAdClick(
        int userLevel, int mapId, int maxMap, int session, float totalPlayingTime, ResourceType productType,
        string adPlacement, int marketFestId, float marketFestLifetime, string marketFestAdButtonClick);

    /// <summary>
    /// The same parameter name is an int here and is sent as market_fest_ui_icon_click, which is
    /// why this report needs a list.
    /// </summary>
    [Appsflyer("market_fest_icon_click",
        "user_level current_map max_map session_id total_playing_time product_type market_fest_id market_fest_life_time " +
        "market_fest_ui_icon_click=marketFestAdButtonClick")]
    public partial void LogMarketFestIconClick(
        int userLevel, int mapId, int maxMap, int session, float totalPlayingTime, ResourceType productType,
        int marketFestId, float marketFestLifetime, int marketFestAdButtonClick);

    /// <summary>
    /// This report and the accept and complete reports below have the same parameters, so a key
    /// added to one must be added to all three if the stages are to stay comparable.
    /// </summary>
    [Appsflyer("market_fest_order")]
    public partial void LogMarketFestOrder(
        int userLevel, int mapId, int maxMap, int session, float totalPlayingTime, string orderItem,
        int orderExp, int marketFestId, float marketFestLifetime, string productReward);

    [Appsflyer("market_fest_order_accept")]
    public partial void LogMarketFestOrderAccept(
        int userLevel, int mapId, int maxMap, int session, float totalPlayingTime, string orderItem,
        int orderExp, int marketFestId, float marketFestLifetime, string productReward);

    [Appsflyer("market_fest_order_complete")]
    public partial void LogMarketFestOrderComplete(
        int userLevel, int mapId, int maxMap, int session, float totalPlayingTime, string orderItem,
        int orderExp, int marketFestId, float marketFestLifetime, string productReward);
}
