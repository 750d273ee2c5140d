/*
 * Builds the furnishings of a banqueting hall, each as a mesh kept in a static field. A builder
 * stacks simple solids, the next one starting at or just below the height where the last one ends.
 * The cake and the candelabrum already reckon with Top, so they belong at the table's own origin
 * and not at the height of its surface. Candle is shared by all the meshes that carry a flame.
 */
namespace Art.Landmarks;

/// <summary>The hall of the Long Table, and what is on it.</summary>
static class Feast
{
    public const float TableLength = 7.6f, WallLength = 8;
    const float Top = 1.8f;
    static readonly Color masonry = 0xB8A4CC;
    /// <summary>
    /// Static fields are set from top to bottom, so the colours stay above the meshes whose
    /// builders read them.
    /// </summary>
    static readonly Color[] dishes = [Crust, Red, Green, Yellow];

    /// <summary>Pieces that fit end to end, each with another course.</summary>
    public static readonly Mesh[] Tables = [Table(0), Table(1)];

    static Mesh Table(int course) => Make.Mesh(mesh =>
    {
        foreach (float x in (ReadOnlySpan<float>)[-3, 3]) mesh.Box(new(x, -3, 0), new(0.5f, 4.4f, 4), DarkWood);
        mesh.Box(new(0, Top - 0.7f, 0), new(TableLength, 0.7f, 4.8f), White);
        mesh.Tile(new(0, Top + 0.02f, 0), TableLength, 1.5f, 0xD03C58);
        for (int seat = 0; seat < 6; seat++)
        {
            // Whole-number division pairs the seats: seat 3 gives x = (1 - 1) * 2.5 = 0 and side =
            // 1, the middle place on the positive side.
            float x = (seat / 2 - 1) * 2.5f, side = seat % 2 * 2 - 1;
            mesh.Prism(new(x, Top, side * 1.55f), 0.62f, 0.68f, 0.08f, 7, Gold);
            // Steps of 3 through 4 colours keep neighbours different: course 0 serves dishes 0, 3,
            // 2, 1, 0, 3, and course 1 moves each seat on by one.
            mesh.Prism(new(x, Top + 0.08f, side * 1.55f), 0.42f, 0.15f, 0.4f, 5, dishes[(seat * 3 + course) % dishes.Length]);
            mesh.Box(new(x, -1, side * 3.2f), new(1.1f, 1.9f, 1), 0xB5324F, 0.95f);
            if (side < 0) mesh.Box(new(x, 0.9f, -3.7f), new(1.1f, 2, 0.2f), Gold, 0.8f);
        }
        if (course == 0) Pieces.Loaf(mesh, new(0, Top, 0), new(2.4f, 0.9f, 1.2f), Crust, cuts: 3);
        else mesh.Blob(new(0, Top + 0.4f, 0), new(0.9f, 0.7f, 0.7f), Orange, 0.04f);
    });

    /// <summary>In the middle of the table. Nobody wants to be the one who cuts it.</summary>
    public static readonly Mesh Cake = Make.Mesh(mesh =>
    {
        mesh.Prism(Vector3.Zero, 2.2f, 1.6f, Top + 0.2f, 10, Gold.Shade(0.8f));
        mesh.Prism(new(0, Top + 0.2f, 0), 3.2f, 3.4f, 0.2f, 12, Gold);
        for (int tier = 0; tier < 4; tier++)
        {
            // A tier rises 1.4, which is 1.05 of cake and 0.35 of icing. The last one starts at
            // 6.4 and ends at 7.8, just where the candle stands at Top + 6.
            float radius = 2.9f - tier * 0.62f, foot = Top + 0.4f + tier * 1.4f;
            mesh.Prism(new(0, foot, 0), radius, radius, 1.05f, 12, tier % 2 == 0 ? Pink : 0x9A5A3C);
            mesh.Prism(new(0, foot + 1.05f, 0), radius + 0.12f, radius, 0.35f, 12, White);
            // Seven berries turn from -1.8 to 1.8 radians, so the back of each tier stays bare.
            // They sit 0.25 inside the rim, on the ledge that the next, 0.62 narrower tier leaves
            // free.
            for (int i = -3; i <= 3; i++)
                mesh.Put(Vector3.Zero, berry => berry.Nugget(new(0, foot + 1.55f, radius - 0.25f), new(0.24f), Red), yaw: i * 0.6f);
        }
        Candle(mesh, new(0, Top + 6, 0), 0.3f, 1.2f);
    });

    /// <summary>A pointed window between two piers, and a banner.</summary>
    public static readonly Mesh Wall = Make.Mesh(mesh =>
    {
        mesh.Box(new(0, -0.5f, 0), new(WallLength, 2.4f, 1), masonry.Shade(0.85f));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The piers end flush with the wall at 4 to either side, but one is 5.2 high and the
            // other 6.
            mesh.Box(new(side * 3.2f, 1.9f, 0), new(1.6f, 5.6f + 0.4f * side, 1.3f), masonry);
            // Each beam runs 0.2 past the middle, so the two cross at the tip and leave no gap.
            mesh.Beam(new(side * 2.7f, 5.8f, 0), new(-side * 0.2f, 8.8f, 0), 0.9f, masonry.Shade(1.08f));
        }
        mesh.Box(new(0, 1.9f, 0), new(0.3f, 6.4f, 0.3f), Gold);
        mesh.Box(new(0, 5.2f, 0), new(5, 0.3f, 0.3f), Gold);
        // Centred on the wall's end, the banner hangs 0.95 over it and covers the seam where
        // sections stand WallLength apart.
        mesh.Box(new(4, 3, 0.7f), new(1.9f, 3.8f, 0.1f), 0xD03C58);
        mesh.Wheel(new(4, 5.2f, 0.8f), 0.6f, 0.1f, 8, Gold);
    });

    public static readonly Mesh Candelabrum = Make.Mesh(mesh =>
    {
        mesh.Prism(new(0, Top, 0), 0.65f, 0.25f, 0.4f, 6, Gold);
        mesh.Box(new(0, Top, 0), new(0.28f, 1.8f, 0.28f), Gold);
        mesh.Beam(new(-1.3f, Top + 1.6f, 0), new(1.3f, Top + 1.6f, 0), 0.24f, Gold);
        // The candles start at 1.7 above Top, a little inside the arm, whose upper face is at
        // about 1.72.
        foreach (float x in (ReadOnlySpan<float>)[-1.3f, 0, 1.3f]) Candle(mesh, new(x, Top + 1.7f, 0), 0.2f, 0.9f);
    });

    public static readonly Mesh Candles = Make.Mesh(mesh =>
    {
        Candle(mesh, Vector3.Zero, 0.36f, 1.5f);
        Candle(mesh, new(0.65f, 0, 0.3f), 0.26f, 0.8f);
    });

    static void Candle(MeshBuilder mesh, Vector3 foot, float radius, float height)
    {
        mesh.Prism(foot, radius, radius * 0.9f, height, 6, Cream);
        // The flame's size and its gap depend on the radius alone, so a taller candle keeps the
        // same flame.
        mesh.Nugget(foot + new Vector3(0, height + radius * 1.3f, 0), new(radius * 0.8f, radius * 1.5f, radius * 0.8f), Amber);
    }

    public static readonly Mesh Column = Make.Mesh(mesh =>
    {
        mesh.Box(new(0, -0.4f, 0), new(1.9f, 0.8f, 1.9f), masonry);
        mesh.Prism(new(0, 0.4f, 0), 0.72f, 0.65f, 2.4f, 8, masonry.Shade(1.15f));
        mesh.Prism(new(0.08f, 2.8f, 0), 0.62f, 0.3f, 0.5f, 8, masonry);
    });

    /// <summary>A goblet that rolled off the table some courses ago.</summary>
    public static readonly Mesh Goblet = Make.Mesh(mesh =>
    {
        mesh.Prism(new(0, 0, 1.3f), 0.8f, 0.8f, 0.03f, 7, 0x9A2450);
        // The cup is built upright and then tipped by 1.5 radians, almost a quarter turn, which
        // brings its rim to the edge of the spill.
        mesh.Put(new(0, 0.4f, -0.9f), cup =>
        {
            cup.Prism(Vector3.Zero, 0.42f, 0.1f, 0.2f, 7, Gold);
            cup.Prism(new(0, 0.2f, 0), 0.1f, 0.1f, 0.5f, 5, Gold);
            cup.Prism(new(0, 0.7f, 0), 0.2f, 0.5f, 0.8f, 7, Gold);
        }, pitch: 1.5f);
    });

    public static readonly Mesh Firefly = Make.Mesh(mesh => mesh.Nugget(new(0, 2.2f, 0), new(0.11f), Yellow));
}
