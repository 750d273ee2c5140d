namespace Qel.Workers;

/// <summary>The level of an orc, at its feet, written as on its card.</summary>
sealed class LevelSign : WorldSign
{
    const float Size = 42;
    static readonly BoxStyle
        plain = Theme.Chip,
        rising = plain with { Top = 0x9BE94E, Bottom = 0x55BE36, Border = 0x2C5E1E };
    static readonly Vector3 foot = new(0, 0, 1.5f);
    readonly Func<int> level;
    readonly Func<bool> rises;
    readonly Func<float> farthest;
    readonly Label number = Plain("", Theme.Small).Middle();
    readonly Image arrow = Icon("up", 40);
    int shown;

    /// <param name="rises">Whether it shows that it could be one more.</param>
    /// <param name="farthest">How far away the camera may be for it to be seen.</param>
    public LevelSign(Func<Vector3> place, Func<int> level, Func<bool> rises, Func<float> farthest) : base(() => place() + foot)
    {
        this.level = level;
        this.rises = rises;
        this.farthest = farthest;
        Fill(this, new Element().Wide(Size + 4), number.WithMargin(10, 0, 10, 4).High(Size), arrow.At(Align.End, Align.Start).WithMargin(0, -14, -26, 0));
    }

    protected override void UpdateSelf(float seconds)
    {
        Farthest = farthest();
        int now = level();
        if (now > 0 && shown != now) // a sign that is leaving keeps its number
        {
            shown = now;
            number.Text = $"Lv {now}";
        }
        arrow.IsVisible = rises();
        Background = arrow.IsVisible ? rising : plain;
        base.UpdateSelf(seconds);
    }
}
