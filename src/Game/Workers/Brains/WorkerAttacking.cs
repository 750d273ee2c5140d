using Qel.Production;

namespace Qel.Workers;

/// <summary>
/// Works on what the orc has taken for itself until it yields: into its hands, or onto the ground, from where it then picks up. What an orc has
/// done before it was interrupted stays done.
/// </summary>
sealed class WorkerAttacking(ResourceWorker worker) : TreeTask
{
    const float BetweenHits = 1;
    float sinceHit;

    protected override void Start()
    {
        (sinceHit, worker.WorkerStatus) = (BetweenHits, WorkerStatus.Collecting);
    }

    protected override Outcome Update(float seconds)
    {
        if (worker.Hands.Count > 0) return worker.Hands.IsCollecting ? Running : Success;
        if (worker.ResourceTarget is not { } node || !node.HasWorker(worker)) return Yield();
        if (!worker.Agent.HasArrived) return Running;
        node.Work(worker, seconds * worker.DoubleSpeedValue);
        sinceHit += seconds;
        if (sinceHit < BetweenHits || node.IsFalling) return Running;
        sinceHit = 0;
        worker.Looks.ShowItem(Harvest.ToolFor(worker));
        if (node.IsLoose) worker.Animation.WorkerAttackLastHit();
        else worker.Animation.WorkerAttack();
        return Running;
    }

    /// <summary>It has given its products. If they are not in the hands, they lie on the ground, unless somebody else was quicker.</summary>
    Outcome Yield()
    {
        if (!worker.FindRemainProduct()) return Failure;
        worker.TargetPosition = worker.RemainingProduct!.Owner.Position;
        return Success;
    }

    protected override void End() => worker.Looks.HideItem();
}
