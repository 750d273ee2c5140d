/*
 * Describes a workplace with a tiered chocolate fountain: its model for each look, the movement of
 * its parts, and where its vapour, intake and crew belong. Build puts the fixed basins together
 * and adds two moving parts, the splash on top and a bubble in the lowest basin. The look adds
 * tiers and ornaments, and TopOf carries the resulting height to both the splash and the vapour.
 */
using Art.Figures;
using Art.Looks;

namespace Art.Workshops;

/// <summary>A fountain of chocolate. It was meant to be a kettle with a lid.</summary>
public static class BrownBubbler
{
    /// <summary>
    /// These follow the order of the parts in Build: first the crown, then the bubble.
    /// </summary>
    const int Splash = 1, Bubble = 2;
    static readonly Color chocolate = 0x8A4E30, light = 0xA9653E;

    /// <summary>
    /// The splash turns only a third of a round before it starts over. Its three drops stand about
    /// that far apart, so each ends where another began and the restart is not seen. The bubble
    /// rises until 0.6, then sinks quickly and waits below the surface until the round ends.
    /// </summary>
    public static readonly Workplace Machine = new("Brown Bubbler", Build, new()
    {
        {
            Splash, new(0, default, Turns.Up(-0.12f)), new(0.25f, Turns.Yaw(0.5f), Turns.Up(0.1f)),
            new(0.5f, Turns.Yaw(1), Turns.Up(-0.1f)), new(0.75f, Turns.Yaw(1.5f), Turns.Up(0.12f)),
            new(1, Turns.Yaw(MathF.Tau / 3), Turns.Up(-0.12f))
        },
        {
            Bubble, new(0, default, Turns.Up(-0.25f)), new(0.6f, default, Turns.Up(0.08f)),
            new(0.65f, default, Turns.Up(-0.25f)), new(1, default, Turns.Up(-0.25f))
        },
    }, seconds: 1.6f)
    {
        Smoke = look => (Aura.Vapour, new(0, TopOf(look), 0)),
        Intake = new(Feeding.ClimbUpStairs, new(0, 1.2f, 0)),
        Crew = look => [Station.Upstairs(look < 2 ? Crafts.Stir : KitchenCrafts.StirLevel3), Station.Right(KitchenCrafts.SweetTeaWorking)],
    };

    static Model Build(int look) => Make.Model(
        mesh => Basins(mesh, look),
        (new(0, TopOf(look) + 0.25f, 0), Crown),
        (new(0.75f, 0.66f, 0.72f), mesh => mesh.Nugget(Vector3.Zero, new(0.2f), light)));

    /// <summary>
    /// Just above the chocolate of the highest tier: 1.45, 2.05 or 2.65. It repeats the tier
    /// spacing of 0.6 used in Basins, so change both together.
    /// </summary>
    static float TopOf(int look) => 1.45f + 0.6f * look;

    static void Basins(MeshBuilder mesh, int look)
    {
        Fittings.Stairs(mesh);
        var (rim, foot) = look switch { 0 => (LightWood, DarkStone), 1 => (Copper, Stone), _ => (Gold, Cream) };
        mesh.Prism(new(0, -0.1f, 0), 1.4f, 1.35f, 0.35f, 10, foot);
        Basin(mesh, 0.24f, 1.3f, rim);
        // Look 0 has one tier above the lowest basin, look 2 has three.
        for (int tier = 0; tier <= look; tier++)
        {
            // Tiers shrink as they rise: radii 0.85, 0.61 and 0.37.
            float radius = 0.85f - 0.24f * tier, height = 0.6f + 0.6f * tier;
            mesh.Prism(new(0, height, 0), 0.2f, 0.16f, 0.6f, 6, foot, hasTop: false);
            // Each fall stands at the edge of its basin, turned to face outwards, and reaches up
            // to the rim at height + 0.71.
            foreach (float turn in (ReadOnlySpan<float>)[0.5f, -0.6f, 2.2f]) // what runs over the edge
                mesh.Put(new(MathF.Sin(turn) * radius, height, MathF.Cos(turn) * radius), fall =>
                    fall.Box(Vector3.Zero, new(0.26f, 0.7f, 0.12f), light, 0.8f), yaw: turn);
            Basin(mesh, height + 0.42f, radius, rim);
        }
        if (look > 0) mesh.Put(new(-1.35f, 0, 0.95f), sack => Pieces.Sack(sack, Paper));
        if (look == 2) mesh.Put(new(1.4f, 0, 0.9f), barrel => Pieces.Barrel(barrel, Gold, chocolate));
    }

    static void Basin(MeshBuilder mesh, float height, float radius, Color rim)
    {
        // The bowl needs no top, since the chocolate closes it.
        mesh.Prism(new(0, height, 0), radius * 0.72f, radius, 0.3f, 10, rim.Shade(0.85f), hasTop: false);
        mesh.Prism(new(0, height + 0.29f, 0), radius * 1.04f, radius, 0.08f, 10, rim);
        mesh.Prism(new(0, height + 0.36f, 0), radius * 0.84f, radius * 0.84f, 0.03f, 10, chocolate);
    }

    static void Crown(MeshBuilder mesh)
    {
        mesh.Nugget(new(0, 0.05f, 0), new(0.16f, 0.34f, 0.16f), light);
        for (int i = 0; i < 3; i++)
            mesh.Nugget(new(MathF.Sin(i * 2.1f) * 0.26f, 0.12f, MathF.Cos(i * 2.1f) * 0.26f), new(0.1f, 0.13f, 0.1f), light.Shade(1.1f));
    }
}
