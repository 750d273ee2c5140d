/*
 * Holds two habits that move orcs between places which can be staffed. SharingOrcs fills one empty
 * place a turn from the fullest. SharingOneOrc acts only while the clan has a single worker, and
 * sends it to and fro between wheat field and well as orders require.
 */
using Qel.Data;
using Qel.Orders;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>Lets places without orcs borrow from the fullest.</summary>
sealed class SharingOrcs : Habit
{
    [Inject] readonly ResourceAreaManager areas = null!;

    public override void Act()
    {
        var open = areas.ResourceAreas.Where(area => area.CanBeStaffed).ToList();
        // The lender must have more than one, or the gap would only move to another place.
        if (open.Find(area => area.WorkerCount == 0) is { } empty && open.MaxBy(area => area.WorkerCount) is { WorkerCount: > 1 } full)
            Hand.Put(full.Workers[0], empty);
    }
}

/// <summary>Lets an orc who is alone cut wheat first, and carry it when there is enough.</summary>
sealed class SharingOneOrc : Habit
{
    [Inject] readonly WorkerManager clan = null!;
    [Inject] readonly ResourceAreaManager areas = null!;
    [Inject] readonly OrderManager orders = null!;

    public override void Act()
    {
        if (clan.CurrentWorkerCount != 1) return;
        var open = areas.ResourceAreas.Where(area => area.CanBeStaffed).ToList();
        var well = open.Find(area => area is OrderArea);
        var field = open.Find(area => area.ProductType == ResourceType.Wheat);
        if (well == null || field == null) return;
        // Carrying is due if a confirmed order is still unfulfilled, or if any could be accepted
        // now.
        bool isReady = orders.Orders.Exists(order => order is { IsConfirmed: true, IsFulfilled: false } || orders.CanAcceptOrder(order));
        var (from, to) = isReady ? (field, well) : (well, field);
        // An orc already where it is needed leaves from empty, so nothing moves.
        if (from.WorkerCount > 0) Hand.Put(from.Workers[0], to);
    }
}
