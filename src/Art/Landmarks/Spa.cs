/*
 * Models a spa's coffee pot, pools, pipework and café furniture as static meshes. Curved tubes go
 * through Bend, which joins straight beams with balls, and the pot's dial is a builder of its own
 * that is put on the slanting side. Pools are solid blocks, not hollow ones: their water is a
 * second block that ends 0.02 above the rim. Whoever changes the height of a rim must move its
 * water too, or it vanishes inside.
 */
namespace Art.Landmarks;

/// <summary>The plumbing and the furniture of Steam Hollow.</summary>
static class Spa
{
    static readonly Color water = 0x48D8DC, sinter = 0xFFF0D0;

    /// <summary>A coffee pot that has been pouring into the spring beside it for as long as anybody remembers.</summary>
    public static readonly Mesh CoffeePot = Make.Mesh(mesh =>
    {
        Color copper = 0xF29858, brass = Gold.Shade(0.95f);
        mesh.Prism(new(0, -0.4f, 0), 4.4f, 4.2f, 1, 12, DarkStone);
        mesh.Prism(new(0, 0.6f, 0), 3.2f, 3.8f, 1.4f, 12, copper.Shade(0.92f));
        mesh.Prism(new(0, 2, 0), 3.8f, 2.3f, 5, 12, copper);
        // The brass band runs from 1.8 to 2.25 and hides the joint of base and body at 2.
        mesh.Prism(new(0, 1.8f, 0), 3.95f, 3.85f, 0.45f, 12, brass);
        mesh.Prism(new(0, 6.9f, 0), 2.6f, 2.6f, 0.45f, 12, brass);
        mesh.Prism(new(0, 7.35f, 0), 2.3f, 0.7f, 1.2f, 12, Teal);
        mesh.Blob(new(0, 9, 0), new(0.7f), brass, 0);
        Bend(mesh, 1.3f, copper, 0.8f, new(3, 2.8f, 0.6f), new(5.2f, 4, 1), new(5.9f, 6.2f, 1.3f), new(7.3f, 6.6f, 1.5f));
        // The stream starts just inside the spout's end and is thinner than it, 0.5 against about
        // 0.67, so it seems to come out of it.
        Bend(mesh, 0.5f, water, 1, new(7.2f, 6.6f, 1.5f), new(8.2f, 5.6f, 1.7f), new(8.7f, 3.4f, 1.9f), new(8.9f, 0, 2));
        Bend(mesh, 0.75f, DarkWood, 1, new(-2.2f, 6.4f, 0), new(-5, 6.6f, 0), new(-5.8f, 4.4f, 0), new(-3.4f, 2.6f, 0));
        // The body narrows by 1.5 over a height of 5, a slope of about 0.29 radians, and the dial
        // leans back by as much. At 4.2 the body's radius is about 3.14, so the dial sits on its
        // surface.
        mesh.Put(new(0, 4.2f, 3.15f), Gauge, pitch: -0.29f);
    });

    static void Bend(MeshBuilder mesh, float thickness, Color color, float taper, params Vector3[] way)
    {
        // Four points give three beams, and fewer than two give nothing. The thickness shrinks
        // after each beam, so the next starts as wide as the last ended: 1.3, 1.04, 0.83 for the
        // spout.
        for (int i = 0; i + 1 < way.Length; i++, thickness *= taper)
        {
            mesh.Beam(way[i], way[i + 1], thickness, color, taper);
            // The ball fills the notch where two beams meet at an angle, and rounds off the last
            // end.
            mesh.Blob(way[i + 1], new(thickness * taper * 0.7f), color, 0);
        }
    }

    /// <summary>Always a little into the red.</summary>
    static void Gauge(MeshBuilder mesh)
    {
        mesh.Wheel(Vector3.Zero, 1.25f, 0.4f, 10, Gold);
        mesh.Wheel(new(0, 0, 0.1f), 1, 0.4f, 10, White);
        // Patch and needle lie at 0.32 and 0.36, each in front of the layer before, or the dial
        // would cover them.
        mesh.Patch(new(0.55f, 0.35f, 0.32f), 0.45f, 0.6f, Red);
        mesh.Beam(new(0, 0, 0.36f), new(0.6f, 0.55f, 0.36f), 0.14f, Ink);
    }

    /// <summary>Room for one foot at a time.</summary>
    public static readonly Mesh Geyser = Make.Mesh(mesh =>
    {
        mesh.Prism(new(0, -0.1f, 0), 1.15f, 0.95f, 0.26f, 8, sinter);
        mesh.Prism(Vector3.Zero, 0.75f, 0.75f, 0.18f, 8, water);
    });

    /// <summary>Three basins, one above the other.</summary>
    public static readonly Mesh Spring = Make.Mesh(mesh =>
    {
        // Each basin is smaller, higher and further along x, so the steps are narrow on one side
        // and leave open water on the other. The water pales with height, by 0, 0.175 and 0.35.
        foreach (var (x, y, radius) in (ReadOnlySpan<(float, float, float)>)[(0, 0, 3.3f), (0.9f, 0.35f, 2), (1.4f, 0.7f, 1.1f)])
        {
            mesh.Prism(new(x, y - 0.3f, 0), radius + 0.2f, radius, 0.55f, 11, sinter);
            mesh.Prism(new(x, y, 0), radius - 0.3f, radius - 0.3f, 0.27f, 11, water.Towards(White, y * 0.5f));
        }
        // At 0.27 the duck is level with the lowest water, and at x = -1.9 it is clear of the
        // middle basin.
        mesh.Put(new(-1.9f, 0.27f, 0.4f), duck => Pieces.Hen(duck, Yellow), size: 1.4f);
    });

    public static readonly Mesh Pipe = Make.Mesh(mesh =>
    {
        Color metal = 0xFFBE90;
        mesh.Beam(new(-1.5f, -0.2f, 0), new(-1.5f, 1.2f, 0), 0.45f, metal.Shade(0.9f));
        mesh.Beam(new(-1.7f, 1.1f, 0), new(1.6f, 1.2f, 0), 0.45f, metal);
        mesh.Beam(new(1.4f, 1.35f, 0), new(1.45f, -0.2f, 0), 0.45f, metal.Shade(0.9f));
        // Short, thicker sleeves, 0.56 round a pipe of 0.45, look like joints.
        foreach (float x in (ReadOnlySpan<float>)[-0.7f, 0.65f]) mesh.Beam(new(x, 1.13f, 0), new(x + 0.16f, 1.16f, 0), 0.56f, Gold.Shade(0.85f));
        mesh.Wheel(new(0, 1.2f, 0.38f), 0.36f, 0.1f, 8, Red);
    });

    /// <summary>A table, a parasol, and two chairs that never met.</summary>
    public static readonly Mesh Cafe = Make.Mesh(mesh =>
    {
        mesh.Box(Vector3.Zero, new(0.14f, 2.1f, 0.14f), DarkWood);
        mesh.Prism(new(0, 0.75f, 0), 0.62f, 0.62f, 0.09f, 8, Cream);
        // An upper radius of 0 makes a cone from 1.75 to 2.37, and the pole ends inside it at 2.1.
        mesh.Prism(new(0, 1.75f, 0), 1.15f, 0, 0.62f, 8, Teal);
        mesh.Box(new(-1.05f, 0, 0.4f), new(0.5f, 0.5f, 0.5f), Red);
        mesh.Box(new(-1.25f, 0.5f, 0.4f), new(0.12f, 0.6f, 0.5f), Red);
        mesh.Prism(new(0.95f, 0, 0.5f), 0.26f, 0.32f, 0.45f, 7, Yellow);
    });
}
