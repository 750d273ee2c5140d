using Qel.Data;
using Qel.Workers;

namespace Qel.Events;

/// <summary>Reckons what the orcs do for a deal while nobody watches: afterwards, and beforehand as an estimate.</summary>
sealed class CaravanOffline : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly CaravanEvent kind = null!;
    [Inject] readonly CaravanPart kept = null!;
    [Inject] readonly CaravanDeals deals = null!;
    [Inject] readonly ResourceAreaManager areas = null!;

    /// <summary>Minutes until a deal is full; -1 if nobody makes something that it misses.</summary>
    public float CalculatingProcessTime(CaravanProperties deal)
    {
        float longest = 0;
        foreach (var line in deal.Requirements.Where(line => line.Missing > 0))
        {
            if (RateOf(line) <= 0) return -1;
            longest = MathF.Max(longest, line.Missing / RateOf(line));
        }
        return longest;
    }

    /// <summary>Delivers what was made meanwhile, without paying for it.</summary>
    public OfflinePay? CatchUp(TimeSpan away)
    {
        if (away.TotalSeconds <= kind.Rates.MinOfflineTime || deals.Deal is not { IsAccept: true } deal) return null;
        var pay = new OfflinePay();
        foreach (var line in deal.Requirements)
        {
            long units = deals.Store(line, (int)Math.Min(line.Missing, Math.Round(away.TotalMinutes * RateOf(line))));
            pay.Add(line.Currency, units * line.Reward, units * line.ExpReward);
        }
        return pay.IsEmpty ? null : pay;
    }

    protected override void Wake()
    {
        userData.OnLoadWorld.Subscribe(_ => NoteEstimate()).UntilDestroyed(this);
        Listen<GamePaused>(_ => NoteEstimate());
        Listen<GameQuits>(_ => NoteEstimate());
    }

    /// <summary>Notes how long the deal will take from now on, for the list of events in the main worlds.</summary>
    void NoteEstimate()
    {
        kept.HasProcessingCaravan = deals.Deal != null && !deals.IsPenalty;
        if (!kept.HasProcessingCaravan) return;
        kept.CaravanDateProcessing = Game.Wall.Utc;
        kept.CaravanMinuteProcessing = CalculatingProcessTime(deals.Deal!);
    }

    /// <summary>Whole products a minute.</summary>
    float RateOf(CaravanData line) => MathF.Round(areas.FindResourceArea(line.ResourceType, includeLockedArea: false)?.CalculateProductCount() ?? 0);
}
