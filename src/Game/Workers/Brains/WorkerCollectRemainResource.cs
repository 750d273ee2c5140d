namespace Qel.Workers;

/// <summary>Whether it has come for something that lies on the ground.</summary>
sealed class IsCollectRemainProducts(ResourceWorker worker) : TreeTask
{
    protected override Outcome Update(float seconds) => worker.RemainingProduct != null ? Success : Failure;
}

/// <summary>Picks up what lies before it. Fails as long as there is more and its hands have room: then it has to go there first.</summary>
sealed class WorkerCollectRemainResource(ResourceWorker worker) : TreeTask
{
    const float BendTime = 0.3f;
    float passed;

    protected override void Start()
    {
        passed = 0;
        worker.Animation.WorkerPickApple();
    }

    protected override Outcome Update(float seconds)
    {
        passed += seconds;
        if (passed < BendTime) return Running;
        worker.PickUpRemainProduct();
        if (worker.Hands.IsCollecting) return Running;
        if (worker.Hands.Room > 0 && worker.FindRemainProduct())
        {
            worker.TargetPosition = worker.RemainingProduct!.Owner.Position;
            return Failure;
        }
        worker.HeadForStorage();
        return Success;
    }
}
