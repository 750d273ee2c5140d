namespace Art.Village;

/// <summary>Clouds that lie over a part of the land, low and thick enough to hide it, until they lift.</summary>
public sealed class CloudCover
{
    const float Apart = 3.1f, Height = 1.6f, Lift = 9;
    static readonly Mesh[] clouds = [.. Enumerable.Range(0, 4).Select(Build)];
    readonly List<(Mesh Cloud, Matrix4x4 Form, Vector3 Place, float Delay)> all = [];

    /// <param name="ground">The height under the clouds.</param>
    public CloudCover(IEnumerable<(Vector2 Middle, float Radius)> banks, float ground)
    {
        var random = new Random(3);
        var taken = new List<Vector2>();
        foreach (var (middle, radius) in banks)
            for (float z = -radius; z <= radius; z += Apart * 0.87f)
                for (float x = -radius; x <= radius; x += Apart)
                {
                    var at = middle + new Vector2(x + (random.NextSingle() - 0.5f) * 1.2f, z + (random.NextSingle() - 0.5f) * 1.2f);
                    if (Vector2.Distance(at, middle) > radius || taken.Exists(other => Vector2.Distance(other, at) < Apart * 0.72f)) continue;
                    taken.Add(at);
                    float size = 0.85f + 0.45f * random.NextSingle();
                    var form = Matrix4x4.CreateScale(size, size * 0.9f, size) * Matrix4x4.CreateRotationY((random.NextSingle() - 0.5f) * 0.8f);
                    all.Add((clouds[random.Next(clouds.Length)], form, new(at.X, ground + Height + 0.7f * random.NextSingle(), at.Y), random.NextSingle() * 0.5f));
                }
    }

    /// <param name="lifted">How far they are gone, from 0 to 1.</param>
    public void Draw(View view, float lifted = 0)
    {
        if (lifted >= 1) return;
        foreach (var (cloud, form, place, delay) in all)
        {
            float gone = Math.Clamp((lifted - delay) * 2, 0, 1);
            if (gone == 1 || !view.Camera.Sees(place, 12)) continue;
            var drift = new Vector3(0.35f * MathF.Sin(view.Time * 0.3f + place.X), 0.2f * MathF.Sin(view.Time * 0.5f + place.Z), 0);
            var at = form * Matrix4x4.CreateScale(1 - gone * gone) * Matrix4x4.CreateTranslation(place + drift + new Vector3(gone * 3, gone * gone * Lift, 0));
            view.Draw(cloud, at);
        }
    }

    static Mesh Build(int kind) => Make.Mesh(mesh =>
    {
        var random = new Random(kind * 7 + 1);
        for (int i = 0; i < 4; i++)
        {
            float size = 1.75f - 0.3f * MathF.Abs(i - 1.5f) + 0.25f * random.NextSingle();
            mesh.Blob(new((i - 1.5f) * 1.35f, size * 0.4f, (random.NextSingle() - 0.5f) * 1.7f), new(size * 1.1f, size * 0.75f, size), i % 2 == 0 ? 0xFFFFFF : 0xF3F6FF, 0.08f);
        }
    });
}
