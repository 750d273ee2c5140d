/*
 * On waking, goes through the stage types of the production graph and adds a scene object for each
 * expansion, with a plot and works that its ExpansionStage is given.
 */
using Art.Worlds;
using Qel.Data;

namespace Qel.Production;

/// <summary>Lets the parts of the map that lie under clouds be stages like all others.</summary>
sealed class ExpansionBuilder : Component
{
    [Inject] readonly ProductionChainGraph graph = null!;
    [Inject] readonly SceneryConfig scenery = null!;

    protected override void Wake()
    {
        foreach (var type in graph.Nodes.Keys)
            if (type.IsExpansion) Scene.Objects.Add(Build(type));
    }

    SceneObject Build(StageType type)
    {
        var plot = new SceneObject("Plot");
        var works = new SceneObject("Works");
        var stage = new ExpansionStage(type, plot, works);
        return new($"{type}") { LocalPosition = MiddleOf(type) with { Y = Island.Meadow }, Components = { stage }, Children = { plot, works } };
    }

    /// <summary>
    /// The average place of the type's cloud banks: banks at X 2 and 6 give 4. Build replaces the
    /// height. A type without clouds gets the origin.
    /// </summary>
    Vector3 MiddleOf(StageType type) =>
        scenery.Clouds.TryGetValue(type, out var banks) ? banks.Aggregate(default(Vector3), (sum, bank) => sum + bank.Place) / banks.Length : default;
}
