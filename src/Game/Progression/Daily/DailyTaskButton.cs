using Qel.Data;

namespace Qel.Progression;

sealed class DailyTaskButton() : HudButton(HudRank.DailyTask, "check", "Daily tasks")
{
    [Inject] readonly DailyTaskManager daily = null!;

    protected override bool IsShown => daily.IsInitialized;
    protected override bool HasNews => daily.IsNewTaskData;
    protected override int BadgeCount => daily.ClaimableCount;

    protected override void Wake()
    {
        base.Wake();
        daily.OnRestPaid.Subscribe(ShowRest).UntilDestroyed(this);
    }

    void ShowRest(RewardData[] rewards) =>
        views.Enqueue(views.Add(new PopupRewardListView("Leftovers", "You had earned these, and left them on the table.")).Tell(rewards));

    protected override void Open() => views.Get<KelvraPassView>().Open(onDailyTasks: true);
}
