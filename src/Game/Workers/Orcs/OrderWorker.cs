using Qel.Orders;
using Qel.Production;

namespace Qel.Workers;

/// <summary>Brings customers what they have ordered. Those who were accepted first are served first.</summary>
sealed class OrderWorker() : Carrier(WorkerType.Order)
{
    [Inject] readonly OrderManager orders = null!;
    /// <summary>The order for which it last set out.</summary>
    Order served = null!;

    /// <summary>The order for which it fetches or carries.</summary>
    public Order? Order => (Order?)Client;
    public override Vector3 RestPosition => IsTemporary ? Area.Porter.StartPosition : base.RestPosition;

    /// <summary>A porter has the first choice while he is hired, and sleeps otherwise.</summary>
    protected override bool MayWork => IsTemporary ? Area.Porter.PorterWorking : !Area.Porter.IsLooking;

    protected override Vector3? Focus => WorkerStatus == WorkerStatus.Storing ? Area.DeliveryPoints[served.Id].Owner.Position : base.Focus;

    OrderArea Area => (OrderArea)ResourceArea!;
    Customer? Customer => Area.FindDeliveryPointByOrder(Order!)?.Customer;

    protected override TreeTask CreateBrain() =>
        Trades.Carrier(this, atClient: new Sequence(new WorkerOrderWaitHigherPriority(this), new WorkerOrderStoring(this)));

    protected override Vector3? FindDuty()
    {
        foreach (var order in orders.ConfirmedOrders)
        {
            served = order;
            foreach (var wanted in order.ToFetch)
                if (Fetch(order, wanted.ResourceType, order.MissingOf(wanted), order.ReservationOf(wanted.ResourceType)) is { } place) return place;
        }
        return null;
    }

    /// <summary>Where it hands over its load: at one side of the customer or the other, where nobody hides him.</summary>
    protected override Vector3? FindDestination() => Customer?.Owner.Position + new Vector3(Number % 2 == 0 ? 1.1f : -1.1f, 0, -0.9f * (Number / 2));

    /// <summary>What the customer still misses of all that comes before its own load, and whether others are bringing some of it.</summary>
    public (bool IsMissing, bool IsUnderWay) LookForHigherPriority()
    {
        bool isMissing = false;
        foreach (var wanted in Order!.ToFetch)
        {
            if (wanted.ResourceType == ResourceTypeFocusing) break;
            if (Order.MissingOf(wanted) <= 0) continue;
            isMissing = true;
            if (UnderWayTo(Order, wanted.ResourceType) > 0) return (true, true);
        }
        return (isMissing, false);
    }

    protected override void HandOver()
    {
        if (Customer is not { } customer) return;
        for (int i = 0; Hands.Count > 0; i++) customer.Tray.Take(Hands.GiveTop(), Product.BetweenPieces * i);
    }
}
