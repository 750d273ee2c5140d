using Qel.Data;
using Qel.Production;

namespace Qel.Workers;

/// <summary>
/// An orc on the map. It belongs to one area and acts by its brain; what it carries is in its hands. How it finds work is up to its kind.
/// </summary>
abstract class Worker : Component, IWorker
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly WorkerManager workerManager = null!;

    protected Worker(WorkerType type)
    {
        WorkerType = type;
        Hands = new(this);
    }

    public WorkerType WorkerType { get; }
    public Agent Agent { get; } = new();
    public WorkerResourceCollectController Hands { get; }

    public int Level { get; private set; }
    /// <summary>Under which its level is stored.</summary>
    public int WorkerId { get; set; }
    /// <summary>Where it works. None while it walks to the hotel.</summary>
    public ResourceArea? ResourceArea { get; private set; }
    public WorkerStatus WorkerStatus { get; set; }
    /// <summary>Its place at its machine, where 0 is the one who works it; -1 without one.</summary>
    public int IndexOfWorker { get; set; } = -1;
    /// <summary>Its place at the hotel.</summary>
    public int RestIndex { get; set; } = -1;
    /// <summary>Helps out and is not stored.</summary>
    public bool IsTemporary { get; set; }
    /// <summary>How many products it wants on its present way.</summary>
    public float TargetCollectAmount { get; protected set; } = 1;
    /// <summary>The pile that it takes from or brings to.</summary>
    public Storage? StorageTarget { get; private set; }

    public event Action? OnMerged;

    public float MoveSpeed => workerManager.GetMoveSpeedByLevel(Level);
    public float WorkerLoad => workerManager.GetWorkloadByLevel(Level);
    public int Capacity => workerManager.GetCapacityByLevel(Level, ResourceArea?.IsSpecialStage == true);
    public int DoubleSpeedValue => ResourceArea?.DoubleSpeedValue ?? 1;

    /// <summary>Finds the next thing to do and takes it for itself. Says where to go for it; null when there is nothing.</summary>
    public virtual Vector3? WorkerDetectTarget() => null;

    /// <summary>A blow of its has landed.</summary>
    public virtual void HitTarget() { }

    /// <summary>Begins its work in an area.</summary>
    public virtual void InitData(ResourceArea resourceArea, int level)
    {
        (ResourceArea, Level, WorkerStatus, IndexOfWorker) = (resourceArea, level, WorkerStatus.Initialized, -1);
        Agent.Speed = MoveSpeed * DoubleSpeedValue;
    }
}
