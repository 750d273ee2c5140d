using Art.Worlds;

namespace Art.Stages;

/// <summary>What grows on a plot for as long as it lies under the mist. When that lifts, it swells, and shrinks away piece by piece.</summary>
public sealed class Thicket(Landscape landscape)
{
    /// <summary>Seconds until the last piece is gone.</summary>
    public const float Seconds = SwellTime + (Pieces - 1) * ShrinkInterval + ShrinkTime;
    const int Pieces = 6;
    const float SwellTime = 0.1f, Swollen = 1.4f, ShrinkInterval = 0.1f, ShrinkTime = 1, Reach = 1.5f;
    readonly Mesh[] plants = [.. landscape.Wild.Where(growth => growth.Glow == 0).Select(growth => growth.Mesh).Where(mesh => mesh.Reach > 0.6f)];

    /// <param name="time">Seconds since the mist began to lift; 0 before.</param>
    public void Draw(View view, in Matrix4x4 place, float time)
    {
        if (plants.Length == 0) return;
        float swelling = float.Lerp(1, Swollen, MathF.Min(1, time / SwellTime));
        for (int i = 0; i < Pieces; i++)
        {
            float left = 1 - Math.Clamp((time - SwellTime - i * ShrinkInterval) / ShrinkTime, 0, 1);
            if (left == 0) continue;
            var plant = plants[i % plants.Length];
            var size = Matrix4x4.CreateScale(MathF.Min(1, Reach / plant.Reach) * swelling * left * left);
            view.Draw(plant, size * Matrix4x4.CreateTranslation(0.5f + 0.2f * i, 0, 0) * Matrix4x4.CreateRotationY(i * 2.4f) * place);
        }
    }
}
