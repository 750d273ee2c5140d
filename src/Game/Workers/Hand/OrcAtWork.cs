using Art.Figures;
using Engine.World;

namespace Qel.Workers;

/// <summary>
/// An orc who works in a picture of the interface, as in the mine. While he is carried he still stands there in the record, so no end of a drag can
/// lose him.
/// </summary>
abstract class OrcAtWork : OrcCard
{
    const float RiseTime = 1;
    readonly Image arrow = Icon("up", 64), bolt = Icon("bolt", 56);
    readonly Element top = Ornaments.Tag("Max");

    protected OrcAtWork(WorkerDrag hand) : base(hand)
    {
        var level = new ValueLabel(() => Level, level => $"Lv {level}", Theme.Small);
        Chip = Overlay(level).On(Theme.Chip, 12, 2).At(Align.Center, Align.End);
        Fill(this, Chip, bolt.At(Align.Start, Align.Start), arrow.At(Align.End, Align.Start), top);
        arrow.Beat();
        bolt.Rock();
    }

    public bool IsLifted { get; private set; }

    /// <summary>Called when his tool has just come down.</summary>
    public Action? Struck { get; init; }

    /// <summary>Says his level.</summary>
    protected Element Chip { get; }

    /// <summary>How far he is in his movement, from 0 to 1.</summary>
    protected float Round { get; private set; }

    /// <summary>Seconds since he has risen a level. Negative while he is still on his way here.</summary>
    protected float SinceRise { get; set; } = RiseTime;
    protected bool IsRising => SinceRise < RiseTime;

    protected abstract bool IsStriking { get; }

    /// <summary>Where in the movement his tool comes down.</summary>
    protected abstract float Blow { get; }

    public override void Lift() => IsLifted = true;

    public override void PutBack()
    {
        IsLifted = false;
        base.PutBack();
    }

    public override void Leave() => IsLifted = false;

    public void Rise() => SinceRise = 0;

    public void ShowMarks(bool attracts, bool isAtTop, bool isDoubleSpeed)
    {
        arrow.IsVisible = attracts;
        top.IsVisible = isAtTop;
        bolt.IsVisible = isDoubleSpeed;
    }

    /// <summary>Which part of his movement he does in a frame, at the usual speed.</summary>
    protected abstract float Step(float seconds);

    protected override void UpdateSelf(float seconds)
    {
        float before = Round;
        SinceRise += seconds;
        Round = (before + Step(seconds) * (bolt.IsVisible ? 2 : 1)) % 1;
        if (IsStriking && before < Blow && Round >= Blow) Struck?.Invoke();
        base.UpdateSelf(seconds);
    }

    /// <summary>Draws him in a movement, or in a jump for joy when he has just risen.</summary>
    /// <param name="tool">What he has in his hands.</param>
    protected void Draw(View view, in Matrix4x4 place, Movement movement, float time, HandTool? tool)
    {
        if (IsRising) (movement, time) = (OrcMovements.LevelUp, SinceRise / RiseTime);
        view.Draw(Orcs.Of(Level), place, movement, time);
        if (tool is { } held) view.Draw(HandTools.Of(held, Level), place, movement, time);
    }
}
