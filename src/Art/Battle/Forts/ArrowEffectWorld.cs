namespace Art.Battle;

/// <summary>Arrows on the ground that light up one after another, and say which way it goes.</summary>
public static class ArrowEffectWorld
{
    const int Arrows = 3;
    const float Apart = 1.2f, Round = 1.1f, Delay = 0.16f;

    static readonly Mesh arrow = Make.Mesh(mesh =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            mesh.Put(new(side * 0.55f, 0, 0), half => half.Box(default, new(1.7f, 0.06f, 0.36f), White), yaw: side * 0.6f);
    });

    /// <param name="place">The place of the arrow in the middle. All of them point along Z.</param>
    public static void Draw(View view, in Matrix4x4 place, Color color)
    {
        for (int i = 0; i < Arrows; i++)
        {
            float lit = MathF.Max(0, MathF.Sin((view.Time - i * Delay) / Round * MathF.Tau));
            var at = Matrix4x4.CreateScale(0.85f + 0.2f * lit) * Matrix4x4.CreateTranslation(0, 0.04f, (i - 1) * Apart) * place;
            view.Scenery.Of(arrow, Shadow.None).Add(at, new(color.Red / 255f, color.Green / 255f, color.Blue / 255f, 0.3f * lit));
        }
    }
}
