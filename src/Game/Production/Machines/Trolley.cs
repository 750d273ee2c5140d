using Art.Workshops;
using Engine.World;
using Qel.Workers;

namespace Qel.Production;

/// <summary>Brings the long saw's load from the pile, with the orc who fetched it and with its mate, if that one is free to come along.</summary>
sealed class Trolley : Look
{
    Link<Worker> driver, mate;

    /// <summary>The orc who fetches the load, or null.</summary>
    public Worker? Driver { get => driver.Target; set => driver = value; }
    public Worker? Mate { get => mate.Target; set => mate = value; }
    public bool IsRolling { get => field && Driver != null; set; }

    /// <summary>To be called for an orc that has other things to do from now on.</summary>
    public void Leave(Worker worker)
    {
        if (Driver == worker) Driver = null;
        if (Mate == worker) Mate = null;
    }

    protected override void Draw(View view)
    {
        if (!IsRolling) return;
        view.Draw(LongSaw.Trolley, Driver!.Owner.Place);
        if (Mate is { } second) view.Draw(LongSaw.Trolley, second.Owner.Place);
    }
}
