using Qel.Workers;

namespace Qel.Production;

/// <summary>The combined abilities of a group of orcs.</summary>
/// <param name="WorkerLoad">The work that all of them do together.</param>
/// <param name="MoveSpeed">How fast one of them walks, on average.</param>
/// <param name="Capacity">How many products one of them carries, on average.</param>
readonly record struct Crew(int Count, float WorkerLoad, float MoveSpeed, float Capacity)
{
    const float Handling = 0.9f;

    public static Crew Of(IReadOnlyCollection<Worker> workers) =>
        new(workers.Count,
            WorkerLoad: workers.Sum(worker => worker.WorkerLoad),
            MoveSpeed: workers.Average(worker => worker.MoveSpeed),
            Capacity: (float)workers.Average(worker => worker.Capacity));

    /// <summary>A crew whose orcs are all of one level.</summary>
    public static Crew Of(int count, int level, WorkerManager manager) =>
        new(count, count * manager.GetWorkloadByLevel(level), manager.GetMoveSpeedByLevel(level), manager.GetCapacityByLevel(level, inSpecialArea: false));

    /// <summary>Seconds until one of them has carried something over a distance and is back.</summary>
    public float TimeToCarry(float distance) => Handling + 2 * distance / MoveSpeed;
}
