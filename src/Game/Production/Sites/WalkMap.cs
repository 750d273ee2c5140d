using Art.Worlds;
using Engine.Geometry;

namespace Qel.Production;

/// <summary>Where orcs can walk: on level ground, not in the water.</summary>
static class WalkMap
{
    const float Margin = 8; // room for the pier

    public static WalkGrid Of(Land land)
    {
        var width = land.Island.Radii.X + Margin;
        var height = land.Island.Radii.Y + Margin;
        var grid = new WalkGrid(new Rect(-width, -height, 2 * width, 2 * height));
        grid.Close(at => !land.IsLevel(at));
        return grid;
    }
}
