namespace Art.Building;

/// <summary>What many places of work have: something to stand on, to turn, or to keep the sun off.</summary>
public static class Fittings
{
    /// <summary>Where an orc stands at the top of the <see cref="Stairs"/>.</summary>
    public static readonly Vector3 Landing = new(-1.15f, 1.1f, -0.2f);
    /// <summary>Where an orc stands on the <see cref="Stool"/>.</summary>
    public static readonly Vector3 StoolTop = new(1.15f, 0.62f, 0.85f);
    /// <summary>The axle of a <see cref="Crank"/> that the orc on the right can reach.</summary>
    public static readonly Vector3 Axle = new(0.35f, 0.75f, 1.25f);

    /// <summary>The ground under a machine: earth at first, then paved.</summary>
    public static void Floor(MeshBuilder mesh, int look, float depth = 2.2f) =>
        mesh.Box(new(0, -0.1f, 0), new(2.75f, 0.2f, depth), look switch { 0 => Soil, 1 => DarkStone, _ => Stone }, 0.96f);

    /// <summary>Four steps up the left side of a machine.</summary>
    public static void Stairs(MeshBuilder mesh)
    {
        for (int step = 0; step < 4; step++)
        {
            float top = Landing.Y * (step + 1) / 5;
            mesh.Box(new(Landing.X, top - 0.1f, 1.2f - 0.28f * step), new(0.62f, 0.1f, 0.3f), step % 2 == 0 ? LightWood : Wood);
        }
        mesh.Beam(new(Landing.X, -0.05f, 1.25f), new(Landing.X, 0.85f, 0.1f), 0.2f, DarkWood);
        mesh.Box(Landing - Turns.Up(0.12f), new(0.75f, 0.12f, 0.85f), LightWood);
        mesh.Box(Landing with { Y = -0.1f }, new(0.45f, Landing.Y, 0.5f), DarkWood, 0.7f, hasTop: false);
    }

    /// <summary>A barrel to jump on, at the right side of a machine.</summary>
    public static void Stool(MeshBuilder mesh) =>
        mesh.Pot(StoolTop with { Y = 0 }, 7, Wood, (0.3f, 0), (0.37f, 0.3f), (0.33f, StoolTop.Y));

    /// <summary>A wheel with a handle, which turns about Z.</summary>
    public static void Crank(MeshBuilder mesh, Color color)
    {
        mesh.Wheel(Vector3.Zero, 0.36f, 0.1f, 8, color);
        mesh.Box(new(0, -0.33f, 0.05f), new(0.09f, 0.66f, 0.05f), DarkWood);
        mesh.Box(new(0, 0.2f, 0.2f), new(0.1f, 0.1f, 0.3f), Red, hasUnderside: true);
    }

    /// <summary>Striped cloth on two posts, behind the machine.</summary>
    public static void Awning(MeshBuilder mesh, float height, Color stripe)
    {
        foreach (int side in Sides.Both) mesh.Post(side * 1.25f, -1, height, DarkWood, 0.15f);
        for (int i = 0; i < 6; i++)
        {
            var cloth = i % 2 == 0 ? Cream : stripe;
            mesh.Put(new(i * 0.46f - 1.15f, height, -1.1f), strip => strip.Box(Turns.Ahead(0.3f), new(0.46f, 0.08f, 0.8f), cloth), pitch: 0.3f);
        }
    }

    /// <summary>A line of pennants on two posts, behind the machine.</summary>
    public static void Bunting(MeshBuilder mesh, float height, Color color)
    {
        foreach (int side in Sides.Both) mesh.Post(side * 1.35f, -1, height + 0.1f, Cream, 0.1f);
        for (int i = 0; i < 6; i++)
            mesh.Triangle(At(i + 1), At(i), (At(i) + At(i + 1)) / 2 + new Vector3(0, -0.42f, 0.2f), i % 2 == 0 ? color : Yellow);

        Vector3 At(int knot) => new(knot * 0.45f - 1.35f, height - 0.3f * MathF.Sin(knot * MathF.PI / 6), -0.95f);
    }

    /// <summary>The round mouth of an oven, with embers in it.</summary>
    public static void FireDoor(MeshBuilder mesh, Vector3 center, float radius, Color frame) => mesh.Put(center, door =>
    {
        door.Wheel(Vector3.Zero, 1, 0.4f, 8, frame);
        door.Wheel(Turns.Ahead(0.1f), 0.76f, 0.3f, 8, Ink);
        door.Patch(new(0, -0.26f, 0.27f), 1, 0.5f, Ember);
        door.Patch(new(0, -0.32f, 0.29f), 0.55f, 0.28f, Lamp);
    }, pitch: -0.2f, size: radius);

    /// <summary>A painted cart of the carnival. Its deck is 0.7 high.</summary>
    public static void Wagon(MeshBuilder mesh, int look, Color paint)
    {
        var trim = look switch { 0 => LightWood, 1 => Cream, _ => Gold };
        mesh.Box(Turns.Up(0.3f), new(2.4f, 0.32f, 1.5f), look == 0 ? Wood : paint, 1.05f, hasTop: false);
        mesh.Box(Turns.Up(0.6f), new(2.62f, 0.1f, 1.7f), trim);
        foreach (int side in Sides.Both)
        {
            mesh.Wheel(new(side * 0.8f, 0.38f, 0.9f), 0.4f, 0.12f, 9, paint.Shade(0.8f));
            mesh.Wheel(new(side * 0.8f, 0.38f, 0.95f), 0.24f, 0.1f, 6, trim);
        }
    }
}
