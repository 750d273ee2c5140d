using Art.Figures;
using Art.Mine;
using Engine.World;
using Qel.Workers;
using WorkerState = Qel.Miner.MinerAreaStope.WorkerState;

namespace Qel.Miner;

/// <summary>The orc of a stope. While he is carried he still stands there in the record, so no end of a drag can lose him.</summary>
sealed class MinerWorker : OrcCard
{
    const float RiseTime = 1, Size = 0.95f, Blow = 0.66f;

    readonly MinerAreaStope stope;
    readonly Image arrow = Icon("up", 64), bolt = Icon("bolt", 56);
    readonly Element top = Ornaments.Tag("Max");
    float round, sinceMerge = RiseTime;

    public MinerWorker(MinerAreaStope stope, WorkerDrag hand) : base(hand)
    {
        this.stope = stope;
        var level = new ValueLabel(() => Level, level => $"Lv {level}", Theme.Small);
        var chip = Overlay(level).On(Theme.Chip, 12, 2).At(Align.Center, Align.End);
        Fill(this, chip, bolt.At(Align.Start, Align.Start), arrow.At(Align.End, Align.Start), top).Wide(160).High(240);
        arrow.Beat();
        bolt.Rock();
    }

    public override int Level => stope.WorkerLevel;
    public bool IsLifted { get; private set; }

    /// <summary>Called when his pick has just come down.</summary>
    public Action? Struck { get; init; }

    /// <summary>How far the moment after a blow has passed, from 0 at the blow to 1, where it stays until the next one.</summary>
    public float SinceBlow => IsDigging && round >= Blow ? (round - Blow) / (1 - Blow) : 1;

    bool IsDigging => stope.State == WorkerState.Working && !IsLifted;
    bool IsWalking => stope.State is WorkerState.MovingToBlock or WorkerState.MovingToStorage;

    public override void Lift() => IsLifted = true;

    public override void PutBack()
    {
        IsLifted = false;
        base.PutBack();
    }

    public override void Leave()
    {
        IsLifted = false;
        stope.DetachWorker();
    }

    public void Rise() => sinceMerge = 0;

    public void ShowMarks(bool attracts, bool isAtTop, bool isDoubleSpeed)
    {
        arrow.IsVisible = attracts;
        top.IsVisible = isAtTop;
        bolt.IsVisible = isDoubleSpeed;
    }

    protected override void UpdateSelf(float seconds)
    {
        float before = round, speed = IsWalking ? 1.8f : stope.State == WorkerState.Waiting ? 0.4f : 1;
        sinceMerge += seconds;
        round = (round + Game.Current.Clock.Passed * speed * (bolt.IsVisible ? 2 : 1)) % 1;
        if (IsDigging && before < Blow && round >= Blow) Struck?.Invoke();
        base.UpdateSelf(seconds);
    }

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
        if (sinceMerge < RiseTime) view.Draw(Orcs.Of(Level), place, OrcMovements.LevelUp, sinceMerge / RiseTime);
        else view.Draw(Orcs.Of(Level), place, movement, round);
        if (IsDigging && sinceMerge >= RiseTime) view.Draw(HandTools.Of(HandTool.Pickaxe, Level), place, movement, round);
        if (stope.IsCarrying) picture.DrawPiece(stope.Product, picture.At(stope.X + way * 0.42f, stope.Y + Shaft.HandHeight - 0.1f, 0.75f, 1.1f));
    }
}
