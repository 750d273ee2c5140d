using Qel.Workers;

namespace Qel.Features;

/// <summary>Looks for a cabin that is to be filled or emptied.</summary>
sealed class WorkerTradingDetectDuty(TradingWorker worker) : TreeTask
{
    protected override Outcome Update(float seconds)
    {
        var duty = worker.WorkerDetectTarget();
        worker.TargetPosition = duty ?? worker.RestPosition;
        return duty != null ? Success : Failure;
    }
}

/// <summary>Takes its load from a boat, or waits for it at a pile. When nothing comes, there may be more elsewhere.</summary>
sealed class WorkerTradingCollectResource(TradingWorker worker) : TreeTask
{
    const float Patience = 2;
    float waited;

    protected override void Start()
    {
        waited = 0;
        worker.WorkerStatus = WorkerStatus.Collecting;
        if (!worker.HasCollectRewardDuty) return;
        worker.Cabin!.Give(worker.Hands, (int)worker.TargetCollectAmount);
        worker.LeaveCabin();
    }

    protected override Outcome Update(float seconds)
    {
        if (worker.Hands.IsCollecting) return Running;
        if (worker.Hands.Count == 0) return (waited += seconds) > Patience ? Failure : Running;
        worker.SetOut();
        return Success;
    }
}

/// <summary>Throws its load into the cabin, or lays it on the pier's pile.</summary>
sealed class WorkerTradingStoring(TradingWorker worker) : TreeTask
{
    const float Patience = 2;
    float waited;

    protected override void Start()
    {
        waited = 0;
        worker.WorkerStatus = WorkerStatus.Storing;
        if (worker.HasCollectRewardDuty) return;
        worker.Cabin!.Take(worker.Hands);
        worker.LeaveCabin();
    }

    protected override Outcome Update(float seconds)
    {
        if (worker.Hands.Count == 0) return worker.Hands.IsProviding ? Running : Success;
        if ((waited += seconds) > Patience) worker.ShowInfo(WorkerState.StorageFull);
        return Running;
    }
}
