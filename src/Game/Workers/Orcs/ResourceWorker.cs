using Qel.Production;

namespace Qel.Workers;

/// <summary>Harvests beds, trees and rocks.</summary>
sealed class ResourceWorker() : Worker(WorkerType.UseHand)
{
    ResourceNode? queue;

    /// <summary>What it works on, or is on its way to.</summary>
    public ResourceNode? ResourceTarget { get; private set; }
    /// <summary>What it is going to pick up from the ground.</summary>
    public Product? RemainingProduct { get; private set; }
    ResourceAreaUseHand? Field => ResourceArea as ResourceAreaUseHand;

    public override bool IsAtWork => WorkerStatus == WorkerStatus.Collecting && Hands.Count == 0 && Agent.HasArrived;
    protected override Vector3? Focus => WorkerStatus == WorkerStatus.Collecting ? ResourceTarget?.Owner.Position : base.Focus;

    protected override TreeTask CreateBrain() => Trades.Gatherer(this);

    /// <summary>What lies about comes first, then the nearest thing that is free.</summary>
    public override Vector3? WorkerDetectTarget()
    {
        ResourceTarget?.Leave(this);
        ResourceTarget = null;
        if (FindRemainProduct()) return RemainingProduct!.Owner.Position;
        ResourceTarget = Field?.GetResource(this);
        if (ResourceTarget != null) queue = null;
        return ResourceTarget?.GetWorkerPosition(this);
    }

    /// <summary>Where it waits until something is free, if one can queue for such things.</summary>
    public Vector3? FindWaitingPosition()
    {
        if (Field is { HasInfiniteResource: true }) queue ??= Field.Nodes.GetResourceForWaitingWorker(this);
        return queue?.GetWaitingPosition(this);
    }

    /// <summary>Claims the nearest thing that lies about. False when there is nothing.</summary>
    public bool FindRemainProduct() => (RemainingProduct = Field?.GetRemainProduct(Owner.Position)) != null;

    public void PickUpRemainProduct()
    {
        if (RemainingProduct is { } product) Hands.Take(product);
        RemainingProduct = null;
    }

    public override void HitTargetForTheLastTime() => ResourceTarget?.TakeLastHit(this);

    protected override void Despawned()
    {
        ResourceTarget?.Leave(this);
        queue?.RemoveWorkerWaiting(this);
        if (RemainingProduct is { } product && Owner.IsAlive) Field?.LayDown(product);
        (ResourceTarget, RemainingProduct, queue) = (null, null, null);
        base.Despawned();
    }
}
