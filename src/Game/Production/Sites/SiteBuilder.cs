using System.Collections.Immutable;
using Art.Looks;
using Art.Stages;
using Art.Worlds;
using Engine.World;
using Qel.App;
using Qel.Data;

namespace Qel.Production;

/// <summary>Puts the stages of a world together when it opens: where they stand and what they make is in its tables, how they look in its art.</summary>
sealed class SiteBuilder : Component
{
    const float BetweenPopUps = 0.04f, PileRadius = 1.1f, YardMargin = 1.3f, YardHeight = 0.1f;
    const int MostProducts = 120;
    [Inject] readonly StageSitesConfig sites = null!;
    [Inject] readonly MachineStatsConfig machines = null!;
    [Inject] readonly ResourceNodeConfig nodes = null!;
    [Inject] readonly WalkGround ground = null!;

    protected override void Wake()
    {
        foreach (var site in sites.Sites.Values) ground.Grid.Close(at => Vector2.Distance(at, new(site.Pile.X, site.Pile.Z)) < PileRadius);
        foreach (var (type, site) in sites.Sites)
            if (Build(type, site) is { } built) Scene.Objects.Add(built);
    }

    /// <summary>A stage with all that belongs to it. Null for kinds that nobody can build yet.</summary>
    public SceneObject? Build(StageType type, StageSite site) =>
        machines.Dict.TryGetValue(type, out var machine) && machine.Stats[0] is { InputType.Length: 0, OutputType: [var product, ..] } ? BuildField(type, site, product) : null;

    /// <summary>A place where orcs harvest by hand.</summary>
    SceneObject BuildField(StageType type, StageSite site, ResourceType product)
    {
        var art = type.Site;
        var (plot, works) = (new SceneObject("Plot"), new SceneObject("Works"));
        var stage = new ResourceStage(type, plot, works);
        plot.Components.Add(new PlotLook(stage, art));
        plot.Components.Add(new Pickable(new(2.8f, 1, 2.5f)) { Tapped = stage.ShowUI });
        var front = Vector3.Normalize(Middle(site.Nodes) - site.Pile);
        var area = new ResourceAreaUseHand(product, nodes.Stages[type].RebornTimeList) { RestPlace = new(-1.2f * front.X, 0, 3.8f) };
        works.Children.Add(BuildPile(stage, area, product, front));
        works.Children.Add(BuildYard(stage, [site.Pile, .. site.Nodes]));
        foreach (var (id, place) in site.Nodes.Index())
        {
            var node = new ResourceNode(id, NodeKind.Of(type), art.Node!.WorkPlace);
            var look = new SceneObject("Look") { Components = { new PopUp(stage, BetweenPopUps * id), new NodeLook(art.Node, () => stage.Look, () => node.Ripeness) } };
            works.Children.Add(new($"Node {id}") { LocalPosition = place - site.Pile, Components = { node }, Children = { look } });
        }
        if (site.Machine is { } place0) works.Children.Add(new("Building") { LocalPosition = place0 - site.Pile, Components = { new PopUp(stage, 0), new MachineLook(art.Building, () => stage.Look, () => true) } });
        return new($"{type}") { LocalPosition = site.Pile with { Y = Island.Meadow }, Components = { stage, area, area.Nodes }, Children = { plot, works } };
    }

    /// <summary>The ground of a stage, where it can be tapped and orcs can be dropped.</summary>
    static SceneObject BuildYard(ProductionStage stage, Vector3[] places)
    {
        var (least, most) = (places.Aggregate(Vector3.Min), places.Aggregate(Vector3.Max));
        var size = most - least + new Vector3(2 * YardMargin, YardHeight, 2 * YardMargin);
        return new("Yard") { LocalPosition = (least + most) / 2 - places[0], Components = { new Pickable(size) { Tapped = stage.ShowUI } } };
    }

    static SceneObject BuildPile(ProductionStage stage, ResourceArea area, ResourceType product, Vector3 front)
    {
        var models = Enumerable.Range(0, Art.Building.Machine.Looks).Select(look => new StorageModel(look + 1, [new(default, Slots(look), front)]));
        var pile = new StorageController(area, product, [.. models]);
        var rack = new RackLook(product.Ware, () => stage.StorageLevel - 1, () => pile.TotalProductCount);
        return new("Pile") { Components = { pile }, Children = { new("Look") { Components = { new PopUp(stage, 0), rack } } } };
    }

    static ImmutableArray<Vector3> Slots(int look) => [.. Enumerable.Range(0, MostProducts).Select(number => Racks.PlaceOf(number, look))];

    static Vector3 Middle(Vector3[] places) => places.Aggregate(Vector3.Add) / places.Length;
}
