/*
 * Sets up an evening beach: the island, the fires, lanterns and stars on it, and the daylight over
 * a cycle from 0 to 1. MoodAt rounds a moment down to a step and keeps what Blend mixes from the
 * key moods in evening. Lights lists the glowing things with their times, and BeachLight.Draw
 * shows one at a given strength. Static fields build on those above them, so their order matters.
 */
using Art.Village;
using Art.Worlds;

namespace Art.Fair;

/// <summary>Something on the beach that shines for a part of the evening's cycle, which goes from 0 to 1.</summary>
/// <param name="Reach">How far its light reaches on the ground; 0 for what only glows.</param>
/// <param name="Glow">How much light it adds to its own colours.</param>
public sealed record BeachLight(Mesh Mesh, Vector3 At, float Size, float Reach, float ActiveAtTime, float DeactiveAtTime, float Glow = 0.7f)
{
    public void Draw(View view, float strength)
    {
        // What lights the ground flickers at a rate of 9, what only glows at 2, by a tenth either
        // way. At.X shifts the phase, so that neighbours do not pulse together.
        float flicker = 1 + 0.1f * MathF.Sin(view.Time * (Reach > 0 ? 9 : 2) + At.X * 3);
        var place = Matrix4x4.CreateScale(Size * strength * flicker) * Matrix4x4.CreateTranslation(At);
        view.Scenery.Of(Mesh, Shadow.None).Add(place, new(1, 1, 1, Glow));
        // The mesh is already added by now; only the light on the ground and the haze are skipped.
        // Reach counts in the test, so a fire just out of view can still light ground that is in
        // it.
        if (Reach == 0 || !view.Camera.Sees(At, Reach)) return;
        view.Light(At with { Y = Island.Meadow }, Reach * flicker, 0xFF9E3C, 0.3f * strength);
        view.Scenery.Puffs.Add(new(At + Turns.Up(0.3f * Size), 0.9f + 0.5f * Size, 0xFF9E3C, 0.38f * strength * flicker, glow: 1)); // the air round it
    }
}

/// <summary>A sandbank with palms, between late afternoon and night. Ships pass along its straight south shore.</summary>
public static class EmberBeach
{
    const float ShoreLine = 5.9f;
    const int MoodSteps = 900;
    static readonly Vector2 bonfire = new(1, -20);
    static readonly Vector2[] torches = [new(-4.6f, 3.4f), new(4.6f, 3.4f), new(-11, -3.6f), new(11.5f, -3.6f), new(-5, -11.5f), new(13, -11)];
    static readonly Mood night = Light(0x485078, 0x585E98, 0x3A4A98, 0x48C0D0, 0x2E74BC, 0x24489A, sunX: 0.5f);
    static readonly Mood golden = Light(0xE0A468, 0x948CA8, 0xFFD8B0, 0x6CE0CC, 0x34ACD0, 0x2488BC, sunX: -0.5f);
    static readonly Mood sundown = Light(0xCC8458, 0x807CA4, 0xF09088, 0xFFC8A8, 0xE88C9C, 0x7A5CB8, sunX: -1.3f);
    /// <summary>
    /// Progress must rise strictly from 0 to 1, since Blend divides by the gap between neighbours.
    /// A mood listed twice running holds still between its keys, and night at both ends closes the
    /// cycle without a jump.
    /// </summary>
    static readonly (float Progress, Mood Mood)[] evening = [(0, night), (0.14f, golden), (0.38f, golden), (0.54f, sundown), (0.68f, night), (1, night)];
    static readonly Mood?[] moods = new Mood?[MoodSteps + 1];

    public static readonly Landscape Landscape = new()
    {
        Name = "Ember Beach",
        Island = new(new(34, 27), Shore, _ => 0),
        Mood = sundown,
        Paving = new(road: 0xD8A468, rim: 0xB9824A, stones: 0xECC088, yard: 0xFFF0C8),
        Ground = spot => spot.Inland < 0.8f ? 0xE8C48C : spot.At.Y < -9 && spot.Inland > 2.5f && spot.Patch > 0.1f ? 0xC4D474
            : spot.Patch > -0.2f ? 0xFADFA4 : 0xF2D394,
        IsTaken = at => Vector2.Distance(at, bonfire) < 2.2f,
        Landmarks = [(Fairground.Logs, bonfire, 0, 0), .. torches.Select(place => (Fairground.Torch, place, 0f, 0f))],
        Auras = [(new() { Plumes = [(Looks.Aura.Sparks, new(0, 1, 0))] }, bonfire)],
        Wild =
        [
            new(Plants.Fronds(Green, 2, trunk: 3), 30, 2.4f, 1.6f, 6) { Sheds = true },
            new(Plants.Fronds(Leaf, 1), 18, 1.6f, 2, 9),
            new(Plants.Rock(Stone), 14, 1.4f, -0.5f, 1.2f),
            new(Plants.Flowers(Red, Orange), 16, 1, 2.4f),
            new(Garden.Tuft(0xB8C860), 40, 0.9f, 2.2f),
        ],
    };

    /// <summary>The bonfire first, the torches one after the other, then lanterns on the sea, and at last the stars in it.</summary>
    public static readonly BeachLight[] Lights =
    [
        new(Fairground.Flame, new(bonfire.X, Island.Meadow + 0.2f, bonfire.Y), 3, 10, 0.42f, 0.12f),
        .. torches.Select((at, i) => new BeachLight(Fairground.Flame, new(at.X, Island.Meadow + 1.8f, at.Y), 0.9f, 7.5f, 0.5f + 0.015f * i, 0.08f)),
        .. Enumerable.Range(0, 16).Select(i =>
            new BeachLight(Fairground.Lantern, PlaceAtSea(7 * i + 3, depth: 11), 1, 3.5f, 0.55f + 0.008f * i, 0.06f, Glow: 0.2f)),
        .. Enumerable.Range(0, 90).Select(i =>
            new BeachLight(Fairground.Star, PlaceAtSea(i, depth: 16), 0.7f + i % 3 * 0.3f, 0, 0.6f + 0.001f * i, 0.04f)),
    ];

    /// <summary>The light at a point of the evening, from 0 to 1. It changes in small steps, each of which is made once.</summary>
    public static Mood MoodAt(float progress)
    {
        // Progress must lie from 0 to 1. At 1 the step is 900, for which the array has its one
        // extra slot; beyond that the index fails.
        int step = (int)(progress * MoodSteps);
        return moods[step] ??= Blend(step / (float)MoodSteps);
    }

    static Mood Blend(float progress)
    {
        // Progress 0 matches the first key, so Max moves on to the second to leave one before it.
        // For 0.46, next is 3: golden at 0.38 passes into sundown at 0.54, with a share of 0.08 /
        // 0.16 = 0.5 before smoothing.
        int next = Math.Max(1, Array.FindIndex(evening, key => key.Progress >= progress));
        var (before, after) = (evening[next - 1].Mood, evening[next].Mood);
        float share = Island.Smooth((progress - evening[next - 1].Progress) / (evening[next].Progress - evening[next - 1].Progress));
        // A mix of two unit vectors is shorter than 1, hence the Normalize. Whatever is not listed
        // here stays as in the earlier mood.
        return before with
        {
            Sun = Vector3.Normalize(Vector3.Lerp(before.Sun, after.Sun, share)),
            SunLight = before.SunLight.Towards(after.SunLight, share),
            SkyLight = before.SkyLight.Towards(after.SkyLight, share),
            Fog = before.Fog.Towards(after.Fog, share),
            ShallowWater = before.ShallowWater.Towards(after.ShallowWater, share),
            Water = before.Water.Towards(after.Water, share),
            DeepWater = before.DeepWater.Towards(after.DeepWater, share),
        };
    }

    static Mood Light(Color sun, Color sky, Color fog, Color shallow, Color water, Color deep, float sunX) => new()
    {
        Sun = Vector3.Normalize(new(sunX, 0.85f, 0.65f)),
        SunLight = sun,
        SkyLight = sky,
        Fog = fog,
        ShallowWater = shallow,
        Water = water,
        DeepWater = deep,
    };

    /// <summary>
    /// Negating before and after Join turns joining into cutting: of the ragged oval, only what
    /// lies north of ShoreLine remains.
    /// </summary>
    static float Shore(Vector2 at) => -Island.Join(-Island.Oval(at, 0, -5, 33, 21) - Island.Ragged(at), 1.6f * (at.Y - ShoreLine), softness: 3);

    /// <summary>
    /// The fractions scatter the places, yet alike on each run. Number 3 with depth 11 gives x =
    /// 0.854 * 70 - 35 = 24.8 and z = 7.9 + 0.393 * 11 = 12.2.
    /// </summary>
    static Vector3 PlaceAtSea(int number, float depth) => new(number * 0.618f % 1 * 70 - 35, 0.12f, ShoreLine + 2 + number * number * 0.377f % 1 * depth);
}
