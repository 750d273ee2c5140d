using System.Numerics;
using Engine.World;

namespace Desktop.Graphics;

/// <summary>
/// The camera never turns, so a building or a product on its rack always shows the same side. Leaving out the other one saves a third of
/// its corners, which is most of the work where there is no graphics card.
/// </summary>
static class FrontFaces
{
    /// <summary>How far a copy may be turned about the upright, in radians.</summary>
    const float WidestTurn = 0.32f;
    static readonly Vector3 toCamera = new(0, MathF.Sin(Camera.Pitch), MathF.Cos(Camera.Pitch));
    static readonly float slack = WidestTurn * toCamera.Z, leastCosine = MathF.Cos(WidestTurn);

    /// <summary>Whether it stands upright, faces the player and is not squashed.</summary>
    public static bool AreEnoughFor(in Placement at)
    {
        float size = at.Y.Y, leaning = MathF.Abs(at.X.Y) + MathF.Abs(at.Z.Y) + MathF.Abs(at.Y.X) + MathF.Abs(at.Y.Z);
        float narrowest = MathF.Min(at.X.X, at.Z.Z), widest = MathF.Max(at.X.X, at.Z.Z);
        return leaning < 0.01f * size && narrowest >= leastCosine * size && widest <= 1.01f * size;
    }

    /// <summary>Picks the triangles of a mesh that the camera can see. Parts that move keep all of theirs.</summary>
    public static int[] Of(Mesh mesh, ReadOnlySpan<int> indices)
    {
        var corners = mesh.Vertices.Span;
        var kept = new List<int>(indices.Length);
        for (int i = 0; i < indices.Length; i += 3)
        {
            Vertex a = corners[indices[i]], b = corners[indices[i + 1]], c = corners[indices[i + 2]];
            var normal = Vector3.Cross(b.Position - a.Position, c.Position - a.Position);
            if (a.Part > 0 || Vector3.Dot(normal, toCamera) > -slack * normal.Length()) kept.AddRange(indices.Slice(i, 3));
        }
        return [.. kept];
    }
}
