using Qel.Data;

namespace Qel.Progression;

/// <summary>The card of one daily task. It lasts the day, so that a press on it outlives the orcs' next deed.</summary>
sealed class TaskPanel : Columns
{
    readonly DailyTaskManager daily;
    readonly DailyTask task;
    readonly RewardCell cell;
    readonly Button claim;
    readonly Meter progress = new(40);
    readonly bool hasBar;

    /// <param name="claimed">Told what was taken, and from where it flies.</param>
    public TaskPanel(DailyTaskManager daily, DailyTask task, QuestText text, SpriteUtil sprites, Action<RewardData, Element> claimed)
    {
        this.daily = daily;
        this.task = task;
        hasBar = text.NeedProgressBar;
        var reward = task.Goal.Reward;
        cell = new RewardCell(sprites.GetReward(reward), 112);
        claim = Buttons.Green("Claim", OnButtonClaimClicked).WithId(DailyTaskView.IdOf(task)).Wide(180);
        claim.Sound = "CompleteQuest";
        Gap = 18;
        Height = 146;
        Fill(this, Icon(task.Goal.Picture, 88), Column(6, Note(task.Goal.Title(text)), progress).CenteredVertically().Growing(), claim, cell);

        void OnButtonClaimClicked()
        {
            if (daily.ClaimTask(task)) claimed(reward, cell);
        }
    }

    /// <summary>In the order of the list.</summary>
    public enum State { Completed, NotCompleted, Claimed }

    public State CurrentState => daily.IsClaimed(task) ? State.Claimed : task.Goal.IsReached ? State.Completed : State.NotCompleted;

    public void Refresh()
    {
        var state = CurrentState;
        cell.Show(cell.Reward, state == State.Claimed ? CellState.Claimed : CellState.Shown);
        claim.IsVisible = state == State.Completed;
        progress.Show(task.Goal.Value, task.Goal.Target).If(hasBar && state == State.NotCompleted);
        this.On(state switch { State.Completed => Theme.OwnRow, State.Claimed => Theme.Inset, _ => Theme.Row }, 20, 10);
    }
}
