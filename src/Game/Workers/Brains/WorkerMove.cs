/*
 * Fails without a target; otherwise steers the agent anew with each update, so that a target which
 * shifts on the way is followed, until both distance and time suffice.
 */
namespace Qel.Workers;

/// <summary>Walks to where the last task has pointed. Whoever sleeps gets up first.</summary>
sealed class WorkerMove(Worker worker) : TreeTask
{
    const float ShortestTime = 1, MoveMinDistance = 0.3f;
    float passed;

    protected override void Start()
    {
        passed = 0;
        worker.WorkerStatus = WorkerStatus.Moving;
    }

    protected override Outcome Update(float seconds)
    {
        if (worker.TargetPosition is not { } target) return Failure;
        // Time in which the orc is not free to walk counts too, and the speed factor stretches it:
        // at factor 2, half a second fills ShortestTime.
        passed += seconds * worker.DoubleSpeedValue;
        worker.Agent.Speed = worker.MoveSpeed * worker.DoubleSpeedValue;
        worker.Agent.GoTo(target);
        if (!worker.Agent.HasArrived && !worker.Animation.IsFreeToWalk())
        {
            worker.Agent.Stop();
            return Running;
        }
        worker.Animation.WorkerMoving(worker.Agent.RemainingDistance);
        return passed > ShortestTime && worker.Agent.RemainingDistance <= MoveMinDistance ? Success : Running;
    }

    protected override void End() => worker.Animation.StopMoving();
}
