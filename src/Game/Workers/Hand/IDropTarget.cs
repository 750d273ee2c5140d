namespace Qel.Workers;

/// <summary>
/// An element of the interface on which an orc can be dropped, a card or one of the map: a place of a bar, a branch, a floor, an equal orc.
/// It must be solid, or hold something solid. Of several that lie in one another, the innermost that takes the orc gets it.
/// </summary>
interface IDropTarget
{
    bool Takes(IWorker orc);

    /// <summary>Whether the orc would rise a level here. The hand shows that before the drop.</summary>
    bool Merges(IWorker orc) => false;

    /// <summary>The orc has left its old place by now.</summary>
    /// <param name="level">The level that it had there.</param>
    void Take(IWorker orc, int level);

    /// <summary>The orc who is here. Nobody has to be told why he stays.</summary>
    IWorker? Resident => null;

    /// <summary>Says why another orc who was dropped here is back in its old place.</summary>
    string? WhyNot(IWorker orc) => null;
}
