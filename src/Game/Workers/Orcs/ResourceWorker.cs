using Qel.Production;

namespace Qel.Workers;

/// <summary>Harvests beds, trees and rocks.</summary>
sealed class ResourceWorker() : Worker(WorkerType.UseHand)
{
    /// <summary>What it works on, or is on its way to.</summary>
    public ResourceNode? ResourceTarget { get; private set; }
    /// <summary>What it is going to pick up from the ground.</summary>
    public Product? RemainingProduct { get; private set; }
    ResourceAreaUseHand? Field => ResourceArea as ResourceAreaUseHand;

    protected override Vector3? Focus => WorkerStatus == WorkerStatus.Collecting && ResourceTarget != null ? ResourceTarget.Owner.Position : base.Focus;

    protected override TreeTask CreateBrain() => Trades.Gatherer(this);

    /// <summary>What lies about comes first, then the nearest thing that is free.</summary>
    public override Vector3? WorkerDetectTarget()
    {
        ResourceTarget?.Leave(this);
        ResourceTarget = null;
        if (FindRemainProduct()) return RemainingProduct!.Owner.Position;
        ResourceTarget = Field?.GetResource(this);
        return ResourceTarget?.GetWorkerPosition(this);
    }

    /// <summary>Takes for itself the product that has been lying about for longest. False when there is none.</summary>
    public bool FindRemainProduct() => (RemainingProduct = Field?.GetRemainProduct()) != null;

    public void PickUpRemainProduct()
    {
        if (RemainingProduct is { IsAlive: true } product) Hands.Take(product);
        RemainingProduct = null;
    }

    public override void HitTarget() => ResourceTarget?.OnDamaged(this);

    public override void HitTargetForTheLastTime() => ResourceTarget?.TakeLastHit(this);

    protected override void Despawned()
    {
        ResourceTarget?.Leave(this);
        if (RemainingProduct is { IsAlive: true } product) Field?.LayDown(product);
        (ResourceTarget, RemainingProduct) = (null, null);
        base.Despawned();
    }
}
