using Art.Workshops;
using Engine.World;
using Qel.Workers;

namespace Qel.Production;

/// <summary>Brings the long saw's load from the pile, with the orc who fetched it and with its mate, if that one is free to come along.</summary>
sealed class Trolley : Look
{
    Link<Worker> driver, mate;

    /// <summary>Who has gone for the load.</summary>
    public Worker? Driver { get => driver.Target; set => driver = value; }
    public Worker? Mate { get => mate.Target; set => mate = value; }
    public bool IsRolling { get => field && Driver != null; set; }

    protected override void Draw(View view)
    {
        if (!IsRolling) return;
        view.Draw(LongSaw.Trolley, Driver!.Owner.Place);
        if (Mate is { } second) view.Draw(LongSaw.Trolley, second.Owner.Place);
    }
}
