/*
 * Pairs the meshes that walls and towers are built of with a roof colour and a list of paints. The
 * meshes are about one unit in size round their own middle, so that a Brick can stretch them to
 * any measure, and largely white, as the paint is handed over as a tint when the brick is drawn.
 * The ready-made materials share these few meshes and differ mostly in their colours.
 */
namespace Art.Battle;

/// <summary>What the islanders had at hand when they heard that bread was coming.</summary>
/// <param name="Block">The piece that walls are built of.</param>
/// <param name="Drum">The round piece that towers are built of.</param>
/// <param name="Paints">The colours of the pieces, taken in turn.</param>
public sealed record Material(Mesh Block, Mesh Drum, Color Roof, params Color[] Paints)
{
    internal static readonly Mesh
        Cube = Make.Mesh(mesh =>
        {
            mesh.Rim = 0.025f;
            mesh.Box(new(0, -0.5f, 0), new(1), White, 0.96f, hasUnderside: true);
        }),
        Cone = Make.Mesh(mesh => Round(mesh, -0.5f, 0.5f, 0, 1, White)),
        Barrel = Make.Mesh(mesh =>
        {
            // The body ends at -0.5 + 0.84 = 0.34, where the lid begins, and the lid ends at 0.5.
            Round(mesh, -0.5f, 0.47f, 0.5f, 0.84f, White);
            mesh.Prism(new(0, 0.34f, 0), 0.53f, 0.53f, 0.16f, 8, 0xD8D2CC);
        });

    static readonly Mesh
        crate = Make.Mesh(mesh =>
        {
            mesh.Rim = 0.025f;
            mesh.Box(new(0, -0.5f, 0), new(1), White, hasUnderside: true);
            // Lies 0.003 in front of the face at 0.5, so that the two do not coincide.
            mesh.Patch(new(0, 0, 0.503f), 1, 0.06f, 0xA08870);
            foreach (float x in (ReadOnlySpan<float>)[-0.38f, 0.38f]) mesh.Patch(new(x, 0.25f, 0.503f), 0.06f, 0.1f, Iron);
        }),
        pot = Make.Mesh(mesh =>
        {
            Round(mesh, -0.5f, 0.44f, 0.5f, 0.85f, White);
            mesh.Prism(new(0, 0.35f, 0), 0.55f, 0.5f, 0.15f, 8, 0xFFF0C8);
            mesh.Box(new(0, 0.05f, 0.52f), new(0.36f, 0.14f, 0.14f), Ink);
        }),
        plates = Make.Mesh(mesh =>
        {
            Round(mesh, -0.5f, 0.36f, 0.56f, 0.3f, White);
            // The middle plates start at about -0.17 and 0.17, each pushed a little farther
            // sideways.
            for (int i = 1; i < 3; i++) mesh.Prism(new(0.02f * i, i / 3f - 0.5f, 0), 0.36f, 0.56f, 0.3f, 8, i == 2 ? 0x8FB8FF : White);
            mesh.Prism(new(0.04f, 0.47f, 0), 0.42f, 0.42f, 0.03f, 8, White);
        });

    /// <summary>
    /// Must stay below the meshes: static fields are set in the order of the text, and a material
    /// placed above them would get null.
    /// </summary>
    public static readonly Material
        Planks = new(crate, Barrel, Blue, LightWood, 0xD99A55, 0xF0C080, LightWood, Wood),
        PaintedBlocks = new(Cube, Barrel, Blue, Cream, Yellow, Cream, 0x74B8F5, Cream, 0xFF8A70, Cream),
        Stones = new(Cube, Barrel, Blue, 0xD8D2DA, Stone, 0xE8E0DC, 0xC8C0CC, 0xD8D2DA),
        Ice = new(Cube, Barrel, Navy, 0xC8F0FF, 0x9EDCF8, 0xE4F8FF, 0xB4E6FC, 0x8FD0F4),
        Pots = new(pot, pot, Blue, Copper, 0xF5A868, Steel, Copper, 0xD07840),
        Plates = new(plates, plates, Blue, White, Cream, White),
        Hedges = new(Cube, Barrel, Red, DarkGreen, Green, 0x4CA452, DarkGreen, Leaf),
        Pillows = new(Cube, Barrel, Navy, White, 0xC8B8F0, 0xF8D8E4, White, 0xB4D4F8),
        Loaves = new(Cube, Barrel, Copper, Crust, Dough, 0xE8A858, Crust, 0xC47830),
        Sponge = new(Cube, Barrel, Red, Pink, Cream, 0x9A5A3C, Cream);

    /// <summary>
    /// Wraps round, so number 7 of five paints gives index 2. It needs at least one paint and a
    /// number that is not negative.
    /// </summary>
    public Color PaintOf(int number) => Paints[number % Paints.Length];

    /// <summary>Builds a round piece with an underside, as it may come to lie on its head.</summary>
    static void Round(MeshBuilder mesh, float foot, float radius, float topRadius, float height, Color color)
    {
        mesh.Prism(new(0, foot, 0), radius, topRadius, height, 8, color);
        // Turned upside down and narrowing to a point, this flat cone closes the bottom.
        mesh.Put(new(0, foot, 0), below => below.Prism(Vector3.Zero, radius, 0, 0.01f, 8, color.Shade(0.8f)), pitch: MathF.PI);
    }
}
