namespace Art.Worlds;

/// <summary>The landscape of each map, by its scene.</summary>
public static class Landscapes
{
    public static readonly IReadOnlyList<string> Scenes = [.. Enumerable.Range(1, 6).Select(number => $"Map_World_0{number}")];

    /// <summary>The landscape of a scene. It is made when it is first asked for, as only one is shown at a time.</summary>
    public static Landscape Of(string scene) => scene switch
    {
        "Map_World_01" => CrumbCove.Landscape,
        "Map_World_02" => CocoaSteps.Landscape,
        "Map_World_03" => Butterfrost.Landscape,
        "Map_World_04" => SteamHollow.Landscape,
        "Map_World_05" => GiantsStubble.Landscape,
        "Map_World_06" => LongTable.Landscape,
        "Map_World_Caravan_01" => Fair.CarnivalGreen.Landscape,
        "Map_World_Fiesta" => Fair.EmberBeach.Landscape,
        "Map_World_Miner" => Mine.LongWayDown.Landscape,
        _ => throw new ArgumentException($"Nobody has made a landscape for '{scene}' yet.", nameof(scene)),
    };
}
