namespace Qel.Workers;

/// <summary>What a bubble over an orc or a machine says.</summary>
enum WorkerState
{
    Nothing,
    /// <summary>A machine is at work on something.</summary>
    InProgress,
    LackWorker, LackResource, StorageFull, Delivering, TakeRest,
    /// <summary>There is a thief.</summary>
    Panic,
}
