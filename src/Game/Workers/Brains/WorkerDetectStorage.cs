namespace Qel.Workers;

/// <summary>Looks again, before the orc lays down its load, which pile has room, and changes the queue if it is another one by now.</summary>
sealed class WorkerDetectStorage(Worker worker) : TreeTask
{
    protected override Outcome Update(float seconds)
    {
        var before = worker.StorageTarget;
        worker.GetWorkerPositionAtStorage();
        if (worker.StorageTarget == before) return Success;
        before?.Leave(worker);
        worker.WorkerStoringProduct();
        return Success;
    }
}
