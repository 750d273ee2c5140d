/*
 * Plays quests in a process that is to be killed from outside: PlayForever reports the current
 * step and the player's riches, tries to claim the reward, and lets Do fulfil the quest when the
 * claim fails. The loop has no exit, so a later run on the folder finds what was saved before the
 * kill. QuestKillTests splits each line at the colon and space and compares the sums by step, so
 * the form of the line must stay.
 */
using Qel.Data;
using Qel.Production;
using Qel.Progression;

namespace Tests.Progression;

/// <summary>Does nothing but quests until it is killed. Everywhere it tells which one it is at, and what it owns.</summary>
static class QuestPlayer
{
    public static void PlayForever(string folder)
    {
        using var world = new TestWorld(folder);
        var player = world.UserData;
        var quests = world.Get<QuestManager>();
        while (true)
        {
            // Written before the claim, so that a step and its riches belong together. Do must
            // leave gold, elixir and gems alone, or one step would be told with different sums.
            Console.WriteLine($"{player.Quests.CurrentStep}: {player.Gold} {player.Elixir} {player.Gem}");
            if (quests.CurrentQuest is { Row: var row } && !quests.ClaimReward()) Do(row, player, quests, world.Get<StageManager>());
            Thread.Sleep(4);
            world.Game.Run(0.004f);
        }
    }

    /// <summary>Claims that the quest has been done, and makes the world look like it.</summary>
    static void Do(QuestConfigData row, UserData player, QuestManager quests, StageManager stages)
    {
        switch (row.QuestKey)
        {
            case QuestKey.UnlockStageTypeX:
                player.UnlockStage(row.ProductionStageType);
                player.IsUnlockedOrder = true;
                break;
            // Raises one level per pass; the loop comes back until the claim succeeds.
            case QuestKey.UpgradeStageTypeXToLevelY when player.UnlockedStages.Contains(row.ProductionStageType):
                player.UpgradeStage(row.ProductionStageType);
                break;
            case QuestKey.UpgradeStageTypeXToLevelY: player.UnlockStage(row.ProductionStageType); break; // it opens with another
            case QuestKey.UpgradeXStageToLevelY:
                // ToList takes a copy, so upgrading cannot disturb the walk over UnlockedStages.
                foreach (var stage in player.UnlockedStages.ToList())
                    if (stages.FindAnyStage(stage) is ProductionStage { ProductValue: > 0 }) player.UpgradeStage(stage); // others have fewer levels
                break;
            case QuestKey.UpgradeXStage: player.UpgradeCount = row.First; break;
            case QuestKey.HaveXOrcManager: player.AddElder(player.OrcManagerCount); break;
            case QuestKey.HaveXOrc: player.AddWorker("Wheat", player.OrcCount + 1, 1); break;
        }
        quests.InvokeEventTrigger(row.QuestKey, new()
        {
            ProductionStageType = row.ProductionStageType,
            ResourceType = row.ResourceType,
            Count = row.First,
            OrderRequirements = [new() { ResourceType = row.ResourceType }],
        });
    }
}
