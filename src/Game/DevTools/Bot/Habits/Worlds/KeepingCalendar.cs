/*
 * Claims one reward a turn, trying daily tasks first, then checkpoints, then the pass. Each branch
 * hands Claim the button, the id to press and the test that shows it was paid out. Answer deals
 * with the question that asks for a last chance.
 */
using Qel.Progression;

namespace Qel.DevTools;

/// <summary>Takes what daily tasks and the pass have for it, one thing at a turn, since a chest may come of each.</summary>
sealed class KeepingCalendar : Habit
{
    [Inject] readonly DailyTaskManager daily = null!;
    [Inject] readonly KelvraPassManager pass = null!;

    public override double Period => 30;

    public override void Act()
    {
        if (daily.Tasks.FirstOrDefault(daily.CanClaim) is { } task)
            Claim(HudRank.DailyTask, DailyTaskView.IdOf(task), () => !daily.CanClaim(task), "first daily task");
        else if (daily.Checkpoints.FirstOrDefault(daily.CanClaim) is { } checkpoint)
            Claim(HudRank.DailyTask, DailyTaskView.IdOf(checkpoint), () => !daily.CanClaim(checkpoint), "first daily checkpoint");
        else if (pass is { IsReady: true, HasEnded: false } && pass.Unclaimed.ToArray() is [var place, ..])
            Claim(HudRank.KelvraPass, RewardTrack.IdOf(place), () => pass.IsClaimed(place), "first pass reward");
    }

    void Claim(HudRank button, string id, Func<bool> isPaid, string milestone)
    {
        // Tasks and pass share this view; only the button that leads to it differs.
        Hand.Open<KelvraPassView>(button.Id);
        Hand.Press(id, until: isPaid);
        Bot.Note(milestone);
    }

    public override bool Answer(UIView view)
    {
        // Only notes the milestone: the result is still false, so the screen is not answered here.
        if (view is IdleRewardView) Bot.Note("first offline reward");
        if (view is not PopupConfirmationView { Title: "LAST CHANCE" }) return false;
        Hand.Press(PopupConfirmationView.YesId);
        return true;
    }
}
