namespace Qel.Workers;

/// <summary>Whether it has come for something that lies on the ground.</summary>
sealed class IsCollectRemainProducts(ResourceWorker worker) : TreeTask
{
    protected override Outcome Update(float seconds) => worker.RemainingProduct != null ? Success : Failure;
}

/// <summary>Picks up what lies within reach, as much as its hands hold. Fails when the next piece is farther away: then it has to go there first.</summary>
sealed class WorkerCollectRemainResource(ResourceWorker worker) : TreeTask
{
    const float Reach = 1.2f, BendTime = 0.3f;
    float passed;

    bool IsFull => worker.Hands.Room == 0;
    bool IsInReach => Vector3.Distance(worker.RemainingProduct!.Spot, worker.Owner.Position) < Reach;

    protected override void Start() => passed = 0;

    protected override Outcome Update(float seconds)
    {
        if (worker.RemainingProduct == null)
        {
            if (worker.Hands.IsCollecting) return Running;
            worker.HeadForStorage();
            return Success;
        }
        if (!IsInReach)
        {
            worker.TargetPosition = worker.RemainingProduct.Spot;
            return Failure;
        }
        if (passed == 0) worker.Animation.WorkerPickApple();
        passed += seconds * worker.Haste;
        if (passed < BendTime) return Running;
        passed = 0;
        do worker.PickUpRemainProduct();
        while (!IsFull && worker.FindRemainProduct() && IsInReach);
        return Running;
    }
}
