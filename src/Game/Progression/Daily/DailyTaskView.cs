using Qel.Data;

namespace Qel.Progression;

/// <summary>The page of today's tasks: what waits to be taken first, what is paid last.</summary>
sealed class DailyTaskView : Rows
{
    readonly DailyTaskManager daily;
    readonly QuestTextConfig texts;
    readonly SpriteUtil sprites;
    readonly Action<RewardData, Element> claimed;
    readonly Label completedCount = Heading("");
    readonly Element checkpoints = new();
    readonly Grid list = new(1) { Gap = 12, LeastWidth = 780 };

    /// <param name="claimed">Told what was taken, and from where it flies.</param>
    public DailyTaskView(DailyTaskManager daily, QuestTextConfig texts, SpriteUtil sprites, Action<RewardData, Element> claimed)
    {
        this.daily = daily;
        this.texts = texts;
        this.sprites = sprites;
        this.claimed = claimed;
        Gap = 14;
        var time = new ValueLabel(() => Math.Floor(daily.RemainingTimeUntilReset.TotalSeconds), WriteTime, Theme.Note) { Pictures = Icons.Find };
        Fill(this,
            Column(6, Row(12, completedCount.Growing(), time.CenteredVertically()), checkpoints).On(Theme.Inset, 24, 14),
            new ScrollView(list) { Bar = Theme.ScrollBar }.Growing());
    }

    public static string IdOf(DailyTask task) => $"Task{task.Id}";
    public static string IdOf(Checkpoint checkpoint) => $"Checkpoint{checkpoint.TaskCount}";

    static string WriteTime(double seconds) => $@"Progress will be reset in <color=#709D26>{TimeSpan.FromSeconds(seconds):hh\:mm\:ss}</color>";

    public void Refresh()
    {
        completedCount.Text = $"Completed <color=#708C22>{daily.ClaimedTaskCount}</color>/{daily.Tasks.Count}";
        checkpoints.Children.Clear();
        checkpoints.Children.Add(AccumulationRewardPanel());
        list.Children.Clear();
        Fill(list, [.. daily.Tasks.OrderBy(task => daily.IsClaimed(task) ? 2 : task.Goal.IsReached ? 0 : 1).Select(TaskPanel)]);
    }

    /// <summary>A stretch of bar before each reward, as long as the tasks that it takes.</summary>
    Columns AccumulationRewardPanel()
    {
        var way = Row(6);
        int before = 0;
        foreach (var checkpoint in daily.Checkpoints.OrderBy(checkpoint => checkpoint.TaskCount))
        {
            int stretch = checkpoint.TaskCount - before, done = Math.Clamp(daily.ClaimedTaskCount - before, 0, stretch);
            var bar = new Meter(44, Theme.GoldProgress).Show(done, stretch, $"{checkpoint.TaskCount} tasks");
            var state = daily.IsClaimed(checkpoint) ? CellState.Claimed : daily.CanClaim(checkpoint) ? CellState.Waiting : CellState.Locked;
            var reward = DailyTaskManager.RewardOf(checkpoint);
            var cell = new RewardCell(128).Show(sprites.GetReward(reward), state).WithId(IdOf(checkpoint));
            cell.Clicked = () => Tell(daily.ClaimAccumulationReward(checkpoint), reward, cell);
            Fill(way, bar.Growing(stretch), cell);
            before = checkpoint.TaskCount;
        }
        return way;
    }

    Element TaskPanel(DailyTask task)
    {
        var goal = task.Goal;
        var text = texts.Texts[goal.Row.QuestKey];
        var reward = DailyTaskManager.RewardOf(task);
        bool isClaimed = daily.IsClaimed(task), waits = daily.CanClaim(task);
        var cell = new RewardCell(112).Show(sprites.GetReward(reward), isClaimed ? CellState.Claimed : CellState.Shown);
        var claim = Buttons.Green("Claim", () => Tell(daily.ClaimTask(task), reward, cell)).WithId(IdOf(task)).Wide(180);
        claim.Sound = "CompleteQuest";
        var progress = new Meter(40).Show(goal.Value, goal.Target).If(text.NeedProgressBar && !goal.IsReached);
        var words = Column(6, Note(goal.Title(text)), progress).CenteredVertically().Growing();
        return Row(18, Icon(goal.Picture, 88), words, claim.If(waits), cell)
            .High(146).On(waits ? Theme.OwnRow : isClaimed ? Theme.Inset : Theme.Row, 20, 10);
    }

    void Tell(bool isPaid, RewardData reward, Element from)
    {
        if (isPaid) claimed(reward, from);
    }
}
