using Art.Figures;
using Engine.World;
using Qel.Workers;

namespace Qel.Beanstalk;

/// <summary>The orc on a branch. While he is carried he still stands there in the record, so nothing can lose him.</summary>
sealed class BeanstalkWorker : OrcCard
{
    const float RiseTime = 1, Size = 1.1f;
    readonly Branch branch;
    readonly BeanstalkTree tree;
    readonly Image arrow = Icon("up", 64), bolt = Icon("bolt", 56);
    readonly Element chip, top = Ornaments.Tag("Max");
    float round, sinceMerge = RiseTime;

    public BeanstalkWorker(Branch branch, BeanstalkTree tree, WorkerDrag hand) : base(hand)
    {
        this.branch = branch;
        this.tree = tree;
        var level = new ValueLabel(() => Level, level => $"Lv {level}", Theme.Small);
        chip = Overlay(level).On(Theme.Chip, 12, 2).At(Align.Center, Align.End).WithMargin(0, 0, 0, -6);
        Fill(this, chip, bolt.At(Align.Start, Align.Start), arrow.At(Align.End, Align.Start), top);
        arrow.Beat();
        bolt.Rock();
    }

    public override int Level => branch.WorkerLevel;
    public bool IsLifted { get; private set; }
    /// <summary>Called when his sickle has just come down.</summary>
    public Action? Struck { get; init; }

    public override void Lift() => IsLifted = true;

    public override void PutBack()
    {
        IsLifted = false;
        base.PutBack();
    }

    public override void Leave()
    {
        IsLifted = false;
        tree.SetWorker(branch, 0);
    }

    public void Rise() => sinceMerge = 0;

    /// <summary>Hides him for some seconds, while he is still on his way. Then he jumps for joy.</summary>
    public void Arrive(float after) => sinceMerge = -after;

    public void ShowMarks(bool attracts, bool isAtTop, bool isDoubleSpeed)
    {
        arrow.IsVisible = attracts;
        top.IsVisible = isAtTop;
        bolt.IsVisible = isDoubleSpeed && branch.IsWorking;
    }

    protected override void UpdateSelf(float seconds)
    {
        float before = round;
        sinceMerge += seconds;
        chip.IsVisible = sinceMerge >= 0;
        round = (round + seconds * (bolt.IsVisible ? 2 : 1) / (branch.IsWorking ? Crafts.Reap.Seconds : 2)) % 1;
        if (branch.IsWorking && !IsLifted && sinceMerge >= 0 && before < 0.5f && round >= 0.5f) Struck?.Invoke();
        base.UpdateSelf(seconds);
    }

    /// <param name="side">-1 at the left of the stem, 1 at the right.</param>
    public void Draw(View view, in Matrix4x4 foot, int side)
    {
        if (Level == 0 || IsLifted || sinceMerge < 0) return;
        var place = Matrix4x4.CreateScale(Size) * Matrix4x4.CreateRotationY(side * (branch.IsWorking ? 0.8f : 0.2f)) * foot;
        var (movement, time) = sinceMerge < RiseTime ? (OrcMovements.LevelUp, sinceMerge / RiseTime)
            : branch.IsWorking ? (Crafts.Reap.Movement, round)
            : branch.IsRipe ? (OrcMovements.Cheer, round * 2 % 1) : (OrcMovements.Idle, round);
        view.Draw(Orcs.Of(Level), place, movement, time);
        if (branch.IsWorking) view.Draw(HandTools.Of(HandTool.Sickle, Level), place, movement, time);
    }
}
