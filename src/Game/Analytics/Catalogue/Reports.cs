using Qel.Data;

namespace Qel.Analytics;

/// <summary>
/// The catalogue of all reports. Each says as what it is sent, to whom, and with what; its body is written during the build.
/// <code>[Appsflyer("order_reject")]</code> sends all arguments in their order, under the names below or else their own: orderRate as order_rate.
/// <code>[Appsflyer("unlock_map", "target_map user_level event_name=Beanstalk")]</code> sends what it lists.
/// Names get the prefix of whom they are sent to, except after a slash.
/// </summary>
[UsualNames("""
    current_map: mapId currentMap currentMapId
    target_map: unlockedMapId targetMapId
    session_id: session
    total_playing_time: totalTime
    current_gold: gold
    current_gem: gem
    current_elixir: elixir
    change_type: resChangeType resourceChangeType
    resource_type: currencyType
    event_elapsed_time: elapsedTime
    event_spend_time: spendTime
    user_rank: RankText(rank) RankText(userRank)
    step_id: step
    ad_placement: placement
    orc_elder_name: elderName
    orc_elder_level: elderLevel
    pve_level_id: pveLevel
    level_playing_time: completeLevelTime
    offer_remain: chestRemain
    beanstalk_branch_index: branchIndex
    market_fest_life_time: marketFestLifetime
    stole_product_type: Loot(stolenProductType,stolenAmount)
    pass_reward_type: PassTrack(isVip)
    gamemode: ModeText(gameModeInfo)
    -: realTotalPlayingTime totalRealPlayingTime
    """)]
abstract partial class Reports : Component
{
    const string Beanstalk = "Beanstalk";

    [Inject] protected readonly AppsflyerManager Appsflyer = null!;
    [Inject] protected readonly FirebaseManager Firebase = null!;
    [Inject] protected readonly UserData userData = null!;
    [Inject] protected readonly DataFlow dataFlow = null!;

    // The caravan event goes by the name of its present form.
    string SkinName => userData.CurrentEventSkin == EventSkinType.Caravan ? GameDefine.CARAVAN_NAME : GameDefine.FIESTA_NAME;
    string Skin => SkinName.ToLowerInvariant();
    int SkinLoop => dataFlow.ModeOn(userData.GetEventMapId()).LoopCount;

    static string ModeText(GameModeInfo mode) => GameModeInfo.GetLogString(mode);
    static string PassTrack(bool isVip) => isVip ? "Paid" : "Free";
    static string RankText(int rank) => rank == -1 ? "NoRank" : $"{rank}";
    static string Loot(ResourceType product, int amount) => $":{product}:{amount}";
}
