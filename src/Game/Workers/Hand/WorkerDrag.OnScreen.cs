using Engine.Geometry;

namespace Qel.Workers;

/// <summary>The hand over the interface, where it carries orcs to drop targets. That works in open views, too.</summary>
partial class WorkerDrag
{
    IDropTarget? screenTarget;

    /// <summary>The target under the pointer, if it would take the orc. It may light up meanwhile.</summary>
    public IDropTarget? ScreenTarget => Held != null ? screenTarget : null;
    /// <summary>Whether the orc would rise a level there.</summary>
    public bool MergesOnScreen => Held is { } orc && screenTarget?.Merges(orc) == true;

    public void Carry(Vector2 at)
    {
        if (Held is not { } orc) return;
        screenTarget = TargetAt(at, takerOf: orc);
        Carry(RayAt(at));
    }

    /// <param name="at">Null when the drag was broken off.</param>
    public void Drop(Vector2? at)
    {
        if (Held is not { } orc || at is not { } end) Release(null);
        else if (TargetAt(end, takerOf: orc) is { } taker)
        {
            int level = orc.Level;
            LetGo(isGone: true);
            taker.Take(orc, level);
        }
        else if (!Release(RayAt(end)) && TargetAt(end, takerOf: null) is { } refusing && refusing.Resident != orc && refusing.WhyNot(orc) is { } reason)
            frame.Layers.Tips.Remark((Element)refusing, reason);
    }

    Ray? RayAt(Vector2 at) => WorksOnMap ? frame.World.RayAt(at) : null;

    /// <param name="takerOf">Passes over targets that would not take this orc.</param>
    IDropTarget? TargetAt(Vector2 at, IWorker? takerOf)
    {
        for (var element = Game.Screen.Root.FindAt(at); element != null; element = element.Parent)
            if (element is IDropTarget found && (takerOf == null || found.Takes(takerOf))) return found;
        return null;
    }
}
