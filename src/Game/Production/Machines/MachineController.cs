using Qel.Workers;

namespace Qel.Production;

/// <summary>All machines of a stage, and who works at which.</summary>
sealed class MachineController(ResourceAreaUseMachine area) : Component
{
    readonly List<Machine> machines = [];

    /// <summary>All machines, with those that the stage does not have yet.</summary>
    public List<Machine> Machines => machines;

    /// <summary>Whether a machine is the first one where nobody works.</summary>
    public bool IsFirstEmpty(Machine machine) => machine == machines.Find(other => other is { CanUse: true, Workers.Count: 0 });

    /// <summary>The machine of an orc. Whoever has none gets an empty one, or else one with room. An orc may be moved to another one at any time.</summary>
    public Machine? RegisterWorkerWithMachine(Worker worker)
    {
        foreach (var machine in machines)
            if (machine.Workers.Contains(worker)) return machine;
        var found = machines.Find(machine => machine is { CanUse: true, Workers.Count: 0 })
            ?? machines.Find(machine => machine is { CanUse: true, IsFull: false });
        found?.AddWorker(worker);
        return found;
    }

    /// <summary>An orc has left. Machines where nobody is left get help from those with several.</summary>
    public void RemoveWorker(Worker worker)
    {
        foreach (var machine in machines) machine.RemoveWorker(worker);
        FindWorkerForMachine();
    }

    /// <summary>Gives each machine its level.</summary>
    /// <param name="isUpgrading">Lets the player see what is new.</param>
    public void LoadMachineData(bool isUpgrading)
    {
        int[] levels = area.ProductionStage!.MachineLevels;
        for (int i = 0; i < machines.Count; i++)
        {
            bool isNew = i < levels.Length && machines[i].InitData(levels[i]);
            machines[i].Owner.Find<MachineModelController>()!.Show(isUpgrading && isNew);
        }
        FindWorkerForMachine();
    }

    protected override void Wake()
    {
        Owner.FindBelow(machines);
        LoadMachineData(isUpgrading: false);
    }

    void FindWorkerForMachine()
    {
        foreach (var empty in machines)
        {
            if (empty is not { CanUse: true, Workers.Count: 0 }) continue;
            if (machines.Find(machine => machine.Workers.Count > 1) is not { } crowded) return;
            var helper = crowded.Workers.ToList()[1];
            crowded.RemoveWorker(helper);
            empty.AddWorker(helper);
        }
    }
}
