using Engine.Geometry;

namespace Qel.Ui;

/// <summary>Two parts of a screen: side by side where it is wide, else below one another.</summary>
sealed class Halves : Element
{
    const float Gap = 36, Widest = 1100;
    bool isWide;

    public Halves(Element first, Element second) => Fill(this, first, second);

    protected override Vector2 MeasureContent(Vector2 room, ITextRuler ruler)
    {
        isWide = room.X > Widest && Children[1].IsVisible;
        Children[0].Measure(isWide ? room with { X = (room.X - Gap) / 2 } : room, ruler);
        var first = Children[0].WantedSize;
        Children[1].Measure(isWide ? room with { X = (room.X - Gap) / 2 } : room with { Y = MathF.Max(0, room.Y - first.Y - Gap) }, ruler);
        var second = Children[1].WantedSize;
        return isWide ? new(room.X, MathF.Max(first.Y, second.Y)) : new(MathF.Max(first.X, second.X), first.Y + (second.Y > 0 ? Gap + second.Y : 0));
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
