using Qel.Data;
using Qel.Orders;
using Qel.Production;

namespace Qel.Workers;

/// <summary>Brings customers what they have ordered. Those who were accepted first are served first.</summary>
sealed class OrderWorker() : Worker(WorkerType.Order)
{
    [Inject] readonly OrderManager orders = null!;
    [Inject] readonly ResourceAreaManager areas = null!;

    /// <summary>For which it fetches or carries.</summary>
    public Order? Order { get; private set; }
    public ResourceType ResourceTypeFocusing { get; private set; }

    public override Vector3 RestPosition => IsTemporary ? Porter.StartPosition : base.RestPosition;
    Porter Porter => ((OrderArea)ResourceArea!).Porter;
    /// <summary>A porter has the first choice while he is hired, and sleeps otherwise.</summary>
    bool MayWork => IsTemporary ? Porter.PorterWorking : !Porter.IsLooking;

    protected override TreeTask CreateBrain() => Trades.Carrier(this);

    public override Vector3? WorkerDetectTarget()
    {
        Forget();
        if (!MayWork) return null;
        var lacking = ResourceType.None;
        foreach (var order in orders.ConfirmedOrders)
            foreach (var wanted in order.Requirements)
            {
                int missing = order.MissingOf(wanted) - OnTheirWay(order, wanted.ResourceType);
                if (missing <= 0) continue;
                if (FindPile(order, wanted.ResourceType) is { } pile) return GoFor(order, wanted.ResourceType, Math.Min(missing, Capacity), pile);
                if (lacking == ResourceType.None) lacking = wanted.ResourceType;
            }
        if (lacking != ResourceType.None) ShowInfo(WorkerState.LackResource, lacking);
        else HideInfo();
        return null;
    }

    Storage? FindPile(Order order, ResourceType type) => order.ReservationOf(type) == null ? null
        : areas.FindResourceAreaByProduct_ForSpecialArea(type, Owner.Position)?.GetStorage(type)?.GetStorageHasProduct();

    Vector3 GoFor(Order order, ResourceType type, int count, Storage pile)
    {
        Order = order;
        ResourceTypeFocusing = type;
        Reservation = order.ReservationOf(type);
        TargetCollectAmount = count;
        StorageTarget = pile;
        ShowInfo(WorkerState.Delivering);
        return pile.CollectPositionAtStorageByIndex(pile.RegistryWorkerGettingProduct(this));
    }

    /// <summary>At one side of a customer or the other, where nobody hides him.</summary>
    public Vector3 PlaceBeside(Vector3 customer) => customer + new Vector3(Number % 2 == 0 ? 1.1f : -1.1f, 0, -0.3f * (Number / 2));

    /// <summary>What other carriers fetch or bring for the same purpose.</summary>
    int OnTheirWay(Order order, ResourceType type)
    {
        int count = 0;
        foreach (var worker in ResourceArea!.Workers)
            if (worker is OrderWorker other && other != this && other.Order == order && other.ResourceTypeFocusing == type)
                count += Math.Max(other.Hands.Count, (int)other.TargetCollectAmount);
        return count;
    }

    /// <summary>It has got what the pile gives, which may be less than it came for.</summary>
    public void SetOut() => TargetCollectAmount = Hands.Count;

    /// <summary>Its way is over, or was for nothing.</summary>
    public void Forget()
    {
        Reservation?.Return(Hands.Count);
        Hands.RemoveProductsInHand();
        StorageTarget?.Leave(this);
        Order = null;
        ResourceTypeFocusing = ResourceType.None;
        Reservation = null;
        StorageTarget = null;
        TargetCollectAmount = 0;
    }

    protected override void Despawned()
    {
        Forget();
        base.Despawned();
    }
}
