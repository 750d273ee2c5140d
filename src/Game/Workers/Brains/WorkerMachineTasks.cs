namespace Qel.Workers;

/// <summary>Whether it stands where it works. Otherwise it points there.</summary>
sealed class IsAtMachine(MachineWorker worker) : TreeTask
{
    const float Near = 0.5f;

    protected override Outcome Update(float seconds)
    {
        if (worker.MachineTarget?.GetWorkerWorkingPosition(worker) is not { } place) return Failure;
        worker.TargetPosition = place;
        bool hasComeThere = worker.Agent.Goal == new Vector2(place.X, place.Z) && worker.Agent.RemainingDistance < Near; // perhaps beside somebody else
        return hasComeThere || Vector3.Distance(worker.Owner.Position, place) < Near ? Success : Failure;
    }
}

/// <summary>Whether there is something to take away.</summary>
sealed class HasProductAtMachine(MachineWorker worker) : TreeTask
{
    protected override Outcome Update(float seconds) => worker.MachineTarget is { HasProductToCollect: true } ? Success : Failure;
}

/// <summary>Takes from the machine as much as its hands hold. Somebody else may have been quicker.</summary>
sealed class WorkerGetProductFromMachine(MachineWorker worker) : TreeTask
{
    protected override void Start()
    {
        worker.WorkerStatus = WorkerStatus.Getting;
        worker.HideInfo();
        worker.MachineTarget?.GetProducts(worker);
    }

    protected override Outcome Update(float seconds)
    {
        if (worker.Hands.IsCollecting) return Running;
        if (worker.Hands.Count == 0) return Failure;
        worker.HeadForStorage();
        return Success;
    }
}

/// <summary>Looks for something to fetch, and points there.</summary>
sealed class WorkerMachineDetectDuty(Worker worker) : TreeTask
{
    protected override Outcome Update(float seconds)
    {
        worker.TargetPosition = worker.WorkerDetectTarget();
        return worker.TargetPosition != null ? Success : Failure;
    }
}

/// <summary>Waits at a pile for its load. When nothing comes, it looks for something else.</summary>
sealed class WorkerMachineCollectResource(MachineWorker worker) : TreeTask
{
    const float Patience = 30;
    float waited;

    protected override void Start()
    {
        waited = 0;
        worker.WorkerStatus = WorkerStatus.Collecting;
    }

    protected override Outcome Update(float seconds)
    {
        if (worker.Hands.IsCollecting) return Running;
        if (worker.Hands.Count > 0)
        {
            worker.HideInfo();
            return Success;
        }
        if ((waited += seconds) <= Patience) return Running;
        worker.ReportLongWait();
        worker.GiveUp();
        return Failure;
    }
}
