namespace Qel.Workers;

/// <summary>Whether it stands where it works. Otherwise it points there.</summary>
sealed class IsAtMachine(MachineWorker worker) : TreeTask
{
    const float Near = 0.5f;

    protected override Outcome Update(float seconds)
    {
        if (worker.MachineTarget?.GetWorkerWorkingPosition(worker) is not { } place) return Failure;
        worker.TargetPosition = place;
        return Vector3.Distance(worker.Owner.Position, place) < Near ? Success : Failure;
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

/// <summary>Looks for something that the machine lacks.</summary>
sealed class WorkerMachineDetectDuty(MachineWorker worker) : TreeTask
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
        worker.GiveUp();
        return Failure;
    }
}

/// <summary>Feeds the machine.</summary>
sealed class WorkerPutResourceToMachine(MachineWorker worker) : TreeTask
{
    protected override void Start() => worker.ProvideProductToMachine();

    protected override Outcome Update(float seconds) => worker.Hands.IsProviding ? Running : Success;
}

/// <summary>Stands by, and lends a hand while the machine works.</summary>
sealed class WorkerWorkingState(MachineWorker worker) : TreeTask
{
    const float BetweenHits = 1, ShortestTime = 0.5f;
    float passed, sinceHit;

    protected override void Start()
    {
        passed = 0;
        sinceHit = BetweenHits;
        worker.WorkerStatus = WorkerStatus.Already;
    }

    protected override Outcome Update(float seconds)
    {
        passed += seconds;
        sinceHit += seconds;
        if (worker.MachineTarget is not { IsWorking: true }) return passed < ShortestTime ? Running : Success;
        if (sinceHit < BetweenHits) return Running;
        sinceHit = 0;
        worker.Animation.WorkerSleep(false);
        worker.Animation.WorkerAttack();
        return Running;
    }
}
