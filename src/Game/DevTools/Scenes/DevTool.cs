using Engine.Geometry;
using Engine.World;
using Qel.Production;

namespace Qel.DevTools;

/// <summary>
/// Finds out which looks draw which meshes, for whoever wants fewer draw calls. Colours lie in the corners here, so what costs a call of its own,
/// as a material does elsewhere, is a mesh.
/// </summary>
sealed class DevTool
{
    /// <summary>The ways in which a mesh can be drawn.</summary>
    public enum Shader { Solid, Jointed, ShadowOnly }

    public sealed record Info(ResourceArea ResourceArea, Look[] Renderers);

    public static readonly Command[] Commands =
    [
        new("meshes", "Count the different meshes of the scene, and number the most used", (DevTool tool, Game game) => tool.ListMeshes(game.Scenes[^1])),
        new("findmesh", "Which areas draw the mesh with this number", (DevTool tool, Game game, int number) => tool.ListAreas(game.Scenes[^1], number)),
        new("findshader", "Which looks are drawn in this way", (DevTool tool, Game game, Shader shader) =>
            Tally(tool.SearchMeshRendererWithShader(game.Scenes[^1], shader))),
    ];

    /// <summary>Kept, since the meshes of figures are joined for each scenery anew.</summary>
    readonly Scenery scratch = View.Empty().Scenery;

    /// <summary>What the last count has found, the most used first.</summary>
    public Mesh[] Materials { get; private set; } = [];

    public int UniqueMaterialCount(Scene scene)
    {
        Materials = [.. Survey(scene).CountBy(use => use.Batch.Mesh).OrderByDescending(uses => uses.Value).Select(uses => uses.Key)];
        return Materials.Length;
    }

    /// <summary>Looks outside all areas are counted, but in no group.</summary>
    public (int Count, Info[] ByArea) SearchMeshRendererWithMaterial(Scene scene, Mesh mesh)
    {
        var looks = Search(scene, batch => batch.Mesh == mesh);
        var groups = looks.GroupBy(look => look.Owner.FindAbove<ResourceArea>()).Where(group => group.Key != null);
        return (looks.Length, [.. groups.Select(group => new Info(group.Key!, [.. group]))]);
    }

    public Look[] SearchMeshRendererWithShader(Scene scene, Shader shader) => Search(scene, batch => ShaderOf(batch) == shader);

    static Shader ShaderOf(Batch batch) => batch switch
    {
        { Shadow: Shadow.Only } => Shader.ShadowOnly,
        { PartCount: > 1 } => Shader.Jointed,
        _ => Shader.Solid,
    };

    Look[] Search(Scene scene, Func<Batch, bool> fits) => [.. Survey(scene).Where(use => fits(use.Batch)).Select(use => use.Look).Distinct()];

    /// <summary>Lets each look draw alone, before a camera that stands over it. Of hidden ones only the still are asked: others may not be ready.</summary>
    List<(Look Look, Batch Batch)> Survey(Scene scene)
    {
        var uses = new List<(Look, Batch)>();
        foreach (var look in scene.FindAll<Look>().Where(look => look.IsRunning || look is Art.Looks.StillLook { IsEnabled: true }))
        {
            scratch.Clear();
            var at = look.Owner.Position;
            look.DrawSafely(new(scratch, new(at, Rect.Around(new(at.X, at.Z), 1, 1), Camera.Farthest)));
            foreach (var batch in scratch.Batches)
                if (batch.Count > 0) uses.Add((look, batch));
        }
        return uses;
    }

    public string ListMeshes(Scene scene)
    {
        const int Listed = 8;
        int count = UniqueMaterialCount(scene);
        var users = Survey(scene).ToLookup(use => use.Batch.Mesh, use => use.Look);
        var lines = Materials.Take(Listed).Select((mesh, number) => $"{number}: {mesh.Indices.Length / 3} triangles, {Tally([.. users[mesh]])}");
        return string.Join('\n', [$"{count} different meshes", .. lines]);
    }

    string ListAreas(Scene scene, int number)
    {
        var mesh = Materials.ElementAtOrDefault(number) ?? throw new CommandException("No mesh has this number. Try: meshes");
        var (count, byArea) = SearchMeshRendererWithMaterial(scene, mesh);
        return string.Join('\n', [$"{count} looks", .. byArea.Select(info => $"{info.ResourceArea.Owner.Name}: {Tally(info.Renderers)}")]);
    }

    static string Tally(Look[] looks) =>
        string.Join(", ", looks.CountBy(look => look.GetType().Name).Select(kind => $"{kind.Value} {kind.Key}").DefaultIfEmpty("none"));
}
