using System.Numerics;
using Engine.Geometry;

namespace Engine.World;

/// <summary>
/// Puffs that fly apart once: dust, sparks, leaves. Where each of them is follows from the time since they flew up, so
/// nothing has to be updated.
/// </summary>
public sealed record Burst(Color Color)
{
    public int Count { get; init; } = 10;
    public float Seconds { get; init; } = 0.8f;
    /// <summary>How far puffs get to all sides.</summary>
    public float Reach { get; init; } = 1;
    /// <summary>How high they fly before they sink.</summary>
    public float Height { get; init; } = 0.6f;
    /// <summary>How far they sink below where they began.</summary>
    public float Fall { get; init; }
    public float Radius { get; init; } = 0.3f;
    /// <summary>How many times as large a puff gets in the end.</summary>
    public float Growth { get; init; } = 1.8f;
    public float Opacity { get; init; } = 0.8f;
    public float Glow { get; init; }
    public float Hardness { get; init; }
    /// <summary>Whether the puffs lie on the ground.</summary>
    public bool IsFlat { get; init; }

    /// <param name="time">Seconds since it began.</param>
    /// <param name="size">How much larger than usual it is.</param>
    public void Draw(View view, Vector3 from, float time, float size = 1)
    {
        float age = time / Seconds;
        if (age is < 0 or >= 1 || !view.Camera.Sees(from, (Reach + Height + Fall + Radius * Growth) * size)) return;
        float way = 1 - (1 - age) * (1 - age); // fast at first
        for (int i = 0; i < Count; i++)
        {
            float turn = i * 2.4f + from.X, share = 0.25f + 0.75f * MathF.Sqrt((i + 0.5f) / Count); // evenly, as the seeds of a sunflower lie
            float rise = Height * share * 4 * age * (1 - age) - Fall * age * age;
            var at = new Vector3(MathF.Sin(turn) * Reach * share * way, rise, MathF.Cos(turn) * Reach * share * way);
            float radius = Radius * (1 + (Growth - 1) * age) * (0.7f + 0.3f * share) * size;
            float opacity = Opacity * MathF.Min(1, 3 * (1 - age));
            view.Scenery.Puffs.Add(new(from + at * size, radius, Color, opacity, Glow, Hardness, IsFlat));
        }
    }
}
