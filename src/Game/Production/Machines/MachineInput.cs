using Qel.Data;
using Qel.Workers;

namespace Qel.Production;

/// <summary>One product that a machine takes: how much a batch needs, what is there, and what orcs are fetching.</summary>
sealed class MachineInput(ResourceType resourceType)
{
    readonly List<(Link<Worker> Worker, int Count)> promised = [];

    public ResourceType ResourceType => resourceType;
    public int Count { get; set; }
    /// <summary>How much is there, with what is still in the air.</summary>
    public int Held { get; private set; }
    public int Landed { get; private set; }
    public bool IsComplete => Landed >= Count;

    /// <summary>What nobody has gone for yet.</summary>
    public int Missing
    {
        get
        {
            int missing = Count - Held;
            foreach (var (worker, count) in promised)
                if (worker.Target != null) missing -= count;
            return missing;
        }
    }

    /// <summary>An orc goes for some of it. Whatever it had promised before is forgotten.</summary>
    public void Promise(Worker worker, int count)
    {
        Forget(worker);
        promised.Add((worker, count));
    }

    public void Forget(Worker worker)
    {
        for (int i = promised.Count - 1; i >= 0; i--)
            if (promised[i].Worker.Target is null || promised[i].Worker.Target == worker) promised.RemoveAt(i);
    }

    public void Expect() => Held++;
    public void Land() => Landed++;

    /// <summary>Takes what a batch needs.</summary>
    public void Use()
    {
        Held -= Count;
        Landed -= Count;
    }
}
