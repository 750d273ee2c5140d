/*
 * Builds the props of a yard as fixed meshes that are made once and shared. Each field hands
 * Make.Mesh a function that adds simple solids to a builder, and Put gives a group of them a frame
 * of its own, with a place, a turn, a lean and a size. The ground is at height 0. Heights are
 * written out by hand, so a part that carries another has to be changed together with it.
 */
namespace Art.Village;

/// <summary>What gathers in the yard of a stage that gets on in the world.</summary>
public static class Clutter
{
    public static readonly Mesh Sacks = Make.Mesh(mesh =>
    {
        mesh.Put(new(-0.3f, 0, 0), sack => Pieces.Sack(sack, Cream), yaw: 0.4f, size: 1.25f);
        mesh.Put(new(0.32f, 0, -0.1f), sack => Pieces.Sack(sack, Cream.Shade(0.9f)), lean: -0.12f, size: 1.35f);
        mesh.Put(new(0.1f, 0.16f, 0.48f), sack => Pieces.Sack(sack, Straw), lean: 1.3f, size: 1.1f);
    });

    public static readonly Mesh Crates = Make.Mesh(mesh =>
    {
        mesh.Put(new(-0.34f, 0, 0), Pieces.Crate, yaw: 0.15f);
        mesh.Put(new(0.36f, 0, 0.06f), Pieces.Crate, yaw: -0.25f);
        // The third crate and the hen both stand at 0.49, on the two lower crates, so both lines
        // depend on the height of Pieces.Crate.
        mesh.Put(new(-0.06f, 0.49f, 0), Pieces.Crate, yaw: 0.6f, size: 0.9f);
        mesh.Put(new(0.42f, 0.49f, 0.1f), hen => Pieces.Hen(hen, White), yaw: 0.5f, size: 0.8f); // she has signed for them
    });

    /// <summary>Somebody meant to empty it.</summary>
    public static readonly Mesh Wheelbarrow = Make.Mesh(mesh => mesh.Put(new(0, 0.05f, 0), barrow =>
    {
        // With four sides, an eighth of a turn puts flat walls where corners would be. The tub
        // ends at 0.28 + 0.32 = 0.6, the height on which the soil is centred, so the upper half of
        // the heap shows.
        barrow.Prism(new(0, 0.28f, 0), 0.38f, 0.58f, 0.32f, 4, Blue, MathF.PI / 4);
        barrow.Blob(new(0, 0.6f, 0), new(0.36f, 0.2f, 0.36f), Soil, 0.1f);
        barrow.Wheel(new(0.52f, 0.2f, 0), 0.22f, 0.1f, 8, DarkWood);
        foreach (int side in Sides.Both)
        {
            barrow.Beam(new(0.5f, 0.22f, side * 0.14f), new(-0.95f, 0.5f, side * 0.3f), 0.08f, LightWood);
            // The legs end at -0.05 and the whole frame is raised by 0.05, so they just touch the
            // ground.
            barrow.Beam(new(-0.3f, 0.35f, side * 0.24f), new(-0.34f, -0.05f, side * 0.26f), 0.08f, DarkWood);
        }
        barrow.Beam(new(0.05f, 0.6f, 0.05f), new(-0.25f, 1.25f, 0.2f), 0.07f, LightWood);
    }));

    /// <summary>A scarecrow that has worked here longer than anybody, and has never asked for a raise.</summary>
    public static readonly Mesh Scarecrow = Make.Mesh(mesh => mesh.Put(Vector3.Zero, crow =>
    {
        crow.Beam(new(0, -0.1f, 0), new(0, 1.25f, 0), 0.1f, DarkWood);
        crow.Beam(new(-0.68f, 0.98f, 0), new(0.68f, 0.9f, 0), 0.09f, DarkWood);
        crow.Prism(new(0, 0.5f, 0), 0.34f, 0.22f, 0.5f, 6, Red);
        foreach (int side in Sides.Both) crow.Box(new(side * 0.36f, 0.8f, 0), new(0.36f, 0.22f, 0.2f), Red.Shade(0.92f));
        crow.Nugget(new(0, 1.27f, 0), new(0.25f, 0.25f, 0.22f), Straw);
        foreach (int side in Sides.Both) crow.Patch(new(side * 0.09f, 1.3f, 0.22f), 0.07f, 0.09f, Ink);
        crow.Prism(new(0, 1.42f, 0), 0.4f, 0.36f, 0.06f, 8, DarkWood);
        crow.Prism(new(0, 1.46f, 0), 0.22f, 0.12f, 0.24f, 7, DarkWood.Shade(1.1f));
    }, lean: 0.07f));

    public static readonly Mesh Tools = Make.Mesh(mesh =>
    {
        foreach (float x in (ReadOnlySpan<float>)[-0.6f, 0.6f]) mesh.Post(x, 0, 0.8f, DarkWood);
        mesh.Beam(new(-0.7f, 0.7f, 0), new(0.7f, 0.74f, 0), 0.1f, Wood);
        // Each pair is the x of a foot and how far the top is shifted from it. The tops end up at
        // -0.28, -0.05 and 0.46, which are the x of the three heads below, so a handle and its
        // head have to move together.
        foreach (var (x, lean) in (ReadOnlySpan<(float, float)>)[(-0.36f, 0.08f), (0, -0.05f), (0.36f, 0.1f)])
            mesh.Beam(new(x, -0.02f, 0.24f), new(x + lean, 1.15f, -0.02f), 0.07f, LightWood);
        mesh.Box(new(-0.28f, 1.1f, -0.02f), new(0.3f, 0.09f, 0.09f), Steel);
        mesh.Box(new(-0.05f, 1.08f, -0.02f), new(0.2f, 0.3f, 0.06f), Steel, 0.8f);
        mesh.Prism(new(0.46f, 1.05f, -0.02f), 0.06f, 0.17f, 0.28f, 6, Straw);
    });

    public static readonly Mesh Flowerpots = Make.Mesh(mesh =>
    {
        (float, float, float, Color)[] pots = [(-0.36f, 0, 1, Pink), (0.3f, -0.06f, 1.2f, Yellow), (0.02f, 0.36f, 0.8f, White)];
        foreach (var (x, z, size, bloom) in pots)
            mesh.Put(new(x, 0, z), pot =>
            {
                pot.Prism(Vector3.Zero, 0.17f, 0.24f, 0.3f, 7, Copper);
                pot.Blob(new(0, 0.42f, 0), new(0.26f, 0.2f, 0.26f), Leaf, 0.1f);
                // Steps of 1.7 radians, a little over a quarter circle, spread the four blossoms
                // unevenly round the leaves, at heights that alternate between 0.56 and 0.61.
                for (int i = 0; i < 4; i++)
                    pot.Nugget(new(0.17f * MathF.Sin(i * 1.7f), 0.56f + 0.05f * (i % 2), 0.17f * MathF.Cos(i * 1.7f)), new(0.09f), bloom);
            }, size: size);
    });

    /// <summary>A table for breaks. Who took the other stool is under investigation.</summary>
    public static readonly Mesh TeaTable = Make.Mesh(mesh =>
    {
        mesh.Prism(new(0, -0.05f, 0), 0.12f, 0.08f, 0.5f, 6, DarkWood);
        mesh.Prism(new(0, 0.42f, 0), 0.5f, 0.52f, 0.08f, 9, LightWood);
        mesh.Prism(new(-0.16f, 0.5f, 0.1f), 0.11f, 0.13f, 0.2f, 7, Blue);
        // The drink reaches 0.71, just over the mug's rim at 0.5 + 0.2 = 0.7, or it would not be
        // seen.
        mesh.Prism(new(-0.16f, 0.67f, 0.1f), 0.09f, 0.09f, 0.04f, 7, Brown);
        mesh.Put(new(0.17f, 0.5f, -0.02f), loaf => Pieces.Loaf(loaf, Vector3.Zero, new(0.42f, 0.2f, 0.24f), Crust, cuts: 2), yaw: 0.5f);
        mesh.Prism(new(0.62f, -0.02f, 0.34f), 0.19f, 0.22f, 0.3f, 7, Wood);
    });

    /// <summary>Counts the days without an incident.</summary>
    public static readonly Mesh Tally = Make.Mesh(mesh => Pieces.Sign(mesh, painting =>
    {
        // One pass adds an upright and a crossbar: side 1 the right one and the upper bar at 0.3,
        // side -1 the left one and the lower bar at -0.03. Together they draw a zero.
        foreach (int side in Sides.Both)
        {
            painting.Box(new(side * 0.13f, 0, 0), new(0.09f, 0.36f, 0.04f), Red);
            painting.Box(new(0, side > 0 ? 0.3f : -0.03f, 0), new(0.24f, 0.09f, 0.04f), Red);
        }
    }));

    /// <summary>A great orc, by a sculptor who had one to please.</summary>
    public static readonly Mesh Trophy = Make.Mesh(mesh =>
    {
        mesh.Prism(new(0, -0.05f, 0), 0.5f, 0.42f, 0.2f, 8, DarkStone);
        mesh.Box(new(0, 0.15f, 0), new(0.5f, 0.42f, 0.5f), Pearl, 0.92f);
        mesh.Patch(new(0, 0.36f, 0.26f), 0.28f, 0.16f, Gold);
        mesh.Prism(new(0, 0.57f, 0), 0.34f, 0.24f, 0.22f, 7, Gold.Shade(0.92f));
        mesh.Nugget(new(0, 0.98f, 0), new(0.27f, 0.25f, 0.23f), Gold);
        mesh.Box(new(0, 0.78f, 0.16f), new(0.3f, 0.14f, 0.14f), Gold.Shade(1.08f));
        foreach (int side in Sides.Both)
        {
            // A prism with a top radius of 0 is a spike. The lean takes its sign from the side, so
            // that the ears tip over by about 77 degrees, mirrored and outwards.
            mesh.Put(new(side * 0.25f, 1.0f, 0), ear => ear.Prism(Vector3.Zero, 0.1f, 0, 0.28f, 4, Gold), lean: -side * 1.35f);
            mesh.Prism(new(side * 0.1f, 0.88f, 0.23f), 0.045f, 0, 0.13f, 4, White);
            mesh.Patch(new(side * 0.1f, 1.03f, 0.225f), 0.07f, 0.05f, Ink);
        }
    });

    /// <summary>A hedge that was cut into the shape of a great orc.</summary>
    public static readonly Mesh Topiary = Make.Mesh(mesh =>
    {
        mesh.Prism(new(0, -0.05f, 0), 0.32f, 0.4f, 0.36f, 8, Stone);
        // The body reaches down to 0.21, inside the pot with its rim at 0.31, and up to 0.89, into
        // the head that starts at 0.77, so no gap opens between them.
        mesh.Blob(new(0, 0.55f, 0), new(0.4f, 0.34f, 0.36f), Leaf, 0.08f);
        mesh.Blob(new(0, 1.05f, 0), new(0.32f, 0.28f, 0.3f), Leaf.Shade(1.08f), 0.08f);
        foreach (int side in Sides.Both)
        {
            mesh.Put(new(side * 0.26f, 1.1f, 0), ear => ear.Prism(Vector3.Zero, 0.12f, 0, 0.32f, 5, Leaf), lean: -side * 1.25f);
            mesh.Nugget(new(side * 0.12f, 1.12f, 0.28f), new(0.055f), Red);
        }
    });
}
