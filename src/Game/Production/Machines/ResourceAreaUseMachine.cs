using Qel.Data;
using Qel.Workers;

namespace Qel.Production;

/// <summary>An area where orcs bring machines what they need, and take away what those make.</summary>
sealed class ResourceAreaUseMachine : ResourceArea
{
    const float UpgradeTime = 0.5f;
    static readonly Template<Worker> machinist = Worker.Template<MachineWorker>("Machinist");
    [Inject] readonly StageDistances distances = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly WorkerManager workerManager = null!;

    public override Template<Worker> WorkerTemplate => machinist;

    public ResourceAreaUseMachine(ResourceType productType) : base(GetResourceMethodType.ByMachine, productType) => MachineController = new(this);

    public MachineController MachineController { get; }

    /// <summary>The pile of an input that never runs out, if it has one.</summary>
    public ResourceAreaAutomatic? Supply { get; init; }

    /// <summary>The piles of an input that it need not get from another stage.</summary>
    public StorageController? SupplyOf(ResourceType input) => Supply?.ProductType == input ? Supply.GetStorage() : null;

    /// <summary>Whether its orcs stand about for want of an input.</summary>
    public bool Lacks(ResourceType input) => MachineController.Machines.Exists(machine => machine.Lacks(input));

    public Machine? RegisterWorkerWithMachine(Worker worker) => MachineController.RegisterWorkerWithMachine(worker);

    /// <summary>An orc has a machine from the start, so that what the area makes is known before he gets there.</summary>
    protected override void Take(Worker worker)
    {
        RegisterWorkerWithMachine(worker);
        base.Take(worker);
    }

    public override void OnWorkerDespawn(Worker worker)
    {
        MachineController.RemoveWorker(worker);
        base.OnWorkerDespawn(worker);
    }

    public override void Rebuild(Action? onCompleted = null)
    {
        MachineController.LoadMachineData(isUpgrading: true);
        base.Rebuild();
        After(UpgradeTime, () => onCompleted?.Invoke());
    }

    public override void CountUnderWay(GoodsUnderWay goods)
    {
        base.CountUnderWay(goods);
        foreach (var machine in MachineController.Machines) machine.CountUnderWay(goods);
    }

    public override float CalculateProductCount()
    {
        float sum = 0;
        foreach (var machine in MachineController.Machines)
            if (machine.Workers.Count > 0) sum += ProductsPerMinute(machine, machine.Level, Crew.Of(machine.Workers.ToList()));
        return sum;
    }

    public override float CalculateUse(ResourceType input)
    {
        float sum = 0;
        foreach (var machine in MachineController.Machines)
        {
            if (machine.Workers.Count == 0) continue;
            var stats = ProductionStage!.MachineOf(machine.Level);
            int place = Array.IndexOf(stats.InputType, input);
            if (place < 0) continue;
            float batches = ProductsPerMinute(machine, machine.Level, Crew.Of(machine.Workers.ToList())) / stats.OutputPerMachine[0];
            sum += batches * stats.InputPerMachine[place];
        }
        return sum;
    }

    /// <summary>
    /// Products a minute with an orc of the player's level at each place. The orcs spread as real ones do: one to a machine, the rest where there is
    /// room.
    /// </summary>
    public override float CalculateMaxProductCount(bool isNextLevel)
    {
        var stage = ProductionStage!;
        int places = isNextLevel ? stage.MaxWorkerNextLevel : stage.MaxWorker;
        int[] levels = isNextLevel ? stage.MachineNextLevels : stage.MachineLevels;
        int spare = Math.Max(0, places - levels.Length);
        float sum = 0;
        foreach (var (level, machine) in levels.Zip(MachineController.Machines).Take(places))
        {
            int helpers = Math.Min(spare, stage.GetMaxOrcPerMachine(level) - 1);
            spare -= helpers;
            sum += ProductsPerMinute(machine, level, Crew.Of(1 + helpers, userData.Level, workerManager));
        }
        return sum;
    }

    /// <summary>The crew stands still during a batch. Afterwards each orc makes one trip at a time.</summary>
    float ProductsPerMinute(Machine machine, int level, Crew crew)
    {
        var stats = ProductionStage!.MachineOf(level);
        float ways = 0, longest = 0, all = 0;
        Carry(stats.OutputPerMachine[0], distances.GetDistance(Stage!.StageType, isInput: false, ResourceType.None));
        for (int i = 0; i < stats.InputType.Length; i++)
            Carry(stats.InputPerMachine[i], distances.GetDistance(Stage.StageType, isInput: true, stats.InputType[i]));
        float rounds = MathF.Ceiling(ways / crew.Count);
        float climbing = machine.Model.Intake?.Perch == null ? 0 : 2 * Foothold.WayTime * MathF.Ceiling((float)stats.InputType.Length / crew.Count);
        float atMachine = stats.Workload / crew.WorkerLoad + machine.Pauses + climbing;
        return stats.OutputPerMachine[0] * 60 / (atMachine + MathF.Max(longest, rounds * all / ways));

        void Carry(int pieces, float distance)
        {
            float seconds = crew.TimeToCarry(distance), times = MathF.Ceiling(pieces / crew.Capacity);
            ways += times;
            longest = MathF.Max(longest, seconds);
            all += seconds * times;
        }
    }
}
