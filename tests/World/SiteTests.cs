using System.Numerics;
using Engine.Walking;
using Qel.Data;
using Qel.Production;

namespace Tests;

/// <summary>Where the sheets put things in the worlds that can be played.</summary>
public sealed class SiteTests
{
    const float Detour = 1.15f, Beside = 1.7f, Girth = 1.6f, Elbowroom = 0.9f;

    public static TheoryData<string> Islands => [.. Art.Worlds.Landscapes.Scenes];

    [Theory]
    [MemberData(nameof(Islands))]
    public void OrcsNeedNoDetoursBetweenTheSites(string scene)
    {
        using var world = new TestWorld(name: scene);
        var ground = world.Get<WalkGround>();
        var sites = world.Get<StageSitesConfig>().Sites;
        var machines = world.Get<MachineStatsConfig>().Dict;
        var detours = new List<string>();
        foreach (var (stage, site) in sites)
        {
            if (stage != StageType.Order) Walk($"{stage} to the well", site.Pile, default);
            if (site.Machine == null || site.Nodes.Length > 0) continue;
            foreach (var input in machines[stage].Stats[0].InputType)
                foreach (var (maker, source) in sites)
                    if (machines.TryGetValue(maker, out var machine) && machine.Stats[0].OutputType.Contains(input)) Walk($"{input} to {stage}", source.Pile, site.PlaceOfMachine(0));
        }
        Assert.Empty(detours);

        void Walk(string what, Vector3 from, Vector3 to)
        {
            var way = Vector3.Normalize(to - from) * Beside;
            Vector2 start = new(from.X + way.X, from.Z + way.Z), end = new(to.X - way.X, to.Z - way.Z);
            float length = ground.LengthOfWay(ground.Grid.NearestOpen(start, 2)!.Value, ground.Grid.NearestOpen(end, 2)!.Value);
            if (length > Vector2.Distance(start, end) * Detour) detours.Add($"{what}: {length:F1} for {Vector2.Distance(start, end):F1}");
        }
    }

    [Theory]
    [MemberData(nameof(Islands))]
    public void NobodyRestsWhereOthersWorkOrRest(string scene)
    {
        using var world = new TestWorld(name: scene);
        var ground = world.Get<WalkGround>().Grid;
        var sites = world.Get<StageSitesConfig>().Sites.Values;
        var guests = world.Scene.FindAll<ResourceArea>(onlyActive: false).SelectMany(area => Enumerable.Range(0, 6).Select(number => (area.Owner.Name, Place: area.GetRestPositionByIndex(number)))).ToList();
        var crews = from site in sites where site.Nodes.Length == 0 && site.Machine != null from machine in site.PlacesOfMachines() from number in (int[])[0, 1] select machine + Art.Building.Machine.PlaceToWork(number).At;
        Vector3[] work = [.. crews, .. sites.SelectMany(site => site.Nodes)];
        Assert.Empty(from guest in guests where !ground.IsOpen(Flat(guest.Place)) || work.Any(place => Vector2.Distance(Flat(place), Flat(guest.Place)) < Elbowroom) select guest);
        Assert.Empty(from one in guests from other in guests where one.Name.CompareTo(other.Name) < 0 && Vector3.Distance(one.Place, other.Place) < Elbowroom select $"{one} {other}");
    }

    [Theory]
    [MemberData(nameof(Islands))]
    public void NobodyStandsInAMachineToBringOrTake(string scene)
    {
        using var world = new TestWorld(name: scene);
        var ground = world.Get<WalkGround>().Grid;
        Assert.Empty(from pile in world.Scene.FindAll<Storage>(onlyActive: false)
                     from number in Enumerable.Range(0, 5)
                     from place in (Vector3[])[pile.StorePositionAtStorageByIndex(number), pile.CollectPositionAtStorageByIndex(number)]
                     where !ground.IsOpen(Flat(place))
                     select $"{pile.ProductType} {place}");
    }

    static Vector2 Flat(Vector3 place) => new(place.X, place.Z);

    [Theory]
    [MemberData(nameof(Islands))]
    public void NothingStandsInAnothersPlace(string scene)
    {
        var sites = new Tables().Read<StageSitesConfig>(scene);
        var all = sites.Sites.SelectMany(site => Places(site.Value).Select(place => (Name: $"{site.Key}", Place: place)))
            .Concat(sites.Landmarks.Select(mark => (Name: mark.Key, Place: mark.Value))).ToList();
        Assert.Empty(from one in all from other in all where one.Name.CompareTo(other.Name) < 0 && Vector3.Distance(one.Place, other.Place) < 2 * Girth select $"{one} {other}");
    }

    static IEnumerable<Vector3> Places(StageSite site) =>
        [site.Pile, .. site.Nodes, .. site.Machine == null ? [] : site.PlacesOfMachines().Take(site.Nodes.Length > 0 ? 1 : StageSite.MostMachines)];
}
