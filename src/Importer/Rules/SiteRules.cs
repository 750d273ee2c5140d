using Art.Worlds;
using Importer.Reading;
using Qel.Composition;
using Qel.Production;

namespace Importer.Rules;

/// <summary>Where things stand on a map: what belongs to a stage names one of this map, since it would never show otherwise.</summary>
sealed class SiteRules(SheetTables tables, StageMap map, MapType kind) : RuleSet(tables)
{
    const string OfThisMap = "a stage of this map";

    public void Check()
    {
        var scenery = Read<SceneryConfig>(map.Scene);
        var sites = Read<StageSitesConfig>(map.Scene).Sites;
        ExpectEach(
            Each(sites).Select(row => (row.Key, row.At)),
            new Maps().Of(kind).OfType<ISiteKind>().Select(site => site.StageType),
            "this map's features are built there");
        CheckKeys(sites);
        var fields = Read<ResourceNodeConfig>(map.Scene).Stages;
        CheckKeys(fields);
        var island = Landscapes.Of(map.Scene).Island;
        foreach (var (stage, site, at) in Each(sites))
        {
            at.Expect(site.Nodes, site.Nodes.Length == 0 || fields.ContainsKey(stage), "empty, as this stage is not in ResourceNodes");
            foreach (var place in stage == StageType.TradingDock ? [] : site.Places())
                at.Expect(stage, island.Inland(new(place.X, place.Z)) > 0, $"on land with all its places, and not in the sea at {StageSitesConfig.Cell(place)}");
        }
        CheckKeys(Read<StageVariantsConfig>(map.Scene).Stages);
        CheckKeys(scenery.Roads);
        foreach (var (_, ways, at) in Each(scenery.Roads)) at.Expect(ways, ways.All(way => way.Length > 1), "a way through two places or more", "Way");
        CheckKeys(scenery.Clouds);
        foreach (var (_, lines, _) in Each(scenery.Things))
            foreach (var (row, at) in Each(lines)) at.Expect(row.Stage, row.Stage == StageType.None || IsHere(row.Stage), OfThisMap);
        foreach (var (stage, _, at) in Each(map.Stages)) at.Expect(stage, scenery.Roads.ContainsKey(stage), "in Roads, too");
    }

    bool IsHere(StageType stage) => map.Graph.HasType(stage);

    void CheckKeys<T>(Table<StageType, T> table)
    {
        foreach (var (stage, _, at) in Each(table)) at.Expect(stage, IsHere(stage), OfThisMap);
    }
}
