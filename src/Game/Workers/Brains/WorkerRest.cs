namespace Qel.Workers;

/// <summary>Points to its place among those who rest, which changes as they come and go. Whoever still has far to go says where.</summary>
sealed class WorkerRest(Worker worker) : TreeTask
{
    const float Far = 4;

    protected override Outcome Update(float seconds)
    {
        worker.TargetPosition = worker.RestPosition;
        if (Vector3.Distance(worker.Owner.Position, worker.RestPosition) > Far) worker.ShowInfo(WorkerState.TakeRest);
        else worker.HideInfo();
        return Success;
    }
}
