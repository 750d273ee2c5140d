namespace Qel.Workers;

/// <summary>An orc in the interface that the player can take into his hand: on a bar, in the mine, on the beanstalk, in the barracks.</summary>
abstract class OrcCard(WorkerDrag hand) : DragCard, IWorker
{
    public abstract int Level { get; }
    /// <summary>Whether it can be put to work on the map, too. Others only go to an <see cref="IDropTarget"/>.</summary>
    public virtual bool WorksInWorld => false;
    protected virtual bool CanBeLifted => true;

    public virtual void Lift() { }
    public virtual void PutBack() => this.Bump(0.12f);
    public abstract void Leave();

    protected override bool TakesDrag(Vector2 travel) => CanBeLifted && hand.Held == null;

    protected override void Drag(Vector2 from, Vector2 to)
    {
        base.Drag(from, to);
        if (hand.Held == this || hand.Lift(this)) hand.Carry(to);
    }

    protected override void Drop(Vector2? at)
    {
        base.Drop(at);
        if (hand.Held == this) hand.Drop(at);
    }

    /// <summary>The hand shows what it holds.</summary>
    protected override void DrawCarried(ICanvas canvas) { }
}
