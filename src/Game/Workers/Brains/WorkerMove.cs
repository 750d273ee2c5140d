namespace Qel.Workers;

/// <summary>Walks to where the last task has pointed.</summary>
sealed class WorkerMove(Worker worker) : TreeTask
{
    const float ShortestTime = 1, MoveMinDistance = 0.3f, LastStep = 0.7f;
    float timer;

    protected override void Start() => (timer, worker.WorkerStatus) = (0, WorkerStatus.Moving);

    protected override Outcome Update(float seconds)
    {
        if (worker.TargetPosition is not { } target) return Failure;
        if (worker.Animation.HoldsStill)
        {
            worker.Agent.Stop();
            return Running;
        }
        timer += seconds;
        worker.Agent.Speed = worker.MoveSpeed * worker.DoubleSpeedValue;
        worker.Agent.GoTo(target);
        worker.Animation.WorkerMoving(worker.Agent.RemainingDistance);
        return timer > ShortestTime && worker.Agent.RemainingDistance <= MoveMinDistance ? Success : Running;
    }

    protected override void End() => worker.Animation.StopMoving(LastStep);
}
