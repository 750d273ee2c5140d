using Qel.Data;
using Qel.Production;

namespace Qel.Workers;

/// <summary>
/// An orc on the map. It belongs to one area and acts by its brain; what it carries is in its hands. How it finds work is up to its kind.
/// </summary>
abstract class Worker : Component, IWorker
{
    const float BrainDelay = 0.8f;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly WorkerManager workerManager = null!;

    protected Worker(WorkerType type)
    {
        (WorkerType, Hands, Animation, Brain) = (type, new(this), new(this), new(this));
        Looks = new(this);
    }

    /// <summary>An orc of a kind with all that belongs to it.</summary>
    public static Template<Worker> Template<T>(string name) where T : Worker, new() => new(name, () =>
    {
        var worker = new T();
        return new() { Components = { worker.Agent, worker.Animation.Animator, worker.Brain.Tree, worker, worker.Hands, worker.Animation, worker.Brain, worker.Looks } };
    });

    public WorkerType WorkerType { get; }
    public Agent Agent { get; } = new();
    public WorkerResourceCollectController Hands { get; }
    public WorkerAnimationController Animation { get; }
    public WorkerAIController Brain { get; }
    public WorkerCustomization Looks { get; }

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
    /// <summary>What was set aside for what it fetches, if it fetches for somebody else.</summary>
    public Reservation? Reservation { get; protected set; }
    /// <summary>The pile that it takes from or brings to.</summary>
    public Storage? StorageTarget { get; protected set; }
    /// <summary>Where its brain wants it to go next.</summary>
    public Vector3? TargetPosition { get; set; }

    public event Action? OnMerged;

    public float MoveSpeed => workerManager.GetMoveSpeedByLevel(Level);
    public float WorkerLoad => workerManager.GetWorkloadByLevel(Level);
    public int Capacity => workerManager.GetCapacityByLevel(Level, ResourceArea?.IsSpecialStage == true);
    public int DoubleSpeedValue => ResourceArea?.DoubleSpeedValue ?? 1;
    /// <summary>Its place in its area, so that two never stand on one spot.</summary>
    int Number => ResourceArea!.Workers.IndexOf(this);

    /// <summary>Where it waits for work.</summary>
    public Vector3 RestPosition => ResourceArea!.GetRestPositionByIndex(Number);

    /// <summary>Finds the next thing to do and takes it for itself. Says where to go for it; null when there is nothing.</summary>
    public virtual Vector3? WorkerDetectTarget() => null;

    /// <summary>A blow of its has landed.</summary>
    public virtual void HitTarget() { }

    /// <summary>What it looks at while it stands. Null for the player.</summary>
    protected virtual Vector3? Focus => WorkerStatus is WorkerStatus.Storing or WorkerStatus.WaitingStorage ? StorageTarget?.Owner.Position : null;

    protected abstract TreeTask CreateBrain();

    /// <summary>Begins its work in an area.</summary>
    public void InitData(ResourceArea resourceArea, int level)
    {
        (ResourceArea, Level, WorkerStatus, IndexOfWorker) = (resourceArea, level, WorkerStatus.Initialized, -1);
        After(BrainDelay, SetAIBrain, isInterface: true);
    }

    public void SetAIBrain() => Brain.SetAIBrain(CreateBrain());

    /// <summary>Chooses a pile of its area for what it carries, and says where to stand there.</summary>
    public Vector3 GetWorkerPositionAtStorage(ResourceType type = ResourceType.None)
    {
        StorageTarget = ResourceArea!.GetStorageNotFull(type);
        return StorageTarget.StorePositionAtStorageByIndex(Number);
    }

    /// <summary>Queues at the chosen pile with what it carries.</summary>
    public void WorkerStoringProduct() => StorageTarget!.WorkerStoringProduct(this);

    /// <summary>Ends its life here. What it carries goes back to where such things lie.</summary>
    public void ManualDespawn()
    {
        Hands.RemoveProductsInHand();
        Owner.ReturnToPool();
    }

    protected override void Update(float seconds)
    {
        if (Agent.HasArrived) Owner.Yaw = Turn(Focus is { } place ? place - Owner.Position : Vector3.UnitZ, seconds);
    }

    protected override void Despawned()
    {
        ResourceArea?.OnWorkerDespawn(this);
        (ResourceArea, StorageTarget, Reservation, TargetPosition) = (null, null, null, null);
        Publish(new WorkerChanged(this));
    }
}
