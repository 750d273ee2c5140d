using Qel.Data;
using Qel.Production;

namespace Qel.Workers;

/// <summary>Knows all orcs of the world, what orcs of a level can do, and at which level new ones come.</summary>
sealed class WorkerManager : Component
{
    const int PriorityStep = 10;

    [Inject] readonly WorkerLevelConfig levels = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly ResourcesBar resourcesBar = null!;
    SpawnLevel spawnLevel = null!;
    int workerCount, knownSpawnLevel;

    public ObservableList<Worker> Workers { get; } = new();
    public int CurrentWorkerCount => Workers.Count;
    /// <summary>Told when new orcs come at another level.</summary>
    public Subject<Unit> OnSpawnLevelChanged { get; } = new();
    public int CurrentSpawnLevel => spawnLevel.Current;
    public float CurrentSpawnProgress => spawnLevel.Progress;
    public int OrcsToNextLevel => spawnLevel.Left;

    protected override void Wake()
    {
        spawnLevel = new(levels, userData);
        resourcesBar.ClanSize = () => CurrentWorkerCount;
        knownSpawnLevel = CurrentSpawnLevel;
        userData.RaiseClan(knownSpawnLevel); // an update may let new orcs come at a higher level
        userData.OnBuyOrcCountChanged.Subscribe(_ => RefreshSpawnLevel()).UntilDestroyed(this);
        userData.OnLevelChanged.Subscribe(_ => RaiseHelpers()).UntilDestroyed(this);
    }

    /// <summary>Puts an orc of the right kind to work in an area. Null where no orc can work.</summary>
    /// <param name="playVFX">Whether it has just been dropped there, which raises some dust.</param>
    public Worker? SpawnWorker(ResourceArea resourceArea, Vector3 position, int level, bool playVFX)
    {
        if (resourceArea.WorkerTemplate is not { } template) return null;
        var worker = Scene.Spawn(template, position);
        worker.Agent.Priority = workerCount += PriorityStep;
        worker.InitData(resourceArea, level);
        Workers.Add(worker);
        if (playVFX) worker.Looks.Land();
        return worker;
    }

    /// <summary>To be told by an orc that leaves the world.</summary>
    public void OnWorkerDespawn(Worker worker) => Workers.Remove(worker);

    /// <summary>An id that nobody in the saved world has.</summary>
    public int NewWorkerId()
    {
        while (true)
        {
            int id = Game.Random.Whole(1, int.MaxValue);
            if (!userData.MapData.AreaDatas.Values.Any(area => area.WorkerDatas.Exists(worker => worker.Id == id))) return id;
        }
    }

    public bool CanMerge(int level) => level < userData.Level && userData.Level >= levels.UnlockMergeLevel && level < levels.MaxLevel;

    public float GetMoveSpeedByLevel(int level) => Row(level).MoveSpeed;
    public float GetWorkloadByLevel(int level) => Row(level).Workload;
    public int GetCapacityByLevel(int level, bool inSpecialArea) =>
        Row(level).Capacity + (inSpecialArea ? (int)userData.GetBuff(PantheonType.AddCapacityWorker) : 0);

    WorkerLevelDataConfig Row(int level) => levels.GetWorkerData(Math.Clamp(level, 1, levels.MaxLevel))!;

    /// <summary>Tells the goals that there is an orc of a level.</summary>
    public void CountLevel(int level)
    {
        var data = new QuestDataTransfer { OrcLevel = level, MapLevel = userData.CurrentWorld + 1 };
        foreach (var key in (ReadOnlySpan<QuestKey>)[QuestKey.HaveXOrcLevelY, QuestKey.Miner_HaveXOrcLevelY, QuestKey.HaveXWorkerLevelYAtMapZ])
            Publish(new PlayerDid(key, data));
    }

    /// <summary>Raises weaker orcs to the level at which new ones are bought.</summary>
    void RefreshSpawnLevel()
    {
        if (CurrentSpawnLevel == knownSpawnLevel) return;
        knownSpawnLevel = CurrentSpawnLevel;
        foreach (var worker in Workers)
        {
            if (worker.Level >= knownSpawnLevel) continue;
            worker.SetLevel(knownSpawnLevel);
            if (!worker.IsTemporary) CountLevel(knownSpawnLevel);
        }
        OnSpawnLevelChanged.OnNext(default);
    }

    /// <summary>Helpers are always as good as the player.</summary>
    void RaiseHelpers()
    {
        foreach (var worker in Workers)
            if (worker.IsTemporary && worker.Level < userData.Level) worker.SetLevel(userData.Level);
    }
}
