namespace Qel.Workers;

/// <summary>An orc, on the map or as a card.</summary>
interface IWorker
{
    int Level { get; }
    /// <summary>It has taken in another one.</summary>
    event Action? OnMerged;
}
