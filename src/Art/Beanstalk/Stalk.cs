namespace Art.Beanstalk;

/// <summary>The plant itself, in pieces: a floor of the stem, a leaf to stand on, and the tendril that holds a reward over it.</summary>
public static class Stalk
{
    public const float FloorHeight = 4;
    /// <summary>How far from the stem an orc stands on a leaf, how far from it his reward hangs, and how high.</summary>
    public const float OrcPlace = 1.75f, PodPlace = 3.3f, PodHeight = 1.85f;
    static readonly Color[] strands = [0x58C24A, 0x8AD84C, 0x35A558];

    /// <summary>Half a turn of three strands. The next one is the same, turned round.</summary>
    public static readonly Mesh Stem = Make.Mesh(mesh =>
    {
        for (int strand = 0; strand < strands.Length; strand++)
        {
            float start = strand * MathF.Tau / strands.Length;
            Tube(mesh, strands[strand], 8, share => (Circle(start + share * MathF.PI, 0.47f) with { Y = share * FloorHeight }, 0.48f), isLevel: true);
        }
        mesh.Put(new(0.5f, 2.6f, -0.5f), sprig => Blade(sprig, 1.5f, 0.55f, DarkGreen), yaw: 0.9f, lean: 0.6f);
        mesh.Put(new(-0.3f, 2.9f, 0.6f), sprig => Blade(sprig, 1.1f, 0.42f, Leaf), yaw: -2.3f, lean: 0.5f);
        mesh.Put(new(0.45f, 3.4f, 0.75f), Blossom, pitch: 0.9f);
    });

    /// <summary>The leaves to stand on. They point along X.</summary>
    public static readonly Mesh FreeLeaf = Platform(0x4FC455), PremiumLeaf = Platform(0xE6DF4A);

    public static readonly Mesh Tendril = Make.Mesh(mesh =>
    {
        Tube(mesh, Green, 10, share => (Arc(share), 0.13f - 0.07f * share));
        mesh.Put(Arc(0.45f), sprig => Blade(sprig, 0.7f, 0.28f, Leaf), lean: 0.9f);

        static Vector3 Arc(float share) =>
            new(0.4f + (PodPlace - 0.4f) * MathF.Sin(share * MathF.PI / 2), 1.9f + 0.35f * share + 0.75f * MathF.Sin(share * MathF.PI), -0.5f * (1 - share));
    });

    /// <summary>A leaf that is still rolled up.</summary>
    public static readonly Mesh Bud = Make.Mesh(mesh => Curl(mesh, new(1.35f, 0.35f, 0), 0.75f, 0.2f));

    public static readonly Mesh Roots = Make.Mesh(mesh =>
    {
        mesh.Blob(default, new(2.6f, 0.5f, 2.2f), Soil);
        mesh.Around(default, 0, 7, (root, number) =>
            Tube(root, strands[number % 3], 5, share => (new(0, 1.5f * (1 - share) * (1 - share), 0.3f + 2.2f * share), 0.5f - 0.38f * share)));
    });

    public static readonly Mesh Tip = Make.Mesh(mesh =>
    {
        mesh.Prism(default, 0.9f, 0.25f, 1.6f, 7, strands[0]);
        mesh.Put(new(0, 1.4f, 0), curl => Curl(curl, new(1, 0, 0), 1, 0.26f), lean: MathF.PI / 2);
    });

    static Mesh Platform(Color color) => Make.Mesh(mesh =>
    {
        Tube(mesh, Green, 4, share => (new(0.3f + share * 1.5f, -0.9f * (1 - share) * (1 - share) - 0.22f, 0), 0.26f - 0.12f * share));
        mesh.Put(new(0.7f, 0, 0), leaf => Blade(leaf, 3.6f, 1.7f, color));
    });

    /// <summary>A heart-shaped leaf along X, with a light vein and a hanging edge.</summary>
    static void Blade(MeshBuilder mesh, float length, float width, Color color)
    {
        ReadOnlySpan<float> widths = [0.25f, 0.8f, 1, 0.95f, 0.75f, 0.42f, 0.03f];
        for (int i = 0; i + 1 < widths.Length; i++)
        {
            Vector3 from = Rib(i / 6f), to = Rib((i + 1) / 6f), edge = new(0, -0.12f * width, 0);
            foreach (int side in Sides.Both)
            {
                Vector3 near = from + new Vector3(0, -0.1f, side) * width * widths[i], far = to + new Vector3(0, -0.1f, side) * width * widths[i + 1];
                Sheet(mesh, from, near, far, to, color.Shade(i % 2 == 0 ? 1 : 0.9f));
                Sheet(mesh, near, near + edge, far + edge, far, color.Shade(0.62f));
            }
            mesh.Beam(from, to, 0.05f * width, color.Towards(White, 0.45f));
        }

        Vector3 Rib(float share) => new(share * length, -0.07f * length * share * share * share, 0);
    }

    static void Sheet(MeshBuilder mesh, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Color color)
    {
        mesh.Quad(a, b, c, d, color);
        mesh.Quad(a, d, c, b, color);
    }

    static void Blossom(MeshBuilder mesh)
    {
        mesh.Around(default, 0.2f, 5, (petal, _) => petal.Nugget(default, new(0.14f, 0.06f, 0.18f), Pink));
        mesh.Nugget(new(0, 0.05f, 0), new(0.1f), Yellow);
    }

    static void Curl(MeshBuilder mesh, Vector3 center, float radius, float thickness) => Tube(mesh, Leaf, 18, share =>
    {
        float angle = MathF.PI * 1.1f + share * MathF.Tau * 1.5f, reach = radius * (1.3f * (1 - share) * (1 - share) + 0.2f);
        return (center + new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0) * reach, thickness * (1 - 0.55f * share));
    });

    static Vector3 Circle(float angle, float radius) => new(MathF.Cos(angle) * radius, 0, -MathF.Sin(angle) * radius);

    /// <summary>A round stem along a way, which says for each share where it is and how thick.</summary>
    /// <param name="isLevel">Whether its rings lie flat, so that pieces can be stacked.</param>
    static void Tube(MeshBuilder mesh, Color color, int steps, Func<float, (Vector3 At, float Radius)> way, bool isLevel = false)
    {
        const int corners = 6;
        for (int step = 0; step < steps; step++)
            for (int corner = 0; corner < corners; corner++)
                mesh.Quad(Corner(step, corner), Corner(step, corner + 1), Corner(step + 1, corner + 1), Corner(step + 1, corner), color);

        Vector3 Corner(int step, int corner)
        {
            var (at, radius) = way(step / (float)steps);
            var ahead = isLevel ? Vector3.UnitY : Vector3.Normalize(way((step + 0.01f) / steps).At - at);
            var across = Vector3.Normalize(Vector3.Cross(ahead, new(0.02f, 0.3f, 1)));
            var (sin, cos) = MathF.SinCos(corner * MathF.Tau / corners);
            return at + (across * cos + Vector3.Cross(ahead, across) * sin) * radius;
        }
    }
}
