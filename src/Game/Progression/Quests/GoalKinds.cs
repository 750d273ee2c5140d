using Qel.Data;

namespace Qel.Progression;

/// <summary>All kinds of goal that can be reached. Quests of other kinds are passed over until their features are there.</summary>
static class GoalKinds
{
    public static readonly IReadOnlyDictionary<QuestKey, GoalKind> All = new Dictionary<QuestKey, GoalKind>
    {
        [QuestKey.BuyXOrc] = new(),
        [QuestKey.CutDownXTree] = new(),
        [QuestKey.CompleteXOrder] = new(),
        [QuestKey.MergeXOrcToLevelY] = new() { Counts = (goal, did) => If(did.OrcLevel == goal.Second), Names = (_, goal) => $"{goal.Second}" },
        [QuestKey.DragXOrcToStageY] = new() { Counts = (goal, did) => If(did.ProductionStageType == goal.ProductionStageType), Names = NameStage, Limit = (clan, goal) => clan.FreePlaces(goal.ProductionStageType) },
        [QuestKey.CollectXResource] = new() { Counts = (goal, did) => did.ResourceType == goal.ResourceType ? did.Count : 0, Names = NameProduct },
        [QuestKey.ProductionXQuantityOfProductTypeY] = new() { Counts = (goal, did) => did.ResourceType == goal.ResourceType ? did.Count : 0, Names = NameProduct },
        [QuestKey.CompleteXOrderOfProductTypeY] = new() { Counts = (goal, did) => If(did.OrderRequirements.Exists(wanted => wanted.ResourceType == goal.ResourceType)) },
        [QuestKey.SpendXCurrency] = new() { Counts = (_, did) => did.CurrencySpend, StartsWith = clan => clan.Player.GoldSpent },

        [QuestKey.HaveXOrc] = new() { Measures = (clan, _) => clan.Orcs },
        [QuestKey.UpToLevelX] = new() { Measures = (clan, _) => clan.Player.Level },
        [QuestKey.UpgradeXStage] = new() { Measures = (clan, _) => clan.Player.UpgradeCount },
        [QuestKey.UpgradeXStageToLevelY] = new() { Measures = (clan, goal) => clan.StagesOfLevel(goal.Second), Names = (_, goal) => $"{goal.Second}" },
        [QuestKey.UpgradeStageTypeXToLevelY] = new() { Measures = (clan, goal) => clan.LevelOf(goal.ProductionStageType), Names = NameStage, NamesComeFirst = true },
        [QuestKey.UnlockStageTypeX] = new() { Measures = (clan, goal) => If(clan.Player.IsUnlocked(goal.ProductionStageType)), Names = NameStage, NamesComeFirst = true },
    };

    static float If(bool isSo) => isSo ? 1 : 0;
    static string NameStage(Clan clan, QuestConfigData goal) => clan.NameOf(goal.ProductionStageType);
    static string NameProduct(Clan clan, QuestConfigData goal) => Utility.NameOf(goal.ResourceType);
}
