using System.Numerics;
using Art.Building;
using Art.Village;
using Engine.Interface;
using Engine.Walking;
using Engine.World;
using Qel.Data;
using Qel.Events;
using Qel.Gacha;
using Qel.Orders;
using Qel.Production;

namespace Tests.World;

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
                    if (machines.TryGetValue(maker, out var machine) && machine.Stats[0].OutputType.Contains(input))
                        Walk($"{input} to {stage}", source.Pile, site.PlaceOfMachine(0));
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
        var guests = (
            from area in world.Scene.FindAll<ResourceArea>(onlyActive: false)
            where area is not ResourceAreaAutomatic
            from number in Enumerable.Range(0, 6)
            select (area.Owner.Name, Place: area.GetRestPositionByIndex(number))).ToList();
        var crews =
            from site in sites
            where site.Nodes.Length == 0 && site.Machine != null
            from machine in site.PlacesOfMachines()
            from number in (int[])[0, 1]
            select machine + Workplace.PlaceToWork(number).At;
        Vector3[] work = [.. crews, .. sites.SelectMany(site => site.Nodes)];
        Assert.Empty(
            from guest in guests
            where !ground.IsOpen(Flat(guest.Place)) || work.Any(place => Vector2.Distance(Flat(place), Flat(guest.Place)) < Elbowroom)
            select $"{guest.Name} {Cell(guest.Place)}");
        Assert.Empty(
            from one in guests
            from other in guests
            where one.Name.CompareTo(other.Name) < 0 && Vector3.Distance(one.Place, other.Place) < Elbowroom
            select $"{one.Name} {Cell(one.Place)}, {other.Name} {Cell(other.Place)}");
        foreach (var crew in guests.GroupBy(guest => guest.Name, guest => guest.Place))
        {
            Vector2 least = new(crew.Min(place => place.X), crew.Min(place => place.Z)), most = new(crew.Max(place => place.X), crew.Max(place => place.Z));
            Assert.Empty(from guest in guests
                         where guest.Name != crew.Key && Vector2.Clamp(Flat(guest.Place), least, most) == Flat(guest.Place)
                         select $"{guest.Name} {Cell(guest.Place)} among {crew.Key}");
        }
    }

    /// <summary>The camera looks northward, so whoever stands close before a customer or the sleeping porter hides him.</summary>
    [Theory]
    [MemberData(nameof(Islands))]
    public void NobodyRestsInACustomerNorBeforeHim(string scene)
    {
        const float covered = 2;
        using var world = new TestWorld(name: scene);
        var well = world.Scene.Find<OrderArea>()!;
        Vector3[] visitors = [.. OrderArea.Places.Select(place => well.Owner.Position + place), well.Porter.StartPosition];
        Assert.Empty(
            from area in world.Scene.FindAll<ResourceArea>(onlyActive: false)
            where area is not ResourceAreaAutomatic
            from number in Enumerable.Range(0, 6)
            from visitor in visitors
            let way = area.GetRestPositionByIndex(number) - visitor
            where MathF.Abs(way.X) < Elbowroom && way.Z is > -Elbowroom and < covered
            select $"{area.Owner.Name} {number} at {Cell(visitor)}");
    }

    [Fact]
    public void OrcsWalkRoundCustomers()
    {
        using var world = new TestWorld();
        var well = world.Scene.Find<OrderArea>()!.Owner.Position;
        var beside = new Vector2(2, 0);
        Assert.All(OrderArea.Places, place =>
            Assert.True(world.Get<WalkGround>().LengthOfWay(Flat(well + place) - beside, Flat(well + place) + beside) > 2 * beside.X));
    }

    [Theory]
    [MemberData(nameof(Islands))]
    public void NobodyRestsAmongTheGuestsOfTheHotel(string scene)
    {
        const float between = 2;
        using var world = new TestWorld(name: scene);
        var hotel = world.Scene.Find<HotelArea>()!;
        Assert.Empty(
            from area in world.Scene.FindAll<ResourceArea>(onlyActive: false)
            where area is not ResourceAreaAutomatic && area != hotel
            from number in Enumerable.Range(0, 6)
            from guest in Enumerable.Range(0, hotel.MaxWorker)
            where Vector3.Distance(area.GetRestPositionByIndex(number), hotel.GetRestPositionByIndex(guest)) < between
            select $"{area.Owner.Name} {number} beside {guest}");
    }

    /// <summary>The player could not take him into his hand there.</summary>
    [Theory]
    [MemberData(nameof(Islands))]
    public void NobodyRestsUnderTheBannerOfAFestOrTheGreatGod(string scene)
    {
        Vector3[] outline = [default, new(-0.7f, 1.2f, 0), new(0.7f, 1.2f, 0), new(0, 2, 0)];
        using var world = new TestWorld(name: scene);
        world.UserData.Gods.PantheonData.GodLevel = 1;
        world.UserData.Gods.SavePantheonData();
        var fest = world.Get<MarketFestManager>();
        fest.IsUnlockedMarketFest = fest.Data.IsUnlocked = fest.Data.IsActive = true;
        fest.Data.PromotedProduct = ResourceType.Wheat;
        var camera = world.Get<Camera>();
        camera.IsLed = () => true;
        camera.Show(default(Vector3));
        var screen = world.Game.Screen.Root;
        foreach (var window in (Vector2[])[new(1600, 900), new(1100, 720), new(900, 1200)])
        {
            world.Game.ScreenPixels = window;
            world.Game.Advance(3);
            Element[] signs = [screen.FindShown(FestAtWell.BannerId)!, screen.FindShown(GodInMap.Id)!];
            Assert.All(signs, sign => Assert.True(screen.FindAt(sign.CenterOnScreen)?.IsShownIn(sign)));
            Assert.Empty(
                from area in world.Scene.FindAll<ResourceArea>(onlyActive: false)
                where area is not ResourceAreaAutomatic
                from number in Enumerable.Range(0, 6)
                let parts = outline.Select(part => screen.FindAt(camera.Project(area.GetRestPositionByIndex(number) + part)))
                where parts.Any(found => signs.Any(sign => found?.IsShownIn(sign) == true))
                select $"{area.Owner.Name} {number}");
        }
    }

    [Theory]
    [MemberData(nameof(Islands))]
    [InlineData("Map_World_Caravan_01")]
    [InlineData("Map_World_Fiesta")]
    public void SuppliesLandOnNobody(string scene)
    {
        const float crate = 1.2f;
        using var world = new TestWorld(name: scene);
        Assert.Empty(
            from area in world.Scene.FindAll<ResourceArea>(onlyActive: false)
            where area is not ResourceAreaAutomatic
            from number in Enumerable.Range(0, 6)
            where Vector2.Distance(Flat(area.GetRestPositionByIndex(number)), Flat(RestingGround.Landing)) < crate
            select $"{area.Owner.Name} {number}");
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
                     select $"{pile.ProductType} {Cell(place)}");
    }

    [Theory]
    [MemberData(nameof(Islands))]
    public void OrcsAtAPileStandClearOfEachOtherAndOfThoseAtWork(string scene)
    {
        const float head = 1.2f;
        using var world = new TestWorld(name: scene);
        foreach (var stage in world.Scene.FindAll<ProductionStage>(onlyActive: false))
        {
            List<Storage> piles = [];
            List<Machine> machines = [];
            stage.Owner.FindBelow(piles);
            stage.Owner.FindBelow(machines);
            if (piles.Find(pile => pile.Group.Area is ResourceAreaUseHand or ResourceAreaUseMachine) is not { } pile) continue;
            Vector3[] places =
            [
                .. Enumerable.Range(0, 6).Select(pile.StorePositionAtStorageByIndex),
                .. Enumerable.Range(0, 5).Select(pile.CollectPositionAtStorageByIndex),
                .. from machine in machines from orc in (int[])[0, 1] select machine.Owner.Position + Workplace.PlaceToWork(orc).At,
            ];
            Assert.Empty(from one in Enumerable.Range(0, 11)
                         from other in places.Skip(one + 1)
                         where Vector3.Distance(places[one], other) < head
                         select $"{stage.StageType} {one}");
        }
    }

    static string Cell(Vector3 place) => StageSitesConfig.Cell(place);

    static Vector2 Flat(Vector3 place) => new(place.X, place.Z);

    [Theory]
    [MemberData(nameof(Islands))]
    public void NothingStandsInAnothersPlace(string scene)
    {
        var sites = new Tables().Read<StageSitesConfig>(scene);
        var all = sites.Sites.SelectMany(site => site.Value.Places().Select(place => (Name: $"{site.Key}", Place: place)))
            .Concat(sites.Landmarks.Select(mark => (Name: $"{mark.Key}", Place: mark.Value))).ToList();
        Assert.Empty(
            from one in all
            from other in all
            where one.Name.CompareTo(other.Name) < 0 && Vector3.Distance(one.Place, other.Place) < 2 * Girth
            select $"{one.Name} {Cell(one.Place)}, {other.Name} {Cell(other.Place)}");
    }

    /// <summary>Else the rates that the player sees would leave out the walking.</summary>
    [Theory]
    [MemberData(nameof(Islands))]
    public void TheWayOfEachLoadIsKnownAndLeadsToItsMachine(string scene)
    {
        using var world = new TestWorld(name: scene);
        var sites = world.Get<StageSitesConfig>().Sites;
        var makers = world.Get<StageManager>().ProductionStages.Where(stage => stage.ProductValue > 0).ToList();
        var ways = world.Get<StageDistances>();
        foreach (var stage in makers)
        {
            var type = stage.StageType;
            Assert.InRange(ways.GetDistance(type, isInput: false, ResourceType.None), 0.5f, 12);
            foreach (var input in stage.MachineOf(1).InputType)
            {
                var source = makers.Find(maker => maker.ResourceArea.ProductType == input);
                var pile = source == null ? sites[type].SupplyPile!.Value : sites[source.StageType].Pile;
                float straight = Vector3.Distance(pile, sites[type].PlaceOfMachine(0));
                Assert.InRange(ways.GetDistance(type, isInput: true, input), straight - 5, Detour * straight + 5);
            }
        }
    }

    [Theory]
    [MemberData(nameof(Islands))]
    public void MistHidesWhatIsClosedAndKeepsOffWhatOpensEarlier(string scene)
    {
        var tables = new Tables();
        var graph = tables.Read<ProductionChainGraph>(scene);
        var clouds = tables.Read<SceneryConfig>(scene).Clouds;
        var faults = new List<string>();
        foreach (var (stage, site) in tables.Read<StageSitesConfig>(scene).Sites)
            foreach (var place in site.Places())
            {
                var waitsFor = clouds.Keys.Where(part => Needs(stage, part)).ToList();
                if (waitsFor.Count > 0 && waitsFor.All(part => Outside(place, part) > 0)) faults.Add($"{stage} shows at {Cell(place)}");
                if (clouds.Keys.Except(waitsFor).Any(part => Outside(place, part) < CloudCover.Fringe + 1)) faults.Add($"{stage} is in mist at {Cell(place)}");
            }
        Assert.Empty(faults);

        bool Needs(StageType stage, StageType part) => stage == part || graph.GetRequiredStage(stage).Any(needed => Needs(needed, part));
        float Outside(Vector3 place, StageType part) => clouds[part].Min(bank => Vector3.Distance(bank.Place, place) - bank.Radius);
    }

    [Theory]
    [MemberData(nameof(Islands))]
    public void NoCustomerStandsBehindABuildingAndBoatsHaveOpenWater(string scene)
    {
        var sites = new Tables().Read<StageSitesConfig>(scene);
        var buildings = sites.Sites.Where(site => site.Key != StageType.Order).SelectMany(site => site.Value.Places()).Concat(sites.Landmarks.Values);
        Assert.Empty(from customer in OrderArea.Places
                     from building in buildings
                     where MathF.Abs(building.X - customer.X) < 2.2f && building.Z - customer.Z is > -2 and < 4.5f
                     select Cell(building));
        var pier = Flat(sites.Sites[StageType.TradingDock].Pile);
        var island = Art.Worlds.Landscapes.Of(scene).Island;
        Assert.InRange(island.Inland(pier), 2, 5);
        foreach (var berth in (Vector2[])[new(8, -5), new(8, 5), new(20, -5), new(20, 5)]) Assert.True(island.Inland(pier + berth) < -1);
    }
}
