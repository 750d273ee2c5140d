using Art.Stages;
using Engine.Geometry;

namespace Qel.Features;

/// <summary>Where boats lie, seen from the pier: two beside it, and one at the end of each bridge. Each has a lane of its own out to sea.</summary>
static class Berths
{
    public const int Count = 4;

    /// <summary>How far a boat backs out before it turns.</summary>
    public const float Sternway = 6;

    const float Bow = Pier.Crossing + 1.5f, Inner = 2.3f, Outer = 6.4f, OpenSea = 30;

    /// <summary>1 to the south, -1 to the north.</summary>
    public static int SideOf(int berth) => berth % 2 == 0 ? 1 : -1;

    public static bool HasBridge(int berth) => berth >= 2;

    /// <summary>The middle of a boat that lies there with its bow to the land.</summary>
    public static Vector3 PlaceOf(int berth, float length) => new(Bow + length / 2, 0, SideOf(berth) * (HasBridge(berth) ? Outer : Inner));

    /// <summary>Where the carrier of a number stands to load it.</summary>
    public static Vector3 HandOver(int berth, int carrier) => HasBridge(berth)
        ? new(Pier.Crossing + carrier / 3 * 0.4f - 0.2f, 0, SideOf(berth) * (Outer + 0.8f - carrier % 3 * 0.9f))
        : new(Bow + 1.6f - carrier % 3 * 0.9f - carrier / 3 * 0.45f, 0, SideOf(berth) * 0.4f);

    /// <summary>The way from a place before a berth to where nobody sees a boat any more.</summary>
    public static Spline LaneFrom(Vector3 start, int berth)
    {
        float drift = SideOf(berth) * (HasBridge(berth) ? 7 : 2.5f);
        return new(start, At(0.25f, 0), At(0.6f, 0.35f), At(1, 1));

        Vector3 At(float along, float aside) => start + new Vector3(along * OpenSea, 0, aside * drift);
    }
}
