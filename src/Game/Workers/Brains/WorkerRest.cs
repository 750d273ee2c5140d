namespace Qel.Workers;

/// <summary>Points to its place among those who rest, which changes as they come and go.</summary>
sealed class WorkerRest(Worker worker) : TreeTask
{
    protected override Outcome Update(float seconds)
    {
        worker.TargetPosition = worker.RestPosition;
        return Success;
    }
}
