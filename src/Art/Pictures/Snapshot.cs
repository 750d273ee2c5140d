/*
 * Lets a callback draw into a throwaway view and then copies every batch found there into one
 * plain mesh. Place applies the placement and the tint to the vertices themselves, so the result
 * needs neither.
 */
namespace Art.Pictures;

/// <summary>Joins all that somebody draws into one mesh, as it stands at that moment. Rims, shadows and puffs are left out.</summary>
static class Snapshot
{
    public static Mesh Of(Action<View> draw)
    {
        // A scenery of its own, so nothing gets into the one on the screen. The sea is flat and
        // the camera only fills its place.
        var view = new View(new Scenery(new Sea(1, (_, _) => 0)), new Camera(default, default, size: 1));
        draw(view);
        var vertices = new List<Vertex>();
        var indices = new List<int>();
        foreach (var batch in view.Scenery.Batches)
            for (int copy = 0; copy < batch.Count && batch.Shadow != Shadow.Only; copy++)
            {
                // Indices go first: vertices.Count is still the number of the first vertex of this
                // copy.
                foreach (int index in batch.Mesh.Indices.Span[..batch.Mesh.BareCount]) indices.Add(vertices.Count + index);
                // Placements lie copy after copy, with one for each part: part 1 of copy 2 in a
                // batch of 3 parts is at 2 * 3 + 1 = 7.
                foreach (var vertex in batch.Mesh.Vertices.Span) vertices.Add(Place(vertex, batch.Placements[copy * batch.PartCount + vertex.Part]));
            }
        return new([.. vertices], [.. indices]);
    }

    static Vertex Place(Vertex vertex, Placement at)
    {
        var (red, green, blue, _) = vertex.Color;
        var color = new Color((byte)(red * at.Tint.X), (byte)(green * at.Tint.Y), (byte)(blue * at.Tint.Z));
        // Positions get a fourth coordinate of 1 and are shifted, normals get 0 and are only
        // turned and scaled. Scaling changes their length, hence Normalize.
        return new(Moved(new(vertex.Position, 1)), Vector3.Normalize(Moved(new(vertex.Normal, 0))), color);

        Vector3 Moved(Vector4 point) => new(Vector4.Dot(at.X, point), Vector4.Dot(at.Y, point), Vector4.Dot(at.Z, point));
    }
}
