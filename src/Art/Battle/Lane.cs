using Art.Worlds;

namespace Art.Battle;

/// <summary>
/// The plan of every battlefield. On it X is 0 in the middle of the lane and Z grows from the beach towards the fort.
/// Each wave has a stretch of its own, from whose beginning the distances here count.
/// </summary>
public static class Lane
{
    public const float Width = 14, Stretch = 36, Stride = 40;
    public const float Landing = 5, Trampoline = 8, Barriers = 10, Gate = 12, SlideEnd = 14, Towers = 20, LastRow = 25, Fort = 30;
    public const float TowerSide = 6, GateHeight = 3.3f, FortHeight = 3.3f, GuardSide = 3.2f;

    /// <summary>Up from the trampoline, then down the slide. The length up the lane counts from the trampoline.</summary>
    public static readonly Spline Ride = new(
        new(0, 0.45f, 0), new(-0.8f, 4.6f, 0.6f), new(-2.4f, 6.2f, 2), new(-4.2f, 4.4f, 3.6f), new(-4.6f, 3.5f, 2), new(-2.6f, 2.7f, 1.6f),
        new(0.4f, 2, 2.4f), new(3.2f, 1.4f, 2.6f), new(4, 0.9f, 4.2f), new(2.6f, 0.45f, 5.4f), new(0.6f, 0.1f, SlideEnd - Trampoline));

    /// <summary>How long the lane is, from the beach to the end of the last stretch.</summary>
    public static float LengthOf(int waves) => (waves - 1) * Stride + Stretch;

    /// <summary>Lays the plan on its island. The camera looks north, so it is turned round: the orcs march up the screen.</summary>
    public static Matrix4x4 OnIsland(int waves) => Matrix4x4.CreateScale(-1, 1, -1) * Matrix4x4.CreateTranslation(0, Island.Meadow, LengthOf(waves) / 2);
}
