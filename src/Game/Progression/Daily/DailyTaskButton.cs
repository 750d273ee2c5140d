namespace Qel.Progression;

sealed class DailyTaskButton() : HudButton(HudRank.DailyTask, "check", "Today")
{
    [Inject] readonly DailyTaskManager daily = null!;

    protected override bool IsShown => daily.IsInitialized;
    protected override bool HasNews => daily.IsNewTaskData;
    protected override int BadgeCount => daily.ClaimableCount;

    protected override void Open() => views.Get<KelvraPassView>().Open(onDailyTasks: true);
}
