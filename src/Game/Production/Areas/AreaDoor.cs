using Qel.Analytics;
using Qel.Workers;

namespace Qel.Production;

/// <summary>
/// What a place on a stage's screen stands for: whoever works there, or room for another one. An orc who is dropped on it fares as if he had been
/// dropped on the map.
/// </summary>
/// <param name="place">Counted from 0.</param>
sealed class AreaDoor(ResourceArea area, int place) : IDropTarget
{
    static readonly Vector3 overHead = new(0, 2, 0);
    readonly WorkerDrag hand = area.Scene.Scope.Get<WorkerDrag>();
    readonly Merging merging = area.Scene.Scope.Get<Merging>();
    readonly Link<Worker> worker = area.Workers.ElementAtOrDefault(place) is { IsTemporary: false } found ? found : null;

    public bool Takes(IWorker orc) => worker.Target != null ? Merges(orc) : hand.Suits(area) && !area.IsFullWorker;
    public bool Merges(IWorker orc) => worker.Target is { } equal && hand.CanMergeInto(equal);
    public IWorker? Resident => worker.Target;
    public string? WhyNot(IWorker orc) => orc.Level == worker.Target?.Level ? "Maximum level reached." : null;

    public void Take(IWorker orc, int level)
    {
        if (worker.Target is { } equal)
        {
            merging.Merge(equal, equal.Owner.Position + overHead, orc is Worker ? MergeType.World : MergeType.Hybrid);
            return;
        }
        area.SpawnWorker(level);
        area.OnWorkerBrought();
    }
}
