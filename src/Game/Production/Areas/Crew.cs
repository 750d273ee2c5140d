using Qel.Workers;

namespace Qel.Production;

/// <summary>What some orcs can do together.</summary>
/// <param name="MoveSpeed">Of one of them.</param>
readonly record struct Crew(float WorkerLoad, float MoveSpeed, float Capacity)
{
    public static Crew Of(IReadOnlyCollection<Worker> workers) =>
        new(workers.Sum(worker => worker.WorkerLoad), workers.Average(worker => worker.MoveSpeed), workers.Sum(worker => worker.Capacity));

    /// <summary>So many orcs of a level.</summary>
    public static Crew Of(int count, int level, WorkerManager manager) =>
        new(count * manager.GetWorkloadByLevel(level), manager.GetMoveSpeedByLevel(level), count * manager.GetCapacityByLevel(level, inSpecialArea: false));

    /// <summary>Seconds until they have carried some pieces over a distance and are back.</summary>
    public float TimeToCarry(float pieces, float distance) => 2 * pieces * distance / (MoveSpeed * Capacity);
}
