/*
 * Claims the current quest in any round that finds it reached, and waits for another to take its
 * place.
 */
using Qel.Progression;

namespace Qel.DevTools;

sealed class ClaimingQuests : Habit
{
    [Inject] readonly QuestManager quests = null!;

    public override void Act()
    {
        if (quests.CurrentQuest is not { IsReached: true } quest) return;
        Hand.Press(QuestCard.ClaimId, until: () => quests.CurrentQuest != quest);
        Bot.Note("first quest");
    }
}
