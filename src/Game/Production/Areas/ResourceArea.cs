using Qel.Data;
using Qel.Workers;

namespace Qel.Production;

/// <summary>The orcs of an area are others, or more, or fewer, or one has risen a level. A purchase can raise a whole clan in one frame.</summary>
readonly record struct WorkerListChanged(ResourceArea Area);

/// <summary>
/// The working area of a stage, on the same object: its orcs and its piles. What it stores of them goes by the name of that object.
/// </summary>
class ResourceArea(GetResourceMethodType methodType, ResourceType productType) : Component
{
    const int PlacesWithoutStage = 5, RestLine = 3;
    const float Reach = 1;

    [Inject] readonly UserData userData = null!;
    [Inject] readonly WorkerManager workerManager = null!;
    [Inject] readonly ResourceAreaManager areas = null!;
    [Inject] readonly WalkGround ground = null!;
    readonly List<Worker> workers = [];
    readonly List<StorageController> storages = [];
    Stage? stage;

    public GetResourceMethodType MethodType => methodType;
    public ResourceType ProductType => productType;
    /// <summary>The width and depth of its ground.</summary>
    public Vector2 YardSize { get; set; }
    /// <summary>The kind of orc that works here, made by <see cref="Worker.Template{T}"/> once for all areas of a kind.</summary>
    public virtual Template<Worker>? WorkerTemplate => null;
    /// <summary>Whether those who work here carry more when their god is kind.</summary>
    public bool IsSpecialStage => methodType is GetResourceMethodType.Order or GetResourceMethodType.TradingDock
        or GetResourceMethodType.ArmyBase or GetResourceMethodType.Storage or GetResourceMethodType.Caravan;

    /// <summary>Whether the player can put orcs to work there.</summary>
    public bool CanBeStaffed =>
        methodType is not (GetResourceMethodType.Storage or GetResourceMethodType.Automatic or GetResourceMethodType.ArmyBase) && IsUnlocked;

    public Stage? Stage => stage ??= Owner.Find<Stage>();
    public ProductionStage? ProductionStage => Stage as ProductionStage;
    public virtual bool IsUnlocked => Stage?.HasUnlocked != false;

    /// <summary>The orcs who work here, in the order in which they came, helpers last.</summary>
    public List<Worker> Workers => workers;
    public virtual int WorkerCount => workers.Count;
    public virtual int MaxWorker => Stage?.MaxWorker ?? PlacesWithoutStage;
    public virtual bool IsFullWorker => WorkerCount >= MaxWorker;

    public IReadOnlyList<StorageController> Storages => storages;

    /// <summary>The piles of a product. Without one those of the main product.</summary>
    public StorageController? GetStorage(ResourceType type = ResourceType.None)
    {
        foreach (var group in storages)
            if (type == ResourceType.None || group.ResourceType == type) return group;
        return null;
    }

    /// <summary>Whether it has piles of a product: its main one, or others such as what boats bring.</summary>
    public bool Stores(ResourceType type) => type != ResourceType.None && GetStorage(type) != null;

    /// <summary>A pile with room for a product; the first of all when none has any.</summary>
    public Storage GetStorageNotFull(ResourceType type = ResourceType.None) => GetStorage(type)!.GetStorageNotFull();

    /// <summary>What is set aside of the main product.</summary>
    public float BusyProductCount => GetStorage()?.BusyProductCount ?? 0;
    /// <summary>Whether a thief is at work. Nobody is served at the piles meanwhile.</summary>
    public bool IsBeingStolen { get; set; }
    /// <summary>All piles are full, so nobody can go on.</summary>
    public bool IsStuck => storages.Count > 0 && storages.TrueForAll(group => group.IsAllStoragesFull);

    /// <summary>Products a minute, by which the time away is paid.</summary>
    public virtual float CalculateProductCount() => 0;
    /// <summary>Products a minute that really come of it, as its orcs work now. This is what screens show.</summary>
    public virtual float MadePerMinute => CalculateProductCount() * DoubleSpeedValue;
    /// <summary>The same with the best orcs of this world in all places, at its usual speed.</summary>
    public virtual float CalculateMaxProductCount(bool isNextLevel) => 0;
    /// <summary>How many more the next level brings.</summary>
    public virtual float GainOfNextLevel => CalculateMaxProductCount(isNextLevel: true) - CalculateMaxProductCount(isNextLevel: false);

    /// <summary>How many pieces of a product its orcs use up in a minute.</summary>
    public virtual float CalculateUse(ResourceType input) => 0;

    public bool HasDoubleSpeedBuff { get; private set; }
    public int DoubleSpeedValue => HasDoubleSpeedBuff ? 2 : 1;

    public void ActiveDoubleSpeedBuff(bool isActive) => HasDoubleSpeedBuff = isActive;

    /// <summary>Where an orc of a number waits for something to do.</summary>
    public virtual Vector3 GetRestPositionByIndex(int index) => Owner.Position + RestPlace + RestPlaceOf(index, HasRoomToRest);

    /// <summary>Where an orc rests among the others: in loose lines, so that the player sees their faces.</summary>
    /// <param name="hasRoom">Whether the lines are so far apart that no hat hides the number of who rests behind it.</param>
    public static Vector3 RestPlaceOf(int index, bool hasRoom = false)
    {
        float apart = hasRoom ? 2.2f : 2;
        return new((index % RestLine - (RestLine - 1) / 2f) * 1.7f + 0.1f * MathF.Sin(index * 2), 0, index / RestLine * apart + 0.2f * MathF.Sin(index * 5));
    }

    /// <summary>The middle of those who rest, seen from the area.</summary>
    public Vector3 RestPlace { get; init; }
    public bool HasRoomToRest { get; init; }

    /// <summary>Makes an orc of a level work here. Null when there is no place left.</summary>
    /// <param name="position">Where it was dropped; by itself it comes from where the others rest.</param>
    /// <param name="id">The id under which the orc is stored already.</param>
    /// <param name="isTemporary">Needs no place and is not stored.</param>
    public Worker? SpawnWorker(int level, Vector3? position = null, int? id = null, bool isTemporary = false, bool playVFX = true)
    {
        if (!isTemporary && id == null && IsFullWorker) return null; // who is stored had a place, though the stage may have lost it since
        var worker = workerManager.SpawnWorker(this, OnGround(position), level, playVFX);
        if (worker == null) return null;
        worker.IsTemporary = isTemporary;
        Take(worker);
        if (isTemporary) return worker;
        worker.WorkerId = id ?? workerManager.NewWorkerId();
        if (id == null) userData.AddWorker(Owner.Name, worker.WorkerId, level);
        return worker;
    }

    /// <summary>To be told when the player has brought an orc here, who has left his old place by now.</summary>
    public void OnWorkerBrought()
    {
        Publish(new PlayerDid(QuestKey.DragXOrcToStageY, new() { ProductionStageType = Stage?.StageType ?? StageType.None }));
        Publish(new PlayerDid(QuestKey.HaveXOrc));
    }

    /// <summary>Tells where orcs are wanted for a place where nobody is put to work by hand.</summary>
    public virtual string? WhyNotHere => null;

    /// <summary>To be told by an orc that leaves.</summary>
    public virtual void OnWorkerDespawn(Worker worker)
    {
        if (!workers.Remove(worker)) return;
        if (!worker.IsTemporary) userData.RemoveWorker(Owner.Name, worker.WorkerId);
        Publish(new WorkerListChanged(this));
    }

    /// <summary>Takes the form of the stage's present level.</summary>
    /// <param name="onCompleted">Told when everybody can go on.</param>
    public virtual void Rebuild(Action? onCompleted = null)
    {
        foreach (var group in storages) group.UpgradeStorage(Stage!.StorageLevel);
        onCompleted?.Invoke();
    }

    /// <summary>Tells of all its products that lie on no pile.</summary>
    public virtual void CountUnderWay(GoodsUnderWay goods)
    {
        foreach (var worker in workers) worker.Hands.CountUnderWay(goods);
    }

    protected override void Wake()
    {
        Owner.FindBelow(storages);
        storages.RemoveAll(group => group.Area != this); // those of an automatic area below it
        areas.Add(this);
    }

    protected override void Destroyed() => areas.Remove(this);

    protected override void Start()
    {
        if (userData.MapData.AreaDatas.TryGetValue(Owner.Name, out var stored))
            foreach (var worker in stored.WorkerDatas.ToArray()) SpawnWorker(worker.Level, id: worker.Id, playVFX: false);
    }

    /// <summary>Takes an orc in who begins to work here.</summary>
    protected virtual void Take(Worker worker)
    {
        int firstHelper = workers.FindIndex(other => other.IsTemporary);
        workers.Insert(worker.IsTemporary || firstHelper < 0 ? workers.Count : firstHelper, worker);
        Publish(new WorkerListChanged(this));
    }

    Vector3 OnGround(Vector3? position)
    {
        var at = position ?? GetRestPositionByIndex(workers.Count);
        return ground.Grid.NearestOpen(new(at.X, at.Z), Reach) is { } open ? new(open.X, at.Y, open.Y) : GetRestPositionByIndex(workers.Count);
    }
}
