using System.Numerics;
using Desktop.Graphics;
using Engine.Geometry;
using Engine.World;

namespace Tests.World;

public sealed class SharedCornersTests
{
    [Fact]
    public void TrianglesKeepTheirPlaceSideAndLookWithHalfTheCorners()
    {
        var builder = new MeshBuilder { Rim = 0.1f };
        builder.Box(default, new(1, 2, 3), 0xFF0000);
        builder.Prism(new(0, 2, 0), 1, 0.5f, 1, 7, 0x00FF00);
        builder.Blob(new(3, 0, 0), Vector3.One, 0x0000FF);
        var mesh = Mesh.Join([builder.Build(), builder.Build()]); // parts that lie on each other must still move apart

        var shared = SharedCorners.Of(mesh);

        Assert.Equal(AsDrawn(mesh), AsDrawn(shared));
        Assert.Equal(mesh.BareCount, shared.BareCount);
        Assert.True(shared.Vertices.Length < mesh.Vertices.Length / 2);
    }

    static IEnumerable<(string Corners, Vector3 Normal, Color Color)> AsDrawn(Mesh mesh) => mesh.Indices.ToArray().Chunk(3).Select(triangle =>
    {
        var corners = Array.ConvertAll(triangle, index => mesh.Vertices.Span[index]);
        var edges = corners.Select((corner, i) => $"{corner.Part}: {corner.Position + Vector3.Zero} to {corners[(i + 1) % 3].Position + Vector3.Zero}");
        return (string.Join(", ", edges.Order()), corners[2].Normal, corners[2].Color);
    });
}
