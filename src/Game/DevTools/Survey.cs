using System.Text;
using Qel.Data;
using Qel.Production;

namespace Qel.DevTools;

/// <summary>Measures the ways that orcs walk in a world, for its sheet of distances. They are not measured while the game is played.</summary>
sealed class Survey(Scene world)
{
    const float Reach = 2, Shortest = 0.5f;
    readonly WalkGround ground = world.Scope.Get<WalkGround>();
    readonly StageSitesConfig sites = world.Scope.Get<StageSitesConfig>();
    readonly MachineStatsConfig machines = world.Scope.Get<MachineStatsConfig>();

    /// <summary>For each stage that makes something: from its work to its pile, and from the pile of each input to its first machine.</summary>
    public Dictionary<StageType, StageDistanceData> CalculatingDistances()
    {
        var piles = world.FindAll<Storage>(onlyActive: false);
        var ways = new Dictionary<StageType, StageDistanceData>();
        foreach (var (stage, machine) in machines.Dict)
        {
            if (!sites.Sites.TryGetValue(stage, out var site) || site.Machine == null && site.Nodes.Length == 0) continue;
            var recipe = machine.Stats[0];
            var work = site.Nodes.Length > 0 ? site.Nodes : [site.PlaceOfMachine(0) + Art.Building.Machine.PlaceToWork(0).At];
            var goal = PileOf(recipe.OutputType[0]).StorePositionAtStorageByIndex(0);
            var inputs = recipe.InputType.Select(input => new StageData(input, Walk(PileOf(input).CollectPositionAtStorageByIndex(0), work[0])));
            ways[stage] = new(work.Average(place => Walk(place, goal)), [.. inputs]);
        }
        return ways;

        Storage PileOf(ResourceType product) => piles.First(pile => pile.ProductType == product && pile.Group.Area.ProductType == product);
    }

    /// <summary>The text of <c>StageDistances.csv</c>.</summary>
    public string AsSheet()
    {
        var sheet = new StringBuilder("Id,Output,Input,Distance\n");
        foreach (var (stage, way) in CalculatingDistances())
        {
            var inputs = way.Inputs.Select(input => $"{input.ResourceType},{input.Distance:0.#}").DefaultIfEmpty(",");
            sheet.Append($"{stage},{way.Output:0.#},{string.Join("\n,,", inputs)}\n");
        }
        return sheet.ToString();
    }

    float Walk(Vector3 from, Vector3 to) => MathF.Max(Shortest, ground.LengthOfWay(OnGround(from), OnGround(to)));

    Vector2 OnGround(Vector3 place) =>
        ground.Grid.NearestOpen(new(place.X, place.Z), Reach) ?? throw new InvalidOperationException($"Nobody can stand near {place}.");
}
