using Engine.Injection;
using Qel.Data;
using Qel.Orders;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>How the player treats customers: he accepts what he has, takes what he gets, and at last loses his patience.</summary>
sealed class Serving
{
    const double Patience = 240, Reaction = 6;
    readonly Dictionary<(int Order, OrderState State), double> seen = [];

    public void Move(Scope world, double now)
    {
        var orders = world.Get<OrderManager>();
        if (world.Get<ResourceAreaManager>().GetResourceAreaByType(StageType.Order) is not OrderArea well) return;
        foreach (var point in well.DeliveryPoints)
        {
            if (point.Order is not { } order) continue;
            seen.TryAdd((order.OrderNumber, order.State), now);
            double waited = now - seen[(order.OrderNumber, order.State)];
            if (waited < Reaction) continue;
            if (order.IsFulfilled) point.ClaimOrderReward();
            else if (well.WorkerCount > 0 && orders.CanAcceptOrder(order)) orders.Confirm(order);
            else if (well.WorkerCount > 0 && waited > Patience) orders.Decline(order);
        }
    }
}
