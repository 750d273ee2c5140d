/*
 * Registers the goal kinds of the mine, each with the functions that count it, name it or lead to
 * it. Some add up deeds reported through mine.Count, and others measure the present state of a
 * stage. The functions hold on to the given mine and look up stages and desk only when they are
 * called.
 */
using Qel.Data;
using Qel.Progression;

namespace Qel.Miner;

/// <summary>How the goals of the mine are counted, and where their cards lead.</summary>
static class MinerGoals
{
    public static void AddTo(GoalKinds kinds, EventMinerManager mine)
    {
        // Shared base for the stage goals. Each takes a copy and replaces only what differs, as
        // the upgrade goal does with Guides.
        var atStation = new GoalKind
        {
            HasOwnStages = true,
            Names = (_, goal) => StageOf(goal).DisplayName,
            Guides = (guide, goal) => Desk(guide).PointOut(StageOf(goal)),
        };
        kinds.Add(QuestKey.Miner_CollectXResource, new()
        {
            Counts = (goal, did) => did.MinerProduct == goal.MinerProduct ? did.Count : 0,
            Names = (_, goal) => $"{goal.MinerProduct}".ToLowerInvariant(),
            Guides = (guide, goal) => Desk(guide).PointOut(mine.Stages[mine.Config.GetFloorConfig(goal.MinerProduct)!.Area]),
        });
        kinds.Add(QuestKey.Miner_CompleteXOrder, new() { HasPlural = true, Picture = "bell", Guides = (guide, _) => Desk(guide).View.ScrollToTop() });
        // Deeds count at exactly the wanted level, so for a goal of 3 an orc merged on to 4 is not
        // counted again. The start takes in higher ones: stopes with 3 and 5 and a card of 4 give
        // 3.
        kinds.Add(QuestKey.Miner_HaveXOrcLevelY, new()
        {
            Counts = (goal, did) => did.OrcLevel == goal.Second ? 1 : 0,
            StartsWith = (_, goal) => mine.Workers.WorkerCountByLevel(goal.Second) + mine.Data.WorkerItems.Values.Count(level => level >= goal.Second),
            Names = (_, goal) => $"{goal.Second}",
            Picture = "orc",
            Guides = (guide, _) => guide.PointOutSpawnButton(),
        });
        // No more can be asked than the area has open stopes without an orc.
        kinds.Add(QuestKey.Miner_DragXOrcToStageY, atStation with
        {
            Counts = (goal, did) => did.ProductionStageType == goal.ProductionStageType ? 1 : 0,
            Limit = (_, goal) => mine.StopesOf(StageOf(goal).Index).Count(stope => stope.CanAddWorker),
        });
        kinds.Add(QuestKey.Miner_UnlockStageTypeX, atStation with { Measures = (_, goal) => StageOf(goal).HasUnlocked ? 1 : 0, NamesComeFirst = true });
        kinds.Add(QuestKey.Miner_UpgradeStageTypeXToLevelY, atStation with
        {
            Measures = (_, goal) => StageOf(goal).CurrentLevel,
            NamesComeFirst = true,
            Guides = (guide, goal) => Desk(guide).PointOutUpgrade(StageOf(goal)),
        });

        MinerStage StageOf(QuestConfigData goal) => mine.StageOf(goal.ProductionStageType);

        static MineDesk Desk(QuestGuide guide) => guide.Scene.Scope.Get<MineDesk>();
    }
}
