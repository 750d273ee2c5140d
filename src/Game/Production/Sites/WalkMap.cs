using Art.Worlds;
using Engine.Geometry;
using Qel.Data;

namespace Qel.Production;

/// <summary>Where orcs can walk in a world: on level ground, round the well and the piles.</summary>
static class WalkMap
{
    const float Shore = 1, Hill = 0.3f, WellRadius = 1.5f, PileRadius = 1.1f, Margin = 6;

    public static WalkGrid Of(Island island, StageSitesConfig sites)
    {
        var (width, height) = (island.Radii.X + Margin, island.Radii.Y + Margin);
        var grid = new WalkGrid(new Rect(-width, -height, 2 * width, 2 * height));
        grid.Close(at => island.Inland(at) < Shore || island.HeightAt(at) > Island.Meadow + Hill);
        foreach (var (type, site) in sites.Sites)
            grid.Close(at => Vector2.Distance(at, new(site.Pile.X, site.Pile.Z)) < (type == StageType.Order ? WellRadius : PileRadius));
        return grid;
    }
}
