namespace Art.Worlds;

/// <summary>Ground that is level and free, because something stands there or shall stand there one day.</summary>
public readonly record struct Clearing(Vector2 At, float Radius);

/// <summary>Knows how far it is to the nearest clearing. As that is asked for every blade of grass, it is worked out once for each square of a map.</summary>
sealed class Clearings
{
    readonly Rect area;
    readonly int columns, lines;
    readonly float[] distances;

    public Clearings(Island island, IReadOnlyList<Clearing> all)
    {
        area = Rect.Around(default, 2.4f * island.Radii.X, 2.4f * island.Radii.Y);
        columns = (int)area.Width + 2;
        lines = (int)area.Height + 2;
        distances = new float[columns * lines];
        Array.Fill(distances, area.Width);
        foreach (var (at, radius) in all)
            for (int i = 0; i < distances.Length; i++)
                distances[i] = MathF.Min(distances[i], Vector2.Distance(at, new(area.X + i % columns, area.Y + i / columns)) - radius);
    }

    /// <summary>How far it is to the edge of the nearest one, or less than 0 within it.</summary>
    public float DistanceFrom(Vector2 at)
    {
        float x = Math.Clamp(at.X - area.X, 0, columns - 1.01f), y = Math.Clamp(at.Y - area.Y, 0, lines - 1.01f);
        int cell = (int)y * columns + (int)x;
        float upper = float.Lerp(distances[cell], distances[cell + 1], x % 1);
        float lower = float.Lerp(distances[cell + columns], distances[cell + columns + 1], x % 1);
        return float.Lerp(upper, lower, y % 1);
    }
}
