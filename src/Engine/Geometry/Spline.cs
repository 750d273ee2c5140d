using System.Numerics;

namespace Engine.Geometry;

/// <summary>A smooth line through some points, along which one moves at an even speed.</summary>
public sealed class Spline
{
    const int Steps = 8;
    readonly Vector3[] places;
    readonly float[] distances;

    public Spline(params Vector3[] points)
    {
        places = new Vector3[(points.Length - 1) * Steps + 1];
        distances = new float[places.Length];
        for (int i = 0; i < places.Length; i++)
        {
            int leg = i / Steps;
            places[i] = Between(Point(leg - 1), Point(leg), Point(leg + 1), Point(leg + 2), i % Steps / (float)Steps);
            if (i > 0) distances[i] = distances[i - 1] + Vector3.Distance(places[i - 1], places[i]);
        }

        Vector3 Point(int number) => points[Math.Clamp(number, 0, points.Length - 1)];
    }

    public float Length => distances[^1];

    /// <param name="share">How far along its length, from 0 to 1.</param>
    public Vector3 At(float share)
    {
        float distance = Math.Clamp(share, 0, 1) * Length;
        int next = Array.BinarySearch(distances, distance);
        if (next >= 0) return places[next];
        next = ~next;
        return Vector3.Lerp(places[next - 1], places[next], (distance - distances[next - 1]) / (distances[next] - distances[next - 1]));
    }

    /// <summary>A point between b and c on the line through all four, as Catmull and Rom drew it.</summary>
    static Vector3 Between(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) =>
        (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t) / 2;

    /// <summary>A point of the bow from a to b that bends towards a third point.</summary>
    public static Vector3 Bow(Vector3 a, Vector3 b, Vector3 pivot, float t)
    {
        t = t > 0 ? MathF.Min(t, 1) : 0; // also for what is not a number
        return Vector3.Lerp(Vector3.Lerp(a, pivot, t), Vector3.Lerp(pivot, b, t), t);
    }
}
