namespace Art.Village;

/// <summary>The swept ground round all places of a stage. It shows what belongs together, and that it is no scenery.</summary>
public static class Yard
{
    const int Sides = 20;
    const float Margin = 1.9f, RimWidth = 0.16f;

    /// <param name="places">The places that the yard lies around, seen from where it is drawn.</param>
    public static Mesh Around(IReadOnlyList<Vector3> places, Paving paving)
    {
        var mesh = new MeshBuilder { ColorVariation = 0 };
        Vector3[] inner = OutlineOf(places, Margin), outer = OutlineOf(places, Margin + RimWidth);
        var up = new Vector3(0, Paving.YardRimHeight, 0);
        for (int i = 0; i < inner.Length; i++)
        {
            int next = (i + 1) % inner.Length;
            mesh.Quad(inner[i] + up, outer[i] + up, outer[next] + up, inner[next] + up, paving.Rim);
        }
        Paving.Lay(mesh, inner, Paving.YardHeight, paving.Yard);
        return mesh.Build();
    }

    /// <summary>The outline of a yard: in each direction, the margin beyond the place that lies farthest that way.</summary>
    static Vector3[] OutlineOf(IReadOnlyList<Vector3> places, float margin) => [.. Enumerable.Range(0, Sides).Select(side =>
    {
        var (x, z) = MathF.SinCos((side + 0.5f) * MathF.Tau / Sides);
        var way = new Vector3(x, 0, z);
        return places.MaxBy(place => Vector3.Dot(place, way)) + way * margin;
    })];
}
