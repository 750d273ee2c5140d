using Qel.Data;
using Qel.Orders;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>How the player treats customers: he accepts what he has, takes what he gets, and at last loses his patience.</summary>
sealed class Serving
{
    const double Patience = 240, Reaction = 4, FirstReaction = 12;
    readonly Dictionary<(int Order, OrderState State), double> seen = [];

    /// <param name="isNew">He still reads what customers say.</param>
    public void Move(Scope world, double now, bool isNew)
    {
        var orders = world.Get<OrderManager>();
        if (world.Get<ResourceAreaManager>().GetResourceAreaByType(StageType.Order) is not OrderArea well) return;
        foreach (var point in well.DeliveryPoints)
        {
            if (point.Order is not { } order) continue;
            seen.TryAdd((order.OrderNumber, order.State), now);
            double waited = now - seen[(order.OrderNumber, order.State)];
            if (waited < (isNew ? FirstReaction : Reaction)) continue;
            if (order.IsFulfilled) point.ClaimOrderReward();
            else if (well.WorkerCount > 0 && orders.CanAcceptOrder(order)) orders.Confirm(order);
            else if (well.WorkerCount > 0 && waited > Patience) orders.Decline(order);
        }
    }
}
