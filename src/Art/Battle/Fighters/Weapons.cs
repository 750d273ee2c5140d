/*
 * Builds the gear that a fighter holds or wears as a separate model, coloured by grade and by
 * side. Of looks up the two colours of the grade, picks a list of bone and drawing action pairs
 * for the calling, and hands that list to Dress. The drawing methods below only add shapes to the
 * builder they are given, in the space of the bone they are paired with.
 */
using static Art.Figures.OrcBones;

namespace Art.Battle;

/// <summary>What fighters carry, as figures with nothing else on their bones. None of it is very sharp.</summary>
static class Weapons
{
    /// <summary>
    /// Must equal the number of rows in the table below, as nothing else ties the two together.
    /// </summary>
    public const int Grades = 5;
    static readonly (Color Handle, Color Metal)[] grades =
        [(LightWood, Steel), (DarkWood, Copper), (Navy, Tin), (Red, Gold), (Purple, 0x8DF3E6)];

    /// <summary>
    /// Grade 1 gives LightWood and Steel, grade 5 gives Purple and 0x8DF3E6. A grade of 0 or 6
    /// throws, as the index is not clamped.
    /// </summary>
    public static (Color Handle, Color Metal) ColorsOf(int grade) => grades[grade - 1];

    /// <param name="grade">From 1 on.</param>
    /// <param name="size">The size of the figure that carries it.</param>
    public static Model Of(Calling calling, int grade, bool isOrc, float size = 1)
    {
        // Looked up before the calling is known, so even a Catapult, which gets no weapon here,
        // needs a valid grade.
        var (wood, metal) = ColorsOf(grade);
        var team = isOrc ? Red : Blue;
        (int, Action<MeshBuilder>)[] parts = calling switch
        {
            Calling.Swordsman => [(Tool, mesh => Spear(mesh, wood, metal, team)), (LeftArm, mesh => PotLid(mesh, team, metal))],
            Calling.Knight when isOrc => [(Tool, mesh => Sword(mesh, wood, metal)), (LeftArm, mesh => PotLid(mesh, team, metal))],
            Calling.Knight => [(Tool, mesh => Sword(mesh, wood, LightWood)), (Whole, HobbyHorse)],
            Calling.Catapult or Calling.BatteringRam => [],
            _ when isOrc => [(Tool, mesh => Bow(mesh, wood))],
            _ => [(Tool, mesh => Bow(mesh, wood)), (Body, mesh => Quiver(mesh, team))],
        };
        // Baggage is added for orcs only, and also for callings whose own list is empty.
        return Dress(size, Nothing, isOrc ? [.. parts, .. Baggage.Of(calling)] : parts);
    }

    static void Spear(MeshBuilder mesh, Color wood, Color metal, Color team)
    {
        mesh.Rim = 0.035f;
        mesh.Beam(new(0, 0, -0.4f), new(0, 0, 1.8f), 0.1f, wood);
        mesh.Beam(new(0, 0, 1.75f), new(0, 0, 2.3f), 0.28f, metal, 0.1f);
        // Rim is state of the builder, so it must be reset here or the cloth would get the rim of
        // the shaft.
        mesh.Rim = 0;
        mesh.Box(new(0, -0.55f, 1.5f), new(0.05f, 0.52f, 0.4f), team, hasUnderside: true);
    }

    static void Sword(MeshBuilder mesh, Color wood, Color metal)
    {
        mesh.Rim = 0;
        mesh.Beam(new(0, 0, -0.15f), new(0, 0, 0.2f), 0.1f, wood);
        mesh.Box(new(0, -0.06f, 0.2f), new(0.46f, 0.12f, 0.1f), Gold, hasUnderside: true);
        mesh.Rim = 0.03f;
        mesh.Beam(new(0, 0, 0.25f), new(0, 0, 1.6f), 0.24f, metal, 0.45f);
    }

    static void PotLid(MeshBuilder mesh, Color paint, Color metal) => mesh.Put(new(-0.14f, -0.34f, 0.1f), lid =>
    {
        lid.Prism(new(0, 0.06f, 0), 0.36f, 0.3f, 0.07f, 7, paint);
        // Half a turn makes this prism grow downwards from 0.06, so the lid has a darker back and
        // reaches from 0.01 to 0.13.
        lid.Put(new(0, 0.06f, 0), back => back.Prism(Vector3.Zero, 0.36f, 0.3f, 0.05f, 7, paint.Shade(0.85f)), pitch: MathF.PI);
        lid.Nugget(new(0, 0.15f, 0), new(0.11f), metal);
    }, yaw: -0.6f, pitch: MathF.PI / 2);

    static void Bow(MeshBuilder mesh, Color wood)
    {
        mesh.Rim = 0;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            mesh.Beam(new(0.1f, -0.12f, 0), new(0.16f, -0.04f, side * 0.42f), 0.13f, wood);
            // Starts at 0.4 while the inner limb ends at 0.42, so that no gap opens at the bend.
            mesh.Beam(new(0.16f, -0.05f, side * 0.4f), new(-0.04f, 0.2f, side * 0.78f), 0.11f, wood.Shade(1.1f), 0.6f);
        }
        // The string ends at 0.76, just inside the tips at 0.78.
        mesh.Beam(new(-0.04f, 0.2f, -0.76f), new(-0.04f, 0.2f, 0.76f), 0.035f, Cream);
    }

    static void Quiver(MeshBuilder mesh, Color team) => mesh.Put(new(0.1f, 0, -0.42f), quiver =>
    {
        quiver.Box(Vector3.Zero, new(0.26f, 0.62f, 0.22f), team, 1.2f);
        quiver.Rim = 0;
        foreach (float x in (ReadOnlySpan<float>)[-0.08f, 0.08f]) quiver.Nugget(new(x, 0.78f, 0), new(0.08f, 0.22f, 0.08f), White);
    }, lean: 0.55f, pitch: -0.2f);

    /// <summary>It looks a little to the side, so that one sees that it is a horse.</summary>
    static void HobbyHorse(MeshBuilder mesh)
    {
        // Multiplied from the left, the turn comes before the place already set, so the horse
        // turns about its own origin. It has to precede the shapes.
        mesh.Place = Matrix4x4.CreateRotationY(-0.5f) * mesh.Place;
        mesh.Box(new(-0.1f, 0.55f, 0.72f), new(0.32f, 0.5f, 0.32f), Cream);
        mesh.Box(new(-0.1f, 0.76f, 1.02f), new(0.32f, 0.3f, 0.5f), Cream, 0.9f);
        mesh.Rim = 0;
        mesh.Beam(new(0, 0.06f, -0.95f), new(-0.1f, 0.6f, 0.7f), 0.1f, LightWood);
        mesh.Box(new(-0.1f, 0.7f, 0.62f), new(0.12f, 0.52f, 0.36f), Orange);
        mesh.Box(new(-0.1f, 0.74f, 1.1f), new(0.35f, 0.34f, 0.08f), Blue);
        // The eyes sit 0.12 to either side of the head's middle, which is at -0.1.
        foreach (float x in (ReadOnlySpan<float>)[-0.22f, 0.02f]) mesh.Nugget(new(x, 1.07f, 0.92f), new(0.06f), Ink);
    }
}
