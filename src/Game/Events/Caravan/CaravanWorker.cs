using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Events;

/// <summary>Brings the merchant what his deal asks for.</summary>
sealed class CaravanWorker() : Carrier(WorkerType.Order)
{
    const float Apart = 1.1f;
    [Inject] readonly CaravanDeals deals = null!;

    protected override Vector3? Focus => WorkerStatus == WorkerStatus.Storing ? Area.Owner.Position + CaravanArea.Stand : base.Focus;

    CaravanArea Area => (CaravanArea)ResourceArea!;

    protected override Vector3? FindDuty()
    {
        if (deals.Deal is not { IsAccept: true } deal) return null;
        foreach (var line in deal.Requirements)
            if (Fetch(line, line.ResourceType, line.Missing, reservation: null) is { } place) return place;
        return null;
    }

    protected override Vector3? FindDestination()
    {
        float aside = (Number + 1) / 2 * (Number % 2 == 0 ? Apart : -Apart);
        return Area.Owner.Position + CaravanArea.Counter + new Vector3(aside, 0, 0);
    }

    /// <summary>The merchant takes nothing if his deal no longer stands.</summary>
    protected override void HandOver()
    {
        if (Area.Caravan is not { } caravan) return;
        int taken = deals.Deliver((CaravanData)Client!, Hands.Count);
        for (int i = 0; i < taken; i++) caravan.Take(Hands.GiveTop(), Product.BetweenPieces * i);
    }
}
