using Art.Worlds;

namespace Art.Village;

/// <summary>
/// Low clouds over a part of the land, which hide the ground until they lift. Hills and high buildings stand out of them. Trees
/// hardly do: a crown alone looks lost.
/// </summary>
public sealed class CloudCover
{
    /// <summary>How far beyond the edge of a bank the last cloud ends.</summary>
    public const float Fringe = 1.5f;
    const float Apart = 2.9f, Size = 3.3f, Height = 3, Lift = 6;
    static readonly Color shade = 0x9FB4E2;
    readonly List<(Vector3 Place, float Delay, bool HasBillow)> clouds = [];

    public CloudCover(IEnumerable<(Vector2 Middle, float Radius)> banks)
    {
        var random = new Random(3);
        List<Vector2> places = [], billows = [];
        foreach (var (middle, radius) in banks)
            foreach (var at in PlacesIn(middle, radius + Fringe - Size))
            {
                if (!IsFree(places, at, Apart * 0.8f)) continue;
                places.Add(at);
                bool hasBillow = IsFree(billows, at, Apart * 1.5f);
                if (hasBillow) billows.Add(at);
                clouds.Add((new(at.X, Island.Meadow, at.Y), random.NextSingle() * 0.5f, hasBillow));
            }

        static bool IsFree(List<Vector2> taken, Vector2 at, float apart) => !taken.Exists(other => Vector2.Distance(other, at) < apart);
    }

    /// <summary>Where the clouds over a round piece of ground lie, in rings from the outermost one inwards.</summary>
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
        var raised = view.Camera.Direction * Height / view.Camera.Direction.Y; // towards the camera, so that it covers the ground that it is meant for
        var mood = view.Scenery.Mood;
        var dark = shade.Towards(mood.Fog, 0.25f).Shade(mood.Clouds.Green / 255f);
        var light = mood.Clouds.Towards(mood.Fog, 0.2f);
        DrawAll(0.97f, default, dark);
        DrawAll(0.91f, new(0, 0, -0.14f), light); // a little to the north, so that the shade shows below
        DrawAll(0.83f, new(0.06f, 0, 0.12f), dark, isBillow: true);
        DrawAll(0.87f, new(0, 0, -0.04f), light, isBillow: true);

        void DrawAll(float size, Vector3 shift, Color color, bool isBillow = false)
        {
            foreach (var (home, delay, hasBillow) in clouds)
            {
                float gone = Math.Clamp((lifted - delay) * 2, 0, 1);
                if (gone == 1 || isBillow && !hasBillow || !view.Camera.Sees(home, Size + gone * Lift)) continue;
                float phase = view.Time * 0.25f + home.X * 1.7f + home.Z * 2.3f;
                var drift = new Vector3(MathF.Sin(phase), 0, 0.5f * MathF.Cos(phase * 0.7f)) * 0.25f;
                var place = home + raised + drift + new Vector3(gone * 3, gone * gone * Lift, 0);
                float left = Size * (1 - gone * gone);
                view.Scenery.Puffs.Add(new(place + shift * left, size * left, color, opacity: 1, hardness: 0.7f, isFlat: true));
            }
        }
    }
}
