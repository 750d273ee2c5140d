/*
 * Draws the scenery round the beanstalk for a climber at a given height, and tells the colour of
 * the sky there. Fixed things come from a table and are drawn only when they are near that height.
 * Drifting clouds are not stored: their place, size and kind are worked out from their number and
 * the view's time in each frame. Everything is placed relative to the foot of the stalk.
 */
using Art.Village;
using static Art.Beanstalk.SkyThings;

namespace Art.Beanstalk;

/// <summary>
/// What a climber sees: a garden, balloons, flying meadows, a storm, and the night above the weather. Heights are those of a stalk of thirty floors.
/// </summary>
public static class Heights
{
    public const float StormFoot = 70, StormTop = 95, NightFoot = 102, Top = 126;
    /// <summary>
    /// The measure for what is in sight: the ground is drawn below 28, things within 20 and
    /// drifting clouds within about 28.
    /// </summary>
    const float Tall = 14;
    static readonly Vector4 bright = new(1.22f, 1.25f, 1.36f, 0);
    static readonly Mood day = new() { SkyLight = 0x9AA6BE, GroundLight = 0x8C9488 };

    /// <summary>
    /// Must be sorted by height, with no height twice, as SkyAt searches upwards and divides by the
    /// distance between neighbours.
    /// </summary>
    static readonly (float Height, Color Color)[] sky =
    [
        (2, 0xE4F6E8), (12, 0x9ADCF7), (34, 0x5DB8F0), (58, 0x4C9BE6), (70, 0x6F84B8), (80, 0x444C78), (90, 0x5C5488),
        (97, 0xFFB27A), (104, 0xD9709E), (113, 0x55409A), (128, 0x1B1848),
    ];

    static readonly (Thing Thing, Vector3 At, float Size)[] things =
    [
        (Things.Of("Hotel"), new(8.2f, 0, -2.5f), 1), (Things.Of("Laundry"), new(11.5f, 0, 2.5f), 1.1f), (Things.Of("HayCart"), new(5.4f, 0, 3.4f), 1),
        (Things.Of("Signpost"), new(-2.9f, 0, 3), 1), (Things.Of("Beehive"), new(-11.8f, 0, 3), 1.1f), (Things.Of("Mushrooms"), new(2.8f, 0, 3.6f), 1.2f),
        (Things.Of("Sheep"), new(8.5f, 0, 6.5f), 1.1f), (Things.Of("Bench"), new(-5.6f, 0, -1), 1), (Things.Of("Barrels"), new(5.1f, 0, -1.5f), 1),
        .. Row(Things.Of("Fence"), -14, 5, 1.9f, 0.6f, 1), .. Row(Still(Flowers), -13, 11, 2.6f, 7.2f, 1.3f), .. Row(Still(Flowers), -3.4f, 3, 3.3f, 4.6f, 1),
        .. Row(Still(AppleTree), -13, 3, 3, -3, 1.25f), .. Row(Still(Pine), 11.8f, 4, 2.1f, -4, 1.3f), .. Row(Still(Pine), -21, 3, 2.4f, -2, 1.3f),
        (Things.Of("Gull"), new(-8, 6, -7), 1), (Things.Of("Gull"), new(8, 12, -7), 1), (Things.Of("Parrot"), new(-7, 24, -6), 1.2f),
        (Things.Of("Gull"), new(7, 35, -7), 1), (Floating(RedBalloon), new(8, 21, -4), 1.2f), (Floating(BlueBalloon), new(-9.5f, 16, -4), 0.7f),
        (Floating(BlueBalloon), new(-8, 31, -4), 1.3f), (Floating(RedBalloon), new(10.5f, 35, -4), 0.6f), (Floating(RedBalloon), new(-5, 41, -4), 0.7f),
        .. Isle(new(8, 46, -4), Things.Of("Lighthouse"), 0.7f), .. Isle(new(-8.5f, 52, -4), Still(AppleTree), 1),
        .. Isle(new(9.5f, 58, -4), Things.Of("Laundry"), 1), .. Isle(new(-7.5f, 64, -4), Things.Of("Hotel"), 0.65f),
        (Floating(Moon), new(-8, 113, -9), 1.3f), (Floating(BlueBalloon), new(8.5f, 104, -4), 0.9f), (Still(Castle), new(0, Top, -4), 1.15f),
    ];

    /// <summary>
    /// At 40 the neighbours are 34 and 58, so the colour is (40 - 34) / 24 = a quarter of the way.
    /// Below 2 and above 128 the end colours hold.
    /// </summary>
    public static Color SkyAt(float height)
    {
        // Starts at 1 and stops at the last entry, so that there is a neighbour on both sides.
        int above = 1;
        while (above < sky.Length - 1 && sky[above].Height < height) above++;
        var (low, high) = (sky[above - 1], sky[above]);
        return low.Color.Towards(high.Color, Math.Clamp((height - low.Height) / (high.Height - low.Height), 0, 1));
    }

    /// <summary>Draws what can be seen from a height.</summary>
    /// <param name="ground">The place of the stalk's foot.</param>
    public static void Draw(View view, in Matrix4x4 ground, float height)
    {
        view.Scenery.Mood = day;
        if (height < 2 * Tall)
        {
            view.Scenery.Of(Meadow, Shadow.None).Add(ground);
            view.Draw(Stalk.Roots, ground);
        }
        foreach (var (thing, at, size) in things)
            if (MathF.Abs(at.Y - height) < Tall + 6) thing.Draw(view, Place(at, size) * ground);
        // A cloud's level is twice its number. At height 50 the numbers run from 11 to 38, which
        // are levels 22 to 76. None is lower than 8 or reaches 99.
        for (int number = (int)MathF.Max(4, (height - 2 * Tall) / 2); number * 2 < MathF.Min(height + 2 * Tall, StormTop + 4); number++)
            DrawDrifting(view, ground, number, height);
        // Eleven clouds form a lid over the storm, from -21 to 21 across. The middle three passes
        // also lay the clouds at the foot of the castle.
        for (int bank = -5; bank <= 5; bank++)
        {
            DrawCloud(view, Place(new(bank * 4.2f, StormTop - 3 + MathF.Sin(bank * 2.3f) * 0.6f, -7), 1.5f) * ground);
            if (Math.Abs(bank) < 2) DrawCloud(view, Place(new(bank * 3.2f, Top - 0.7f, -3 + Math.Abs(bank)), 1.15f) * ground);
        }
    }

    public static void DrawCloud(View view, in Matrix4x4 place) => view.Scenery.Of(Cloud, Shadow.None).Add(place, bright);

    /// <summary>Draws a cloud that drifts past. The smaller it is, the farther away it is, and the slower it passes.</summary>
    static void DrawDrifting(View view, in Matrix4x4 ground, int number, float height)
    {
        const float way = 48;
        // The fraction scatters nearness between 0 and 1, yet gives a cloud the same value in
        // every frame. Number 4 gets 0.472.
        float near = number * 0.618f % 1, level = number * 2;
        // Runs from -24 to 24 and then starts over, at 0.1 to 0.35 units a second.
        float x = (number * 17.3f + view.Time * (0.1f + 0.25f * near)) % way - way / 2;
        bool isStorm = level is > StormFoot and < StormTop - 3;
        // A far cloud keeps only 70% of its distance in height from the climber, so it passes more
        // slowly than a near one, which keeps almost all of it.
        var at = new Vector3(x, float.Lerp(height, level, 0.7f + 0.3f * near) - 3, -14 + 4 * near);
        var place = Place(at, (isStorm ? 1.3f : 0.45f) + 0.7f * near) * ground;
        if (!isStorm) DrawCloud(view, place);
        else view.Scenery.Of(Thundercloud, Shadow.None).Add(place);
        // Lightning shows for 0.08 of a round of 3.3 seconds, about a quarter of a second.
        // Nearness shifts the round, so that the clouds do not flash together.
        if (isStorm && (view.Time * 0.3f + near * 7) % 1 < 0.08f) view.Scenery.Of(Lightning, Shadow.None).Add(place, new(2, 2, 2, 0));
    }

    /// <summary>
    /// Scales first, so that the position itself is not scaled.
    /// </summary>
    static Matrix4x4 Place(Vector3 at, float size) => Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(at);

    static Thing Still(Mesh mesh) => new() { Mesh = mesh };

    /// <summary>
    /// Over a share from 0 to 1 the sine begins and ends at 0, so the bobbing repeats without a
    /// jump.
    /// </summary>
    static Thing Floating(Mesh mesh) => new() { Mesh = mesh, Way = share => Matrix4x4.CreateTranslation(0, 0.4f * MathF.Sin(share * MathF.Tau), 0) };

    /// <summary>
    /// The fence, from -14 with five pieces 1.9 apart, ends at -6.4. All stand at height 0.
    /// </summary>
    static IEnumerable<(Thing, Vector3, float)> Row(Thing thing, float from, int count, float apart, float z, float size) =>
        Enumerable.Range(0, count).Select(number => (thing, new Vector3(from + number * apart, 0, z), size));

    /// <summary>
    /// The size applies to the thing only, and the clod under it stays at 1.
    /// </summary>
    static (Thing, Vector3, float)[] Isle(Vector3 at, Thing on, float size) => [(Still(Clod), at, 1), (on, at, size)];
}
