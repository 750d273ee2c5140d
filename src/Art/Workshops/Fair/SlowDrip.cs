/*
 * Shows a honey jar with a dipper above it, a drop that stretches but doesn't fall, and a bear
 * waiting below. Build returns the fixed Jar, then the drop and the bear's head, matching the
 * numbers 1 and 2 in Machine's timetables. The bear is split: belly and feet belong to Jar, and
 * only Face moves. Drop, head and belly share x 0.75 and have to be shifted together.
 */
using Art.Figures;
using Art.Looks;
using static Art.Building.Turns;

namespace Art.Workshops;

/// <summary>The drop has been about to fall since spring. The bear can wait.</summary>
public static class SlowDrip
{
    const int Drop = 1, Head = 2;
    /// <summary>
    /// A changed copy of the sparks; Aura.Sparks itself stays as it is for others.
    /// </summary>
    static readonly Plume bees = Aura.Sparks with { Color = Yellow, Way = Up(0.6f), Spread = 0.7f, Radius = 0.09f, Growth = 1, Glow = 0 };

    /// <summary>
    /// Drop and head are timed as a pair. Both take until 0.8 to sink and to rise, then the drop
    /// springs back by 0.9 and the head sags by 0.92, just after it.
    /// </summary>
    public static readonly Workplace Machine = new("Slow Drip", Build, new()
    {
        { Drop, new(0, default), new(0.8f, default, Up(-0.32f)), new(0.9f, default, Up(0.05f)), new(1, default) },
        { Head, new(0, default), new(0.8f, Pitch(-0.45f), Up(0.1f)), new(0.92f, Pitch(0.15f)), new(1, default) },
    }, seconds: 3.5f)
    {
        Smoke = _ => (bees, new(-0.5f, 2.1f, 0)),
        Intake = new(Feeding.Throwing, new(-0.55f, 1.9f, 0)),
        Crew = _ => [Station.Left(KitchenCrafts.HoneyWorking), Station.Right(KitchenCrafts.RotateWheel)],
    };

    static Model Build(int look) => Make.Model(
        mesh => Jar(mesh, look),
        (new(0.75f, 2.45f, 0.35f), mesh => mesh.Pot(Up(-0.3f), 6, Amber, (0.02f, 0), (0.16f, 0.14f), (0.05f, 0.4f), (0.05f, 0.65f))),
        (new(0.75f, 1.35f, 0.2f), mesh => Face(mesh, look)));

    static void Jar(MeshBuilder mesh, int look)
    {
        var foot = new Vector3(-0.55f, 0.7f, 0);
        Fittings.Wagon(mesh, look, Teal);
        mesh.Pot(foot, 9, Gold, (0.45f, 0), (0.7f, 0.45f), (0.66f, 0.85f), (0.45f, 1.1f));
        mesh.Prism(foot + Up(1.1f), 0.55f, 0.55f, 0.14f, 9, look == 0 ? Wood : Cream);
        // Honey starts where the lid ends, at 1.1 + 0.14 = 1.24, and is narrower, so a rim of lid
        // shows around it.
        mesh.Prism(foot + Up(1.24f), 0.44f, 0.44f, 0.02f, 9, Amber);
        mesh.Wheel(foot + new Vector3(0, 0.62f, 0.66f), 0.26f, 0.08f, 6, Cream);
        mesh.Beam(foot + Up(1.1f), new(0.6f, 2.75f, 0.35f), 0.12f, DarkWood);
        for (int i = 0; i < 3; i++) mesh.Roller(new(0.55f + 0.18f * i, 2.75f, 0.35f), 0.22f + 0.06f * (i % 2), 0.13f, Amber, 6);
        // The belly reaches up to 1 + 0.45 = 1.45 and the head turns about 1.35. That overlap
        // hides the neck when the head tilts.
        mesh.Ball(new(0.75f, 1, 0.15f), new(0.48f, 0.45f, 0.42f), Wood);
        foreach (int side in Sides.Both) mesh.Nugget(new(0.75f + side * 0.3f, 0.82f, 0.62f), new(0.18f), DarkWood);
        if (look > 0) mesh.Box(new(0.75f, 0.85f, 0.56f), new(0.25f, 0.4f, 0.06f), White, 1.8f);
        if (look == 2) Fittings.Bunting(mesh, 2.5f, Teal);
    }

    static void Face(MeshBuilder mesh, int look)
    {
        mesh.Ball(Up(0.25f), new(0.42f, 0.38f, 0.38f), Wood.Shade(1.1f));
        mesh.Wheel(new(0, 0.15f, 0.36f), 0.2f, 0.2f, 7, Dough);
        // The snout's front is at 0.36 + 0.2 / 2 = 0.46, so the mouth at 0.47 lies just before it
        // and stays visible.
        mesh.Patch(new(0, 0.1f, 0.47f), 0.18f, 0.16f, Red);
        mesh.Nugget(new(0, 0.28f, 0.46f), new(0.08f), Ink);
        Faces.Eyes(mesh, new(0, 0.45f, 0.28f), 0.16f, 0.1f, new(0, 1));
        foreach (int side in Sides.Both) mesh.Wheel(new(side * 0.32f, 0.58f, 0), 0.15f, 0.12f, 6, look == 2 ? Gold : DarkWood);
    }
}
