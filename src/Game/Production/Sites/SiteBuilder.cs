/*
 * Goes through the sites of the map on waking and builds each as a field, if it has nodes, or else
 * as a workshop, then closes the ground under what stands there. Stages with an ISiteKind of their
 * own are left to that kind, after all others. Each stage object stands at its pile, so places
 * from the tables are turned into offsets from the pile before children get them. The static
 * helpers put together plots, yards, piles and touch areas, and HotelBuilder uses the yard too.
 */
using System.Collections.Immutable;
using Art.Building;
using Art.Looks;
using Art.Stages;
using Art.Worlds;
using Engine.World;
using Qel.Data;
using Qel.Workers;

namespace Qel.Production;

/// <summary>Puts the stages of a world together when it opens: where they stand and what they make is in its tables, how they look in its art.</summary>
sealed class SiteBuilder(WorldLand land) : Component
{
    /// <summary>
    /// Girth and StumpGirth are radii of closed ground. YardMargin is added on each side of a yard.
    /// </summary>
    const float BetweenPopUps = 0.04f, Girth = 1.1f, StumpGirth = 0.4f, YardMargin = 1.3f, YardHeight = 0.1f;
    const int MostProducts = 120, SupplySize = 24;
    /// <summary>The places of its two orcs, and the one where it would hide a third.</summary>
    static readonly Vector3[] besideMachine = [Workplace.PlaceToWork(0).At, Workplace.PlaceToWork(1).At, new(0, 0, -1)];
    [Inject] readonly StageSitesConfig sites = null!;
    [Inject] readonly MachineStatsConfig machines = null!;
    [Inject] readonly ResourceNodeConfig nodes = null!;
    [Inject] readonly StageVariantsConfig variants = null!;
    [Inject] readonly WalkGround ground = null!;

    protected override void Wake()
    {
        foreach (var (type, site) in sites.Sites)
        {
            // Its kind builds it after this loop; without this check it would stand there twice.
            if (land.Kinds.Any(kind => kind.StageType == type)) continue;
            // A stage without machine stats shows only a reserved plot. The continue below also
            // leaves its ground open to walkers.
            if (Build(type, site) is not { } built)
            {
                Scene.Objects.Add(new($"{type}")
                {
                    LocalPosition = site.Pile with { Y = Island.Meadow },
                    Components = { new StillLook(() => Plots.Reserved) }
                });
                continue;
            }
            Scene.Objects.Add(built);
            Close(site.Pile);
            if (site.SupplyPile is { } supply) Close(supply);
            // A field has its nodes here instead of machines. They are closed only if their kind
            // is felled, and then with the narrower girth, so that orcs can come close.
            if (site.Nodes.Length == 0) Array.ForEach(site.PlacesOfMachines(), place => Close(place));
            else if (KindOfNodes(type).IsFelled) Array.ForEach(site.Nodes, place => Close(place, StumpGirth));
        }
        // Both tables are indexed directly, so each kind in this list needs a site and a rest room
        // on this map.
        foreach (var kind in land.Kinds) Scene.Objects.Add(kind.Build(sites.Sites[kind.StageType], land.RestRooms[kind.StageType].Place, ground));
    }

    /// <summary>
    /// Any type with nodes must have a model that NodeKind knows, as callers use the result without
    /// a check.
    /// </summary>
    NodeKind KindOfNodes(StageType type) => NodeKind.Find(variants.ModelOf(type))!;

    /// <summary>
    /// Measures on the flat: the grid's Y is the world's Z, and height does not count.
    /// </summary>
    void Close(Vector3 place, float girth = Girth) => ground.Grid.Close(at => Vector2.Distance(at, new(place.X, place.Z)) < girth);

    /// <summary>A stage with all that belongs to it. Null for kinds that nobody can build yet.</summary>
    public SceneObject? Build(StageType type, StageSite site)
    {
        // The first output of the first machine level decides what the whole stage is said to
        // make, for fields as well.
        if (!machines.Dict.TryGetValue(type, out var machine)) return null;
        var product = machine.Stats[0].OutputType[0];
        // Nodes decide, not the machine: a field may have a machine place too, and BuildField then
        // puts a mere building there.
        return site.Nodes.Length > 0 ? BuildField(type, site, product) : BuildWorkshop(type, site, product);
    }

    /// <summary>A place where orcs harvest by hand.</summary>
    SceneObject BuildField(StageType type, StageSite site, ResourceType product)
    {
        var art = variants.SiteOf(type);
        var plot = new SceneObject("Plot");
        var works = new SceneObject("Works");
        // The stage gets plot and works while they are still empty. They are filled below, before
        // Wake adds the stage to the scene.
        var stage = new ResourceStage(type, plot, works);
        Offer(plot, stage, art, product);
        // Points from the pile to the middle of the nodes. The two must not coincide, as a zero
        // vector has no direction.
        var front = Vector3.Normalize(Middle(site.Nodes) - site.Pile);
        var area = new ResourceAreaUseHand(product, nodes.Stages[type].RebornTimeList) { RestPlace = land.RestRooms[type].Place, HasRoomToRest = land.RestRooms[type].IsLarge };
        works.Children.Add(BuildPile(stage, area, product, front, site.Nodes.Select(node => node + art.Node!.WorkPlace - site.Pile)));
        works.Children.Add(BuildYard(stage, area, [site.Pile, .. site.Nodes]));
        works.Children.Add(new("Prompt")
        {
            LocalPosition = Middle(site.Nodes) - site.Pile,
            Components = { new NoOrcPrompt(() => !area.IsFullWorker, new(0, 1.6f, 0)) },
        });
        var zones = nodes.Stages[type];
        // Each level opens the nodes that the level before left closed. With 9 nodes and 6, 3 and
        // 0 closed at levels 1 to 3, the zones get ids 0-2, 3-5 and 6-8. ClosedAt must fall with
        // each level until it reaches 0: otherwise a zone would be empty, which Middle cannot
        // take, or the loop would not end.
        for (int level = 1, first = 0; first < site.Nodes.Length; level++)
        {
            int end = site.Nodes.Length - zones.ClosedAt(level);
            works.Children.Add(BuildZone(stage, level, [.. Enumerable.Range(first, end - first).Select(id => BuildNode(id, site.Nodes[id]))]));
            first = end;
        }
        if (site.Machine is { } beside)
        {
            // No Machine stands behind this building, so there is nothing to ask whether it turns:
            // it always does.
            var look = new WorkplaceLook(art.Building, () => stage.Look, () => true);
            works.Children.Add(new("Building") { LocalPosition = beside - site.Pile, Components = { new PopUp(stage, 0), look, TouchOf(stage, look) } });
        }
        return new($"{type}") { LocalPosition = site.Pile with { Y = Island.Meadow }, Components = { stage, area, area.Nodes }, Children = { plot, works } };

        SceneObject BuildNode(int id, Vector3 place)
        {
            var node = new ResourceNode(id, KindOfNodes(type), art.Node!.WorkPlace);
            var model = new NodeLook(art.Node, () => stage.Look, () => node.Ripeness) { SinceHit = () => node.SinceHit, Fall = () => node.Fall };
            // The delay grows with the id, 0.4 for node 10, so that the nodes do not all pop up at
            // once.
            var look = new SceneObject("Look") { Components = { new PopUp(stage, BetweenPopUps * id), model } };
            return new($"Node {id}") { LocalPosition = place - site.Pile, Components = { node, node.Bubble }, Children = { look } };
        }
    }

    /// <summary>
    /// Open nodes keep their offsets from the pile, while the lock sits in their middle and its
    /// plots are shifted back by as much. Nodes at X 2 and 4 put the lock at 3 and its plots at -1
    /// and 1. The lock starts inactive; the zone component is given both halves.
    /// </summary>
    static SceneObject BuildZone(ProductionStage stage, int expansionLevel, SceneObject[] nodes)
    {
        var middle = Middle([.. nodes.Select(node => node.LocalPosition)]);
        var open = new SceneObject("Nodes");
        var closed = new SceneObject("Lock") { IsActive = false, LocalPosition = middle, Components = { new ZoneLock(stage, expansionLevel) } };
        foreach (var node in nodes)
        {
            open.Children.Add(node);
            var plot = new StillLook(() => Plots.Reserved);
            closed.Children.Add(new("Plot") { LocalPosition = node.LocalPosition - middle, LocalScale = new(0.7f), Components = { plot } });
        }
        return new($"Zone {expansionLevel}") { Components = { new ResourceExpansionZone(expansionLevel, open, closed) }, Children = { open, closed } };
    }

    /// <summary>A place where orcs feed machines.</summary>
    SceneObject BuildWorkshop(StageType type, StageSite site, ResourceType product)
    {
        var plot = new SceneObject("Plot");
        var works = new SceneObject("Works");
        var stage = new ProductionStage(type, plot, works);
        Offer(plot, stage, variants.SiteOf(type), product);
        var places = site.PlacesOfMachines();
        // Null if the site has no supply pile. Otherwise the area is given it as Supply, and
        // SupplyOf then finds the pile for that one input.
        var supply = site.SupplyPile == null ? null : new ResourceAreaAutomatic(site.Supply);
        var room = land.RestRooms[type];
        var area = new ResourceAreaUseMachine(product) { RestPlace = room.Place, HasRoomToRest = room.IsLarge, Supply = supply };
        if (supply != null) works.Children.Add(BuildSupply(stage, supply, site.SupplyPile!.Value - site.Pile));
        // Three spots to a machine, so two machines give the pile six work places, all measured
        // from the pile.
        var crews = places.SelectMany(place => besideMachine.Select(spot => place + spot - site.Pile));
        works.Children.Add(BuildPile(stage, area, product, HalfRing.SideBeside(places[0] - site.Pile), crews));
        // The pile must come first, since BuildYard measures the yard's offset from the first
        // place.
        works.Children.Add(BuildYard(stage, area, [site.Pile, .. places]));
        foreach (var (number, place) in places.Index()) works.Children.Add(BuildMachine(stage, area, number, place - site.Pile));
        return new($"{type}")
        {
            LocalPosition = site.Pile with { Y = Island.Meadow },
            Components = { stage, area, area.MachineController },
            Children = { plot, works }
        };
    }

    SceneObject BuildMachine(ProductionStage stage, ResourceAreaUseMachine area, int number, Vector3 place)
    {
        var type = stage.StageType;
        // Recipes listed for the stage go by machine number, so such a list needs an entry for
        // each machine. With no list, or an empty one, the product decides for all of them.
        var kind = variants.Stages.GetValueOrDefault(type)?.Recipes is [_, ..] kinds ? kinds[number] : Recipe.KindOf(area.ProductType);
        var bubble = new BubbleController(height: 3);
        var machine = new Machine(area, bubble, Recipe.Of(kind), variants.SiteOf(type).BuildingAt(number));
        var audio = new MachineAudioController(machine, variants.ModelOf(type));
        var plot = new SceneObject("Plot") { Components = { new StillLook(() => Plots.Reserved) } };
        var body = new SceneObject("Body");
        // Only some machines have a trolley. It draws itself at the place of its driver, not of
        // this body.
        if (machine.Trolley is { } trolley) body.Components.Add(trolley);
        var model = new MachineModelController(machine, plot, body);
        var look = new WorkplaceLook(machine.Model, () => machine.Look, () => machine.IsTurning)
        {
            Pass = () => machine.Pass,
            SinceDone = () => machine.SinceDone,
        };
        body.Components.Add(look);
        body.Components.Add(TouchOf(stage, look));
        body.Components.Add(new PopUp(stage, 0));
        // Asks the controller rather than the machine, so that of several empty machines only the
        // first calls for an orc.
        var prompt = new NoOrcPrompt(() => area.MachineController.IsFirstEmpty(machine), new(0, 2.9f, 0));
        return new("Machine")
        {
            LocalPosition = place,
            Children = { plot, body },
            Components = { machine, bubble, model, audio, new MachineGoodsLook(machine), new MachineInfo(machine), prompt },
        };
    }

    /// <summary>The plot that the player sees and taps before the stage is opened.</summary>
    public static void Offer(SceneObject plot, Stage stage, Site art, ResourceType product)
    {
        plot.Components.Add(new PlotLook(stage, art));
        plot.Components.Add(new FakeDecoration(stage));
        plot.Components.Add(new BuildSign(stage, product));
        plot.Components.Add(new Pickable(new(2.8f, 1, 2.5f)) { Tapped = stage.Tap });
    }

    /// <summary>Lets a building be tapped up to its roof. It is thin, as what stands behind it may look over the roof.</summary>
    public static Pickable TouchOf(Stage stage, WorkplaceLook building, float width = 2.6f) =>
        new(new(width, 0, 1)) { Height = () => building.Height, IsOpaque = true, Tapped = stage.Tap };

    /// <summary>Lets a pile be tapped that does not lie in its stage's yard, or not in that alone.</summary>
    public static Pickable TouchOfPile(Stage stage) => new(new(2, 1, 1)) { Tapped = stage.Tap };

    /// <summary>The ground of an area, where it can be tapped and orcs can be dropped.</summary>
    /// <param name="places">What it lies around; the area itself first.</param>
    public static SceneObject BuildYard(ResourceArea area, Action? tapped, params Vector3[] places)
    {
        // The smallest box around all places, widened by the margin. A pile at 0, 0 and a node at
        // X 4, Z 2 give a yard of 6.6 by 4.6, whose middle lies 2, 1 from the pile. The area's
        // YardSize is set on the way.
        var least = places.Aggregate(Vector3.Min);
        var most = places.Aggregate(Vector3.Max);
        var size = most - least + new Vector3(2 * YardMargin, YardHeight, 2 * YardMargin);
        area.YardSize = new(size.X, size.Z);
        return new("Yard")
        {
            LocalPosition = (least + most) / 2 - places[0],
            Components = { new Pickable(size) { Tapped = tapped }, new DetectFingerArea(area) },
        };
    }

    /// <summary>
    /// Does the same for a production stage, and also tells the stage how far the yard's middle is
    /// from its pile.
    /// </summary>
    static SceneObject BuildYard(ProductionStage stage, ResourceArea area, Vector3[] places)
    {
        var yard = BuildYard(area, stage.Tap, places);
        stage.YardOffset = yard.LocalPosition;
        return yard;
    }

    SceneObject BuildPile(ProductionStage stage, ResourceArea area, ResourceType product, Vector3 front, IEnumerable<Vector3> workPlaces)
    {
        var pile = NewPile(area, product, front);
        pile.WorkPlaces = [.. workPlaces];
        // Storage levels count from 1 and looks from 0. NewPile numbers its models the same way,
        // so the rack and the slots must change together.
        var rack = new RackLook(variants.WareOf(product), () => stage.StorageLevel - 1, () => pile.TotalProductCount);
        return new("Pile") { Components = { pile }, Children = { new("Look") { Components = { new PopUp(stage, 0), rack } } } };
    }

    /// <summary>Makes a pile that grows with its stage.</summary>
    /// <param name="front">The side from which products are brought.</param>
    public static StorageController NewPile(ResourceArea area, ResourceType product, Vector3 front) => new(area, product,
        [.. Enumerable.Range(0, Workplace.Looks).Select(look => new StorageModel(look + 1, [new(default, Slots(look), front)]))]);

    /// <summary>
    /// Unlike the pile of products, this one does not grow: it has a single model with the first 24
    /// slots of look 0, and its rack stays at that look. The yard was laid around the pile and the
    /// machines alone, so the supply needs a touch area of its own.
    /// </summary>
    SceneObject BuildSupply(ProductionStage stage, ResourceAreaAutomatic area, Vector3 place)
    {
        var pile = new StorageController(area, area.ProductType, [new(1, [new(default, Slots(look: 0)[..SupplySize], -Vector3.UnitZ)])]);
        var rack = new RackLook(variants.WareOf(area.ProductType), () => 0, () => pile.TotalProductCount);
        var look = new SceneObject("Look") { Components = { new PopUp(stage, 0), rack } };
        return new($"{stage.StageType} supply") { LocalPosition = place, Components = { area, pile, TouchOfPile(stage) }, Children = { look } };
    }

    /// <summary>
    /// Each look has the same number of slots; only their places differ.
    /// </summary>
    static ImmutableArray<Vector3> Slots(int look) => [.. Enumerable.Range(0, MostProducts).Select(number => Racks.PlaceOf(number, look))];

    /// <summary>
    /// Needs at least one place, as Aggregate without a seed throws on an empty array.
    /// </summary>
    static Vector3 Middle(Vector3[] places) => places.Aggregate(Vector3.Add) / places.Length;
}
