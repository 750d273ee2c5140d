namespace Qel.Workers;

/// <summary>
/// Works on what the orc has taken for itself until that yields: into its hands, or onto the ground, from where it picks the products up afterwards.
/// What was done before an interruption stays done.
/// </summary>
sealed class WorkerAttacking(ResourceWorker worker) : TreeTask
{
    const float BetweenHits = 1, LongestFall = 3;
    float sinceHit;

    protected override void Start()
    {
        sinceHit = BetweenHits;
        worker.WorkerStatus = WorkerStatus.Collecting;
    }

    protected override Outcome Update(float seconds)
    {
        if (worker.Hands.IsCollecting) return Running;
        if (worker.Hands.Count > 0)
        {
            worker.HeadForStorage();
            return Success;
        }
        seconds *= worker.DoubleSpeedValue;
        sinceHit += seconds;
        if (worker.ResourceTarget is not { } node || !node.HasWorker(worker)) return LookAround();
        if (!worker.Agent.HasArrived || node.IsFalling) return Running;
        node.Work(worker, seconds);
        if (sinceHit < BetweenHits) return Running;
        sinceHit = 0;
        worker.Strike(node);
        return Running;
    }

    /// <summary>
    /// Looks for the product on the ground when the work is done but nothing came to the hands. Somebody else may have been quicker.
    /// </summary>
    Outcome LookAround()
    {
        // While his own fruit falls, he leaves alone what his neighbour waits for.
        if (sinceHit < worker.ResourceTarget?.Kind.Fall.Seconds) return Running;
        if (worker.FindRemainProduct()) return Success;
        return sinceHit > LongestFall ? Failure : Running;
    }
}
