namespace Qel.Workers;

/// <summary>A picture of an orc in the interface, by which the player takes him into his hand.</summary>
abstract class OrcHandle(WorkerDrag hand) : DragCard
{
    /// <summary>Who is taken. He may be at work elsewhere.</summary>
    protected abstract IWorker? Orc { get; }

    protected override bool TakesDrag(Vector2 travel) => Orc != null && hand.Held == null;

    protected override void Drag(Vector2 from, Vector2 to)
    {
        if (Orc is not { } orc || hand.Held != orc && !hand.Lift(orc)) return;
        base.Drag(from, to);
        hand.Carry(to);
    }

    protected override void Drop(Vector2? at)
    {
        base.Drop(at);
        if (hand.Held == Orc) hand.Drop(at);
    }

    /// <summary>The hand shows what it holds.</summary>
    protected override void DrawCarried(ICanvas canvas) { }
}
