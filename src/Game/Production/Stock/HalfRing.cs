namespace Qel.Production;

/// <summary>Places before a thing, in half rings about it, the first in the middle of the nearest one. Nobody has to share one, however many come.</summary>
static class HalfRing
{
    /// <summary>How wide an orc is from ear to ear.</summary>
    public const float Elbowroom = 1.5f;
    /// <summary>Radius of the inner ring. Five orcs fit on each half of it.</summary>
    const float Nearest = 2.4f;
    /// <summary>The camera shortens what lies from north to south, and orcs are tall: they need more room that way.</summary>
    const float Depth = 1.25f;

    /// <param name="index">The number of the place, from 0 on.</param>
    /// <param name="side">Points from the thing to where they come from.</param>
    /// <param name="nearest">The radius of the first ring.</param>
    /// <param name="apart">The distance from one place to the next, and from ring to ring.</param>
    public static Vector3 PlaceOf(int index, Vector3 middle, Vector3 side, float nearest = Nearest, float apart = Elbowroom)
    {
        float radius = nearest;
        int places = PlacesAt(radius, apart);
        for (; index >= places; places = PlacesAt(radius, apart))
        {
            index -= places;
            radius += apart;
        }
        int step = index % 2 == 0 ? index / 2 : -(index + 1) / 2; // from the middle to both ends by turns
        float angle = MathF.Atan2(side.X, side.Z) + (radius > 0 ? step * apart / radius : 0);
        return middle + new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle) * Depth) * radius;
    }

    /// <summary>The nearest places on all sides.</summary>
    public static IEnumerable<Vector3> Around(Vector3 middle) =>
        from side in (Vector3[])[Vector3.UnitZ, -Vector3.UnitZ]
        from index in Enumerable.Range(0, PlacesAt(Nearest, Elbowroom))
        select PlaceOf(index, middle, side);

    /// <summary>The side to approach from, chosen so that a nearby obstacle falls between two places.</summary>
    /// <param name="way">Points to it.</param>
    public static Vector3 SideBeside(Vector3 way)
    {
        float angle = MathF.Atan2(way.X, way.Z), half = Elbowroom / Nearest / 2;
        angle += way.X > 0 ? -half : half; // rather towards the player
        return new(MathF.Sin(angle), 0, MathF.Cos(angle));
    }

    static int PlacesAt(float radius, float apart) => (int)(MathF.PI * radius / apart) | 1; // an odd number has a middle
}
