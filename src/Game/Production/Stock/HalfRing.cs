namespace Qel.Production;

/// <summary>Places before a thing, in half rings about it, the first in the middle of the nearest one. Nobody has to share one, however many come.</summary>
static class HalfRing
{
    const float Nearest = 1.8f, BetweenRings = 1.2f, Elbowroom = 1.13f; // then five fit into the first half, and as many into the other one

    /// <param name="index">The number of the place, from 0 on.</param>
    /// <param name="side">Points from the thing to where they come from.</param>
    /// <param name="nearest">The radius of the first ring.</param>
    public static Vector3 PlaceOf(int index, Vector3 middle, Vector3 side, float nearest = Nearest)
    {
        float radius = nearest;
        int places = PlacesAt(radius);
        for (; index >= places; places = PlacesAt(radius))
        {
            index -= places;
            radius += BetweenRings;
        }
        int step = index % 2 == 0 ? index / 2 : -(index + 1) / 2; // from the middle to both ends by turns
        float angle = MathF.Atan2(side.X, side.Z) + (radius > 0 ? step * Elbowroom / radius : 0);
        return middle + new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle)) * radius;
    }

    /// <summary>The side to approach from, chosen so that a nearby obstacle falls between two places.</summary>
    /// <param name="way">Points to it.</param>
    public static Vector3 SideBeside(Vector3 way)
    {
        float angle = MathF.Atan2(way.X, way.Z), half = Elbowroom / Nearest / 2;
        angle += way.X > 0 ? -half : half; // rather towards the player
        return new(MathF.Sin(angle), 0, MathF.Cos(angle));
    }

    static int PlacesAt(float radius) => (int)(MathF.PI * radius / Elbowroom) | 1; // an odd number has a middle
}
