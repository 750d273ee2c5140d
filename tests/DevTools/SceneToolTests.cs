/*
 * Tests the merging of several parts into one mesh, the tool that searches a scene for meshes, and
 * the health bar. The merger is checked both by what the tool still finds and by where a corner of
 * a part is drawn, first at rest and then after the mesh is dropped.
 */
using System.Numerics;
using Art.Looks;
using Engine.Scenes;
using Engine.World;
using Qel.DevTools;

namespace Tests.DevTools;

public sealed class SceneToolTests
{
    /// <summary>
    /// Both parts show this same mesh, so a search for it finds 2 before merging and 0 after.
    /// </summary>
    static readonly Mesh box = Box();

    [Fact]
    public void MergedPartsAreOneMeshAndStillFollowTheirObjects()
    {
        using var game = TestGame.Start();
        SceneObject near = Part(new(1, 0, 0)), high = Part(new(0, 5, 0));
        var parent = new SceneObject("Parent") { LocalPosition = new(10, 0, 0), Children = { near, high } };
        var merger = new SkinnedMeshMerger(parent);
        parent.Components.Add(merger);
        game.Lasting.Objects.Add(parent);
        var tool = new DevTool();
        Assert.Equal(2, tool.SearchMeshRendererWithMaterial(game.Lasting, box).Count);

        merger.BuildMesh();
        // A second build must change nothing: parts taken in twice or lost would upset the counts
        // and corners below.
        merger.BuildMesh();
        merger.RebuildNormal();
        Assert.Equal(0, tool.SearchMeshRendererWithMaterial(game.Lasting, box).Count);
        Assert.Equal([merger], tool.SearchMeshRendererWithShader(game.Lasting, DevTool.Shader.Jointed));
        Assert.Equal(1, tool.UniqueMaterialCount(game.Lasting));
        Assert.Equal(box.Vertices.Span[0].Normal, merger.Merged!.Vertices.Span[0].Normal);
        Assert.Equal(box.Vertices.Span[0].Position + high.Position, FirstCornerOfSecondPart());

        merger.DropMesh();
        // The second part starts 5 above the ground, and four seconds are enough for it to come
        // down to height 0.
        game.Advance(4);
        Assert.Equal(0, FirstCornerOfSecondPart().Y, tolerance: 0.05f);

        // The vertices of the second part follow those of the first, so its first corner stands at
        // index box.Vertices.Length. Adding the placement with which it is drawn gives its place
        // after a fall too.
        Vector3 FirstCornerOfSecondPart()
        {
            var view = View.Empty();
            merger.DrawSafely(view);
            return merger.Merged!.Vertices.Span[box.Vertices.Length].Position + view.Scenery.Batches[0].Placements[1].Middle;
        }

        static SceneObject Part(Vector3 at) => new("Part") { LocalPosition = at, Components = { new StillLook(() => box) } };
    }

    [Theory]
    [InlineData(-1, 0, 0)]
    [InlineData(0.5f, 0.5f, 1)]
    [InlineData(7, 1, 2)]
    public void HealthIsClampedAndPicksItsColour(float given, float kept, int stop)
    {
        // -1 is kept as 0 and 7 as 1, while 0.5 stays; the three take the first, middle and last
        // colour of the transition.
        var bar = new HealthBar(HealthBar.ShapeType.Circle) { HealthNormalized = given };
        Assert.Equal((kept, bar.LowToHighHealthTransition[stop]), (bar.HealthNormalized, bar.FillColor));
    }

    static Mesh Box()
    {
        var mesh = new MeshBuilder();
        mesh.Box(default, Vector3.One, 0xFFFFFF);
        return mesh.Build();
    }
}
