/*
 * Collects from the islands in two ways. Act opens one world a turn and takes its rent and then
 * one milestone, while Answer clears every rent that is due when the offline reward screen comes
 * up. Both wait on IsCollected.
 */
using Qel.Progression;

namespace Qel.DevTools;

/// <summary>Takes the rent and the milestones of all islands, one at a turn.</summary>
sealed class CollectingRent : Habit
{
    [Inject] readonly Archipelago archipelago = null!;
    [Inject] readonly Rent rent = null!;

    public override double Period => 60;

    public override void Act()
    {
        if (!Hand.SeesWorldMapButton || archipelago.All.FirstOrDefault(world => rent.IsDue(world) || world.HasMilestone) is not { } world) return;
        Hand.OpenWorld(world);
        if (rent.IsDue(world)) Hand.Press(WorldPassiveIncomePanel.CollectId, until: () => IsCollected(world));
        if (!world.HasMilestone) return;
        // First relies on HasMilestone being true only while at least one milestone can be
        // claimed.
        int index = Enumerable.Range(0, world.Row.Rewards.Length).First(world.CanClaimMilestone);
        Hand.Press(PopupWorldInfoView.MilestoneId(index), until: () => !world.CanClaimMilestone(index));
    }

    public override bool Answer(UIView view)
    {
        if (view is not PopupOfflineRewardView) return false;
        foreach (var world in archipelago.All.Where(rent.IsDue))
        {
            // The search is kept to this world's row, since each row has a collect button of its
            // own.
            var row = Hand.Find(PopupOfflineRewardView.IdOf(world.Id));
            Hand.Press(Hand.All<WorldPassiveIncomePanel>(row)[0].CollectButton, until: () => IsCollected(world));
        }
        Hand.Close(view);
        return true;
    }

    /// <summary>
    /// Serves as the condition of a wait, and notes the milestone itself once the rent is gone.
    /// </summary>
    bool IsCollected(WorldFacts world)
    {
        if (rent.IsDue(world)) return false;
        Bot.Note("first rent");
        return true;
    }
}
