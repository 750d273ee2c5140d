/*
 * Lists the game's short particle effects by name, each as an array of bursts that belong
 * together. Small helpers build the usual kinds, such as drops, powder, smoke and stars, and the
 * table joins their results with spreads. Shaded and Stars each return two bursts, the larger
 * backing copy first and the main one after it. The copies are made using "with", so they agree in
 * count, reach and time unless a caller changes one of them alone.
 */
namespace Art.Looks;

/// <summary>All short effects by name. One may consist of several bursts.</summary>
public static class Bursts
{
    /// <summary>
    /// Names must match exactly, capitals included, and looking up an unknown one by index throws.
    /// Spreads flatten the helpers' arrays: "Merge" holds five bursts, namely one flat ring, two of
    /// smoke and two of stars.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Burst[]> All = new Dictionary<string, Burst[]>
    {
        ["Dust"] = Dust(reach: 1),
        ["SmokePuff"] = Smoke(13, reach: 1.5f, radius: 0.5f),
        ["UnlockPuff"] = [.. Smoke(26, reach: 2.8f, radius: 0.75f), .. Stars(18, reach: 3.4f, height: 2, seconds: 1.2f)],
        ["Upgrade"] = [.. Dust(reach: 1.4f), .. Stars(16, reach: 1.6f, height: 2.8f, seconds: 1.1f)],
        ["Hit"] = Stars(6, reach: 0.7f, height: 0.4f, seconds: 0.3f),
        ["Merge"] =
        [
            new(Lamp) { Count = 1, Reach = 0, Height = 0, Radius = 0.6f, Growth = 7, Opacity = 0.9f, Glow = 1, IsFlat = true, Seconds = 0.55f },
            .. Smoke(10, reach: 1.7f, radius: 0.35f), .. Stars(16, reach: 1.9f, height: 2.8f, seconds: 1.1f),
        ],
        ["LevelUp"] = Stars(12, reach: 1, height: 2.4f),
        ["GoldFountain"] = Fountain(0xFFD23E, shade: 0xB8740E),
        ["ElixirFountain"] = Fountain(0xE67AFF, shade: 0x7A2EB0),
        ["FallingLeaves"] = [Leaves(Leaf, 7), Leaves(0xD8E84E, 5)],
        ["Flour"] = Powder(White),
        ["Cocoa"] = Powder(0xA9714A),
        ["Sugar"] = [Drops(White)],
        ["Milkshake"] = [Drops(Pink), Drops(White) with { Count = 7 }],
        ["Ketchup"] = [Drops(Red)],
        ["Watering"] = [Drops(0x7CCBF5) with { Reach = 0.7f, Height = 0.15f, Fall = 0.8f }],
        ["Splash"] = [new(0x9CDDF5)
        {
            // Written out on its own, so a change to Drops does not reach it. It shares the reach,
            // radius, growth and time of Drops, but flies higher, falls faster and is softer.
            Count = 16,
            Reach = 1.1f,
            Height = 1.3f,
            Fall = 1.6f,
            Radius = 0.1f,
            Growth = 0.8f,
            Opacity = 0.9f,
            Hardness = 0.6f,
            Seconds = 0.7f,
        }],
    };

    static Burst Drops(Color color) =>
        new(color) { Count = 14, Reach = 1.1f, Height = 0.7f, Fall = 1.2f, Radius = 0.1f, Growth = 0.8f, Opacity = 1, Hardness = 0.8f, Seconds = 0.7f };

    /// <summary>
    /// Radius is not set here, so Burst's own default holds, and Shaded enlarges that by 1.13 for
    /// the darker copy.
    /// </summary>
    static Burst[] Powder(Color color) =>
        Shaded(new(color) { Count = 9, Reach = 0.8f, Height = 0.5f, Growth = 0.1f, Opacity = 1, Hardness = 0.85f, Seconds = 0.7f }, color.Shade(0.8f));

    /// <summary>
    /// The count is fixed, so a longer reach spreads the same ten balls thinner, as "Upgrade" does
    /// with 1.4.
    /// </summary>
    static Burst[] Dust(float reach) =>
        Shaded(new(0xF3DDAE)
        {
            Count = 10,
            Reach = reach,
            Height = 0.4f,
            Radius = 0.3f,
            Growth = 0.1f,
            Opacity = 1,
            Hardness = 0.85f,
            Seconds = 0.6f,
        }, 0xCFA871);

    /// <summary>
    /// Count and reach come from the caller together, because a wider cloud needs more balls to
    /// stay closed: 13 for a reach of 1.5, 26 for 2.8.
    /// </summary>
    static Burst[] Smoke(int count, float reach, float radius) =>
        Shaded(new(White)
        {
            Count = count,
            Reach = reach,
            Height = 0.9f,
            Radius = radius,
            Growth = 0.1f,
            Opacity = 1,
            Hardness = 0.88f,
            Seconds = 0.8f,
        }, 0xC9C4E2);

    /// <summary>Balls as clouds have them: the same ones, a little larger and darker, are behind them.</summary>
    static Burst[] Shaded(Burst balls, Color shade) => [balls with { Color = shade, Radius = balls.Radius * 1.13f }, balls];

    /// <summary>Sparks in a soft light.</summary>
    static Burst[] Stars(int count, float reach, float height, float seconds = 0.9f)
    {
        var stars = new Burst(0xFFF6B8)
        {
            Count = count,
            Reach = reach,
            Height = height,
            Radius = 0.13f,
            Growth = 0.3f,
            Opacity = 1,
            Hardness = 0.7f,
            Seconds = seconds,
        };
        // The first burst is the glow: same count and paths, but 0.32 wide instead of 0.13, with
        // no hard edge. Changing the count in only one of them would leave sparks without light,
        // or light without sparks.
        return [stars with { Color = 0xFF9E1E, Radius = 0.32f, Opacity = 0.6f, Glow = 0.6f, Hardness = 0 }, stars];
    }

    static Burst[] Fountain(Color color, Color shade)
    {
        var drops = new Burst(color) { Count = 22, Reach = 2.4f, Height = 4.5f, Fall = 4.5f, Radius = 0.2f, Growth = 0.8f, Opacity = 1, Hardness = 0.9f };
        // Seconds is set before Shaded makes its copy, so drops and shade last equally long. With
        // the two bursts of stars, a fountain has four.
        return [.. Shaded(drops with { Seconds = 1.4f }, shade), .. Stars(10, reach: 1.6f, height: 3.4f, seconds: 1.2f)];
    }

    /// <summary>
    /// More leaves also fly further, which keeps them from crowding: 7 reach 0.93 and 5 reach 0.75.
    /// </summary>
    static Burst Leaves(Color color, int count) =>
        new(color)
        {
            Count = count,
            Reach = 0.3f + 0.09f * count,
            Height = 0.3f,
            Fall = 1.8f,
            Radius = 0.12f,
            Growth = 0.8f,
            Opacity = 1,
            Hardness = 0.85f,
            Seconds = 1.4f,
        };
}
