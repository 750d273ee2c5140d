using Qel.Data;

namespace Qel.Progression;

/// <summary>The page of today's tasks: what waits to be taken first, what is paid last.</summary>
sealed class DailyTaskView : Rows
{
    readonly DailyTaskManager daily;
    readonly Func<DailyTask, TaskPanel> makePanel;
    readonly Label completedCount = Heading("");
    readonly DailyTaskAccumulationRewardPanel checkpoints;
    readonly Grid list = new(1) { Gap = 12, LeastWidth = 780 };
    readonly ScrollView scroll;
    DailyTask[] shown = [];
    TaskPanel[] taskPanels = [];
    int sortedAt = -1;

    /// <param name="claimed">Told what was taken, and from where it flies.</param>
    public DailyTaskView(DailyTaskManager daily, QuestTextConfig texts, SpriteUtil sprites, Action<RewardData, Element> claimed)
    {
        this.daily = daily;
        makePanel = task => new(daily, task, texts.Texts[task.Goal.Row.QuestKey], sprites, claimed);
        checkpoints = new(daily, sprites, claimed);
        scroll = new(list) { Bar = Theme.ScrollBar };
        Gap = 14;
        var time = new ValueLabel(() => Math.Floor(daily.RemainingTimeUntilReset.TotalSeconds), WriteTime, Theme.Note) { Pictures = Icons.Find };
        Fill(this,
            Column(6, Row(12, completedCount.Growing(), time.CenteredVertically()), checkpoints).On(Theme.Inset, 24, 14),
            scroll.Growing());
    }

    public static string IdOf(DailyTask task) => $"Task{task.Id}";
    public static string IdOf(Checkpoint checkpoint) => $"Checkpoint{checkpoint.TaskCount}";

    static string WriteTime(double seconds) =>
        $@"Progress will be reset in <color={GameDefine.TEXT_GREEN}>{TimeSpan.FromSeconds(seconds):hh\:mm\:ss}</color>";

    public void Refresh()
    {
        completedCount.Text = $"Completed <color={Theme.Completed}>{daily.ClaimedTaskCount}</color>/{daily.Tasks.Count}";
        checkpoints.RefreshProgress();
        if (!shown.SequenceEqual(daily.Tasks)) CreateTaskPanels();
        foreach (var panel in taskPanels) panel.Refresh();
    }

    void CreateTaskPanels()
    {
        shown = [.. daily.Tasks];
        taskPanels = [.. shown.Select(makePanel)];
        SortTaskPanels();
    }

    /// <summary>What is claimed goes to the end as soon as the pointer has left the list, since the next press is meant for what lies there now.</summary>
    protected override void UpdateSelf(float seconds)
    {
        if (sortedAt != daily.ClaimedTaskCount && !scroll.Area.Contains(Game.Current.Screen.Pointer.At)) SortTaskPanels();
        base.UpdateSelf(seconds);
    }

    void SortTaskPanels()
    {
        sortedAt = daily.ClaimedTaskCount;
        taskPanels = [.. taskPanels.OrderBy(panel => panel.CurrentState)];
        list.Children.Clear();
        Fill(list, taskPanels);
    }
}
