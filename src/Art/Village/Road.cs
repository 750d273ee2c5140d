namespace Art.Village;

/// <summary>A trodden way through some places. It lies on level ground and can grow from its beginning to its end.</summary>
public sealed class Road
{
    const float Apart = 0.95f, Appearing = 3; // so many pads grow at a time
    static readonly Mesh[] pads = [.. Enumerable.Range(0, 4).Select(BuildPad)];
    readonly List<Matrix4x4> places = [];

    /// <param name="width">Of a usual road it is 1.</param>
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

    /// <param name="share">How much of it there is.</param>
    public void Draw(View view, float share = 1)
    {
        float there = share * (places.Count + Appearing);
        for (int i = 0; i < places.Count && i < there; i++)
        {
            float size = MathF.Min(1, (there - i) / Appearing);
            view.Scenery.Of(pads[i % pads.Length], Shadow.None).Add(size < 1 ? Matrix4x4.CreateScale(size) * places[i] : places[i]);
        }
    }

    void Lay(Vector2 at, float height, float width)
    {
        int number = places.Count;
        // Each lies a hair higher than its neighbours, or they would flicker where they meet.
        places.Add(Matrix4x4.CreateScale(width, 1, width) * Matrix4x4.CreateRotationY(number * 2.4f) * Matrix4x4.CreateTranslation(at.X, height + number * 7 % 5 * 0.006f, at.Y));
    }

    static Vector2 Curve(Vector2 before, Vector2 from, Vector2 to, Vector2 after, float share)
    {
        float square = share * share, cube = square * share;
        return 0.5f * (2 * from + (to - before) * share + (2 * before - 5 * from + 4 * to - after) * square + (3 * from - before - 3 * to + after) * cube);
    }

    /// <summary>Earth with a darker rim, of which only the outline of the whole road shows, and a stone or two.</summary>
    static Mesh BuildPad(int kind) => Make.Mesh(mesh =>
    {
        const int sides = 7;
        var random = new Random(kind + 3);
        Color earth = 0xEBCB8E;
        var rim = new Vector3[sides];
        for (int i = 0; i < sides; i++) rim[i] = new Vector3(MathF.Sin(i * MathF.Tau / sides), 0, MathF.Cos(i * MathF.Tau / sides)) * (0.95f + 0.22f * random.NextSingle());
        Lay(1.17f, 0.012f, 0xC9B25C);
        Lay(1, 0.05f, earth);
        for (int i = 0; i < 2 - kind % 2; i++)
        {
            Vector3 middle = new(0.5f * MathF.Sin(kind * 2 + i * 2.6f), 0.065f, 0.5f * MathF.Cos(kind * 2 + i * 2.6f)), x = new(0.27f - 0.05f * i, 0, 0.05f), z = new(-0.06f, 0, 0.21f);
            mesh.Quad(middle - x + z, middle + x + 0.8f * z, middle + 0.8f * x - z, middle - x - 0.7f * z, 0xFBE6B8);
        }

        void Lay(float size, float height, Color color)
        {
            for (int i = 1; i + 1 < sides; i++) mesh.Triangle(At(0), At(i), At(i + 1), color);

            Vector3 At(int corner) => rim[corner] * size + new Vector3(0, height, 0);
        }
    });
}
