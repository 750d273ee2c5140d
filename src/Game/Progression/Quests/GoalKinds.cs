/*
 * Maps each QuestKey to the rules by which a Goal of that kind counts, names, limits and
 * illustrates itself. A Goal looks its kind up once, in its constructor, and throws if Find gives
 * null, so a feature has to Add its kind before any Goal with that key is made. The entries hold
 * no progress: that lies in the goal's QuestGoal, and the delegates get the Clan, the row and the
 * action passed in. Goal calls them when it is made and when it hears of an action with its key;
 * QuestGuide calls Guides.
 */
using Qel.Data;
using Qel.Gacha;

namespace Qel.Progression;

/// <summary>
/// All kinds of goal that can be reached on this map. Features on higher storeys add their own; quests of other kinds are passed over.
/// </summary>
sealed class GoalKinds
{
    /// <summary>
    /// An entry with Measures never uses its Counts: Goal takes the measure and keeps the highest
    /// seen, unless ComesAndGoes is set. So a goal for world 2 measures 0 elsewhere without losing
    /// what it had. For a task, Goal drops Measures from UpgradeXStage, and the default Counts then
    /// adds 1 per upgrade. Limit can lower the target: dragging 5 orcs to a stage with 3 free
    /// places asks for 3, and with none free it is reached at once. BuyXOrc returns First while
    /// there is room, which leaves the target alone, and 0 otherwise, which completes it.
    /// </summary>
    readonly Dictionary<QuestKey, GoalKind> all = new()
    {
        [QuestKey.BuyXOrc] = new()
        {
            HasPlural = true,
            Limit = (clan, goal) => clan.HasRoomForOrc ? goal.First : 0, // how many more can merge shows only as they come
            Picture = "orc",
            Guides = ToNewOrcs,
        },
        [QuestKey.CutDownXTree] = new() { Guides = (guide, _) => guide.LookAtField() },
        [QuestKey.CompleteXOrder] = new() { HasPlural = true, Picture = "bell", Guides = ToCustomers },
        [QuestKey.MergeXOrcToLevelY] = new()
        {
            Counts = (goal, did) => If(did.OrcLevel == goal.Second),
            Names = NameLevel,
            Picture = "orc",
            Guides = ToNewOrcs,
        },
        [QuestKey.HaveXOrcLevelY] = new()
        {
            Counts = (goal, did) => If(did.OrcLevel == goal.Second),
            StartsWith = (clan, goal) => clan.OrcsOfLevel(goal.Second),
            Names = NameLevel,
            Picture = "orc",
            Guides = ToNewOrcs,
        },
        [QuestKey.HaveXWorkerLevelYAtMapZ] = new()
        {
            Counts = (goal, did) => If(did.MapLevel == goal.Third && did.OrcLevel >= goal.Second),
            StartsWith = (clan, goal) => clan.World == goal.Third ? clan.OrcsOfLevel(goal.Second) : 0,
            Picture = "orc",
            Guides = ToNewOrcs,
        },
        [QuestKey.DragXOrcToStageY] = new()
        {
            Counts = (goal, did) => If(did.ProductionStageType == goal.ProductionStageType),
            Names = NameStage,
            Limit = (clan, goal) => clan.FreePlaces(goal.ProductionStageType),
            Pictures = ShowStage,
            Guides = (guide, goal) => guide.LookAt(goal.ProductionStageType),
        },
        [QuestKey.CollectXResource] = new() { Counts = CountProduct, Names = NameProduct, Guides = ToMaker },
        [QuestKey.ProductionXQuantityOfProductTypeY] = new() { Counts = CountProduct, Names = NameProduct, Guides = ToMaker },
        [QuestKey.CompleteXOrderOfProductTypeY] = new()
        {
            Counts = (goal, did) => If(did.OrderRequirements.Exists(wanted => wanted.ResourceType == goal.ResourceType)),
            HasPlural = true,
            Names = (clan, goal) => clan.NameOf(goal.ResourceType).Plural,
            Guides = ToCustomers,
        },
        [QuestKey.OpenXOfSetTypeY] = new()
        {
            Counts = (goal, did) => If(did.GachaSet == goal.GachaSet),
            Names = (clan, goal) => clan.Player.Chests.GachaConfig.GetGachaSetConfig(goal.GachaSet)!.Name + (goal.First > 1 ? "s" : ""),
            IsOpen = clan => clan.Player.HasUnlockedShop,
            Pictures = (clan, goal) => clan.Player.Chests.GachaConfig.GetSetIcon(goal.GachaSet),
            Guides = (guide, _) => guide.PointOut(HudRank.Shop),
        },
        [QuestKey.SpendXCurrency] = new()
        {
            Counts = (_, did) => did.CurrencySpend,
            StartsWith = (clan, _) => clan.Player.GoldSpent,
            Picture = "coin",
            Guides = (guide, _) => guide.PointOut(CurrencyType.Gold),
        },

        [QuestKey.HaveXOrc] = new() { Measures = (clan, _) => clan.Orcs, ComesAndGoes = true, Picture = "orc", Guides = ToNewOrcs },
        [QuestKey.UnlockMapX] = new() { Measures = (clan, _) => clan.WorldsBought, Picture = "map", Guides = (guide, _) => guide.ShowWorlds() },
        [QuestKey.HaveXOrcManager] = new()
        {
            Measures = (clan, _) => clan.Player.OrcManagerCount,
            HasPlural = true,
            IsOpen = clan => clan.Player.IsUnlockedElder,
            Picture = "card",
            Guides = (guide, _) => guide.PointOut(HudRank.Elder),
        },
        [QuestKey.UpToLevelX] = new()
        {
            Measures = (clan, _) => clan.Player.Level,
            Picture = "xp",
            Guides = (guide, _) => guide.PointOut(CurrencyType.Xp),
        },
        [QuestKey.UpgradeXStage] = new() { Measures = (clan, _) => clan.Player.UpgradeCount, Guides = (guide, _) => guide.PointOutCheapestUpgrade() },
        [QuestKey.UpgradeXStageToLevelY] = new()
        {
            Measures = (clan, goal) => clan.StagesOfLevel(goal.Second),
            Names = NameLevel,
            Guides = (guide, goal) => guide.LookAtNextBelow(goal.Second),
        },
        [QuestKey.UpgradeStageTypeXToLevelY] = new()
        {
            Measures = (clan, goal) => clan.LevelOf(goal.ProductionStageType),
            Names = NameStage,
            NamesComeFirst = true,
            Pictures = ShowStage,
            Guides = ToUpgrade,
        },
        [QuestKey.UpgradeStageXToLevelYAtMapZ] = new()
        {
            Measures = (clan, goal) => clan.World == goal.Second ? clan.LevelOf(goal.ProductionStageType) : 0,
            Guides = ToUpgrade,
        },
        [QuestKey.UnlockStageTypeX] = new()
        {
            Measures = (clan, goal) => If(clan.Player.IsUnlocked(goal.ProductionStageType)),
            Names = NameStage,
            NamesComeFirst = true,
            Pictures = ShowStage,
            Guides = (guide, goal) => guide.Offer(goal.ProductionStageType),
        },
    };

    /// <summary>Null for a kind that this map does not have.</summary>
    public GoalKind? Find(QuestKey key) => all.GetValueOrDefault(key);

    /// <summary>To be called by an installer: <c>world.Bound&lt;GoalKinds&gt;().Add(key, kind)</c>.</summary>
    public void Add(QuestKey key, GoalKind kind) => all.Add(key, kind);

    /// <summary>
    /// Progress is a float, so a condition becomes a step of 1 or none; as a measure, 1 is enough
    /// for a row whose First is at most 1.
    /// </summary>
    static float If(bool isSo) => isSo ? 1 : 0;
    /// <summary>
    /// Adds the whole amount: 5 of the wanted product move the goal by 5, another product by 0.
    /// </summary>
    static float CountProduct(QuestConfigData goal, QuestDataTransfer did) => did.ResourceType == goal.ResourceType ? did.Count : 0;
    /// <summary>
    /// In these rows First is the amount and Second the level, so the title gets both numbers.
    /// </summary>
    static string NameLevel(Clan clan, QuestConfigData goal) => $"{goal.Second}";
    /// <summary>
    /// Falls back to the configured name, then to an empty text, when the map lacks the stage.
    /// </summary>
    static string NameStage(Clan clan, QuestConfigData goal) => clan.NameOf(goal.ProductionStageType);
    /// <summary>
    /// Takes the amount from the row, not from Target; without a Limit on these kinds the two
    /// differ only when First is below 1.
    /// </summary>
    static string NameProduct(Clan clan, QuestConfigData goal) => clan.NameOf(goal.ResourceType).Count(goal.First);
    /// <summary>
    /// Asked only when the row has no Icon of its own, and goes before any product icon.
    /// </summary>
    static string ShowStage(Clan clan, QuestConfigData goal) => goal.ProductionStageType.Icon;
    /// <summary>
    /// Serves merging as well as buying, since a full bar makes the guide show where room can be
    /// made.
    /// </summary>
    static void ToNewOrcs(QuestGuide guide, QuestConfigData goal) => guide.PointOutSpawnButton();
    /// <summary>
    /// Leads to the first stage that takes orders, whatever product the row names.
    /// </summary>
    static void ToCustomers(QuestGuide guide, QuestConfigData goal) => guide.LookAtWell();
    /// <summary>
    /// Finds locked places too, and explains a full pile, which stops production.
    /// </summary>
    static void ToMaker(QuestGuide guide, QuestConfigData goal) => guide.LookAtMakerOf(goal.ResourceType);
    /// <summary>
    /// A stage that is not yet unlocked is offered for sale instead, since it has to be opened
    /// before it can be upgraded.
    /// </summary>
    static void ToUpgrade(QuestGuide guide, QuestConfigData goal) => guide.PointOutUpgrade(goal.ProductionStageType);
}
