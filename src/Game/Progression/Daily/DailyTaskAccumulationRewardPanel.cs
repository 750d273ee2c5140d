using Qel.Data;

namespace Qel.Progression;

/// <summary>The rewards for doing many tasks. Before each lies a stretch of bar, as long as the tasks that it takes.</summary>
sealed class DailyTaskAccumulationRewardPanel : Columns
{
    readonly DailyTaskManager daily;
    readonly List<(Checkpoint Checkpoint, int Before, Meter Bar, RewardCell Cell)> stretches = [];

    /// <param name="claimed">Told what was taken, and from where it flies.</param>
    public DailyTaskAccumulationRewardPanel(DailyTaskManager daily, SpriteUtil sprites, Action<RewardData, Element> claimed)
    {
        this.daily = daily;
        Gap = 6;
        int before = 0;
        foreach (var checkpoint in daily.Checkpoints.OrderBy(checkpoint => checkpoint.TaskCount))
        {
            var reward = checkpoint.Reward;
            var bar = new Meter(44, Theme.GoldProgress).Growing(checkpoint.TaskCount - before);
            var cell = new RewardCell(sprites.GetReward(reward), 128).WithId(DailyTaskView.IdOf(checkpoint));
            cell.Clicked = () =>
            {
                if (daily.ClaimAccumulationReward(checkpoint)) claimed(reward, cell);
                else cell.TurnDown($"Claim {checkpoint.TaskCount} tasks today to get it.");
            };
            stretches.Add((checkpoint, before, bar, cell));
            Fill(this, bar, cell);
            before = checkpoint.TaskCount;
        }
    }

    public void RefreshProgress()
    {
        foreach (var (checkpoint, before, bar, cell) in stretches)
        {
            int length = checkpoint.TaskCount - before;
            bar.Show(Math.Clamp(daily.ClaimedTaskCount - before, 0, length), length, $"{checkpoint.TaskCount} tasks");
            cell.Show(cell.Reward, daily.IsClaimed(checkpoint) ? CellState.Claimed : daily.CanClaim(checkpoint) ? CellState.Waiting : CellState.Locked);
        }
    }
}
