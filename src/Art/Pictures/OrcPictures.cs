using Art.Figures;
using Engine.Interface;

namespace Art.Pictures;

/// <summary>Orcs of all levels as pictures, for cards and buttons.</summary>
public static class OrcPictures
{
    static readonly Matrix4x4 facing = Matrix4x4.CreateRotationX(-0.3f); // portraits look down on what they show
    static readonly Picture?[] pictures = new Picture?[Orcs.Levels];

    /// <param name="level">From 1 on; all above the last look like the last.</param>
    public static Picture Of(int level)
    {
        level = Math.Clamp(level, 1, Orcs.Levels);
        return pictures[level - 1] ??= Portrait.Of($"Orc {level}", Stand(Orcs.Of(level)), outline: 3);
    }

    /// <summary>Joins a figure as it was built.</summary>
    static Mesh Stand(Model model)
    {
        var joints = new Vector3[model.Parts.Count];
        var vertices = new List<Vertex>();
        var indices = new List<int>();
        foreach (var (number, part) in model.Parts.Index())
        {
            joints[number] = part.Joint + (part.Parent < 0 ? Vector3.Zero : joints[part.Parent]);
            int first = vertices.Count;
            foreach (var vertex in part.Mesh.Vertices.Span)
                vertices.Add(vertex with { Position = Vector3.Transform(vertex.Position + joints[number], facing) });
            foreach (int index in part.Mesh.Indices.Span[..part.Mesh.BareCount]) indices.Add(first + index);
        }
        return new([.. vertices], [.. indices]);
    }
}
