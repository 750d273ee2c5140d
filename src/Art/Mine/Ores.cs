/*
 * Describes the five layers of ore: their colours, one loose piece of each, and the boulder and
 * crystal growths made from them. Ores.All pairs the rock of a layer with a builder for its piece,
 * and Seam turns that builder into meshes, once alone and four times stuck into the boulder.
 * Crystal is shared by the third seam and by the clusters that grow out of walls.
 */
namespace Art.Mine;

/// <summary>What an area is made of.</summary>
/// <param name="Piece">One piece of its ore, standing on the ground.</param>
public sealed record Seam(Color Rock, Color Ore, Color Accent, Action<MeshBuilder> Piece)
{
    /// <summary>
    /// Built together with the seam, whereas Block waits until it is first read and is then kept.
    /// </summary>
    public Mesh PieceMesh { get; } = Make.Outlined(Piece, 0.025f);

    /// <summary>The boulder that is worked.</summary>
    public Mesh Block => field ??= Make.Outlined(mesh =>
    {
        var stone = Rock.Towards(Palette.Stone, 0.45f);
        mesh.Blob(new(0, 0.6f, -0.1f), new(0.85f, 0.95f, 0.65f), stone, 0.15f);
        mesh.Blob(new(0.55f, 0.3f, 0.2f), new(0.5f, 0.5f, 0.45f), stone.Shade(0.85f), 0.15f);
        // The lean has the opposite sign of X, so the pieces fan out from the middle of the
        // boulder.
        ReadOnlySpan<(float X, float Y, float Lean)> veins = [(-0.45f, 0.75f, 0.8f), (0.1f, 1.1f, -0.1f), (0.5f, 0.65f, -0.7f), (-0.15f, 0.3f, 0.3f)];
        foreach (var (x, y, lean) in veins) mesh.Put(new(x, y, 0.42f), Piece, lean: lean, pitch: 0.4f, size: 1.15f);
    }, 0.03f);

    /// <summary>Crystals as they grow out of walls.</summary>
    public void Cluster(MeshBuilder mesh, Color color)
    {
        // The side crystals are smaller and darker: size 0.65 gives a shade of 0.9 + 0.065 =
        // 0.965, the middle one gets 1. Their feet are moved apart by the lean, here to -0.0975
        // and 0.0825.
        foreach (var (lean, size) in (ReadOnlySpan<(float, float)>)[(0.65f, 0.65f), (0, 1), (-0.55f, 0.75f)])
            mesh.Put(new(-lean * 0.15f, 0, 0), crystal => Ores.Crystal(crystal, color.Shade(0.9f + size * 0.1f), 0.15f, 0.8f), lean: lean, size: size);
    }
}

/// <summary>The five ores, from the top down. The rock gets darker with each, and what grows in it brighter.</summary>
public static class Ores
{
    /// <summary>
    /// The index is the number of the area, by which Strata.Build looks a seam up, so there must be
    /// at least Shaft.Areas entries, in order of depth.
    /// </summary>
    public static readonly Seam[] All =
    [
        new(0xA9713F, 0xFFC936, 0xFFE9A0, Nugget),
        new(0x84402F, 0xFF8A1E, 0xFFC24A, Drop),
        new(0x38447E, 0x3FA6FF, 0xB48CFF, mesh => Crystal(mesh, 0x3F9CFF, 0.2f, 0.56f)),
        new(0x1B4A50, 0x34E486, 0xE8F06A, Bar),
        new(0x2C1A50, 0xBFF4FF, 0xFF7AD8, Brilliant),
    ];

    internal static void Crystal(MeshBuilder mesh, Color color, float radius, float height)
    {
        // The shaft has no top because the tip starts there with the same radius. With a height of
        // 0.8 they meet at 0.496.
        mesh.Prism(default, radius * 0.7f, radius, height * 0.62f, 6, color, hasTop: false);
        mesh.Prism(new(0, height * 0.62f, 0), radius, 0, height * 0.38f, 6, color.Towards(Palette.White, 0.35f));
    }

    static void Nugget(MeshBuilder mesh)
    {
        mesh.Blob(new(0, 0.2f, 0), new(0.26f, 0.22f, 0.22f), 0xFFC936, 0.14f);
        mesh.Blob(new(0.12f, 0.32f, 0.06f), new(0.13f), 0xFFE070);
    }

    static void Drop(MeshBuilder mesh) => mesh.Pot(default, 7, 0xFF8A1E, (0.12f, 0), (0.24f, 0.12f), (0.23f, 0.28f), (0.02f, 0.55f));

    static void Bar(MeshBuilder mesh) => mesh.Pot(default, 4, 0x2ED87C, (0.15f, 0), (0.26f, 0.1f), (0.26f, 0.38f), (0.15f, 0.48f));

    static void Brilliant(MeshBuilder mesh)
    {
        mesh.Prism(default, 0.02f, 0.3f, 0.32f, 6, 0x58C8F8, hasTop: false);
        mesh.Prism(new(0, 0.32f, 0), 0.3f, 0.17f, 0.15f, 6, 0xA8ECFF);
    }
}
