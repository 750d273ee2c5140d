/*
 * Saws a beam into planks with a sawfish that two orcs pull to and fro. Build makes the fixed
 * Trestles and the fish as the one moving part, while Planks draws the load by itself, since its
 * shape depends on how many strokes are done. Stroke sets the fish's path as well as its starting
 * point and the way of the orcs. Trolley is a separate mesh for others to use.
 */
using Art.Figures;
using static Art.Building.Turns;

namespace Art.Workshops;

/// <summary>A sawfish with a steady job. It is held at both ends and has no complaints.</summary>
public static class LongSaw
{
    const int Fish = 1;
    const float Stroke = 0.8f, Height = 0.62f;
    static readonly Mesh plank = Make.Mesh(mesh => mesh.Box(default, new(0.17f, 0.42f, 2), LightWood));

    /// <summary>What an orc stands on when it brings the load.</summary>
    public static readonly Mesh Trolley = Make.Mesh(mesh =>
    {
        mesh.Box(new(0, 0.04f, 0.1f), new(1.1f, 0.1f, 1.4f), Teal);
        foreach (int end in Sides.Both) mesh.Roller(new(0, 0.18f, 0.1f + 0.62f * end), 0.18f, 1.4f, DarkWood);
    });

    /// <summary>
    /// The orcs shift by half a stroke, 0.4, while the fish glides 0.8. Halfway through they stand
    /// at x = 0.9 and -0.9, the same distance from the middle.
    /// </summary>
    public static readonly Workplace Machine = new("Long Saw", Build, [], seconds: 1)
    {
        Smoke = _ => (Logs.Dust, new(0, 1, 0.5f)),
        Slide = new() { { Fish, Glide(new(Stroke, 0, 0)) } },
        Workpiece = Planks,
        Intake = new(Feeding.LeanToPour, new(0, 0.8f, 0.6f)),
        Crew = _ =>
        [
            new(YardCrafts.SawRight, new(0.7f, 0.1f, 0.95f), -1.5f) { Travel = new(Stroke / 2, 0, 0) },
            new(YardCrafts.SawLeft, new(-1.1f, 0.1f, 0.95f), 1.5f) { Travel = new(Stroke / 2, 0, 0) },
        ],
    };

    /// <summary>
    /// Starting half a stroke to the left makes the fish swing evenly about the middle, from x =
    /// -0.4 to 0.4.
    /// </summary>
    static Model Build(int look) => Make.Model(mesh => Trestles(mesh, look), (new(-Stroke / 2, 1.35f, 0), mesh => Sawfish(mesh, look)));

    /// <summary>The beam falls a little further apart with each stroke.</summary>
    static void Planks(View view, in Matrix4x4 place, Pass pass)
    {
        for (int i = 0; i < 4; i++)
        {
            // Planks come loose from the left, one more with each step. At step 2 the gaps are
            // 0.14, 0.07, 0 and 0; at step 0 all four touch, being 0.17 wide and 0.17 apart.
            float gap = 0.07f * Math.Max(0, pass.Step - i);
            // The gap also serves as the angle. Turning comes before moving, so that a plank tips
            // over about its own foot and not about the middle of the machine.
            view.Draw(plank, Matrix4x4.CreateRotationZ(gap) * Matrix4x4.CreateTranslation(i * 0.17f - 0.25f - gap, Height, 0.2f) * place);
        }
    }

    static void Trestles(MeshBuilder mesh, int look)
    {
        Fittings.Floor(mesh, look, depth: 2.6f);
        // The planks reach from z = -0.8 to 1.2, so they stick out by 0.25 beyond either trestle.
        // The legs cross at a height of about 0.49, and the load lies in the fork above.
        foreach (float z in (float[])[-0.55f, 0.95f])
            foreach (int side in Sides.Both) mesh.Beam(new(side * 0.45f, 0.05f, z), new(-side * 0.42f, 0.9f, z), 0.15f, DarkWood);
        mesh.Pot(new(0, 0.1f, 0.3f), 7, Dough, (0.6f, 0), (0, 0.3f));
        foreach (int side in Sides.Both) mesh.Post(side * 1.25f, -0.7f, 2.5f, DarkWood, 0.18f);
        mesh.Beam(new(-1.4f, 2.45f, -0.7f), new(1.4f, 2.45f, -0.7f), 0.18f, Wood);
        if (look > 0) mesh.OldRoof(new(0, 2.5f, -0.8f), new(2.8f, 0.55f, 1), look == 1 ? Straw : Navy, Wood);
        // The pile has 1, 3 or 5 boards, depending on the look.
        for (int i = 0; i <= 2 * look; i++) mesh.Box(new(0.75f, 0.1f + 0.13f * i, -0.95f), new(1.1f, 0.11f, 0.4f), i % 2 == 0 ? LightWood : Dough);
    }

    static void Sawfish(MeshBuilder mesh, int look)
    {
        var scales = look switch { 0 => Teal, 1 => Blue, _ => Orange };
        var blade = look == 2 ? Gold : Steel;
        mesh.Ball(new(0.55f, 0.25f, 0), new(0.75f, 0.48f, 0.4f), scales);
        mesh.Ball(new(0.5f, 0.08f, 0.08f), new(0.6f, 0.3f, 0.34f), Cream, 6);
        mesh.Box(new(-0.6f, -0.1f, 0), new(1.3f, 0.32f, 0.08f), blade);
        for (int i = 0; i < 6; i++)
            mesh.Nugget(new(-1.15f + 0.2f * i, 0.06f, 0), new(0.11f, 0.36f, 0.05f), White);
        Faces.Eyes(mesh, new(0.28f, 0.6f, 0.26f), 0.16f, 0.16f, new(-0.8f, 0));
        foreach (int side in Sides.Both)
            mesh.Put(new(1.15f, 0.25f, 0), fin => fin.Nugget(Up(0.25f), new(0.16f, 0.38f, 0.07f), scales.Shade(0.8f)), lean: side * 0.9f - 1.57f);
        mesh.Put(new(0.7f, 0.65f, 0), fin => fin.Prism(default, 0.25f, 0, 0.5f, 3, scales.Shade(0.8f)), lean: -0.4f);
        // The cords end 1.1 above the fish's origin at 1.35, which is 2.45, the height of the beam
        // in Trestles. They belong to the moving part, so their upper ends slide along that beam.
        foreach (float x in (float[])[-0.5f, 0.9f]) mesh.Beam(new(x, 0.2f, 0), new(x, 1.1f, -0.7f), 0.04f, Paper);
    }
}
