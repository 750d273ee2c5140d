namespace Qel.Workers;

/// <summary>What orcs do for a living. Each task leaves in <see cref="Worker.TargetPosition"/> where the next one begins.</summary>
static class Trades
{
    /// <summary>Harvests what is ripe, picks up what lies about and brings it to the pile. Rests when there is nothing to do.</summary>
    public static TreeTask Gatherer(ResourceWorker worker) => new Repeat(new Selector(
        new Sequence(
            new WorkerUseHandDetectDuty(worker),
            new WorkerMove(worker),
            new Selector(new IsCollectRemainProducts(worker), new WorkerCollectApple(worker), new WorkerAttacking(worker)),
            new Selector(new Invert(new IsCollectRemainProducts(worker)), new Retry(new WorkerCollectRemainResource(worker), between: new WorkerMove(worker))),
            Bring(worker)),
        new Sequence(new WorkerMove(worker), new WorkerDoze(worker))));

    /// <summary>Goes to the pile with what it carries, and waits there until it has room.</summary>
    static Sequence Bring(Worker worker) => new(new WorkerMove(worker), new Retry(new Sequence(new WorkerDetectStorage(worker), new WorkerStoring(worker)), between: new WorkerMove(worker)));
}
