namespace Qel.Workers;

/// <summary>An orc in the interface that the player can take into his hand: on a bar, in the mine, on the beanstalk, in the barracks.</summary>
abstract class OrcCard(WorkerDrag hand) : OrcHandle(hand), IWorker
{
    public abstract int Level { get; }
    /// <summary>Whether it can be put to work on the map, too. Others only go to an <see cref="IDropTarget"/>.</summary>
    public virtual bool WorksInWorld => false;
    protected override IWorker Orc => this;

    public virtual void Lift() { }
    public virtual void PutBack() => this.Bump(0.12f);
    public abstract void Leave();
}
