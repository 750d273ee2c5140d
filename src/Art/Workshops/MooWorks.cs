/*
 * Runs a dairy built as a cow: a barn on four legs with an udder, a nodding head and a swaying
 * tail. Build returns the fixed Body, then Face and Tassel, which are the parts 1 and 2 that
 * Machine moves. The barn grows by 0.1 with each look, and Body, the head's place and the smoke
 * each work that out for themselves, so a change of the step must be made in all three.
 */
using Art.Figures;
using Art.Looks;

namespace Art.Workshops;

/// <summary>A dairy that leaves no doubt about what it is. The cows are inside and find it flattering.</summary>
public static class MooWorks
{
    const int Head = 1, Tail = 2;

    public static readonly Workplace Machine = new("Moo Works", Build, new()
    {
        {
            Head, new(0, default), new(0.2f, Turns.Pitch(0.2f)), new(0.35f, default), new(0.5f, Turns.Pitch(0.2f)),
            new(0.7f, Turns.Yaw(0.35f)), new(1, default)
        },
        { Tail, Turns.Sway(Turns.Roll(0.5f)) },
    }, seconds: 2.4f)
    {
        // Keeps the smoke 0.75 above the barn's top at each look: 2.7 against 1.95, 2.9 against
        // 2.15.
        Smoke = look => (Aura.Vapour, new(-0.7f, 2.7f + 0.1f * look, -0.35f)),
        Intake = new(Feeding.Throwing, new(0.95f, 1.4f, 0.9f)),
        Crew = _ => [Station.Left(KitchenCrafts.CowRelax), Station.Right(Crafts.Scatter)],
    };

    static Model Build(int look) => Make.Model(
        mesh => Body(mesh, look),
        (new(0.95f, 1.75f + 0.1f * look, 0.35f), mesh => Face(mesh, look)),
        (new(-1.3f, 1.85f, -0.1f), Tassel));

    static void Tassel(MeshBuilder mesh)
    {
        mesh.Beam(Vector3.Zero, new(-0.25f, -0.85f, 0.1f), 0.1f, Paper);
        mesh.Nugget(new(-0.28f, -0.95f, 0.1f), new(0.13f, 0.2f, 0.13f), Ink);
    }

    static void Body(MeshBuilder mesh, int look)
    {
        float top = 1.95f + 0.1f * look;
        mesh.Box(new(0, -0.1f, 0), new(2.7f, 0.22f, 1.9f), look == 0 ? Soil : DarkStone, 0.96f);
        // The sign of x * z picks the colour, so legs across from each other match: (-1, -0.55)
        // and (1, 0.55) are both Pearl, the other two dark.
        foreach (float x in (ReadOnlySpan<float>)[-1, 1])
            foreach (float z in (ReadOnlySpan<float>)[-0.55f, 0.55f]) mesh.Box(new(x, 0.1f, z), new(0.42f, 0.85f, 0.42f), x * z > 0 ? Pearl : Ink.Shade(1.2f));
        // Starts at 0.8 and is top - 0.8 high, so it ends at top whatever the look. Legs go up to
        // 0.95 and vanish into it.
        mesh.Box(new(0, 0.8f, 0), new(2.5f, top - 0.8f, 1.55f), Pearl, 0.94f);
        ReadOnlySpan<(float, float, float, float)> spots = [(-0.75f, 1.45f, 0.7f, 0.55f), (0.2f, 1.2f, 0.5f, 0.42f), (-0.2f, 1.75f, 0.4f, 0.25f)];
        // The wall's front is at 1.55 / 2 = 0.775, and 0.79 keeps the spots just before it.
        foreach (var (x, y, width, height) in spots)
            mesh.Patch(new(x, y, 0.79f), width, height, Ink.Shade(1.1f));
        mesh.Box(new(-0.5f, top, -0.2f), new(0.9f, 0.02f, 0.6f), Ink.Shade(1.1f));
        mesh.Prism(new(0, 0.55f, 0.35f), 0.22f, 0.42f, 0.3f, 7, Pink); // the taps
        foreach (float x in (ReadOnlySpan<float>)[-0.2f, 0.2f]) mesh.Box(new(x, 0.4f, 0.5f), new(0.12f, 0.2f, 0.12f), Pink.Shade(0.9f));
        mesh.Put(new(0, 0.1f, 0.75f), can => Can(can), size: 0.9f);
        if (look > 0) foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-1.45f, 0.85f), (-1.05f, 1.1f)]) mesh.Put(new(x, 0, z), Can);
        if (look > 0) Pieces.Chimney(mesh, new(-0.7f, top, -0.35f), 0.7f);
        // Raised by 0.02, the thickness of the dark spot on the back, so that roof and spot don't
        // share a plane.
        if (look == 2) mesh.OldRoof(new(-0.1f, top + 0.02f, 0), new(1.7f, 0.6f, 1.9f), Blue, Pearl);
    }

    static void Can(MeshBuilder mesh)
    {
        // Three pieces stacked without gaps: up to 0.34, 0.46 and 0.54. Only the lid has a top, as
        // each lower piece is covered by the next.
        mesh.Prism(Vector3.Zero, 0.22f, 0.22f, 0.34f, 7, Steel, hasTop: false);
        mesh.Prism(new(0, 0.34f, 0), 0.22f, 0.12f, 0.12f, 7, Steel.Shade(1.08f), hasTop: false);
        mesh.Prism(new(0, 0.46f, 0), 0.15f, 0.15f, 0.08f, 7, Iron);
    }

    static void Face(MeshBuilder mesh, int look)
    {
        mesh.Box(new(0, -0.4f, 0.35f), new(0.85f, 0.8f, 0.7f), Pearl, 0.92f);
        mesh.Box(new(0, -0.45f, 0.72f), new(0.78f, 0.42f, 0.3f), Pink);
        foreach (int side in Sides.Both)
        {
            mesh.Patch(new(side * 0.22f, 0.14f, 0.71f), 0.2f, 0.22f, White);
            // Layers of a face, each 0.01 further out: the head ends at 0.7, the white is at 0.71
            // and the pupil at 0.72. In a shared plane they would flicker.
            mesh.Patch(new(side * 0.19f, 0.12f, 0.72f), 0.1f, 0.14f, Ink);
            mesh.Patch(new(side * 0.2f, -0.24f, 0.88f), 0.1f, 0.12f, Pink.Shade(0.7f));
            mesh.Box(new(side * 0.6f, 0.15f, 0.3f), new(0.4f, 0.2f, 0.12f), side > 0 ? Ink.Shade(1.2f) : Pearl);
            mesh.Put(new(side * 0.3f, 0.38f, 0.3f), horn => horn.Prism(Vector3.Zero, 0.1f, 0, 0.34f, 5, look == 2 ? Gold : Cream), lean: -side * 0.4f);
        }
        if (look > 0) mesh.Prism(new(0, -0.75f, 0.5f), 0.2f, 0.1f, 0.26f, 6, Gold);
    }
}
