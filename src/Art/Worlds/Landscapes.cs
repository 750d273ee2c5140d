namespace Art.Worlds;

/// <summary>The landscape of each map, by its scene.</summary>
public static class Landscapes
{
    public static readonly IReadOnlyDictionary<string, Landscape> All = new Dictionary<string, Landscape>
    {
        ["Map_World_01"] = CrumbCove.Landscape,
        ["Map_World_02"] = CocoaSteps.Landscape,
        ["Map_World_03"] = Butterfrost.Landscape,
        ["Map_World_04"] = SteamHollow.Landscape,
        ["Map_World_05"] = GiantsStubble.Landscape,
        ["Map_World_06"] = LongTable.Landscape,
    };

    public static Landscape Of(string scene) => All.TryGetValue(scene, out var landscape) ? landscape : throw new ArgumentException($"Nobody has made a landscape for '{scene}' yet.", nameof(scene));
}
