namespace Art.Looks;

/// <summary>All short effects by name. One may consist of several bursts.</summary>
public static class Bursts
{
    static readonly Burst
        dust = new(0xE9D3A8) { Count = 9, Reach = 0.9f, Height = 0.35f, Radius = 0.28f, Opacity = 0.7f, Seconds = 0.7f },
        smoke = new(0xF4EFEA) { Count = 14, Reach = 1.3f, Height = 1, Radius = 0.45f, Growth = 2.2f, Seconds = 1 },
        stars = new(0xFFE36B) { Count = 12, Reach = 1.5f, Height = 1.6f, Radius = 0.1f, Growth = 0.4f, Opacity = 1, Glow = 0.6f, Hardness = 0.6f, Seconds = 0.9f };

    static readonly Dictionary<string, Burst[]> all = new()
    {
        ["Dust"] = [dust],
        ["SmokePuff"] = [smoke],
        ["UnlockPuff"] = [smoke with { Count = 22, Reach = 2.4f, Radius = 0.7f }, stars with { Reach = 2.8f, Count = 18 }],
        ["Upgrade"] = [stars with { Count = 18, Height = 2.6f, Seconds = 1.1f }, dust],
        ["Hit"] = [stars with { Count = 6, Reach = 0.6f, Height = 0.3f, Seconds = 0.3f, Radius = 0.08f }],
        ["Merge"] =
        [
            new(Lamp) { Count = 1, Reach = 0, Height = 0, Radius = 0.6f, Growth = 7, Opacity = 0.9f, Glow = 1, IsFlat = true, Seconds = 0.55f },
            smoke with { Count = 10, Reach = 1.7f, Height = 0.4f, Radius = 0.35f, Opacity = 0.65f, Seconds = 0.7f },
            stars with { Count = 16, Height = 2.8f, Reach = 1.9f, Radius = 0.12f, Seconds = 1.1f },
        ],
        ["LevelUp"] = [stars with { Height = 2.2f, Reach = 0.9f }],
        ["FallingLeaves"] = [new(Leaf) { Count = 8, Reach = 0.9f, Height = 0.3f, Fall = 1.8f, Radius = 0.09f, Growth = 1, Opacity = 1, Hardness = 0.8f, Seconds = 1.4f }],
        ["Splash"] = [new(0x9CDDF5) { Count = 16, Reach = 1.1f, Height = 1.3f, Fall = 1.6f, Radius = 0.1f, Growth = 0.8f, Opacity = 0.9f, Hardness = 0.6f, Seconds = 0.7f }],
    };

    public static IReadOnlyDictionary<string, Burst[]> All => all;
}
