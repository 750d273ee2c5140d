/*
 * Checks one world for orcs that stand idle, accepted orders that are never served, and goods set
 * aside beyond what anybody claims. FindFault measures the time since its last call and runs the
 * three checks in that order; the first one that returns a sentence ends the call, and null means
 * that nothing was found. Idle and delivery times live in two dictionaries that are rebuilt from
 * the present state at each check, so the verdicts depend on repeated calls to the same instance.
 */
using Engine.Time;
using Qel.Data;
using Qel.Features;
using Qel.Orders;
using Qel.Production;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>Looks through a world for what no press would show: orcs and orders that get nowhere, and goods that are kept for nobody.</summary>
sealed class Inspection(Scope world, Clock clock)
{
    /// <summary>Seconds: that an orc may stand about without a reason, and that an accepted order may take.</summary>
    const float LongestIdling = 120, LongestDelivery = 900;
    readonly ResourceAreaManager areas = world.Get<ResourceAreaManager>();
    readonly OrderManager orders = world.Get<OrderManager>();
    readonly TradingDockManager dock = world.Get<TradingDockManager>();
    Dictionary<Worker, (Vector3 Place, float Seconds)> idling = [];
    Dictionary<Order, float> delivering = [];
    double lastAsked = clock.Now;

    public Scope World => world;

    /// <summary>What is wrong, if anything.</summary>
    public string? FindFault()
    {
        float seconds = (float)(clock.Now - lastAsked); // game time, which stands during an ad or a drag
        lastAsked = clock.Now;
        return FindIdler(seconds) ?? FindLateOrder(seconds) ?? FindGoodsForNobody();
    }

    string? FindIdler(float seconds)
    {
        var makers = areas.ResourceAreas.Where(area => area is ResourceAreaUseHand or ResourceAreaUseMachine).SelectMany(area => area.Workers);
        // The old dictionary is still read while the new one is built, so an orc that moved or
        // found a reason starts again. First sight counts 0: with looks one second apart, the
        // fault comes when the sum reaches 121.
        idling = makers.Where(orc => !HasReasonToStand(orc)).ToDictionary(orc => orc, orc =>
            (orc.Owner.Position, idling.TryGetValue(orc, out var before) && before.Place == orc.Owner.Position ? before.Seconds + seconds : 0));
        // Without a match, FirstOrDefault yields an entry whose Key is null, which the pattern
        // turns down.
        return idling.FirstOrDefault(entry => entry.Value.Seconds > LongestIdling).Key is { } idler
            ? $"An orc of {idler.ResourceArea!.Owner.Name} is {idler.WorkerStatus}, holds {idler.Hands.Count} and does nothing"
            : null;
    }

    bool HasReasonToStand(Worker orc) =>
        orc.IsAtWork
        || orc.ResourceArea!.GetStorageNotFull() is { IsFull: true } or { KeptFree: > 0 } // for what a thief has taken, until the player has answered
        || orc is MachineWorker { MachineTarget: { } machine } && (machine.IsTurning || machine.Inputs.Exists(IsScarce));

    /// <summary>
    /// A stock that just covers the need is not scarce: of 3 wanted, 2 are too few and 3 are
    /// enough.
    /// </summary>
    bool IsScarce(MachineInput input) => areas.GetResourceCountInStorageNotIncludeSpecialItem(input.ResourceType) < input.Count;

    string? FindLateOrder(float seconds)
    {
        // Unlike idling, the first sight already adds the elapsed seconds. Orders that are no
        // longer confirmed drop out with their time.
        delivering = orders.ConfirmedOrders.ToDictionary(order => order, order => delivering.GetValueOrDefault(order) + seconds);
        return delivering.FirstOrDefault(entry => entry.Value > LongestDelivery).Key is { } late
            ? $"An order for {OrderConfig.RequirementsToString(late.Requirements)} is never served"
            : null;
    }

    string? FindGoodsForNobody()
    {
        // A pile is at fault only above the claims on its product: with 5 claimed, 5 set aside
        // pass and 6 are reported.
        foreach (var area in areas.ResourceAreas)
            foreach (var piles in area.Storages)
                if (piles.BusyProductCount > OwnedOf(piles.ResourceType)) return $"{piles.ResourceType} is set aside for nobody";
        return null;
    }

    float OwnedOf(ResourceType product)
    {
        var cabins = dock.Boats.ToArray().SelectMany(boat => boat?.Cabins ?? []).Where(cabin => cabin.Data.Wanted.ResourceType == product);
        var forge = (MilitaryArea)areas.GetResourceAreaByType(StageType.MilitaryHouse)!;
        var trainees = areas.GetResourceAreaByType(StageType.ArmyBase)!.Workers.OfType<TrainingWorker>();
        // Trainees can share a unit, whose weapons must count once; without Distinct, two orcs of
        // one unit would double the claim and hide stray goods.
        var weapons = trainees.Select(orc => orc.Unit).Distinct().SelectMany(unit => unit?.Config.Items ?? []);
        return orders.ConfirmedOrders.Sum(order => order.ReservationOf(product)?.Count ?? 0)
            + cabins.Sum(cabin => cabin.Reservation?.Count ?? 0)
            + forge.Queue.NeedOf(product)
            + weapons.Where(weapon => weapon.ResourceType == product).Sum(weapon => weapon.Count);
    }
}
