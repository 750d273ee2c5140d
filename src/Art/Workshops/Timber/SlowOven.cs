/*
 * Fires a kiln that a snail carries as its shell. Build makes the fixed Shell with body, drum,
 * chimney and straw, and the Neck as the one moving part, which Machine sways slowly in a round of
 * 5 seconds. The look changes colours and adds straw, chimney height and finery, and the smoke has
 * to follow the chimney.
 */
using Art.Figures;
using Art.Looks;
using static Art.Building.Turns;

namespace Art.Workshops;

/// <summary>A kiln on the back of a snail. Nothing here has ever been hurried.</summary>
public static class SlowOven
{
    const int Head = 1;
    static readonly Color skin = 0xC8D36E;

    public static readonly Workplace Machine = new("Slow Oven", Build, new() { { Head, Sway(Roll(0.12f) + Yaw(0.2f)) } }, seconds: 5)
    {
        // The chimney in Shell ends at 2.1 + 0.45 + 0.15 * look, so the smoke starts 0.15 above it
        // in any look: at 2.7, 2.85 or 3.
        Smoke = look => (Aura.Smoke, new(-0.5f, 2.7f + 0.15f * look, 0)),
        Fire = new(-0.3f, 1.1f, 0.9f),
        Intake = new(Feeding.Throwing, new(-0.3f, 1.1f, 0.6f)),
        Crew = _ => [Station.Left(YardCrafts.BlowFire), Station.Right(YardCrafts.Stoke)],
    };

    /// <summary>
    /// The origin of the head is the foot of the neck, which keeps that end in the body while the
    /// rest sways.
    /// </summary>
    static Model Build(int look) => Make.Model(mesh => Shell(mesh, look), (new(0.9f, 0.3f, 0.3f), mesh => Neck(mesh, look)));

    static void Shell(MeshBuilder mesh, int look)
    {
        var (brick, band) = look switch { 0 => (Crust, Dough), 1 => (Red, Cream), _ => (Purple, Gold) };
        Fittings.Floor(mesh, look, depth: 1.9f);
        mesh.Ball(new(0, 0.2f, 0.15f), new(1.5f, 0.35f, 0.7f), skin);
        mesh.Put(new(-0.3f, 1.2f, 0), shell =>
        {
            // A pot is built upwards, so a quarter turn lays it down with its rim to the front. It
            // is 1 deep and starts at -0.5, which puts its front at 0.5.
            shell.Put(Ahead(-0.5f), drum => drum.Pot(default, 12, brick, (0.8f, 0), (1.05f, 0.3f), (1.05f, 0.75f), (0.88f, 1)), pitch: MathF.PI / 2);
            shell.Bend(0.12f, band, [.. Enumerable.Range(0, 14).Select(Spiral)]);
            Fittings.FireDoor(shell, Ahead(0.55f), 0.36f, DarkStone);
        }, pitch: -0.2f);
        Pieces.Chimney(mesh, new(-0.5f, 2.1f, -0.2f), 0.45f + 0.15f * look);
        // Two rolls lie side by side before a new layer begins: roll 0 is in front, roll 1 behind
        // it and roll 2 on top of roll 0.
        for (int i = 0; i < 1 + look; i++) mesh.Roller(new(0.75f, 0.28f + 0.25f * (i / 2), -0.55f - 0.25f * (i % 2)), 0.16f, 1.1f, Straw, 5);
    }

    /// <summary>
    /// Step 0 is straight above the middle at 0.4, clear of the fire door with its 0.36. Step 13 is
    /// 9.1 radians on, almost one and a half turns, at a radius of 0.92. The 0.52 keeps the band
    /// just in front of the drum.
    /// </summary>
    static Vector3 Spiral(int step)
    {
        float radius = 0.4f + 0.04f * step;
        return new(MathF.Sin(step * 0.7f) * radius, MathF.Cos(step * 0.7f) * radius, 0.52f);
    }

    static void Neck(MeshBuilder mesh, int look)
    {
        mesh.Beam(default, new(0.15f, 0.7f, 0.1f), 0.55f, skin, 0.85f);
        mesh.Ball(new(0.15f, 0.85f, 0.15f), new(0.42f, 0.36f, 0.4f), skin);
        foreach (int side in Sides.Both) mesh.Beam(new(0.15f + side * 0.12f, 1.1f, 0.15f), new(0.15f + side * 0.24f, 1.6f, 0.15f), 0.1f, skin);
        // The eyes sit 0.24 to either side of x = 0.15, where the stalks end.
        Faces.Eyes(mesh, new(0.15f, 1.65f, 0.22f), 0.24f, 0.19f, lids: skin.Shade(0.85f));
        mesh.Bend(0.05f, Ink, new(-0.02f, 0.9f, 0.53f), new(0.15f, 0.82f, 0.56f), new(0.32f, 0.9f, 0.53f));
        if (look > 0) mesh.Prism(new(0.08f, 0.42f, 0.06f), 0.44f, 0.42f, 0.14f, 7, look == 1 ? Blue : Red);
        if (look == 2) mesh.Wheel(new(0.1f, 0.3f, 0.5f), 0.17f, 0.06f, 7, Gold); // a medal for coming last
    }
}
