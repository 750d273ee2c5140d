using Art.Figures;
using Qel.App;
using Qel.Production;

namespace Qel.Workers;

/// <summary>Harvests beds, trees and rocks.</summary>
sealed class ResourceWorker() : Worker(WorkerType.UseHand)
{
    [Inject] readonly ParticleInstanceManager effects = null!;
    [Inject] readonly AudioManager audio = null!;
    ResourceNode? queue;

    /// <summary>What it works on, or is on its way to.</summary>
    public ResourceNode? ResourceTarget { get; private set; }
    /// <summary>What it is going to pick up from the ground.</summary>
    public Product? RemainingProduct { get; private set; }
    ResourceAreaUseHand? Field => ResourceArea as ResourceAreaUseHand;

    public override bool IsAtWork => WorkerStatus == WorkerStatus.Collecting && RemainingProduct == null && Hands.Count == 0 && Agent.HasArrived;
    protected override Vector3? Focus => WorkerStatus == WorkerStatus.Collecting ? ResourceTarget?.Owner.Position : base.Focus;

    protected override TreeTask CreateBrain() => Trades.Gatherer(this);

    /// <summary>An armful that lies about comes first, then the nearest thing that is free, then whatever lies about.</summary>
    public override Vector3? WorkerDetectTarget()
    {
        ResourceTarget?.Leave(this);
        ResourceTarget = null;
        if (FindRemainProduct(Field?.CountWorthTheWay(this) ?? 1)) return RemainingProduct!.Spot;
        ResourceTarget = Field?.GetResource(this);
        if (ResourceTarget == null) return FindRemainProduct() ? RemainingProduct!.Spot : null;
        LeaveQueue();
        return ResourceTarget.GetWorkerPosition(this);
    }

    void LeaveQueue()
    {
        queue?.RemoveWorkerWaiting(this);
        queue = null;
    }

    /// <summary>Where it waits until something is free, if one can queue for such things.</summary>
    public Vector3? FindWaitingPosition()
    {
        if (Field is { HasInfiniteResource: true }) queue ??= Field.Nodes.GetResourceForWaitingWorker(this);
        return queue?.GetWaitingPosition(this);
    }

    /// <summary>Claims the nearest thing that lies about. False when there is nothing.</summary>
    /// <param name="armful">How many must lie together for him to come.</param>
    public bool FindRemainProduct(int armful = 1) => (RemainingProduct = Field?.GetRemainProduct(Owner.Position, armful)) != null;

    public void PickUpRemainProduct()
    {
        if (RemainingProduct is { } product) Field!.Give(product, this);
        RemainingProduct = null;
    }

    /// <summary>Hits what it works on. One hears it nearby, and leaves or sparks fly where there are any.</summary>
    public override void HitTarget()
    {
        if (ResourceTarget is not { } node) return;
        node.OnDamaged();
        bool waters = Craft == KitchenCrafts.Water;
        audio.PlaySFX(waters ? "Watering" : node.Kind.Sound, 0.5f, node.Owner.Position);
        if (waters) effects.Spawn("Watering", node.Owner.Position + Vector3.UnitY);
        else if (node.Kind.Effect is var (burst, height)) effects.Spawn(burst, node.Owner.Position + height * Vector3.UnitY);
    }

    /// <summary>Begins the next hit on its node. A dry bed gets water first, unless one hit is all it takes.</summary>
    public void Strike(ResourceNode node)
    {
        Craft = node is { IsDry: true, IsLoose: false } ? KitchenCrafts.Water : UsualCraft;
        if (node.IsLoose) Animation.WorkerAttackLastHit();
        else Animation.WorkerAttack();
    }

    public override void HitTargetForTheLastTime()
    {
        HitTarget();
        ResourceTarget?.TakeLastHit(this);
    }

    protected override void Despawned()
    {
        ResourceTarget?.Leave(this);
        LeaveQueue();
        if (RemainingProduct is { } product && Owner.IsAlive) Field?.LayDown(product);
        ResourceTarget = null;
        RemainingProduct = null;
        base.Despawned();
    }
}
