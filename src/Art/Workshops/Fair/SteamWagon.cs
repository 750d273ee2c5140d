/*
 * Drives a teapot on wheels, with a lid that rattles, a rod that goes round and smoke from the
 * spout. Build returns the fixed Teapot, then lid and rod, as the numbers 1 and 2 in Machine
 * expect. Belly, face, lid and intake are all placed from middle; spout, chimney and smoke have
 * fixed places of their own.
 */
using Art.Figures;
using Art.Looks;
using static Art.Building.Turns;

namespace Art.Workshops;

/// <summary>A teapot that believes it is a locomotive. It has never been late.</summary>
public static class SteamWagon
{
    const int Lid = 1, Rod = 2;
    /// <summary>
    /// Has to stay above Machine: static fields are set from top to bottom, and Machine's Intake
    /// reads it at once. Below, it would still be zero there.
    /// </summary>
    static readonly Vector3 middle = new(0.1f, 1.35f, -0.05f);

    /// <summary>
    /// The rod passes four points, each 0.16 from a centre 0.16 above its rest, and doesn't turn
    /// itself. It stays level all the way round, as a coupling rod does.
    /// </summary>
    public static readonly Workplace Machine = new("Steam Wagon", Build, new()
    {
        { Lid, Shiver(Roll(0.12f), 3, Up(0.14f)) },
        {
            Rod, new(0, default), new(0.25f, default, new(0.16f, 0.16f, 0)), new(0.5f, default, Up(0.32f)),
            new(0.75f, default, new(-0.16f, 0.16f, 0)), new(1, default)
        },
    }, seconds: 0.9f)
    {
        Smoke = _ => (Aura.Smoke with { Color = White, Seconds = 1.6f, Hardness = 0.6f, Opacity = 0.9f }, new(1.3f, 2.25f, 0)),
        Intake = new(Feeding.ClimbUpStairs, middle + Up(0.6f)),
        Crew = _ => [Station.Upstairs(KitchenCrafts.StirLevel3), Station.Right(YardCrafts.ShovelCoal)],
    };

    static Model Build(int look) => Make.Model(
        mesh => Teapot(mesh, look),
        (middle + Up(0.65f), mesh => mesh.Pot(default, 8, look == 2 ? Gold : Red, (0.55f, 0), (0.4f, 0.2f), (0.08f, 0.3f), (0.16f, 0.48f))),
        (new(0, 0.2f, 1.05f), mesh => mesh.Box(default, new(1.7f, 0.1f, 0.06f), Steel)));

    static void Teapot(MeshBuilder mesh, int look)
    {
        var china = look switch { 0 => Copper, 1 => Cream, _ => Tin };
        Fittings.Wagon(mesh, look, Red);
        Fittings.Stairs(mesh);
        mesh.Ball(middle, new(0.88f, 0.75f, 0.8f), china, 10);
        mesh.Bend(0.26f, china, new(0.8f, 1.1f, 0), new(1.2f, 1.35f, 0), new(1.28f, 1.8f, 0));
        // Stands on the last point of the spout's bend and ends at 1.8 + 0.42 = 2.22, just below
        // where the smoke begins.
        mesh.Pot(new(1.28f, 1.8f, 0), 7, Iron, (0.15f, 0), (0.3f, 0.3f), (0.24f, 0.42f));
        Faces.Eyes(mesh, middle + new Vector3(0.1f, 0.25f, 0.72f), 0.24f, 0.17f, new(1, 0));
        // Half a moustache for each side. Leaning 1.75 is a bit more than a quarter turn, so both
        // ends droop.
        foreach (int side in Sides.Both)
            mesh.Put(middle + new Vector3(0.1f, -0.05f, 0.8f), half => half.Nugget(Up(0.22f), new(0.1f, 0.28f, 0.08f), Brown), lean: side * 1.75f);
        if (look == 0) return;
        mesh.Put(new(1.35f, 0.1f, 0), catcher => catcher.Box(default, new(0.5f, 0.45f, 1.3f), look == 2 ? Gold : Iron, 0.4f));
        if (look == 2) Fittings.Bunting(mesh, 2.7f, Red);
    }
}
