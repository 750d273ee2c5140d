using Engine.Geometry;
using Qel.Data;
using Qel.Orders;
using Qel.Production;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>How the player deals with his orcs: cards go where hands are missing, then onto equal ones, and empty places borrow from full ones.</summary>
sealed class Staffing(Game game, Scope world)
{
    const int WorkersForCarrier = 4, MostTries = 20, MostMoves = 6;
    const float Yard = 4;
    readonly WorkerDrag hand = world.Get<WorkerDrag>();
    readonly ActionBar bar = world.Get<ActionBar>();
    readonly WorkerManager clan = world.Get<WorkerManager>();
    readonly List<ResourceArea> areas = [.. world.Get<ResourceAreaManager>().ResourceAreas.Where(area => area.CanBeStaffed)];

    public void Move()
    {
        for (int moves = 0; moves < MostMoves; moves++)
            if (!PlaceCard()) break;
        foreach (var area in areas)
            if (area.WorkerCount == 0 && areas.MaxBy(other => other.WorkerCount) is { WorkerCount: > 1 } full) Put(full.Workers[0], area);
        if (clan.CurrentWorkerCount == 1) ShareOne();
    }

    /// <summary>Sends somebody to a stage: who waits as a card, or else one from where there are most.</summary>
    public void Send(StageType stage)
    {
        if (areas.Find(area => area.Stage?.StageType == stage) is not { IsFullWorker: false } goal) return;
        var orc = bar.ActionSlots.FirstOrDefault(slot => !slot.IsEmpty)?.Item ?? (IWorker?)areas.Where(area => area != goal).MaxBy(area => area.WorkerCount)?.Workers.FirstOrDefault();
        if (orc != null) Put(orc, goal);
    }

    /// <summary>The first that can go anywhere, beginning with the lowest level.</summary>
    bool PlaceCard()
    {
        foreach (var slot in bar.ActionSlots.Where(slot => !slot.IsEmpty).OrderBy(slot => slot.Level))
            if (Place(slot.Item)) return true;
        return false;
    }

    bool Place(WorkerItem card) => PlaceToWork() is { } area && Put(card, area) || clan.CanMerge(card.Level) && Merge(card);

    /// <summary>Carriers first where customers wait, then the place with the fewest orcs for its size.</summary>
    ResourceArea? PlaceToWork()
    {
        var free = areas.FindAll(area => !area.IsFullWorker);
        int workers = areas.Sum(area => area.WorkerCount);
        if (free.Find(area => area is OrderArea) is { } well && (well.WorkerCount == 0 && workers > 0 || WorkersForCarrier * well.WorkerCount < workers - well.WorkerCount)) return well;
        return free.MinBy(area => (area.WorkerCount / (float)area.MaxWorker, -(area.Stage?.ProductValue ?? 0)));
    }

    bool Merge(WorkerItem card)
    {
        foreach (var worker in clan.Workers)
            if (worker.Level == card.Level && !worker.IsTemporary) return hand.Lift(card) && hand.Release(Over(worker.Owner.Position + new Vector3(0, 0.7f, 0)));
        var other = bar.ActionSlots.FirstOrDefault(slot => slot.Item != card && slot.Level == card.Level);
        if (other == null) return false;
        bar.Carry(card, other.CenterOnScreen);
        bar.Drop(card, other.CenterOnScreen);
        return true;
    }

    /// <summary>Looks for a spot in the yard where the orc would go to work there, and not into somebody who is like him.</summary>
    bool Put(IWorker orc, ResourceArea area)
    {
        if (!hand.Lift(orc)) return false;
        for (int i = 0; i < MostTries; i++)
        {
            var spot = area.Owner.Position + game.LooksRandom.OnCircle(Yard * i / MostTries);
            hand.Carry(Over(spot));
            if (hand.Area == area && hand.Target == null) return hand.Release(Over(spot));
        }
        hand.Release(null);
        return false;
    }

    /// <summary>One orc alone cuts wheat first, and carries it when there is enough.</summary>
    void ShareOne()
    {
        if (areas.Find(area => area is OrderArea) is not { } well || areas.Find(area => area.ProductType == ResourceType.Wheat) is not { } field) return;
        bool isReady = world.Get<OrderManager>().Orders.Exists(order => order is { IsConfirmed: true, IsFulfilled: false } || world.Get<OrderManager>().CanAcceptOrder(order));
        var (from, to) = isReady ? (field, well) : (well, field);
        if (from.WorkerCount > 0) Put(from.Workers[0], to);
    }

    static Ray Over(Vector3 place) => new(place + new Vector3(0, 40, 0), -Vector3.UnitY);
}
