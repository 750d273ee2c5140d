using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Features;

/// <summary>Fetches what was set aside for the next weapon, hammers on it with the others, and dozes while nothing is ordered.</summary>
sealed class Smith() : Worker(WorkerType.UseMachine)
{
    [Inject] readonly ResourceAreaManager areas = null!;

    /// <summary>What he fetches or carries.</summary>
    public ResourceType Errand { get; private set; }
    public MilitaryMachine Anvil => Forge.Machine;
    /// <summary>He sleeps where he hammers.</summary>
    public override Vector3 RestPosition => Anvil.StationOf(Number);
    MilitaryArea Forge => (MilitaryArea)ResourceArea!;

    public override bool IsAtWork => Animation.IsWorking;
    protected override Vector3? Focus => IsAtWork || WorkerStatus == WorkerStatus.Storing ? Anvil.Owner.Position : null;

    protected override TreeTask CreateBrain() => new Repeat(new Selector(
        new Sequence(
            new WorkerMachineDetectDuty(this), new WorkerMove(this), new SmithCollect(this),
            new WorkerMove(this), new SmithDeliver(this)),
        new Sequence(new SmithReturn(this), new WorkerMove(this), new SmithHammer(this), new WorkerDoze(this))));

    public override Vector3? WorkerDetectTarget()
    {
        Forget();
        var lacking = ResourceType.None;
        foreach (var (type, count) in Anvil.Formula)
        {
            int missing = count - Forge.Stock.CountOf(type) - OnTheirWay(type);
            if (missing <= 0) continue;
            var piles = areas.FindResourceAreaByProduct_ForSpecialArea(type, Owner.Position)?.GetStorage(type);
            if (piles?.GetStorageHasProduct() is { } pile) return GoFor(type, Math.Min(missing, Capacity), pile);
            lacking = type;
        }
        if (lacking != ResourceType.None) ShowInfo(WorkerState.LackResource, lacking);
        else HideInfo();
        return null;
    }

    Vector3 GoFor(ResourceType type, int count, Storage pile)
    {
        Errand = type;
        Reservation = Forge.Stock.ReservationOf(type);
        TargetCollectAmount = count;
        StorageTarget = pile;
        ShowInfo(WorkerState.LackResource, type);
        return pile.CollectPositionAtStorageByIndex(pile.RegistryWorkerGettingProduct(this));
    }

    int OnTheirWay(ResourceType type)
    {
        int count = 0;
        foreach (var worker in Forge.Workers)
            if (((Smith)worker).Errand == type) count += worker.Hands.Count > 0 ? worker.Hands.Count : (int)worker.TargetCollectAmount;
        return count;
    }

    /// <summary>His way is over, or was for nothing.</summary>
    public void Forget()
    {
        StorageTarget?.Leave(this);
        StorageTarget = null;
        Reservation = null;
        Errand = ResourceType.None;
    }

    /// <summary>What he carries stays with the forge, since its pile may be full again by now.</summary>
    protected override void Despawned()
    {
        while (Hands.Count > 0)
        {
            var product = Hands.GiveTop();
            Forge.Stock.Add(product.ProductType, 1);
            if (product.IsRunning) product.Owner.ReturnToPool();
        }
        Forget();
        base.Despawned();
    }
}
