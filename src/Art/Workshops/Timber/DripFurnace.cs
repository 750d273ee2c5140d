/*
 * Melts ore in a sleeping dragon, whose belly is the furnace and whose mouth lets a drop of tin
 * fall into a pot. Build makes the fixed Belly with fire door, chimney and pot, then the head and
 * the drop as parts of their own, which Machine sways and lets fall. Nothing ties the places of
 * mouth, drop, pot and finale to one another, so they have to be changed together.
 */
using Art.Figures;
using Art.Looks;
using static Art.Building.Turns;

namespace Art.Workshops;

/// <summary>A dragon who is fed ore, sleeps it off and drools tin.</summary>
public static class DripFurnace
{
    const int Head = 1, Drop = 2;

    /// <summary>
    /// The drop sets out at 1.05 and falls by 0.55 to 0.5, just above the tin in the pot, whose
    /// surface is at 0.45 + 0.02 = 0.47. Finale is set off at that same spot.
    /// </summary>
    public static readonly Workplace Machine = new("Drip Furnace", Build, new()
    {
        { Head, Sway(Pitch(0.07f), Up(0.03f)) },
        { Drop, Drip(0.7f, Up(-0.55f)) },
    }, seconds: 2)
    {
        Smoke = _ => (Aura.Smoke, new(-0.55f, 2.6f, -0.4f)),
        Fire = new(-0.6f, 0.6f, 0.8f),
        Finale = ("Hit", new(0.65f, 0.5f, 1)),
        Intake = new(Feeding.Throwing, new(-0.55f, 2.3f, -0.4f)),
        Crew = _ => [Station.Left(YardCrafts.ShovelCoal), Station.Right(YardCrafts.HandFan)],
    };

    /// <summary>
    /// The order gives Head and Drop their numbers. The drop is not fastened to the head and
    /// ignores its swaying; it begins at x = 0.65, right under the tongue at 0.55 + 0.1.
    /// </summary>
    static Model Build(int look) => Make.Model(
        mesh => Belly(mesh, look),
        (new(0.55f, 1.45f, 0.1f), mesh => Face(mesh, look)),
        (new(0.65f, 1.05f, 1), mesh => mesh.Nugget(default, new(0.11f, 0.22f, 0.11f), Tin)));

    /// <summary>
    /// Belly and Face both ask here, so that body and head match although they are separate meshes.
    /// Each then shades the colour a little for itself.
    /// </summary>
    static Color ScalesOf(int look) => look switch { 0 => Green, 1 => Red, _ => Purple };

    static void Belly(MeshBuilder mesh, int look)
    {
        var scales = ScalesOf(look);
        Fittings.Floor(mesh, look);
        mesh.Ball(new(-0.35f, 0.9f, -0.2f), new(1, 1, 0.9f), scales);
        Fittings.FireDoor(mesh, new(-0.5f, 0.7f, 0.65f), 0.48f, look == 2 ? Gold : Dough);
        Pieces.Chimney(mesh, new(-0.55f, 1.7f, -0.4f), 0.7f, 0.5f);
        mesh.Bend(0.28f, scales.Shade(0.9f), new(0.4f, 0.3f, -0.7f), new(1.2f, 0.3f, -0.6f), new(1.35f, 0.9f, -0.5f));
        mesh.Nugget(new(1.37f, 1.15f, -0.5f), new(0.24f, 0.32f, 0.1f), Yellow);
        // The wing grows with the look: 0.55, 0.67, then 0.79.
        mesh.Put(new(-1.1f, 1.4f, -0.1f), wing => wing.Box(default, new(0.2f, 0.55f + 0.12f * look, 0.08f), Yellow, 3.5f), lean: 0.6f);
        mesh.Pot(new(0.65f, 0.1f, 0.95f), 7, Iron, (0.24f, 0), (0.36f, 0.35f));
        mesh.Prism(new(0.65f, 0.45f, 0.95f), 0.29f, 0.29f, 0.02f, 7, Tin);
    }

    static void Face(MeshBuilder mesh, int look)
    {
        var scales = ScalesOf(look).Shade(1.1f);
        mesh.Ball(Up(0.25f), new(0.6f, 0.52f, 0.55f), scales);
        mesh.Box(new(0.05f, -0.2f, 0.6f), new(0.8f, 0.38f, 0.65f), scales, 0.85f);
        mesh.Box(new(0.1f, -0.3f, 0.88f), new(0.28f, 0.16f, 0.2f), Pink);
        Faces.Asleep(mesh, new(0, 0.45f, 0.5f), 0.25f, 0.15f);
        foreach (int side in Sides.Both)
        {
            mesh.Nugget(new(0.05f + side * 0.18f, 0.2f, 0.75f), new(0.08f), Ink);
            mesh.Put(new(side * 0.35f, 0.6f, -0.1f), horn => horn.Prism(default, 0.14f, 0, 0.5f, 5, look == 2 ? Gold : Cream), lean: -side * 0.5f);
        }
        // The nightcap and its bobble come with look 1 and stay for look 2.
        if (look == 0) return;
        mesh.Put(Up(0.68f), cap => cap.Prism(default, 0.3f, 0, 0.7f, 6, Blue), lean: -0.3f);
        mesh.Nugget(new(0.22f, 1.38f, 0), new(0.13f), White);
    }
}
