using Qel.Production;
using Qel.Workers;

namespace Tests;

/// <summary>Fails when an orc does nothing for some seconds and has no reason for it.</summary>
sealed class IdleWatch(TestWorld world)
{
    const int Patience = 8;
    readonly Dictionary<Worker, (object Doing, int Seconds)> seen = [];

    /// <summary>To be called once a second.</summary>
    public void Look()
    {
        foreach (var worker in world.Get<WorkerManager>().Workers)
        {
            var doing = (worker.Owner.Position, worker.Hands.Count, (worker as ResourceWorker)?.ResourceTarget?.Progress);
            var (before, seconds) = seen.GetValueOrDefault(worker);
            bool isSame = doing.Equals(before) && ReasonToWait(worker) == null;
            seen[worker] = (doing, isSame ? seconds + 1 : 0);
            Assert.True(seconds < Patience, $"{worker.Owner.Path} at {worker.Owner.Position} is {worker.WorkerStatus}, holds {worker.Hands.Count} and does nothing.");
        }
    }

    static string? ReasonToWait(Worker worker)
    {
        if (worker.Bubble.BubbleState == WorkerState.StorageFull) return worker.ResourceArea!.GetStorage()!.IsAllStoragesFull ? "no room" : null;
        return worker.ResourceArea is ResourceAreaUseHand field && !field.Nodes.Resources.Any(node => node.CanCollect) ? "nothing to harvest" : null;
    }
}
