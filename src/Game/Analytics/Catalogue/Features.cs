/*
 * Declares the reports for the trading dock, weapon crafting, the army, battles and thieves. Most
 * attributes give just an event name, so the parameter names and their order decide what is sent,
 * after the usual names have been applied. Stolen goods are a special case: type and amount are
 * joined by Loot into one text.
 */
using Qel.Data;

namespace Qel.Analytics;

/// <summary>Dock, forge, army, battles and thieves.</summary>
partial class Reports
{
    /// <summary>
    /// gold, gem and elixir go out as current_gold, current_gem and current_elixir, while
    /// pveMaxLevel keeps its own name as pve_max_level.
    /// </summary>
    [Appsflyer("finish_trading_dock")]
    public partial void LogFinishTradingDock(
        int pveMaxLevel, string tradeItem, int userLevel, int orcCount, float gold,
        float gem, float elixir, int totalPlayingTime);

    [Appsflyer("claim_trading_dock")]
    public partial void LogClaimTradingDock(
        int pveMaxLevel, string tradeItem, float itemCount, int userLevel, int orcCount,
        float gold, float gem, float elixir, int totalPlayingTime);

    [Appsflyer("unlock_codex")]
    public partial void LogUnlockCodex(int userLevel, int session, int totalPlayingTime, ResourceType weaponType, int weaponLevel);

    /// <summary>
    /// Start, cancel and complete share one signature with the codex report, so only the event name
    /// marks the stage.
    /// </summary>
    [Appsflyer("craft_weapon_start")]
    public partial void LogCraftWeaponStart(int userLevel, int session, int totalPlayingTime, ResourceType weaponType, int weaponLevel);

    [Appsflyer("craft_weapon_cancel")]
    public partial void LogCraftWeaponCancel(int userLevel, int session, int totalPlayingTime, ResourceType weaponType, int weaponLevel);

    [Appsflyer("craft_weapon_complete")]
    public partial void LogCraftWeaponComplete(int userLevel, int session, int totalPlayingTime, ResourceType weaponType, int weaponLevel);

    /// <summary>
    /// Needs a list because warriorType and warriorLevel would otherwise go out as warrior_type and
    /// warrior_level.
    /// </summary>
    [Appsflyer("raise_army_unit", "user_level session_id total_playing_time army_unit_type=warriorType army_unit_level=warriorLevel")]
    public partial void LogRaiseArmyUnit(int userLevel, int session, int totalPlayingTime, WarriorType warriorType, int warriorLevel);

    /// <summary>
    /// pveLevel is sent as pve_level_id. The view starts with userLevel, whereas the start and end
    /// reports start with pveLevel; both are ints, so mixing them up compiles.
    /// </summary>
    [Appsflyer("pve_view")]
    public partial void LogPVEView(
        int userLevel, int session, int totalPlayingTime, int pveLevel, string army,
        int orcCount, float gold, float gem, float elixir);

    [Appsflyer("pve_start")]
    public partial void LogPveStart(int pveLevel, string army, int session, int userLevel, float gold, float gem, float elixir, int totalPlayingTime);

    /// <summary>
    /// Matches the start report with pveResult added as the second argument.
    /// </summary>
    [Appsflyer("pve_end")]
    public partial void LogPveEnd(
        int pveLevel, string pveResult, string army, int session, int userLevel,
        float gold, float gem, float elixir, int totalPlayingTime);

    /// <summary>
    /// stolenProductType and stolenAmount become one value, stole_product_type: an amount of 12
    /// gives a colon, the product's name, a colon and 12. thiefHeistId is sent by all four thief
    /// reports, which lets them be matched up.
    /// </summary>
    [Appsflyer("thief_heist_appear")]
    public partial void LogThiefHeistAppear(
        int userLevel, int currentMap, int maxMap, int session, float totalPlayingTime,
        ResourceType stolenProductType, int stolenAmount, int thiefHeistId);

    /// <summary>
    /// The list has no key for the amount, yet stolenAmount is still needed, because Loot puts it
    /// into stole_product_type.
    /// </summary>
    [Appsflyer("thief_caught_complete",
        "user_level current_map max_map session_id total_playing_time thief_first_hit_phase thief_caught_phase thief_heist_id " +
        "stole_product_type thief_caught_time")]
    public partial void LogThiefCaughtComplete(
        int userLevel, int currentMap, int maxMap, int session, float totalPlayingTime, string thiefFirstHitPhase,
        string thiefCaughtPhase, ResourceType stolenProductType, int stolenAmount, int thiefHeistId, float thiefCaughtTime);

    /// <summary>
    /// Sends the thief's remaining thiefHp and the first hit phase, but no caught phase or caught
    /// time.
    /// </summary>
    [Appsflyer("thief_caught_fail")]
    public partial void LogThiefCaughtFail(
        int userLevel, int currentMap, int maxMap, int session, float totalPlayingTime, int thiefHp,
        int thiefHeistId, string thiefFirstHitPhase, ResourceType stolenProductType, int stolenAmount);

    /// <summary>
    /// Carries no stolen goods; thief_heist_id is the link back to the heist.
    /// </summary>
    [Appsflyer("thief_chest_claim")]
    public partial void LogThiefChestClaim(
        int userLevel, int currentMap, int maxMap, int session, float totalPlayingTime,
        float rewardMultiplier, float rewardAmount, int thiefHeistId, float chestWaitingTime);
}
