using Engine.Geometry;

namespace Qel.DevTools;

/// <summary>A vessel with a liquid that stands as high as the health, in two waves, and throbs when little is left.</summary>
sealed class HealthBar(HealthBar.ShapeType shape) : Element
{
    public enum ShapeType { Circle, Box, Rhombus, Hexagon }

    /// <param name="Amplitude">As a share of the height.</param>
    /// <param name="Frequency">Crests in the width.</param>
    public readonly record struct Wave(float Amplitude, float Frequency, float Speed);

    /// <summary>Width of the upright strips in which the liquid is painted.</summary>
    const float Strip = 1.5f;

    float time;

    public float HealthNormalized { get; set => field = Math.Clamp(value, 0, 1); } = 1;
    public float LowHealthThreshold { get; init; } = 0.25f;
    public Color[] LowToHighHealthTransition { get; init; } = [0xE0412F, 0xFFC93C, 0x6CCB3E];
    public Wave FillWave { get; init; } = new(0.03f, 1.5f, 3);
    public Wave FillbackWave { get; init; } = new(0.04f, 1, -2);
    public Color BackgroundColor { get; init; } = 0x3A2647;
    public Color BorderColor { get; init; } = Theme.Ink;
    public float BorderWidth { get; init; } = 8;

    public Color FillColor
    {
        get
        {
            var stops = LowToHighHealthTransition;
            float at = HealthNormalized * (stops.Length - 1);
            return stops[(int)at].Towards(stops[(int)MathF.Ceiling(at)], at % 1);
        }
    }

    protected override void UpdateSelf(float seconds) => time += seconds;

    protected override void DrawSelf(ICanvas canvas)
    {
        var inside = Area.Shrink(new(BorderWidth, BorderWidth));
        var front = HealthNormalized < LowHealthThreshold ? FillColor.Shade(1 + 0.25f * MathF.Sin(8 * time)) : FillColor;
        Paint(canvas, Area, BorderColor, wave: null);
        Paint(canvas, inside, BackgroundColor, wave: null);
        Paint(canvas, inside, front.Shade(0.65f), FillbackWave);
        Paint(canvas, inside, front, FillWave);
    }

    /// <summary>Fills the shape up to a wave, or all of it.</summary>
    void Paint(ICanvas canvas, Rect area, Color color, Wave? wave)
    {
        for (float x = 0; x < area.Width; x += Strip)
        {
            float across = x / area.Width, reach = HalfHeightAt(MathF.Abs(2 * across - 1)) * area.Height / 2;
            float top = area.Center.Y - reach, foot = area.Center.Y + reach;
            if (wave is { } surface) top = MathF.Max(top, area.Bottom - LevelOf(surface, across) * area.Height);
            if (top < foot) canvas.Fill(new(area.X + x, top, 2 * Strip, foot - top), color); // they overlap, or seams would show
        }
    }

    /// <summary>An empty vessel and a full one lie still.</summary>
    float LevelOf(Wave wave, float across) =>
        HealthNormalized + (HealthNormalized is 0 or 1 ? 0 : wave.Amplitude * MathF.Sin(MathF.Tau * wave.Frequency * across + wave.Speed * time));

    /// <param name="outward">From 0 in the middle to 1 at the side.</param>
    float HalfHeightAt(float outward) => shape switch
    {
        ShapeType.Circle => MathF.Sqrt(1 - outward * outward),
        ShapeType.Rhombus => 1 - outward,
        ShapeType.Hexagon => 1 - outward / 2,
        _ => 1,
    };
}
