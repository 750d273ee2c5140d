namespace Qel.Workers;

/// <summary>Looks for somebody who still misses something.</summary>
sealed class WorkerOrderDetectDuty(Carrier worker) : TreeTask
{
    protected override Outcome Update(float seconds)
    {
        var duty = worker.WorkerDetectTarget();
        worker.TargetPosition = duty ?? worker.RestPosition;
        return duty != null ? Success : Failure;
    }
}

/// <summary>Waits for its load. When nothing comes, there may be more elsewhere.</summary>
sealed class WorkerOrderCollectResource(Carrier worker) : TreeTask
{
    const float Patience = 2;
    float waited;

    protected override void Start()
    {
        waited = 0;
        worker.WorkerStatus = WorkerStatus.Collecting;
        worker.PickUp();
    }

    protected override Outcome Update(float seconds)
    {
        if (worker.Hands.IsCollecting || worker.Hands.Count == 0 && (waited += seconds) <= Patience) return Running;
        if (worker.Hands.Count > 0 && worker.SetOut()) return Success;
        worker.Forget();
        return Failure;
    }
}

/// <summary>
/// Stands beside the customer until he has all that comes before its load. Nobody waits for what nobody brings, be it that there is none or that
/// its carrier was called away.
/// </summary>
sealed class WorkerOrderWaitHigherPriority(OrderWorker worker) : TreeTask
{
    /// <summary>Seconds in which somebody who has just delivered some sets out for more.</summary>
    const float Patience = 1;
    float left;

    protected override void Start()
    {
        left = 0;
        worker.WorkerStatus = WorkerStatus.Storing;
    }

    protected override Outcome Update(float seconds)
    {
        var (isMissing, isUnderWay) = worker.LookForHigherPriority();
        left = isUnderWay ? Patience : left - seconds;
        return isMissing && left > 0 ? Running : Success;
    }
}

/// <summary>Hands over what it has brought. At a pile it waits for its turn, and for room.</summary>
sealed class WorkerOrderStoring(Carrier worker) : TreeTask
{
    const float Patience = 2;
    float waited;

    protected override void Start()
    {
        waited = 0;
        worker.WorkerStatus = WorkerStatus.Storing;
        worker.Deliver();
    }

    protected override Outcome Update(float seconds)
    {
        if (worker.StorageTarget?.HasWorkerWaiting_Store(worker) != true) return worker.Hands.IsProviding ? Running : Success;
        if ((waited += seconds) > Patience) worker.ShowInfo(WorkerState.StorageFull);
        return Running;
    }
}
