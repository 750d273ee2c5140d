/*
 * Makes the scenery round the beanstalk, from meadow and clouds to castle and pig. Each mesh is a
 * static field whose callback adds balls, boxes, prisms and pots to a mesh builder. Puff and
 * Balloon are shared recipes for things that differ in colour alone. Positions are local to each
 * piece, so its origin decides how it is placed: the clod's lies at its grass, the lightning's at
 * its upper end.
 */
using Art.Worlds;

namespace Art.Beanstalk;

/// <summary>What stands round the foot of the beanstalk, and what floats past it.</summary>
public static class SkyThings
{
    public static readonly Mesh Meadow = Make.Mesh(mesh =>
    {
        for (int x = -34; x < 34; x += 2)
            for (int z = -6; z < 16; z += 2)
            {
                // Both triangles wind counterclockwise seen from above, so they face up, and they
                // share the diagonal from (x, z + 2) to (x + 2, z). Two greens keep the facets
                // visible on flat ground.
                mesh.Triangle(new(x, 0, z), new(x, 0, z + 2), new(x + 2, 0, z), 0x93D64E);
                mesh.Triangle(new(x + 2, 0, z), new(x, 0, z + 2), new(x + 2, 0, z + 2), 0x8CD04B);
            }
        // The near hills stand 7 apart with a half-width of 5.5, so they merge into a ridge. At z
        // = -7 and 2.5 deep they also cover the meadow's back edge at -6.
        for (int hill = -4; hill <= 4; hill++)
        {
            mesh.Ball(new(hill * 7 + 2, -0.5f, -7), new(5.5f, 2 + MathF.Sin(hill * 2.1f) * 0.7f, 2.5f), 0x74C455, sides: 10);
            mesh.Ball(new(hill * 8 - 2, -1, -12), new(6.5f, 3.4f + MathF.Cos(hill * 1.7f), 2.5f), 0x7CC9A0, sides: 10);
        }
        for (int row = 0; row < 3; row++)
        {
            mesh.Box(new(-7.5f, 0, 2.2f + row * 1.3f), new(5, 0.15f, 0.9f), Soil);
            for (int head = 0; head < 6; head++) mesh.Blob(new(-9.5f + head * 0.8f, 0.3f, 2.2f + row * 1.3f), new(0.3f), row == 1 ? Orange : DarkGreen);
        }
    });

    public static readonly Mesh Cloud = Make.Mesh(mesh => Puff(mesh, White)), Thundercloud = Make.Mesh(mesh => Puff(mesh, 0x8A8FB0));
    public static readonly Mesh RedBalloon = Balloon(Red, Cream), BlueBalloon = Balloon(Blue, Yellow);
    public static readonly Mesh AppleTree = Plants.RoundTree(Green, Red), Pine = Plants.Pine(DarkGreen), Flowers = Plants.Flowers(White, Pink);

    /// <summary>A piece of meadow that came up with the bean.</summary>
    public static readonly Mesh Clod = Make.Mesh(mesh =>
    {
        // The outline ends at -2.6 + 2.3 = -0.3 and the grass runs from -0.35 to 0, so no gap
        // shows between them and the surface lies at Y = 0.
        mesh.Pot(new(0, -2.6f, 0), 7, Soil, (0.1f, 0), (0.9f, 0.9f), (1.4f, 1.3f), (2.1f, 2.3f));
        mesh.Prism(new(0, -0.35f, 0), 2.3f, 2.2f, 0.35f, 7, Leaf);
        mesh.Blob(new(1.9f, -2.3f, 0.4f), new(0.35f), DarkSoil);
    });

    public static readonly Mesh Lightning = Make.Mesh(mesh =>
        mesh.Bend(0.16f, Lamp, new(0, 0, 0), new(-0.5f, -1.3f, 0), new(0.3f, -1.5f, 0), new(-0.4f, -3.2f, 0)));

    public static readonly Mesh Moon = Make.Mesh(mesh =>
    {
        mesh.Ball(default, new(1.7f), Cream, sides: 12);
        mesh.Ball(new(-0.5f, 0.8f, 1.2f), new(0.4f), Dough);
        mesh.Ball(new(0.6f, 0.2f, 1.3f), new(0.45f), Dough);
    });

    /// <summary>Nobody is at home.</summary>
    public static readonly Mesh Castle = Make.Mesh(mesh =>
    {
        mesh.Box(default, new(4.4f, 2.2f, 1.6f), Plaster);
        mesh.Box(new(0, 0, 0.8f), new(1.1f, 1.5f, 0.1f), Lamp);
        foreach (var (x, height) in (ReadOnlySpan<(float, float)>)[(-2.4f, 3), (2.4f, 3.3f), (0, 4.4f)])
        {
            // Only the middle tower has an x of exactly 0, which sets it behind the others and
            // gives it the gold roof.
            var foot = new Vector3(x, 0, x == 0 ? -0.4f : 0.3f);
            mesh.Prism(foot, 0.85f, 0.75f, height, 8, Cream);
            mesh.Prism(foot with { Y = height }, 1.1f, 0, 1.6f, 8, x == 0 ? Gold : Purple);
            mesh.Box(foot + new Vector3(0, height - 1, 0.72f), new(0.35f, 0.55f, 0.15f), Lamp);
        }
    });

    /// <summary>The piggy bank. It looks along Z.</summary>
    public static readonly Mesh Pig = Make.Outlined(mesh =>
    {
        mesh.Ball(new(0, 1, 0), new(0.85f, 0.78f, 1), Pink, sides: 10);
        mesh.Wheel(new(0, 0.92f, 1), 0.3f, 0.3f, 8, 0xF56F98);
        mesh.Box(new(0, 1.72f, -0.1f), new(0.14f, 0.08f, 0.6f), Ink);
        mesh.Ball(new(0, 1.9f, -0.1f), new(0.09f, 0.24f, 0.2f), Green);
        mesh.Bend(0.08f, Pink, new(0, 1.1f, -0.95f), new(0.15f, 1.3f, -1.2f), new(-0.1f, 1.45f, -1.1f));
        foreach (int side in Sides.Both)
        {
            mesh.Nugget(new(side * 0.11f, 0.92f, 1.16f), new(0.05f, 0.09f, 0.03f), Ink);
            mesh.Ball(new(side * 0.34f, 1.3f, 0.8f), new(0.09f), Ink);
            // Lean and x change sign together, which makes the ears mirror images.
            mesh.Put(new(side * 0.45f, 1.5f, 0.4f), ear => ear.Prism(default, 0.24f, 0, 0.5f, 4, 0xF56F98), lean: -side * 0.4f);
            foreach (int end in Sides.Both) mesh.Prism(new(side * 0.42f, 0, end * 0.48f), 0.18f, 0.24f, 0.55f, 6, 0xF56F98);
        }
    });

    static void Puff(MeshBuilder mesh, Color color)
    {
        // The undersides of the five balls stay nearly level, from -0.9 to -0.72, while their tops
        // range from 0.12 to 1.5: flat below, billowing above.
        mesh.Ball(new(0, 0.3f, 0), new(1.5f, 1.2f, 1.1f), color, sides: 10);
        mesh.Ball(new(-1.5f, -0.05f, 0.2f), new(1.15f, 0.8f, 0.9f), color, sides: 10);
        mesh.Ball(new(1.4f, 0, 0.3f), new(1.25f, 0.9f, 0.9f), color, sides: 10);
        mesh.Ball(new(2.5f, -0.25f, 0.2f), new(0.75f, 0.5f, 0.6f), color);
        mesh.Ball(new(-2.5f, -0.3f, 0.2f), new(0.65f, 0.42f, 0.6f), color);
    }

    static Mesh Balloon(Color cloth, Color band) => Make.Mesh(mesh =>
    {
        mesh.Prism(default, 0.35f, 0.42f, 0.5f, 6, Wood);
        foreach (int side in Sides.Both) mesh.Beam(new(side * 0.35f, 0.5f, 0), new(side * 0.42f, 1.2f, 0), 0.04f, DarkWood);
        mesh.Pot(new(0, 1.1f, 0), 10, cloth, (0.4f, 0), (1.2f, 1), (1.4f, 1.7f), (1.2f, 2.4f), (0.6f, 2.9f), (0.1f, 3));
        // The band must stay just outside the cloth or it sinks into it. At height 2.8 the cloth
        // has radius 1.4 and the band 1.44, so a change to one outline needs a change to the
        // other.
        mesh.Pot(new(0, 2.4f, 0), 10, band, (1.32f, 0), (1.44f, 0.4f), (1.36f, 0.7f));
    });
}
