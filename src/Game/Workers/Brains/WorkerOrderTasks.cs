namespace Qel.Workers;

/// <summary>Looks for an order that still misses something.</summary>
sealed class WorkerOrderDetectDuty(OrderWorker worker) : TreeTask
{
    protected override Outcome Update(float seconds)
    {
        var duty = worker.WorkerDetectTarget();
        worker.TargetPosition = duty ?? worker.RestPosition;
        return duty != null ? Success : Failure;
    }
}

/// <summary>Waits at a pile for its load. When nothing comes, there may be more elsewhere.</summary>
sealed class WorkerOrderCollectResource(OrderWorker worker, Orders.OrderArea area) : TreeTask
{
    const float Patience = 2;
    float waited;

    protected override void Start()
    {
        waited = 0;
        worker.WorkerStatus = WorkerStatus.Collecting;
    }

    protected override Outcome Update(float seconds)
    {
        if (worker.Hands.IsCollecting) return Running;
        if (worker.Hands.Count == 0) return (waited += seconds) > Patience ? Failure : Running;
        worker.SetOut();
        if (area.FindDeliveryPointByOrder(worker.Order!) is not { Customer: { } customer }) return Failure;
        worker.TargetPosition = worker.PlaceBeside(customer.Owner.Position);
        return Success;
    }
}

/// <summary>Throws the customer what it has brought.</summary>
sealed class WorkerOrderStoring(OrderWorker worker, Orders.OrderArea area) : TreeTask
{
    const float BetweenPieces = 0.08f;

    protected override void Start()
    {
        worker.WorkerStatus = WorkerStatus.Storing;
        if (area.FindDeliveryPointByOrder(worker.Order!)?.Customer is not { } customer) return;
        for (int i = 0; worker.Hands.Count > 0; i++) customer.Tray.Take(worker.Hands.GiveTop(), BetweenPieces * i);
    }

    protected override Outcome Update(float seconds) => worker.Hands.Count > 0 ? Failure : worker.Hands.IsProviding ? Running : Success;
}
