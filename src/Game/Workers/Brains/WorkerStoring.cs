using Qel.Production;

namespace Qel.Workers;

/// <summary>
/// Lays down what the orc carries. While its pile is full, it says so, goes to where the others rest, and comes back when there is room: then
/// this fails, and wants to be tried again where it points to.
/// </summary>
sealed class WorkerStoring(Worker worker) : TreeTask
{
    const float Patience = 2, Near = 0.1f, BeforeNap = 10;
    Storage? storage;
    float waited;
    bool isLoaded;

    bool IsResting => Vector3.Distance(worker.TargetPosition!.Value, worker.RestPosition) <= Near;

    protected override void Start()
    {
        storage = worker.StorageTarget;
        isLoaded = worker.Hands.Count > 0;
        bool hasRoom = storage?.HasRoomFor(worker) == true && !IsResting; // too far to throw from the rest place
        if (hasRoom) waited = 0;
        worker.WorkerStatus = hasRoom ? WorkerStatus.Storing : WorkerStatus.WaitingStorage;
    }

    protected override Outcome Update(float seconds)
    {
        waited += seconds;
        if (worker.Hands.Count == 0)
        {
            if (worker.Hands.IsProviding) return Running;
            if (isLoaded) worker.CountLoad();
            return Success;
        }
        if (waited <= Patience) return Running;
        bool isBeingStolen = worker.ResourceArea!.IsBeingStolen;
        worker.ShowInfo(isBeingStolen ? WorkerState.Panic : WorkerState.StorageFull);
        var place = worker.GetWorkerPositionAtStorage();
        if (worker.StorageTarget != storage)
        {
            storage?.Leave(worker);
            worker.WorkerStoringProduct();
            return Go(place);
        }
        if (storage?.HasRoomFor(worker) == true && !isBeingStolen) return Go(place);
        if (!IsResting) return Go(worker.RestPosition);
        if (waited > BeforeNap + worker.WorkerId % BeforeNap) worker.Animation.WorkerSleep(true);
        return Running;
    }

    Outcome Go(Vector3 to)
    {
        worker.TargetPosition = to;
        return Failure;
    }

    protected override void End() => worker.HideInfo();
}
