using Qel.Data;
using Qel.Production;

namespace Qel.Workers;

/// <summary>Knows all orcs of the world and what orcs of a level can do.</summary>
sealed class WorkerManager : Component
{
    const int PriorityStep = 10;
    static readonly Template<Worker>
        gatherer = Worker.Template<ResourceWorker>("Gatherer"),
        machinist = Worker.Template<MachineWorker>("Machinist"),
        carrier = Worker.Template<OrderWorker>("Carrier");

    [Inject] readonly WorkerLevelConfig levels = null!;
    [Inject] readonly UserData userData = null!;
    int workerCount;

    public ObservableList<Worker> Workers { get; } = new();
    public int CurrentWorkerCount => Workers.Count;

    /// <summary>Puts an orc of the right kind to work in an area.</summary>
    public Worker? SpawnWorker(GetResourceMethodType methodType, ResourceArea resourceArea, Vector3 position, int level, bool playVFX)
    {
        var worker = Scene.Spawn(TemplateFor(methodType), position);
        worker.Agent.Priority = workerCount += PriorityStep;
        worker.InitData(resourceArea, level);
        Workers.Add(worker);
        return worker;
    }

    /// <summary>To be told by an orc that leaves the world.</summary>
    public void OnWorkerDespawn(Worker worker) => Workers.Remove(worker);

    static Template<Worker> TemplateFor(GetResourceMethodType methodType) => methodType switch
    {
        GetResourceMethodType.ByHand => gatherer,
        GetResourceMethodType.ByMachine => machinist,
        GetResourceMethodType.Order => carrier,
        _ => throw new NotSupportedException($"No orc can work in an area of the kind {methodType}."),
    };

    /// <summary>An id that nobody in the saved world has.</summary>
    public int NewWorkerId()
    {
        while (true)
        {
            int id = Game.Random.Whole(1, int.MaxValue);
            if (!userData.MapData.AreaDatas.Values.Any(area => area.WorkerDatas.Exists(worker => worker.Id == id))) return id;
        }
    }

    /// <summary>How many are at least of a level.</summary>
    public int WorkerCountByLevel(int level) => Count(worker => !worker.IsTemporary && worker.Level >= level);

    /// <summary>How many are of exactly this level.</summary>
    public int GetWorkerCountByLevel(int level) => Count(worker => worker.Level == level);

    public bool CanMerge(int level) => level < userData.Level && userData.Level >= levels.UnlockMergeLevel && level < levels.MaxLevel;

    public float GetMoveSpeedByLevel(int level) => Row(level).MoveSpeed;
    public float GetWorkloadByLevel(int level) => Row(level).Workload;
    public int GetCapacityByLevel(int level, bool inSpecialArea) => Row(level).Capacity;

    WorkerLevelDataConfig Row(int level) => levels.GetWorkerData(Math.Clamp(level, 1, levels.MaxLevel))!;

    int Count(Predicate<Worker> fits)
    {
        int count = 0;
        foreach (var worker in Workers)
            if (fits(worker)) count++;
        return count;
    }
}
