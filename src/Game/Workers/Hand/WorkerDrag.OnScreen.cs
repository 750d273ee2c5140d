using Engine.Geometry;

namespace Qel.Workers;

/// <summary>The hand over the interface, where it carries cards to drop targets. That works in open views, too.</summary>
partial class WorkerDrag
{
    IDropTarget? screenTarget;

    /// <summary>The target under the pointer, if it would take the card. It may light up meanwhile.</summary>
    public IDropTarget? ScreenTarget => Held is OrcCard ? screenTarget : null;
    /// <summary>Whether the card would rise a level there.</summary>
    public bool MergesOnScreen => Held is OrcCard card && screenTarget?.Merges(card) == true;

    public void CarryCard(Vector2 at)
    {
        if (Held is not OrcCard card) return;
        screenTarget = TargetAt(at, takerOf: card);
        Carry(RayFor(card, at));
    }

    /// <param name="at">Null when the drag was broken off.</param>
    public void DropCard(Vector2? at)
    {
        if (Held is not OrcCard card) return;
        if (at is not { } end) Release(null);
        else if (TargetAt(end, takerOf: card) is { } taker)
        {
            int level = card.Level;
            LetGo(isGone: true);
            taker.Take(card, level);
        }
        else if (!Release(RayFor(card, end))) TargetAt(end, takerOf: null)?.Refuse(card);
    }

    Ray? RayFor(OrcCard card, Vector2 at) => card.WorksInWorld ? frame.World.RayAt(at) : null;

    /// <param name="takerOf">Passes over targets that would not take this card, and the card itself.</param>
    IDropTarget? TargetAt(Vector2 at, OrcCard? takerOf)
    {
        for (var element = Game.Screen.Root.FindAt(at); element != null; element = element.Parent)
        {
            if (element is not IDropTarget found) continue;
            if (takerOf == null || element != takerOf && found.Takes(takerOf)) return found;
        }
        return null;
    }
}
