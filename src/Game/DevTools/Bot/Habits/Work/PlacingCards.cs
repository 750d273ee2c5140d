/*
 * Empties the action bar card by card, lowest level first. Place looks for work for a card before
 * it looks for an equal to merge with, first among the workers and then on the bar. After each
 * success Act starts over with a fresh look at the bar, until no card can be placed or the limit
 * of moves is reached.
 */
using Qel.Orders;
using Qel.Production;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>Carries cards to where hands are missing, or else onto orcs of their level.</summary>
sealed class PlacingCards : Habit
{
    const int WorkersForCarrier = 4, MostMoves = 6;
    [Inject] readonly ActionBar bar = null!;
    [Inject] readonly WorkerManager clan = null!;
    [Inject] readonly ResourceAreaManager areas = null!;

    public override void Act()
    {
        for (int moves = 0; moves < MostMoves && PlaceLowest(); moves++) Bot.ClearScreen();
    }

    bool PlaceLowest()
    {
        foreach (var slot in bar.ActionSlots.Where(slot => !slot.IsEmpty).OrderBy(slot => slot.Level))
            if (Place(slot.Item)) return true;
        return false;
    }

    bool Place(WorkerItem card)
    {
        if (PlaceToWork() is { } area) Hand.Put(card, area);
        else if (!clan.CanMerge(card.Level)) return false;
        else if (clan.Workers.FirstOrDefault(worker => worker.Level == card.Level && worker.CanBeMoved) is { } equal) Hand.Merge(card, equal);
        else if (bar.ActionSlots.FirstOrDefault(slot => slot.Item != card && slot.Level == card.Level) is { } other) Hand.Merge(card, other.Item);
        else return false;
        return true;
    }

    /// <summary>Carriers first where customers wait, then the place with the fewest orcs for its size.</summary>
    ResourceArea? PlaceToWork()
    {
        var open = areas.ResourceAreas.Where(area => area.CanBeStaffed).ToList();
        var free = open.FindAll(area => !area.IsFullWorker);
        int makers = open.Where(area => area is not OrderArea).Sum(area => area.WorkerCount);
        // With 8 makers, one carrier gives 4 < 8, so the well comes first; with two, 8 < 8 fails
        // and the other rule decides.
        if (free.Find(area => area is OrderArea) is { } well && WorkersForCarrier * well.WorkerCount < makers) return well;
        // One orc of four places (0.25) comes before one of two (0.5). On a tie the negative value
        // puts the dearer product first.
        return free.MinBy(area => (area.WorkerCount / (float)area.MaxWorker, -(area.Stage?.ProductValue ?? 0)));
    }
}
