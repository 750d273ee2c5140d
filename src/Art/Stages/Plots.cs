/*
 * Builds the ground of stages that are not there yet: one shared mesh for those that cannot be
 * opened, and one made for a given ware when it is for sale. Both are fenced by Rope. ForSale adds
 * foundations, planks and a sign, and builds anew on each call, so Site keeps the result in Plot.
 */
using Art.Products;

namespace Art.Stages;

/// <summary>Ground on which something will stand one day.</summary>
public static class Plots
{
    static readonly Color earth = 0xC79A5F;

    /// <summary>The ground of a stage that cannot be opened yet: pegs, a rope, and a bare post. Signs over it say what is missing.</summary>
    public static readonly Mesh Reserved = Make.Mesh(mesh =>
    {
        mesh.Box(new(0, -0.1f, 0), new(2.5f, 0.13f, 2.2f), earth.Shade(1.05f), 0.96f);
        Rope(mesh);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-0.7f, 0.4f), (0.6f, 0.5f), (0.1f, -0.5f)])
            mesh.Nugget(new(x, 0.06f, z), new(0.14f, 0.16f, 0.14f), Leaf);
    });

    internal static Mesh ForSale(Ware ware) => Make.Mesh(mesh =>
    {
        mesh.Box(new(0, -0.1f, 0), new(2.8f, 0.16f, 2.5f), earth, 0.96f);
        Rope(mesh);
        Foundations(mesh);
        mesh.Put(new(0.75f, 0.05f, 0.65f), Planks, yaw: 0.35f);
        mesh.Put(new(-0.35f, 0, -0.25f), sign => Pieces.Sign(sign, painting => painting.Put(Vector3.Zero, ware.Build, size: 1.2f)), size: 1.45f);
    });

    static void Rope(MeshBuilder mesh)
    {
        ReadOnlySpan<(float X, float Z)> corners = [(-1.3f, -1.15f), (1.3f, -1.15f), (1.3f, 1.15f), (-1.3f, 1.15f)];
        for (int i = 0; i < 4; i++)
        {
            var from = corners[i];
            // The remainder leads the fourth corner back to the first and closes the loop. Each
            // side is two beams that fall from 0.4 at the posts to 0.24 in the middle, so the rope
            // sags.
            var to = corners[(i + 1) % 4];
            mesh.Post(from.X, from.Z, 0.5f, Wood, 0.15f);
            mesh.Beam(new(from.X, 0.4f, from.Z), new((from.X + to.X) / 2, 0.24f, (from.Z + to.Z) / 2), 0.05f, Cream);
            mesh.Beam(new((from.X + to.X) / 2, 0.24f, (from.Z + to.Z) / 2), new(to.X, 0.4f, to.Z), 0.05f, Cream);
        }
    }

    /// <summary>One corner of a wall, begun with the best intentions.</summary>
    static void Foundations(MeshBuilder mesh)
    {
        for (int i = 0; i < 4; i++)
            mesh.Box(new(i * 0.44f - 0.95f, 0.02f, -0.85f), new(0.42f, 0.2f + 0.1f * (i % 2), 0.32f), i % 2 == 0 ? Stone : DarkStone, 0.92f);
        for (int i = 0; i < 3; i++) mesh.Box(new(-0.98f, 0.02f, i * 0.42f - 0.45f), new(0.32f, 0.26f - 0.07f * i, 0.4f), i % 2 == 0 ? DarkStone : Stone, 0.92f);
        mesh.Box(new(-0.98f, 0.28f, -0.85f), new(0.36f, 0.22f, 0.3f), Stone, 0.9f);
    }

    static void Planks(MeshBuilder mesh)
    {
        // Three planks below and two above: i = 4 gives column 1, layer 1, so x = 0.1 and y =
        // 0.12. The sines give a fixed disorder, the same in each build. The inner lambda reads
        // the shared i, so Put has to run it before the loop goes on.
        for (int i = 0; i < 5; i++)
            mesh.Put(new(i % 3 * 0.24f - 0.24f + i / 3 * 0.1f, i / 3 * 0.12f, 0.03f * MathF.Sin(i * 4)), plank =>
                plank.Box(Vector3.Zero, new(0.22f, 0.11f, 1.15f), i % 2 == 0 ? LightWood : Wood), yaw: 0.07f * MathF.Sin(i * 3));
    }
}
