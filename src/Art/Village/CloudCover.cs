using Art.Worlds;

namespace Art.Village;

/// <summary>
/// Low mist over a part of the land, thick enough to hide the ground, until it lifts. Hills and high buildings stand out of it. Trees
/// hardly do: a crown alone looks lost.
/// </summary>
public sealed class CloudCover
{
    /// <summary>How far beyond the edge of a bank it has thinned out to nothing.</summary>
    public const float Fringe = 1.5f;
    const float Apart = 2.5f, Size = 3.3f, Height = 2.7f, Lift = 6;
    static readonly Color shade = 0xBCCAEA;
    readonly List<(Vector3 Place, float Radius, float Delay, bool IsBillow)> puffs = [];

    public CloudCover(IEnumerable<(Vector2 Middle, float Radius)> banks)
    {
        var random = new Random(3);
        var taken = new List<Vector2>();
        foreach (var (middle, radius) in banks)
            foreach (var at in PlacesIn(middle, radius + Fringe - Size))
            {
                if (taken.Exists(other => Vector2.Distance(other, at) < Apart * 0.8f)) continue;
                taken.Add(at);
                puffs.Add((new(at.X, Island.Meadow, at.Y), Size, random.NextSingle() * 0.5f, IsBillow: false));
            }
        foreach (var (place, _, delay, _) in puffs.ToArray())
            if (random.Next(3) > 0) puffs.Add((place, Size * (0.5f + 0.25f * random.NextSingle()), delay, IsBillow: true));
    }

    /// <summary>In rings, from the outermost one inwards.</summary>
    static IEnumerable<Vector2> PlacesIn(Vector2 middle, float radius)
    {
        for (; radius > Apart / 3; radius -= Apart * 0.9f)
        {
            int count = (int)MathF.Ceiling(MathF.Tau * radius / Apart);
            for (int i = 0; i < count; i++)
            {
                var (x, z) = MathF.SinCos(radius + i * MathF.Tau / count);
                yield return middle + new Vector2(x, z) * radius;
            }
        }
        yield return middle;
    }

    /// <param name="lifted">How far it is gone, from 0 to 1.</param>
    public void Draw(View view, float lifted = 0)
    {
        if (lifted >= 1) return;
        var direction = view.Camera.Direction;
        var raised = direction * Height / direction.Y; // towards the camera, so that it covers the ground that it is meant for
        var color = shade.Towards(view.Scenery.Mood.Fog, 0.55f);
        var light = color.Shade(1.15f).Towards(White, 0.1f);
        foreach (var (home, radius, delay, isBillow) in puffs)
        {
            float gone = Math.Clamp((lifted - delay) * 2, 0, 1);
            if (gone == 1 || !view.Camera.Sees(home, radius + gone * Lift)) continue;
            float phase = view.Time * 0.25f + home.X * 1.7f + home.Z * 2.3f;
            var drift = new Vector3(MathF.Sin(phase), 0, 0.5f * MathF.Cos(phase * 0.7f)) * (isBillow ? 0.9f : 0.2f);
            var place = home + raised + drift + new Vector3(gone * 3, gone * gone * Lift, 0);
            float opacity = (isBillow ? 0.55f : 0.7f) * (1 - gone);
            view.Scenery.Puffs.Add(new(place, radius, isBillow ? light : color, opacity, hardness: isBillow ? 0.1f : 0.3f, isFlat: true));
        }
    }
}
