using Qel.Data;
using Qel.Progression;
using Qel.Shop;

namespace Qel.DevTools;

/// <summary>Commands that only tell how things stand. The <see cref="InfoPanel"/> asks some of them again and again.</summary>
static class StateCommands
{
    public static readonly Command[] All =
    [
        new("camera", "What the camera is doing", CameraStatusPanel.Describe),
        new("progress", "Progress points of this world", CurrentProgressPanel.Describe),
        new("fest", "State of the market fest", MarketFestPanel.Describe),
        new("thiefinfo", "State of the thief", ThiefPanel.Describe),
        new("stats", "Sessions, playing time and ads", PlayerStatPanel.Describe),
        new("threshold", "The player's level, and what a box of supplies is worth at it", DescribeThreshold),
        new("questpool", "The quests of this world", ListQuests),
        new("max_world", "Show Max World", (UserData player) => $"Highest Unlock World = {player.HighestUnlockedWorld + 1}"),
        new("max_worker_level", "Show Max Worker Level", async (UserData player) => $"{await player.FindGlobalHighestWorkerLevel()}"),
        new("prestigeInfo", "Current Prestige", (UserData player) => player.GetCurrentPrestigeConfig(player.CurrentWorld)),
    ];

    static string DescribeThreshold(UserData player, EmergencySupplyConfig supplies, OrderRateConfig rates) => $"""
        User Level: {player.Level}
        Threshold: {Utility.MoneyToString(BaseReward(player, supplies) * rates.GetMultiplier(player.Level))}
        """;

    static float BaseReward(UserData player, EmergencySupplyConfig supplies) =>
        (player.IsInMapEvent ? supplies.EventEmergencySupplyConfig! : supplies).GetBaseRewardByWorld(player.CurrentWorld);

    /// <summary>Lists the quests that are still to come, in their order, which is all the priority that they have.</summary>
    static string ListQuests(QuestConfig quests, UserData player)
    {
        var lines = quests.QuestConfigDatas.Select((row, place) => $"Key: {row.QuestKey}{StageOf(row)} _ Value: {row.QuestValue} _ Priority: {place + 1}");
        return string.Join('\n', lines.Skip(player.Quests.CurrentStep).DefaultIfEmpty("No quest is left."));

        static string StageOf(QuestConfigData row) =>
            row.QuestKey is QuestKey.UnlockStageTypeX or QuestKey.DragXOrcToStageY or QuestKey.UpgradeStageTypeXToLevelY
                ? $" _ Stage: {row.ProductionStageType}" : "";
    }
}
