using Art.Worlds;

namespace Qel.Gallery;

/// <summary>All worlds, as they are before anybody builds there.</summary>
static class Wilderness
{
    public static IEnumerable<Exhibit> Exhibits() =>
        Landscapes.Scenes.Select(Landscapes.Of)
            .Select(landscape => new Exhibit("Wilderness", landscape.Name, stand => stand.Camera.ZoomTo(26), () => landscape.Untouched));
}
