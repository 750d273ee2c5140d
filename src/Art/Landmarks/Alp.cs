namespace Art.Landmarks;

/// <summary>What Butterfrost has besides snow.</summary>
static class Alp
{
    /// <summary>The summit. Somebody has left the knife in it.</summary>
    public static readonly Mesh Butter = Make.Mesh(mesh =>
    {
        mesh.Box(new(0, -0.4f, 0), new(5.6f, 2.6f, 3.6f), 0xFFE270, 0.92f);
        mesh.Put(new(3.4f, -0.5f, 0.2f), slice => slice.Box(Vector3.Zero, new(0.7f, 2.4f, 3.2f), 0xFFEA90), lean: -0.5f);
        mesh.Put(new(-0.3f, 1.8f, 0), knife =>
        {
            knife.Box(Vector3.Zero, new(1.3f, 2.6f, 0.2f), Steel.Shade(1.1f), 0.8f);
            knife.Box(new(-0.15f, 2.6f, 0), new(0.8f, 2.3f, 0.55f), Red, 1.15f);
        }, lean: 0.35f);
    });

    /// <summary>A frozen lake with cracks, and a hole for fishing.</summary>
    public static readonly Mesh Lake = Make.Mesh(mesh =>
    {
        mesh.Prism(new(0, -0.2f, 0), 7.6f, 7.2f, 0.26f, 13, White);
        mesh.Prism(Vector3.Zero, 6.8f, 6.8f, 0.08f, 13, 0x86D2F4);
        mesh.Prism(new(-0.6f, 0, 0.4f), 4.4f, 4.4f, 0.1f, 9, 0x6CC0EE);
        for (int i = 0; i < 6; i++)
            mesh.Put(Vector3.Zero, crack => crack.Tile(new(0.5f * (i % 3), 0.12f, 3.4f + i % 2), 0.1f, 3.2f, 0xDDF4FF), yaw: i * 1.1f);
        mesh.Prism(Vector3.Zero, 1, 0.9f, 0.2f, 8, White);
        mesh.Prism(Vector3.Zero, 0.7f, 0.7f, 0.22f, 8, Navy);
        mesh.Beam(new(1.6f, 0, 0), new(0.2f, 1.6f, 0), 0.08f, DarkWood);
        mesh.Beam(new(0.2f, 1.6f, 0), new(0.15f, 0.2f, 0), 0.04f, Cream);
    });

    public static readonly Mesh Floe = Make.Mesh(mesh =>
    {
        mesh.Prism(new(0, -0.3f, 0), 1.7f, 1.5f, 0.6f, 5, 0xEAF6FF);
        mesh.Prism(new(2.4f, -0.3f, 1.1f), 0.7f, 0.6f, 0.5f, 4, 0xEAF6FF, 0.4f);
    });

    /// <summary>Dressed for a dinner that is two islands further on.</summary>
    public static readonly Mesh Penguin = Make.Mesh(mesh =>
    {
        mesh.Blob(new(0, 0.5f, 0), new(0.38f, 0.58f, 0.34f), Ink, 0.03f);
        mesh.Blob(new(0, 0.44f, 0.14f), new(0.28f, 0.42f, 0.27f), White, 0.03f);
        mesh.Nugget(new(0, 0.84f, 0.32f), new(0.09f, 0.06f, 0.18f), Orange);
        mesh.Box(new(0, 0, 0.2f), new(0.46f, 0.06f, 0.26f), Orange);
    });

    public static readonly Mesh Sledge = Make.Mesh(mesh =>
    {
        foreach (float x in (ReadOnlySpan<float>)[-0.4f, 0.4f])
        {
            mesh.Beam(new(x, 0.08f, -0.9f), new(x, 0.08f, 0.8f), 0.12f, Red);
            mesh.Beam(new(x, 0.06f, 0.75f), new(x, 0.5f, 1.1f), 0.12f, Red);
        }
        mesh.Box(new(0, 0.3f, -0.05f), new(1.1f, 0.12f, 1.6f), LightWood);
        mesh.Box(new(0, 0.42f, -0.2f), new(0.75f, 0.5f, 0.8f), Yellow); // butter, mostly
        mesh.Box(new(0, 0.6f, -0.2f), new(0.8f, 0.12f, 0.85f), Blue);
    });

    public static readonly Mesh SnowOrc = Make.Mesh(mesh =>
    {
        mesh.Blob(new(0, 0.5f, 0), new(0.7f, 0.62f, 0.7f), White, 0.06f);
        mesh.Blob(new(0, 1.35f, 0), new(0.5f), White, 0.06f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            mesh.Nugget(new(side * 0.18f, 1.45f, 0.44f), new(0.07f), Ink);
            mesh.Box(new(side * 0.2f, 1.1f, 0.44f), new(0.1f, 0.24f, 0.08f), LightWood, 0.4f);
            mesh.Beam(new(side * 0.5f, 0.8f, 0), new(side * 1.1f, 1.2f, 0.1f), 0.08f, DarkWood);
        }
        mesh.Prism(new(0, 1.75f, 0), 0.36f, 0.28f, 0.3f, 7, Red);
    });

    public static readonly Mesh Hut = Make.Mesh(mesh =>
    {
        Pieces.House(mesh, new(2.4f, 1.4f, 1.9f), Wood);
        mesh.OldRoof(new(0, 1.4f, 0), new(3.3f, 1.5f, 2.9f), 0xF8FCFF, Wood);
        Pieces.Chimney(mesh, new(0.7f, 1.9f, -0.4f), 1.2f);
    });
}
