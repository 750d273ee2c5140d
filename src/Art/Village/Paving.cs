namespace Art.Village;

/// <summary>What the roads of a world are made of, and the lighter ground on which its workplaces stand.</summary>
public sealed class Paving(Color road, Color rim, Color stones, Color yard)
{
    /// <summary>How far over the ground each layer lies. Roads end under yards.</summary>
    internal const float YardRimHeight = 0.004f, RimHeight = 0.008f, RoadHeight = 0.02f, StoneHeight = 0.03f, YardHeight = 0.042f;

    internal Color Yard => yard;
    internal Color Rim => rim;
    /// <summary>The pieces that roads are laid with.</summary>
    internal Mesh[] Pads => field ??= [.. Enumerable.Range(0, 4).Select(BuildPad)];

    /// <summary>Earth with a darker rim, of which only the outline of the whole road shows, and a stone.</summary>
    Mesh BuildPad(int kind)
    {
        const int sides = 7;
        var mesh = new MeshBuilder { ColorVariation = 0.012f };
        var random = new Random(kind + 3);
        var edge = new Vector3[sides];
        for (int i = 0; i < sides; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / sides);
            edge[i] = new Vector3(x, 0, z) * (0.78f + 0.12f * random.NextSingle());
        }
        // From the top down, so that what is covered is not drawn.
        mesh.Tile(new(0.35f * MathF.Sin(kind * 2), StoneHeight, 0.35f * MathF.Cos(kind * 2)), 0.42f - 0.05f * kind, 0.32f, stones);
        Lay(mesh, edge, RoadHeight, road);
        Lay(mesh, [.. edge.Select(corner => corner * 1.17f)], RimHeight, rim);
        return mesh.Build();
    }

    /// <summary>A flat shape without dents.</summary>
    internal static void Lay(MeshBuilder mesh, Vector3[] corners, float height, Color color)
    {
        var up = new Vector3(0, height, 0);
        for (int i = 1; i + 1 < corners.Length; i++) mesh.Triangle(corners[0] + up, corners[i] + up, corners[i + 1] + up, color);
    }
}
