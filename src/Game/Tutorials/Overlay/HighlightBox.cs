/*
 * Draws a pulsing box round the element given to Frame, and reports the padded screen area as
 * Extent, which is null while hidden.
 */
using Engine.Geometry;

namespace Qel.Tutorials;

/// <summary>A golden frame that breathes round an element.</summary>
sealed class HighlightBox : Element
{
    static readonly BoxStyle frame = new(36, 0x5A3A66, 0x452A52) { Border = 0xFFD867, BorderWidth = 9 };
    Element target = null!;
    Edges room;
    float time;

    public HighlightBox() => IsVisible = false;

    public Rect? Extent => IsVisible ? OnScreen(target).Shrink(new(-room.Left, -room.Top, -room.Right, -room.Bottom)) : null;

    public static Rect OnScreen(Element element)
    {
        var corner = element.ToScreen(new(element.Area.X, element.Area.Y));
        var size = element.ToScreen(new(element.Area.Right, element.Area.Bottom)) - corner;
        return new(corner.X, corner.Y, size.X, size.Y);
    }

    public void Frame(Element target, Edges padding)
    {
        this.target = target;
        room = padding;
        IsVisible = true;
    }

    protected override void UpdateSelf(float seconds) => time += seconds;

    protected override void DrawSelf(ICanvas canvas)
    {
        // The sine swings the inset between 0 and -10, so the frame grows up to 10 beyond Extent
        // and back, about every 1.26 seconds.
        canvas.Box(Extent!.Value.Shrink(new(-5 - 5 * MathF.Sin(5 * time))), frame);
        // Drawn again because the box has just been painted over it.
        target.DrawAgain(canvas);
    }
}
