/*
 * Burns charcoal in a mound with a mole living in its top. Build makes the fixed Mound and the
 * Tenant, and Machine moves the latter through a round of 5 seconds in which it looks about, dives
 * and returns. The mound has to hide the mole, so its height, the mole's origin and the depth of
 * the dive belong together.
 */
using Art.Figures;
using Art.Looks;
using static Art.Building.Turns;

namespace Art.Workshops;

/// <summary>A charcoal mound. The mole was there first, and comes up now and then to say so.</summary>
public static class SootPit
{
    const int Mole = 1;
    static readonly Color soot = 0x554B60, fur = 0x8A7A94;
    /// <summary>
    /// This is a copy with another colour and opacity; Aura.Smoke itself stays as it is for the
    /// other machines.
    /// </summary>
    static readonly Plume fumes = Aura.Smoke with { Color = 0x6A6070, Opacity = 0.7f };

    /// <summary>
    /// The mole looks to both sides, stretches by 0.15 and is gone within a tenth of the round. It
    /// stays below from 0.6 to 0.88, which is 1.4 of the 5 seconds, and is back at 1 in the pose of
    /// 0, so that the round closes.
    /// </summary>
    public static readonly Workplace Machine = new("Soot Pit", Build, new()
    {
        {
            Mole, new(0, default), new(0.15f, Yaw(0.6f)), new(0.35f, Yaw(-0.6f)), new(0.5f, default, Up(0.15f)),
            new(0.6f, default, Up(-1)), new(0.88f, default, Up(-1)), new(1, default)
        },
    }, seconds: 5)
    {
        Smoke = _ => (fumes, new(0.8f, 1.7f, -0.4f)),
        Fire = new(0, 0.4f, 1.2f),
        Intake = new(Feeding.JumpUpAndThrow, new(0, 1.2f, 0)),
        Crew = _ => [Station.Left(YardCrafts.ShovelCoal), Station.OnStool(YardCrafts.HandFan)],
    };

    /// <summary>
    /// Bareheaded, the mole reaches 0.92 above its origin at 1.25. A dive of 1 brings that down to
    /// 1.17, under the embers at 1.3.
    /// </summary>
    static Model Build(int look) => Make.Model(mesh => Mound(mesh, look), (Up(1.25f), mesh => Tenant(mesh, look)));

    static void Mound(MeshBuilder mesh, int look)
    {
        Fittings.Stool(mesh);
        mesh.Pot(default, 10, soot, (1.3f, -0.1f), (1.15f, 0.55f), (0.8f, 1.1f), (0.58f, 1.3f));
        mesh.Prism(Up(1.3f), 0.52f, 0.52f, 0.02f, 10, Ember);
        var edge = look switch { 0 => Straw, 1 => Stone, _ => Red };
        // Every other post is 0.12 longer and a tenth darker, which makes the ring look less
        // regular. The inner Put is there for the tilt.
        mesh.Around(Up(-0.05f), 1.3f, 10, (post, i) =>
            post.Put(default, log => log.Box(default, new(0.34f, 0.6f + 0.12f * (i % 2), 0.2f), edge.Shade(1 - 0.1f * (i % 2))), pitch: -0.3f));
        mesh.Around(Up(0.85f), 0.95f, 7, (ember, i) => ember.Nugget(Up(0.1f * (i % 2)), new(0.11f), i % 2 == 0 ? Ember : Lamp));
        Fittings.FireDoor(mesh, new(0, 0.36f, 1.25f), 0.36f, DarkStone);
        // The pipe ends exactly where Smoke begins in Machine, at (0.8, 1.7, -0.4); move both or
        // neither.
        mesh.Bend(0.22f, look == 2 ? Copper : Iron, new(0.6f, 0.9f, -0.3f), new(0.85f, 1.2f, -0.4f), new(0.8f, 1.7f, -0.4f));
        if (look == 0) return;
        foreach (int side in Sides.Both) mesh.Post(side * 1.3f, -1.1f, 2.3f, DarkWood);
        mesh.Beam(new(-1.3f, 2.2f, -1.1f), new(1.3f, 2.2f, -1.1f), 0.04f, Paper);
        // The pieces are 0.55 long and start at 1.65, so they reach up to the line at 2.2. Their
        // shades are 1, 0.78, 0.56 and 0.34.
        for (int i = 0; i < 4; i++) // the washing, darker with every step towards the chimney
            mesh.Box(new(i * 0.6f - 0.9f, 1.65f, -1.1f), new(0.45f, 0.55f, 0.05f), White.Shade(1 - 0.22f * i));
    }

    static void Tenant(MeshBuilder mesh, int look)
    {
        mesh.Pot(Up(-0.2f), 8, fur, (0.46f, 0), (0.46f, 0.7f), (0.32f, 1), (0.1f, 1.12f));
        Faces.Eyes(mesh, new(0, 0.66f, 0.38f), 0.17f, 0.14f, lids: fur.Shade(0.75f));
        mesh.Ball(new(0, 0.45f, 0.55f), new(0.15f, 0.13f, 0.2f), Pink, 6);
        foreach (int side in Sides.Both) mesh.Box(new(side * 0.4f, 0.08f, 0.42f), new(0.28f, 0.12f, 0.26f), Pink);
        // Look 0 has no hat, and the two hats exclude each other.
        if (look == 1) mesh.Pot(Up(0.85f), 7, Yellow, (0.4f, 0), (0.28f, 0.06f), (0.16f, 0.28f));
        if (look == 2) mesh.Pot(Up(0.85f), 7, Ink, (0.42f, 0), (0.24f, 0.06f), (0.28f, 0.55f));
    }
}
