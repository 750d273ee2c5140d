namespace Qel.Workers;

/// <summary>Whether it has come for something that lies on the ground.</summary>
sealed class IsCollectRemainProducts(ResourceWorker worker) : TreeTask
{
    protected override Outcome Update(float seconds) => worker.RemainingProduct != null ? Success : Failure;
}

/// <summary>Picks up what lies before it. Fails as long as there is more and its hands have room: then it has to go there first.</summary>
sealed class WorkerCollectRemainResource(ResourceWorker worker) : TreeTask
{
    protected override void Start()
    {
        worker.PickUpRemainProduct();
        worker.Animation.WorkerPickApple();
    }

    protected override Outcome Update(float seconds)
    {
        if (worker.Hands.IsCollecting) return Running;
        if (worker.Hands.Room < 1 || !worker.FindRemainProduct()) return Success;
        worker.TargetPosition = worker.RemainingProduct!.Owner.Position;
        return Failure;
    }
}
