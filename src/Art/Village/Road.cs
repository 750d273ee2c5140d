using Art.Looks;

namespace Art.Village;

/// <summary>A trodden way through some places. It lies on level ground and is laid pad by pad, from its beginning to its end.</summary>
public sealed class Road
{
    const float Apart = 0.85f, LayingTime = 1.2f;
    readonly List<Matrix4x4> places = [];

    /// <param name="width">The width, in widths of a usual road.</param>
    public Road(IReadOnlyList<Vector2> way, float height, float width = 1)
    {
        float left = 0;
        for (int i = 0; i + 1 < way.Count; i++)
        {
            Vector2 from = way[i], to = way[i + 1], before = i > 0 ? way[i - 1] : 2 * from - to, after = i + 2 < way.Count ? way[i + 2] : 2 * to - from;
            float length = Vector2.Distance(from, to);
            for (; left < length; left += Apart) Lay(Curve(before, from, to, after, left / length), height, width);
            left -= length;
        }
        Lay(way[^1], height, width);
    }

    /// <summary>Where its pads lie.</summary>
    public IEnumerable<Vector2> Places => places.Select(place => new Vector2(place.M41, place.M43));

    public int PadCount => places.Count;
    public Vector3 PlaceOf(int pad) => places[pad].Translation;
    /// <summary>Seconds after the first one until a pad begins to drop.</summary>
    public float StartOf(int pad) => LayingTime * pad / places.Count;

    /// <param name="time">Seconds since it was begun.</param>
    public void Draw(View view, Paving paving, float time)
    {
        var pads = paving.Pads;
        for (int i = 0; i < places.Count && StartOf(i) < time; i++)
            view.Scenery.Of(pads[i % pads.Length], Shadow.None).Add(DropIn.At(time - StartOf(i), places[i]));
    }

    void Lay(Vector2 at, float height, float width)
    {
        int number = places.Count;
        // Each lies a hair higher than its neighbours, or they would flicker where they meet.
        var foot = new Vector3(at.X, height + number * 7 % 5 * 0.002f, at.Y);
        places.Add(Matrix4x4.CreateScale(width, 1, width) * Matrix4x4.CreateRotationY(number * 2.4f) * Matrix4x4.CreateTranslation(foot));
    }

    static Vector2 Curve(Vector2 before, Vector2 from, Vector2 to, Vector2 after, float share)
    {
        float square = share * share, cube = square * share;
        return 0.5f * (2 * from + (to - before) * share + (2 * before - 5 * from + 4 * to - after) * square + (3 * from - before - 3 * to + after) * cube);
    }
}
