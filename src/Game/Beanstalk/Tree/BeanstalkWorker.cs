using Art.Figures;
using Engine.World;
using Qel.Workers;

namespace Qel.Beanstalk;

/// <summary>The orc on a branch.</summary>
sealed class BeanstalkWorker : OrcAtWork
{
    const float Size = 1.1f;
    readonly Branch branch;
    readonly BeanstalkTree tree;

    public BeanstalkWorker(Branch branch, BeanstalkTree tree, WorkerDrag hand) : base(hand)
    {
        this.branch = branch;
        this.tree = tree;
        Chip.WithMargin(0, 0, 0, -6);
    }

    public override int Level => branch.WorkerLevel;

    protected override bool IsStriking => branch.IsWorking && !IsLifted && HasArrived;
    protected override float Blow => 0.5f;

    bool HasArrived => SinceRise >= 0;

    public override void Leave()
    {
        base.Leave();
        tree.SetWorker(branch, 0);
    }

    /// <summary>Hides him for some seconds, while he is still on his way. Then he jumps for joy.</summary>
    public void Arrive(float after) => SinceRise = -after;

    protected override float Step(float seconds) => seconds / (branch.IsWorking ? Crafts.Reap.Seconds : 2);

    protected override void UpdateSelf(float seconds)
    {
        base.UpdateSelf(seconds);
        Chip.IsVisible = HasArrived;
    }

    /// <param name="side">-1 at the left of the stem, 1 at the right.</param>
    public void Draw(View view, in Matrix4x4 foot, int side)
    {
        if (Level == 0 || IsLifted || !HasArrived) return;
        var place = Matrix4x4.CreateScale(Size) * Matrix4x4.CreateRotationY(side * (branch.IsWorking ? 0.8f : 0.2f)) * foot;
        var (movement, time) = branch.IsWorking ? (Crafts.Reap.Movement, Round)
            : branch.IsRipe ? (OrcMovements.Cheer, Round * 2 % 1) : (OrcMovements.Idle, Round);
        Draw(view, place, movement, time, branch.IsWorking ? HandTool.Sickle : null);
    }
}
