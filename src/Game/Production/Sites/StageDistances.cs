using Art.Building;
using Qel.Data;

namespace Qel.Production;

/// <summary>How far the orcs of a world walk with their loads. Production rates are worked out from it. Measured once, when the world opens.</summary>
sealed class StageDistances : Component
{
    const float Reach = 2, Shortest = 0.5f;
    [Inject] readonly WalkGround ground = null!;
    [Inject] readonly StageSitesConfig sites = null!;
    [Inject] readonly MachineStatsConfig machines = null!;
    Dictionary<(StageType Stage, ResourceType Input), float>? ways;

    /// <summary>The way of an input from its pile to the machine, or of the products from there to theirs. 0 for what is not known.</summary>
    public float GetDistance(StageType stage, bool isInput, ResourceType resource) =>
        (ways ??= CalculatingDistances()).GetValueOrDefault((stage, isInput ? resource : ResourceType.None));

    protected override void Start() => ways ??= CalculatingDistances();

    /// <summary>
    /// Measures the ways of each stage that makes something: from its work to its pile, and from the pile of each input to its first machine.
    /// </summary>
    Dictionary<(StageType Stage, ResourceType Input), float> CalculatingDistances()
    {
        var piles = Scene.FindAll<Storage>(onlyActive: false);
        var found = new Dictionary<(StageType, ResourceType), float>();
        foreach (var (stage, machine) in machines.Dict)
        {
            if (!sites.Sites.TryGetValue(stage, out var site) || site.Machine == null && site.Nodes.Length == 0) continue;
            var recipe = machine.Stats[0];
            var work = site.Nodes.Length > 0 ? site.Nodes : [site.PlaceOfMachine(0) + Workplace.PlaceToWork(0).At];
            var goal = PileOf(recipe.OutputType[0]).StorePositionAtStorageByIndex(0);
            found[(stage, ResourceType.None)] = InTenths(work.Average(place => Walk(place, goal)));
            foreach (var input in recipe.InputType) found[(stage, input)] = InTenths(Walk(PileOf(input).CollectPositionAtStorageByIndex(0), work[0]));
        }
        return found;

        Storage PileOf(ResourceType product) => piles.First(pile => pile.ProductType == product && pile.Group.Area.ProductType == product);
    }

    /// <summary>Rounds a way to tenths, which is as exact as rates need it.</summary>
    static float InTenths(float way) => MathF.Round(way, 1);

    float Walk(Vector3 from, Vector3 to) => MathF.Max(Shortest, ground.LengthOfWay(OnGround(from), OnGround(to)));

    Vector2 OnGround(Vector3 place) =>
        ground.Grid.NearestOpen(new(place.X, place.Z), Reach) ?? throw new InvalidOperationException($"Nobody can stand near {StageSitesConfig.Cell(place)}.");
}
