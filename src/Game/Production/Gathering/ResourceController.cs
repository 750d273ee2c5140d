using Engine.Tools;
using Qel.Data;
using Qel.Workers;

namespace Qel.Production;

/// <summary>All nodes of a stage: gives them their level, remembers which are bare, and finds the next one for an orc.</summary>
sealed class ResourceController(ResourceAreaUseHand area, IReadOnlyList<int> rebornTimes) : Component
{
    [Inject] readonly UserData userData = null!;
    readonly List<ResourceNode> resources = [];
    readonly List<ResourceExpansionZone> zones = [];

    /// <summary>The nodes of the open zones.</summary>
    public IReadOnlyList<ResourceNode> Resources => resources;

    /// <summary>The nearest that is free, or else the nearest with room. None when orcs queue for it.</summary>
    public ResourceNode? GetResourceForWorker(Worker worker)
    {
        var nearest = Nearest(worker.Owner.Position, onlyFree: true) ?? Nearest(worker.Owner.Position, onlyFree: false);
        if (nearest == null || nearest.WorkerWaitingCount > 0 && !nearest.ContainWaitingWorker(worker)) return null;
        nearest.WorkerFocusing(worker);
        return nearest;
    }

    /// <summary>Queues an orc at any node that has a queue.</summary>
    public ResourceNode? GetResourceForWaitingWorker(Worker worker)
    {
        var node = Game.Random.Pick(resources);
        if (!node.Kind.HasWaitingList) return null;
        node.RegisterWorkerWaiting(worker);
        return node;
    }

    public void AddExhaustedResource(int id) => userData.AddExhaustedResource(Owner.Name, id);
    public void RemoveExhaustedResource(int id) => userData.RemoveExhaustedResource(Owner.Name, id);

    /// <summary>To be called after the stage has risen.</summary>
    public void UpdateState(bool isUpgrading = true)
    {
        var stage = area.ProductionStage!;
        resources.Clear();
        foreach (var zone in zones)
        {
            zone.UpdateExpansionState(stage.CurrentExpansionLevel, isUpgrading);
            if (zone.IsOpen) resources.AddRange(zone.Resources);
        }
        foreach (var node in resources)
        {
            node.Level = stage.DefaultMachineLevel;
            if (rebornTimes.Count > 0) node.RebornTime = rebornTimes[Math.Min(stage.CurrentLevel, rebornTimes.Count) - 1];
        }
    }

    protected override void Wake()
    {
        Owner.FindBelow(zones);
        UpdateState(isUpgrading: false);
        if (!userData.MapData.AreaDatas.TryGetValue(Owner.Name, out var stored)) return;
        foreach (var node in resources)
            if (node.Kind.Regrows && stored.ExhaustedResources.Contains(node.Id)) node.Exhaust();
    }

    ResourceNode? Nearest(Vector3 from, bool onlyFree)
    {
        var nearest = new Nearest<ResourceNode>();
        foreach (var node in resources)
            if (node.CanCollect && !(onlyFree && node.HasWorkers)) nearest.Offer(node, Vector3.DistanceSquared(node.Owner.Position, from));
        return nearest.Found;
    }
}
