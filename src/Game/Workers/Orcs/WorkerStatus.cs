namespace Qel.Workers;

/// <summary>An orc's present activity. Piles serve whoever stores or collects; machines wait for those that are ready.</summary>
enum WorkerStatus
{
    Moving,
    /// <summary>Gathers, or waits at a pile for what it needs.</summary>
    Collecting,
    /// <summary>Waits at a pile with room to lay down what it brings.</summary>
    Storing,
    /// <summary>Stands at its machine, ready to work.</summary>
    Already,
    /// <summary>Takes products out of its machine.</summary>
    Getting,
    /// <summary>Waits at a full pile.</summary>
    WaitingStorage,
    Initialized,
}
