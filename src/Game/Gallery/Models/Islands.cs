/*
 * Turns a world's tables into an exhibit of the whole island. Exhibits picks scene, zoom, middle,
 * looks and number of orcs; Show reads the tables once, at first need, and adds surroundings,
 * sites, camp and crowd to the stand. Build decides from a site's look and shape which still
 * objects it gets. A look is null for a stage that is not open, else 0, 1 or 2.
 */
using Art.Looks;
using Art.Stages;
using Art.Village;
using Art.Worlds;
using Engine.World;
using Qel.App;
using Qel.Composition;
using Qel.Data;
using Qel.Production;

namespace Qel.Gallery;

/// <summary>Whole worlds as their sheets lay them out, with every site at a chosen look, from the first morning to a grown town.</summary>
static class Islands
{
    const string FirstWorld = "Map_World_01", Jungle = "Map_World_02";
    const float WholeIsland = 48;
    const int LevelsPerLook = 4;

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return Show(FirstWorld, "the first morning", 21, new(-12, 2), stage => stage == StageType.Wheat ? 0 : null);
        yield return Show(FirstWorld, "the yard opens", 21, default,
            stage => stage is StageType.Wheat or StageType.Order or StageType.ExpansionMap_10 ? 0 : null);
        yield return Show(FirstWorld, "humble", 21, default, _ => 0, orcs: 60);
        yield return Show(FirstWorld, "busy", 21, default, _ => 1, orcs: 75);
        yield return Show(FirstWorld, "grand", 21, default, _ => 2, orcs: 300);
        yield return Show(FirstWorld, "from afar", 30, default, _ => 1, orcs: 100);
        yield return Show(Jungle, "jungle, the first evening", 21, new(-12, 2), stage => stage == StageType.Wheat ? 0 : null);
        foreach (string scene in Landscapes.Scenes.Skip(1))
            yield return Show(scene, $"{Landscapes.Of(scene).Name}, busy", 21, default, _ => 1, orcs: 60);
        foreach (string scene in Landscapes.Scenes)
            yield return Show(scene, $"all of {Landscapes.Of(scene).Name}", WholeIsland, new(0, 4), _ => 2, orcs: 60);
        foreach (string scene in (string[])["Map_World_Caravan_01", "Map_World_Fiesta"])
            yield return Show(scene, $"all of {Landscapes.Of(scene).Name}", 36, new(0, 6), _ => 1, orcs: 24);
    }

    /// <param name="look">The look of each stage; null while it is not open.</param>
    static Exhibit Show(string scene, string state, float zoom, Vector2 middle, Func<StageType, int?> look, int orcs = 0)
    {
        // Listing the exhibits reads no tables: the first call for Value does, and the stand and
        // the land function below share its result. Lazy lets one thread read while others wait.
        var plan = new Lazy<(StageVariantsConfig Variants, StageSitesConfig Sites, SceneryConfig Scenery, Land Land)>(() =>
        {
            var tables = new Tables(); // all is read here, since tests show an island on several threads at once
            var sites = tables.Read<StageSitesConfig>(scene);
            var scenery = tables.Read<SceneryConfig>(scene);
            return (tables.Read<StageVariantsConfig>(scene), sites, scenery, WorldLand.Of(scene, sites, scenery, new Maps().All.OfType<ISiteKind>()).Land);
        });
        return new("Island", state, stand =>
        {
            var (variants, sites, scenery, land) = plan.Value;
            // The sum is worked out before the ??, so looks 0, 1 and 2 become levels 1, 5 and 9,
            // and null, a stage not open, becomes 0.
            var surroundings = new Surroundings(land, sites, scenery, stage => 1 + LevelsPerLook * look(stage) ?? 0);
            stand.World.Children.Add(new("Surroundings") { Components = { surroundings } });
            foreach (var (stage, site) in sites.Sites)
                foreach (var part in Build(variants.SiteOf(stage), site, look(stage))) stand.World.Children.Add(part);
            if (sites.Landmarks.TryGetValue(Landmark.BoosterCamp, out var camp))
                stand.World.Children.Add(Still("Camp", camp, new MovingLook(() => Homes.BoosterCamp, Homes.Drumming)));
            if (orcs > 0) stand.World.Children.Add(new("Orcs") { Components = { new Crowd(sites, orcs) } });
            // The second number of middle counts against Z: (-12, 2) looks at X -12, Z -2.
            stand.Camera.Show(new Vector3(middle.X, 0, -middle.Y));
            stand.Camera.Show(zoom);
        }, () => plan.Value.Land);
    }

    static IEnumerable<SceneObject> Build(Site art, StageSite site, int? look)
    {
        // Without a look the plot at the pile is all there is, even if the site has nodes or
        // machines.
        if (look is not { } form)
        {
            yield return Still("Plot", site.Pile, new StillLook(() => art.Plot));
            yield break;
        }
        var machine = new WorkplaceLook(art.Building, () => form, () => true);
        // With neither machine nor nodes the building takes the pile's place, and no rack is
        // shown.
        if (site.Machine == null && site.Nodes.Length == 0)
        {
            yield return Still("Building", site.Pile, machine);
            yield break;
        }
        yield return Still("Pile", site.Pile, new RackLook(art.Ware, () => form, () => 20 + 30 * form));
        // Mixes the ripeness without chance, so each showing is alike: nodes 0 to 4 get 0, 2, 0, 1
        // and 3, then it repeats.
        foreach (var (number, place) in site.Nodes.Index())
            yield return Still("Node", place, new NodeLook(art.Node!, () => form, () => (Ripeness)(number * 7 % 5 % 4)));
        // Passes over the first entry and one for each node; of the rest, look 0 takes one, look 1
        // two and look 2 three, or fewer if the site has no more.
        foreach (var (number, place) in site.Places().Skip(1 + site.Nodes.Length).Take(form + 1).Index())
            yield return Still("Machine", place, new WorkplaceLook(art.BuildingAt(number), () => form, () => true));
    }

    static SceneObject Still(string name, Vector3 place, Look look) => new(name) { LocalPosition = place with { Y = Island.Meadow }, Components = { look } };
}
