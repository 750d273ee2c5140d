using Qel.Data;
using Qel.Events;
using Qel.Orders;
using Qel.Production;
using Qel.Workers;

namespace Tests.Workers;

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
            var progress = ((worker as ResourceWorker)?.ResourceTarget?.Progress, (worker as MachineWorker)?.MachineTarget?.Progress);
            var doing = (worker.Owner.Position, worker.Hands.Count, progress);
            var (before, seconds) = seen.GetValueOrDefault(worker);
            bool isSame = doing.Equals(before) && ReasonToWait(worker) == null;
            seen[worker] = (doing, isSame ? seconds + 1 : 0);
            Assert.True(seconds < Patience,
                $"{worker.Owner.Path} at {worker.Owner.Position} is {worker.WorkerStatus}, holds {worker.Hands.Count} and does nothing.");
        }
    }

    string? ReasonToWait(Worker worker) => worker switch
    {
        { Bubble.BubbleState: WorkerState.StorageFull } => worker.StorageTarget!.HasRoomFor(worker) ? null : "no room",
        { Bubble.BubbleState: WorkerState.LackResource } => worker.Bubble.Products.TrueForAll(IsNowhere) ? "nothing to fetch" : null,
        MachineWorker { MachineTarget.Trolley: { Driver: { } driver } trolley } when trolley.Mate == worker => ReasonToWait(driver),
        MachineWorker { WorkerStatus: WorkerStatus.Already, MachineTarget: { } machine } =>
            machine.Workers.ToList().Exists(other => other.WorkerStatus != WorkerStatus.Already) ? "others are on their way" : null,
        { ResourceArea: ResourceAreaUseHand field } => field.Nodes.Resources.Any(node => node.CanCollect) ? null : "nothing to harvest",
        OrderWorker { Order: not null } carrier when carrier.LookForHigherPriority().IsUnderWay => "something else comes first",
        IdleWorker { Agent.HasArrived: true } => "nobody needs him",
        OrderWorker => world.Get<OrderManager>().ConfirmedOrders.Count == 0 ? "nothing is ordered" : null,
        CaravanWorker => world.Get<CaravanDeals>().Deal is { IsAccept: true } ? null : "no deal stands",
        _ => null,
    };

    bool IsNowhere(ResourceType type) => world.Get<ResourceAreaManager>().GetResourceCountInStorageNotIncludeSpecialItem(type) < 1;
}
