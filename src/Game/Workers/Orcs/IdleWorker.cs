namespace Qel.Workers;

/// <summary>Rests at the hotel until somebody needs him.</summary>
sealed class IdleWorker() : Worker(WorkerType.Free)
{
    protected override TreeTask CreateBrain() => Trades.Guest(this);
}
