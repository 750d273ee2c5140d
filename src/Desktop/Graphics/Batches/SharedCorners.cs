using System.Runtime.CompilerServices;
using Engine.World;

namespace Desktop.Graphics;

/// <summary>
/// A triangle takes its normal and colour from its last corner alone, and can borrow the other two from its neighbours.
/// That leaves less than half of the corners to be worked out.
/// </summary>
public sealed class SharedCorners
{
    const int PlaceBits = 10;
    /// <summary>The numbers of the latest corners, found by where they lie. Neighbours follow each other closely, so older ones may be forgotten.</summary>
    readonly int[] latest = new int[1 << PlaceBits];
    readonly Vertex[] corners;
    /// <summary>For each corner, whether a triangle relies on its normal and colour.</summary>
    readonly bool[] taken;
    int count;

    SharedCorners(int most)
    {
        corners = GC.AllocateUninitializedArray<Vertex>(most);
        taken = new bool[most];
    }

    /// <summary>Makes a mesh with the same triangles in the same order, which share their corners.</summary>
    public static Mesh Of(Mesh mesh)
    {
        int[] indices = mesh.Indices.ToArray();
        var shared = new SharedCorners(indices.Length);
        var vertices = mesh.Vertices.Span;
        for (int i = 0; i < indices.Length; i += 3) shared.Add(indices.AsSpan(i, 3), vertices);
        return new(shared.corners[..shared.count], indices, indices.Length - mesh.BareCount) { IsGround = mesh.IsGround, RimWidth = mesh.RimWidth };
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // nearly all calls are made for the first picture
    void Add(Span<int> triangle, ReadOnlySpan<Vertex> vertices)
    {
        var look = vertices[triangle[2]];
        int a = NumberOf(vertices[triangle[0]]), b = NumberOf(vertices[triangle[1]]), c = NumberOf(look);
        // The first corner is asked first, as the next triangle of the same face has it too.
        if (Take(a, look)) (a, b, c) = (b, c, a);
        else if (!Take(c, look))
        {
            if (Take(b, look)) (a, b, c) = (c, a, b);
            else Take(c = Append(look), look);
        }
        triangle[0] = a;
        triangle[1] = b;
        triangle[2] = c;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    int NumberOf(in Vertex corner)
    {
        int known = latest[PlaceOf(corner)];
        return known < count && corners[known].Position == corner.Position && corners[known].Part == corner.Part ? known : Append(corner);
    }

    /// <summary>Gives a corner the look of a triangle, unless it already has that of another face.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    bool Take(int number, in Vertex look)
    {
        ref var corner = ref corners[number];
        if (taken[number]) return corner.Normal == look.Normal && corner.Color == look.Color;
        corner = look with { Position = corner.Position };
        return taken[number] = true;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    int Append(in Vertex corner)
    {
        corners[count] = corner;
        return latest[PlaceOf(corner)] = count++;
    }

    static uint PlaceOf(in Vertex corner)
    {
        float mixed = corner.Position.X * 1.13f + corner.Position.Y * 7.31f + corner.Position.Z * 17.77f;
        return BitConverter.SingleToUInt32Bits(mixed) * 2654435761 >> (32 - PlaceBits);
    }
}
