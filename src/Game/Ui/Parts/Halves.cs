using Engine.Geometry;

namespace Qel.Ui;

/// <summary>Two parts of a screen: side by side where there is room for both, else below one another.</summary>
sealed class Halves : Element
{
    const float Gap = 36;
    /// <summary>The largest width known not to do for both side by side.</summary>
    float tooNarrow = 1100;
    bool isWide;

    public Halves(Element first, Element second) => Fill(this, first, second);

    protected override Vector2 MeasureContent(Vector2 room, ITextRuler ruler)
    {
        isWide = room.X > tooNarrow && Children[1].IsVisible;
        var half = isWide ? room with { X = (room.X - Gap) / 2 } : room;
        Children[0].Measure(half, ruler);
        var first = Children[0].WantedSize;
        Children[1].Measure(isWide ? half : room with { Y = MathF.Max(0, room.Y - first.Y - Gap) }, ruler);
        var second = Children[1].WantedSize;
        if (!isWide) return new(MathF.Max(first.X, second.X), first.Y + (second.Y > 0 ? Gap + second.Y : 0));
        // What stands in the middle of its half may take some of the gap.
        if (MathF.Max(first.X, second.X) <= half.X + Gap) return new(room.X, MathF.Max(first.Y, second.Y));
        tooNarrow = room.X;
        return MeasureContent(room, ruler);
    }

    protected override void ArrangeContent(Rect room)
    {
        float width = (room.Width - Gap) / 2, height = Children[0].WantedSize.Y;
        Children[0].Arrange(isWide ? room with { Width = width } : room with { Height = height });
        Children[1].Arrange(isWide
            ? room with { X = room.X + width + Gap, Width = width }
            : new(room.X, room.Y + height + Gap, room.Width, room.Height - height - Gap));
    }
}
