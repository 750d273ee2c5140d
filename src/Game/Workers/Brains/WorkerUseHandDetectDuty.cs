namespace Qel.Workers;

/// <summary>Looks for something to harvest. Without anything it queues where such things are always taken, or rests.</summary>
sealed class WorkerUseHandDetectDuty(ResourceWorker worker) : TreeTask
{
    protected override Outcome Update(float seconds)
    {
        if (worker.WorkerDetectTarget() is { } duty)
        {
            worker.TargetPosition = duty;
            return Success;
        }
        worker.TargetPosition = worker.FindWaitingPosition() ?? worker.RestPosition;
        return Failure;
    }
}
