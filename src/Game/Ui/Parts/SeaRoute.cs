using Engine.Geometry;

namespace Qel.Ui;

/// <summary>The way from one island of a map to the next, dotted on the water.</summary>
static class SeaRoute
{
    const float DotSize = 20;
    static readonly BoxStyle sailed = new(11, 0xFFFFFF, 0xFFF0D2), ahead = new(11, new Color(255, 255, 255, 70), new Color(255, 255, 255, 70));

    /// <param name="parts">Into how many the way is divided by its dots.</param>
    /// <param name="bare">How many of them have no dots at either end, where the islands lie.</param>
    public static void Draw(ICanvas canvas, Vector2 from, Vector2 to, bool isSailed, int parts, int bare = 1)
    {
        for (int dot = bare; dot <= parts - bare; dot++)
            canvas.Box(Rect.Around(Vector2.Lerp(from, to, dot / (float)parts), DotSize, DotSize), isSailed ? sailed : ahead);
    }
}
