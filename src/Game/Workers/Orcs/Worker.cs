using Art.Figures;
using Engine.World;
using Qel.Data;
using Qel.Production;

namespace Qel.Workers;

/// <summary>
/// An orc on the map. It belongs to one area and acts by its brain; what it carries is in its hands. How it finds work is up to its kind.
/// </summary>
abstract class Worker : Component, IWorker
{
    const float BrainDelay = 0.8f, MostHaste = 3.5f, MostHasteOfAll = 3.75f, BackTime = 0.25f, Recovery = 0.1f;
    /// <summary>How long it stands between two tasks at most.</summary>
    const float ShortStop = 1.5f;
    static readonly Vector3 size = new(1, 2.1f, 1);
    [Inject] readonly WorkerManager workerManager = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly StageVariantsConfig variants = null!;
    Vector3 place;
    Tween? wayBack;
    float idle;

    protected Worker(WorkerType type)
    {
        WorkerType = type;
        Hands = new(this);
        Animation = new(this);
        Looks = new(this);
        Foothold = new(this);
        Bubble = new(height: 2.2f) { IsForAll = SpeaksForAll };
    }

    public static Template<Worker> Template<T>(string name) where T : Worker, new() => new(name, () =>
    {
        var worker = new T();
        return new()
        {
            Components =
            {
                worker.Agent, worker.Animation.Animator, worker.Brain, worker,
                worker.Hands, worker.Animation, worker.Bubble, worker.Looks,
                new Pickable(size) { Ahead = 1 }, // who stands on a machine's stairs is within what is touched of it
            },
        };
    });

    [Unused] public WorkerType WorkerType { get; }
    public Agent Agent { get; } = new();
    public BehaviourTree Brain { get; } = new();
    public WorkerResourceCollectController Hands { get; }
    public WorkerAnimationController Animation { get; }
    public BubbleController Bubble { get; }
    public WorkerCustomization Looks { get; }
    public Foothold Foothold { get; }

    public int Level { get; private set; }
    /// <summary>The id under which its level is stored.</summary>
    public int WorkerId { get; set; }
    /// <summary>Whether it only helps out, and is not stored.</summary>
    public bool IsTemporary { get; set; }
    /// <summary>The player may carry it elsewhere, and merge others into it.</summary>
    public virtual bool CanBeMoved => !IsTemporary;
    /// <summary>Where it works. None while it walks to the hotel.</summary>
    public ResourceArea? ResourceArea { get; private set; }
    public WorkerStatus WorkerStatus { get; set; }
    /// <summary>How the work is done that it does here.</summary>
    protected Craft UsualCraft { get; private set; } = Crafts.Sweep;
    /// <summary>What it does just now, when it works.</summary>
    public Craft Craft { get; set; } = Crafts.Sweep;

    /// <summary>How many products it means to take or to bring on its present way.</summary>
    public float TargetCollectAmount { get; protected set; } = 1;
    /// <summary>What was set aside for what it fetches, if it fetches for somebody else.</summary>
    public Reservation? Reservation { get; protected set; }
    /// <summary>The pile that it takes from or brings to.</summary>
    public Storage? StorageTarget { get; protected set; }
    /// <summary>Where its next task begins.</summary>
    public Vector3? TargetPosition { get; set; }

    public float MoveSpeed => workerManager.GetMoveSpeedByLevel(Level);
    public float WorkerLoad => workerManager.GetWorkloadByLevel(Level);
    public int Capacity => workerManager.GetCapacityByLevel(Level, ResourceArea?.IsSpecialStage == true);
    public int DoubleSpeedValue => ResourceArea?.DoubleSpeedValue ?? 1;
    /// <summary>How many times as fast as a newcomer it moves its hands.</summary>
    public float Haste => Level == 1 ? DoubleSpeedValue
        : MathF.Min(MostHasteOfAll, DoubleSpeedValue * Math.Clamp(workerManager.GetMoveSpeedByLevel(Level - 1) / MoveSpeed + 1, 1, MostHaste));

    /// <summary>Where it waits for work.</summary>
    public virtual Vector3 RestPosition => ResourceArea!.GetRestPositionByIndex(Number);

    /// <summary>The orc's number in its area. Each has places of its own to stand at, so that nobody stands in somebody else.</summary>
    protected int Number
    {
        get
        {
            var workers = ResourceArea!.Workers;
            for (int i = 0; i < workers.Count; i++)
                if (workers[i] == this) return i;
            return 0;
        }
    }

    /// <summary>Whether it stands at its work with its tool in its hand.</summary>
    public virtual bool IsAtWork => false;
    /// <summary>Whether it walks with its arms full.</summary>
    public virtual bool IsLoaded => Hands.Count > 0;
    /// <summary>What it looks at while it stands. When there is nothing for longer than a short stop, it looks to the player.</summary>
    protected virtual Vector3? Focus => WorkerStatus is WorkerStatus.Storing or WorkerStatus.Collecting ? StorageTarget?.Owner.Position : null;

    protected abstract TreeTask CreateBrain();

    /// <summary>Finds the next thing to do and takes it for itself. Says where to go for it; null when there is nothing.</summary>
    public virtual Vector3? WorkerDetectTarget() => null;
    public virtual void HitTarget() { }
    public virtual void HitTargetForTheLastTime() { }

    /// <summary>Begins to work in an area.</summary>
    public void InitData(ResourceArea resourceArea, int level)
    {
        ResourceArea = resourceArea;
        Level = level;
        WorkerStatus = WorkerStatus.Initialized;
        Craft = UsualCraft = resourceArea.Stage is { } stage ? variants.SiteOf(stage.StageType).Craft : Crafts.Sweep;
        After(BrainDelay, SetAIBrain, isInterface: true);
    }

    public void SetAIBrain() => Brain.Root = CreateBrain();

    public void SetLevel(int level)
    {
        Looks.LevelBefore = Level;
        Level = level;
        Animation.LevelUpAnimation();
        if (ResourceArea == null) return;
        if (!IsTemporary) userData.UpdateWorker(ResourceArea.Owner.Name, WorkerId, level);
        Publish(new WorkerListChanged(ResourceArea));
    }

    public void Lift()
    {
        Foothold.Leave();
        if (wayBack is { IsPlaying: true }) wayBack.Kill();
        else place = Owner.Position;
        Agent.Stop();
        Brain.IsPaused = true;
    }

    /// <summary>Falls back to its place, shakes itself, and goes on with what it was doing.</summary>
    public void PutBack() => wayBack = Play(new TweenSequence { IsInterface = true, Finished = GoOn }
        .Append(new JumpTween(Owner, place, height: 0.8f, BackTime)).Call(Looks.Land).Wait(Recovery));

    /// <summary>Comes down to its place from where it stood before, perhaps on a machine.</summary>
    public void JumpFrom(Vector3 start)
    {
        place = Owner.Position;
        Owner.Position = start;
        wayBack = Play(new JumpTween(Owner, place, height: Vector3.Distance(start, place) / 3, BackTime));
    }

    public void Leave() => Owner.ReturnToPool();

    void GoOn()
    {
        Agent.Resume();
        Brain.IsPaused = false;
    }

    /// <summary>Chooses a pile of its area with room for its load, and says where to stand there.</summary>
    public Vector3 GetWorkerPositionAtStorage()
    {
        var load = Hands.Count > 0 ? Hands.Top.ProductType : ResourceType.None;
        StorageTarget = (ResourceArea!.GetStorage(load) ?? ResourceArea.GetStorage())!.GetStorageNotFull();
        return StorageTarget.StorePositionAtStorageByIndex(Number);
    }

    /// <summary>Queues at the chosen pile with what it carries.</summary>
    public void WorkerStoringProduct()
    {
        TargetCollectAmount = Hands.Count;
        StorageTarget!.WorkerStoringProduct(this);
    }

    /// <summary>Sends it to a pile with room, with what it carries.</summary>
    public void HeadForStorage()
    {
        TargetPosition = GetWorkerPositionAtStorage();
        WorkerStoringProduct();
    }

    /// <summary>Tells the goals that all it has brought lies on the pile.</summary>
    public void CountLoad() => Publish(new PlayerDid(QuestKey.CutDownXTree));

    /// <summary>Says over its head what it is about, or waits for. Helpers keep it to themselves.</summary>
    public void ShowInfo(WorkerState state, params ReadOnlySpan<ResourceType> products)
    {
        if (!IsTemporary) Bubble.ShowBubble(state, products);
    }

    public void HideInfo() => Bubble.HideBubble();

    /// <summary>Whether it is the first in sight of those in its area who stand about for the reason that its bubble gives.</summary>
    protected virtual bool SpeaksForAll()
    {
        if (Bubble.BubbleState is WorkerState.Delivering or WorkerState.TakeRest || !Bubble.IsInSight) return false;
        foreach (var other in ResourceArea!.Workers)
            if (other.Agent.HasArrived && other.Bubble.BubbleState == Bubble.BubbleState && other.Bubble.IsInSight) return other == this;
        return false;
    }

    protected override void Update(float seconds)
    {
        var way = Agent.HasArrived ? Focus - Owner.Position : null;
        idle = Agent.HasArrived && way == null ? idle + seconds : 0;
        if (way != null || idle > ShortStop) Owner.TurnTowards(way ?? Vector3.UnitZ, seconds);
    }

    protected override void Despawned()
    {
        Hands.RemoveProductsInHand();
        StorageTarget?.Leave(this);
        if (Owner.IsAlive) ResourceArea?.OnWorkerDespawn(this); // otherwise the whole world goes, and it will be back with it
        workerManager.OnWorkerDespawn(this);
        ResourceArea = null;
        StorageTarget = null;
        Reservation = null;
        TargetPosition = null;
        Brain.Root = null;
    }
}
