using Art.Worlds;
using Engine.Geometry;

namespace Qel.Production;

/// <summary>Where orcs can walk on an island: on level ground, not in the water.</summary>
static class WalkMap
{
    const float Shore = 1, Hill = 0.3f, Margin = 6;

    public static WalkGrid Of(Island island)
    {
        var (width, height) = (island.Radii.X + Margin, island.Radii.Y + Margin);
        var grid = new WalkGrid(new Rect(-width, -height, 2 * width, 2 * height));
        grid.Close(at => island.Inland(at) < Shore || island.HeightAt(at) > Island.Meadow + Hill);
        return grid;
    }
}
