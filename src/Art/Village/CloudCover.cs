namespace Art.Village;

/// <summary>Clouds that lie over a part of the land, low and thick enough to hide it, until they lift.</summary>
public sealed class CloudCover
{
    const float Apart = 3.1f, Height = 2, Lift = 9;
    static readonly Mesh[] clouds = [.. Enumerable.Range(0, 5).Select(Build)];
    static readonly Mesh shade = Make.Mesh(mesh => mesh.Prism(default, 2.2f, 1.6f, 0.4f, 9, White));
    readonly List<(Mesh Cloud, Matrix4x4 Form, Vector3 Place, float Delay)> all = [];

    public CloudCover(IEnumerable<(Vector2 Middle, float Radius)> banks, Func<Vector2, float> heightAt)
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
                    var form = Matrix4x4.CreateScale(size);
                    all.Add((clouds[random.Next(clouds.Length)], form, new(at.X, MathF.Min(heightAt(at), 2) + Height + 0.7f * random.NextSingle(), at.Y), random.NextSingle() * 0.5f));
                }
        all.Sort((one, other) => other.Place.Z.CompareTo(one.Place.Z));
    }

    /// <param name="lifted">How far they are gone, from 0 to 1.</param>
    public void Draw(View view, float lifted = 0)
    {
        if (lifted >= 1) return;
        foreach (var (cloud, form, home, delay) in all)
        {
            float gone = Math.Clamp((lifted - delay) * 2, 0, 1);
            if (gone == 1 || !view.Camera.Sees(home, 12)) continue;
            var drift = new Vector3(0.35f * MathF.Sin(view.Time * 0.3f + home.X), 0.2f * MathF.Sin(view.Time * 0.5f + home.Z), 0);
            var place = home + drift + new Vector3(gone * 3, gone * gone * Lift, 0);
            var at = form * Matrix4x4.CreateScale(1 - gone * gone) * Matrix4x4.CreateTranslation(place);
            view.Scenery.Of(cloud, Shadow.None).Add(at);
            view.Scenery.Of(shade, Shadow.Only).Add(at * Matrix4x4.CreateTranslation(0, -Height, 0)); // lower than they are, or they would darken one another
        }
    }

    /// <summary>
    /// Round puffs that face the player, the nearer the lower, each with a shade along its lower edge.
    /// The camera never turns, so nobody sees that they are flat.
    /// </summary>
    static Mesh Build(int kind)
    {
        var random = new Random(kind * 5 + 2);
        var mesh = new MeshBuilder { ColorVariation = 0, Place = Matrix4x4.CreateRotationX(-Camera.Pitch) };
        for (int i = 5; i >= 0; i--) // from the front, as hidden pixels cost less
        {
            bool isLow = i >= 3;
            float radius = (isLow ? 1.15f : 1.45f) + 0.35f * random.NextSingle(), x = isLow ? (i - 4) * 1.75f : (i - 1) * 1.35f;
            Puff(mesh, new(x + 0.4f * random.NextSingle(), (isLow ? -0.75f : 0.35f) + 0.3f * random.NextSingle(), 0.35f * i), radius);
        }
        return mesh.Build();
    }

    /// <summary>A disc and two rings round it, so that nothing is painted twice.</summary>
    static void Puff(MeshBuilder mesh, Vector3 middle, float radius)
    {
        const int sides = 13;
        var top = Circle(new(-0.07f, 0.2f), 0.78f);
        var shaded = Circle(new(-0.02f, 0.08f), 0.92f);
        var edge = Circle(default, 1);
        for (int i = 0; i < sides; i++)
        {
            int next = (i + 1) % sides;
            if (i > 1) mesh.Triangle(top[0], top[i - 1], top[i], 0xD8EEFF);
            mesh.Quad(top[i], shaded[i], shaded[next], top[next], 0xC0D6F8);
            mesh.Quad(shaded[i], edge[i], edge[next], shaded[next], 0xA2B9E4);
        }

        Vector3[] Circle(Vector2 shift, float size) =>
            [.. Enumerable.Range(0, sides).Select(i => middle + new Vector3(shift.X - MathF.Sin(i * MathF.Tau / sides) * size, shift.Y + MathF.Cos(i * MathF.Tau / sides) * size, 0) * radius)];
    }
}
