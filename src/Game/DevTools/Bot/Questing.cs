/*
 * Each call of Move asks for the reward first, then takes at most one step towards the current
 * quest, through the stage itself, Staffing or Spending; other quest keys lead to nothing.
 */
using Qel.Data;
using Qel.Production;
using Qel.Progression;

namespace Qel.DevTools;

/// <summary>How the player follows his quests: what they ask for comes first, as soon as he can pay it without giving all that he has.</summary>
sealed class Questing(Scope world, Staffing staffing, Spending spending)
{
    const float MostShare = 0.25f;
    readonly UserData player = world.Get<UserData>();
    readonly StageManager stages = world.Get<StageManager>();
    readonly QuestManager quests = world.Get<QuestManager>();

    public void Move()
    {
        quests.ClaimReward();
        if (quests.CurrentQuest is not { Row: var row }) return;
        switch (row.QuestKey)
        {
            case QuestKey.UnlockStageTypeX: Find(row)?.Unlock(unlockImmediately: false); break;
            case QuestKey.DragXOrcToStageY: staffing.Send(row.ProductionStageType); break;
            case QuestKey.UpgradeStageTypeXToLevelY: Upgrade(Find(row)); break;
            // Stages already at the level in row.Second are left out, so gold goes only to those
            // that still count; if none is left, MinBy gives null and Upgrade does nothing.
            case QuestKey.UpgradeXStageToLevelY: Upgrade(stages.UnlockedStages.Where(stage => stage.HasNextLevel && stage.CurrentLevel < row.Second).MinBy(stage => stage.UpgradePrice)); break;
        }
    }

    Stage? Find(QuestConfigData row) => stages.FindAnyStage(row.ProductionStageType);

    void Upgrade(Stage? stage)
    {
        // With 1000 gold, a price of 250 passes and 251 has to wait for a later call.
        if (stage is { HasUnlocked: true } && stage.UpgradePrice <= MostShare * player.Gold) spending.Upgrade(stage);
    }
}
