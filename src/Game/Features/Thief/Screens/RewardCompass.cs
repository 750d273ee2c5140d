namespace Qel.Features;

/// <summary>A needle that swings over five multipliers, fastest over the best.</summary>
sealed class RewardCompass : Element
{
    const float Radius = 300, WidestSwing = 85, Pace = 3, SectorWidth = 36;

    /// <summary>The multipliers from left to right, each with the least angle in degrees that still belongs to it.</summary>
    static readonly (float Rotation, float Multiplier)[] rewardAngles = [(54, 1.5f), (18, 2), (-18, 3), (-54, 2), (-90, 1.5f)];

    readonly Image pointer = Icon("needle", 1.3f * Radius).At(Align.Center, Align.Start).WithMargin(0, 0.35f * Radius, 0, -Radius);
    float time;

    public RewardCompass()
    {
        Width = 2 * Radius;
        Height = 1.12f * Radius;
        Children.Add(new Image(Icons.Get("compass")) { Width = 2 * Radius, Height = 1.12f * Radius });
        foreach (var (rotation, multiplier) in rewardAngles)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(rotation + SectorWidth / 2));
            var label = Number($"x{multiplier}").Sized(44).Middle().CenteredVertically();
            var middle = Radius * (Vector2.One - 0.75f * new Vector2(sin, cos));
            Children.Add(Overlay(label).Wide(120).High(60).At(Align.Start, Align.Start).WithMargin(middle.X - 60, middle.Y - 30, 0, 0));
        }
        Children.Add(pointer);
    }

    public bool IsSwinging { get; set; } = true;

    float Angle => WidestSwing * MathF.Cos(time * Pace);

    public float GetCurrentMultiplier()
    {
        foreach (var (rotation, multiplier) in rewardAngles)
            if (rotation <= Angle) return multiplier;
        return 1;
    }

    protected override void UpdateSelf(float seconds)
    {
        if (IsSwinging) time += seconds;
        pointer.Turn = -float.DegreesToRadians(Angle);
        base.UpdateSelf(seconds);
    }
}
