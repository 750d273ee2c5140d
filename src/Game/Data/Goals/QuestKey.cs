/*
 * Names what a goal counts; PlayerDid carries one of these with the details of the action.
 */
namespace Qel.Data;

/// <summary>The kinds of goal. The numbers stand in saved files.</summary>
enum QuestKey
{
    BuyXOrc, CutDownXTree, UnlockStageTypeX, CompleteXOrder, UpToLevelX, MergeXOrcToLevelY,
    UpgradeXStage, SpendXCurrency, UpgradeXStageToLevelY, HaveXOrcManager, HaveXOrcLevelY, DragXOrcToStageY,
    CompleteXTradingDock, HaveXOrc, UpgradeStageTypeXToLevelY, CollectXResource, OpenXOfSetTypeY, CompleteXOrderOfProductTypeY,
    /// <summary>
    /// None is 22, not 0, so a default QuestKey is BuyXOrc. New kinds belong at the end.
    /// </summary>
    ProductionXQuantityOfProductTypeY, HaveXWorkerLevelYAtMapZ, UpgradeStageXToLevelYAtMapZ, UnlockMapX, None, Miner_CollectXResource,
    Miner_CompleteXOrder, Miner_DragXOrcToStageY, Miner_HaveXOrcLevelY, Miner_UnlockStageTypeX, Miner_UpgradeStageTypeXToLevelY,
}
