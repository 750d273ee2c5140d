using Qel.Data;
using Qel.Gacha;

namespace Qel.Progression;

/// <summary>
/// All kinds of goal that can be reached on this map. Features on higher storeys add their own; quests of other kinds are passed over.
/// </summary>
sealed class GoalKinds
{
    readonly Dictionary<QuestKey, GoalKind> all = new()
    {
        [QuestKey.BuyXOrc] = new() { HasPlural = true, Limit = (clan, goal) => clan.RoomForOrcs(goal.First) },
        [QuestKey.CutDownXTree] = new(),
        [QuestKey.CompleteXOrder] = new() { HasPlural = true },
        [QuestKey.MergeXOrcToLevelY] = new() { Counts = (goal, did) => If(did.OrcLevel == goal.Second), Names = NameLevel },
        [QuestKey.HaveXOrcLevelY] = new()
        {
            Counts = (goal, did) => If(did.OrcLevel == goal.Second),
            StartsWith = (clan, goal) => clan.OrcsOfLevel(goal.Second),
            Names = NameLevel,
        },
        [QuestKey.HaveXWorkerLevelYAtMapZ] = new()
        {
            Counts = (goal, did) => If(did.MapLevel == goal.Third && did.OrcLevel >= goal.Second),
            StartsWith = (clan, goal) => clan.World == goal.Third ? clan.OrcsOfLevel(goal.Second) : 0,
        },
        [QuestKey.DragXOrcToStageY] = new()
        {
            Counts = (goal, did) => If(did.ProductionStageType == goal.ProductionStageType),
            Names = NameStage,
            Limit = (clan, goal) => clan.FreePlaces(goal.ProductionStageType),
        },
        [QuestKey.CollectXResource] = new() { Counts = CountProduct, Names = NameProduct },
        [QuestKey.ProductionXQuantityOfProductTypeY] = new() { Counts = CountProduct, Names = NameProduct },
        [QuestKey.CompleteXOrderOfProductTypeY] = new()
        {
            Counts = (goal, did) => If(did.OrderRequirements.Exists(wanted => wanted.ResourceType == goal.ResourceType)),
            Names = (clan, goal) => clan.NameOf(goal.ResourceType).Plural,
        },
        [QuestKey.OpenXOfSetTypeY] = new()
        {
            Counts = (goal, did) => If(did.GachaSet == goal.GachaSet),
            Names = (clan, goal) => clan.Player.Chests.GachaConfig.GetGachaSetConfig(goal.GachaSet)!.Name,
            HasPlural = true,
            IsOpen = clan => clan.Player.HasUnlockedShop,
            Guides = (guide, _) => guide.PointOut(HudRank.Shop),
        },
        [QuestKey.SpendXCurrency] = new() { Counts = (_, did) => did.CurrencySpend, StartsWith = (clan, _) => clan.Player.GoldSpent },

        [QuestKey.HaveXOrc] = new() { Measures = (clan, _) => clan.Orcs, ComesAndGoes = true },
        [QuestKey.UnlockMapX] = new() { Measures = (clan, _) => clan.WorldsBought, Picture = "map" },
        [QuestKey.HaveXOrcManager] = new()
        {
            Measures = (clan, _) => clan.Player.OrcManagerCount,
            HasPlural = true,
            IsOpen = clan => clan.Player.IsUnlockedElder,
            Guides = (guide, _) => guide.PointOut(HudRank.Elder),
        },
        [QuestKey.UpToLevelX] = new() { Measures = (clan, _) => clan.Player.Level },
        [QuestKey.UpgradeXStage] = new() { Measures = (clan, _) => clan.Player.UpgradeCount },
        [QuestKey.UpgradeXStageToLevelY] = new() { Measures = (clan, goal) => clan.StagesOfLevel(goal.Second), Names = NameLevel },
        [QuestKey.UpgradeStageTypeXToLevelY] = new()
        {
            Measures = (clan, goal) => clan.LevelOf(goal.ProductionStageType),
            Names = NameStage,
            NamesComeFirst = true,
        },
        [QuestKey.UpgradeStageXToLevelYAtMapZ] = new() { Measures = (clan, goal) => clan.World == goal.Second ? clan.LevelOf(goal.ProductionStageType) : 0 },
        [QuestKey.UnlockStageTypeX] = new()
        {
            Measures = (clan, goal) => If(clan.Player.IsUnlocked(goal.ProductionStageType)),
            Names = NameStage,
            NamesComeFirst = true,
        },
    };

    /// <summary>Null for a kind that this map does not have.</summary>
    public GoalKind? Find(QuestKey key) => all.GetValueOrDefault(key);

    /// <summary>To be called by an installer: <c>world.Bound&lt;GoalKinds&gt;().Add(key, kind)</c>.</summary>
    public void Add(QuestKey key, GoalKind kind) => all.Add(key, kind);

    static float If(bool isSo) => isSo ? 1 : 0;
    static float CountProduct(QuestConfigData goal, QuestDataTransfer did) => did.ResourceType == goal.ResourceType ? did.Count : 0;
    static string NameLevel(Clan clan, QuestConfigData goal) => $"{goal.Second}";
    static string NameStage(Clan clan, QuestConfigData goal) => clan.NameOf(goal.ProductionStageType);
    static string NameProduct(Clan clan, QuestConfigData goal) => clan.NameOf(goal.ResourceType).Count(goal.First);
}
