/*
 * Claims the current quest once its goal is reached, and waits until another quest, or none, has
 * taken its place before noting the milestone.
 */
using Qel.Progression;

namespace Qel.DevTools;

sealed class ClaimingQuests : Habit
{
    [Inject] readonly QuestManager quests = null!;
    [Inject] readonly QuestSwitcher switcher = null!;

    public override void Act()
    {
        if (quests.CurrentQuest is not { IsReached: true } quest) return;
        if (switcher.Shown != QuestSlot.Quest) return; // a fest or a thief has the card's place
        Hand.Press(QuestCard.ClaimId, until: () => quests.CurrentQuest != quest);
        Bot.Note("first quest");
    }
}
