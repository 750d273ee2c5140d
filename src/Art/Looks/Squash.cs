namespace Art.Looks;

/// <summary>How soft things give way when they hit the ground, and spring back.</summary>
public static class Squash
{
    const float Seconds = 0.6f;

    /// <param name="time">Seconds since the thing hit the ground.</param>
    /// <param name="depth">The share of its height by which it gives way.</param>
    public static Matrix4x4 At(float time, float depth = 0.4f)
    {
        if (time is < 0 or >= Seconds) return Matrix4x4.Identity;
        float flat = depth * MathF.Exp(-7 * time) * MathF.Cos(20 * time) * (1 - time / Seconds);
        return Matrix4x4.CreateScale(1 + flat / 2, 1 - flat, 1 + flat / 2);
    }
}
