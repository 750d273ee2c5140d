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
        CheckKeys(Read<ResourceNodeConfig>(map.Scene).Stages);
        CheckKeys(Read<StageVariantsConfig>(map.Scene).Stages);
        CheckKeys(scenery.Roads);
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
