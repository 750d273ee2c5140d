namespace Qel.Workers;

/// <summary>What orcs do for a living. Each task leaves in <see cref="Worker.TargetPosition"/> where the next one begins.</summary>
static class Trades
{
    /// <summary>Harvests what is ripe, picks up what lies about and brings it to the pile. Rests when there is nothing to do.</summary>
    public static TreeTask Gatherer(ResourceWorker worker) => new Repeat(new Selector(
        new Sequence(
            new WorkerUseHandDetectDuty(worker), new WorkerMove(worker),
            new Selector(new IsCollectRemainProducts(worker), new WorkerAttacking(worker)),
            new Selector(new Invert(new IsCollectRemainProducts(worker)), Insist(worker, new WorkerCollectRemainResource(worker))),
            new WorkerMove(worker), Insist(worker, new Sequence(new WorkerDetectStorage(worker), new WorkerStoring(worker)))),
        new Sequence(new WorkerMove(worker), new WorkerDoze(worker))));

    /// <summary>Takes away what its machine has made, brings what it lacks, or else stands by.</summary>
    public static TreeTask Machinist(MachineWorker worker) => new Repeat(new Selector(
        new Sequence(
            new HasProductAtMachine(worker), GoToMachine(worker), new WorkerGetProductFromMachine(worker), new WorkerMove(worker),
            Insist(worker, new Sequence(new WorkerDetectStorage(worker), new WorkerStoring(worker)))),
        new Sequence(
            new WorkerMachineDetectDuty(worker), new WorkerMove(worker), new WorkerMachineCollectResource(worker),
            new WorkerStartTrolley(worker), GoToMachine(worker), new WorkerPutResourceToMachine(worker)),
        new WorkerWaitingWhenAutoMove(worker),
        new Sequence(GoToMachine(worker), new WorkerWorkingState(worker), new WorkerDoze(worker))));

    /// <summary>Walks to its machine. It may be sent to another one on its way.</summary>
    static Retry GoToMachine(MachineWorker worker) => Insist(worker, new IsAtMachine(worker));

    /// <summary>Fetches from the piles what others have asked for.</summary>
    /// <param name="atRest">What it does at its place when there is nothing to fetch. Without it, it dozes.</param>
    /// <param name="atClient">How it hands over what it has brought. Without it, at once.</param>
    public static TreeTask Carrier(Carrier worker, TreeTask? atRest = null, TreeTask? atClient = null) => new Repeat(new Selector(
        new Sequence(
            new WorkerOrderDetectDuty(worker), new WorkerMove(worker), new WorkerOrderCollectResource(worker),
            new WorkerMove(worker), atClient ?? new WorkerOrderStoring(worker)),
        new Sequence(new WorkerMove(worker), atRest ?? new WorkerDoze(worker))));

    /// <summary>Lies down among the others.</summary>
    public static TreeTask Guest(IdleWorker worker) => new Repeat(new Sequence(new WorkerRest(worker), new WorkerMove(worker), new WorkerDoze(worker)));

    /// <summary>A task that fails has pointed to where it wants to be tried again.</summary>
    static Retry Insist(Worker worker, TreeTask task) => new(task, between: new WorkerMove(worker));
}
