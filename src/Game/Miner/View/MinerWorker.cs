using Art.Figures;
using Art.Mine;
using Engine.World;
using Qel.Workers;
using WorkerState = Qel.Miner.MinerAreaStope.WorkerState;

namespace Qel.Miner;

/// <summary>The orc of a stope.</summary>
sealed class MinerWorker : OrcAtWork
{
    const float Size = 0.95f;
    readonly MinerAreaStope stope;

    public MinerWorker(MinerAreaStope stope, WorkerDrag hand) : base(hand)
    {
        this.stope = stope;
        this.Wide(160).High(240);
    }

    public override int Level => stope.WorkerLevel;

    /// <summary>How far the moment after a blow has passed, from 0 at the blow to 1, where it stays until the next one.</summary>
    public float SinceBlow => IsStriking && Round >= Blow ? (Round - Blow) / (1 - Blow) : 1;

    protected override bool IsStriking => stope.State == WorkerState.Working && !IsLifted;
    protected override float Blow => 0.66f;

    bool IsWalking => stope.State is WorkerState.MovingToBlock or WorkerState.MovingToStorage;

    public override void Leave()
    {
        base.Leave();
        stope.DetachWorker();
    }

    protected override float Step(float seconds) =>
        Game.Current.Clock.Passed * (IsWalking ? 1.8f : stope.State == WorkerState.Waiting ? 0.4f : 1);

    public void Draw(ShaftPicture picture, View view)
    {
        if (Level == 0 || IsLifted) return;
        float way = stope.State >= WorkerState.MovingToStorage ? -1 : 1;
        var place = picture.At(stope.X, stope.Y, 0.1f, Size, way * (stope.State == WorkerState.Waiting ? 0.4f : 0.9f));
        var movement = stope.State switch
        {
            WorkerState.Working => Crafts.Mine.Movement,
            WorkerState.MovingToBlock => OrcMovements.Walk,
            WorkerState.MovingToStorage => OrcMovements.Carry,
            _ => OrcMovements.Hold,
        };
        Draw(view, place, movement, Round, IsStriking && !IsRising ? HandTool.Pickaxe : null);
        if (stope.IsCarrying) picture.DrawPiece(stope.Product, picture.At(stope.X + way * 0.42f, stope.Y + Shaft.HandHeight - 0.1f, 0.75f, 1.1f));
    }
}
