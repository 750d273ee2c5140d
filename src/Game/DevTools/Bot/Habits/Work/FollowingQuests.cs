/*
 * Turns the current quest's key into one move a turn: build, staff, make room or upgrade. Quests
 * that are already reached are left alone, and so are keys without a case. Both upgrade quests end
 * in Upgrade, which holds the limit on spending, while SendTo and MakeRoom move orcs and cards by
 * hand.
 */
using Qel.Data;
using Qel.Production;
using Qel.Progression;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>Does what the quest asks for, as soon as that does not take all the gold.</summary>
sealed class FollowingQuests : Habit
{
    const float MostShare = 0.25f;
    [Inject] readonly UserData player = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly QuestManager quests = null!;
    [Inject] readonly ResourceAreaManager areas = null!;
    [Inject] readonly ActionBar bar = null!;

    public override void Act()
    {
        if (quests.CurrentQuest is not { IsReached: false, Row: var row }) return;
        var stage = stages.FindAnyStage(row.ProductionStageType);
        switch (row.QuestKey)
        {
            case QuestKey.UnlockStageTypeX when stage != null: Bot.TryBuild(stage); break;
            case QuestKey.DragXOrcToStageY: SendTo(stage); break;
            // Only clears the way when the bar is full; with a free slot this habit does nothing
            // for the quest.
            case QuestKey.BuyXOrc when bar.FirstEmptySlot == null: MakeRoom(); break;
            case QuestKey.UpgradeStageTypeXToLevelY: Upgrade(stage); break;
            case QuestKey.UpgradeXStageToLevelY: Upgrade(CheapestBelow(row.Second)); break;
        }
    }

    /// <summary>
    /// Leaves out stages whose next level needs more elder cards than there are. The result is null
    /// if none is left, which Upgrade accepts.
    /// </summary>
    Stage? CheapestBelow(float level) => stages.UnlockedStages
        .Where(stage => stage.HasNextLevel && stage.CurrentLevel < level && stage.RequireToken <= stage.ElderCards)
        .MinBy(stage => stage.UpgradePrice);

    void Upgrade(Stage? stage)
    {
        // With 1000 gold, an upgrade may cost 250 at most.
        if (stage is { HasUnlocked: true } && stage.UpgradePrice <= MostShare * player.Gold) Bot.TryUpgrade(stage);
    }

    /// <summary>Sends who waits as a card, or else one from where there are most.</summary>
    void SendTo(Stage? stage)
    {
        var open = areas.ResourceAreas.Where(area => area.CanBeStaffed).ToList();
        if (open.Find(area => area.Stage == stage) is not { IsFullWorker: false } goal) return;
        IWorker? orc = bar.ActionSlots.FirstOrDefault(slot => !slot.IsEmpty)?.Item;
        // Without a card on the bar, the fullest other place gives up its first worker.
        orc ??= open.Where(area => area != goal).MaxBy(area => area.WorkerCount)?.Workers.FirstOrDefault();
        if (orc != null) Hand.Put(orc, goal);
    }

    /// <summary>Makes room for the next card, as the quest's card advises.</summary>
    void MakeRoom()
    {
        // The lowest card goes to bed if that is the advice, as it is the least loss to the work.
        // Otherwise the advised pair is merged.
        if (areas.HasBed && bar.WhereToMakeRoom == areas.Hotel) Hand.Put(bar.ActionSlots.MinBy(slot => slot.Level)!.Item, areas.Hotel!);
        else if (bar.WhomToMerge is [var one, var other]) Hand.Merge(one, other);
    }
}
