using Engine.Geometry;

namespace Qel.Production;

/// <summary>The line from a stage to one that uses its product. While products go that way it is golden, and arrows run along it.</summary>
sealed class ProductionStageNodeConnection(ProductionStageNodeUI from, ProductionStageNodeUI to)
{
    const float Thickness = 14, RimThickness = 22, ArrowSize = 34, BetweenArrows = 90, Speed = 60;
    const int PiecesOfBend = 14;
    static readonly BoxStyle rim = Solid(0x1C4872, RimThickness), idle = Solid(0xCDEBFA, Thickness), busy = Solid(0xFFC93C, Thickness);
    readonly Picture arrow = Icons.Get("next");
    readonly List<Vector2> points = [];

    public ProductionStageNodeUI From => from;

    bool IsBusy => from.IsOpen && to.IsBusy;

    static BoxStyle Solid(Color color, float thickness) => new(thickness / 2, color, color);

    public void StartAt(Vector2 start)
    {
        points.Clear();
        points.Add(start);
    }

    public void LineTo(Vector2 end) => points.Add(end);

    /// <param name="along">The direction in which it leaves and arrives.</param>
    public void BendTo(Vector2 end, Vector2 along)
    {
        var start = points[^1];
        var pull = along * Vector2.Dot(end - start, along) * 0.55f;
        for (int i = 1; i <= PiecesOfBend; i++)
        {
            float share = (float)i / PiecesOfBend, left = 1 - share;
            points.Add(left * left * (left * start + 3 * share * (start + pull)) + share * share * (3 * left * (end - pull) + share * end));
        }
    }

    public void DrawRim(ICanvas canvas) => Stroke(canvas, rim, RimThickness);

    public void DrawLine(ICanvas canvas) => Stroke(canvas, IsBusy ? busy : idle, Thickness);

    public void DrawArrows(ICanvas canvas, float time)
    {
        if (!IsBusy) return;
        float ahead = time * Speed % BetweenArrows;
        for (int i = 1; i < points.Count; i++)
        {
            var way = points[i] - points[i - 1];
            float length = way.Length();
            for (; ahead < length; ahead += BetweenArrows)
            {
                var at = points[i - 1] + way * (ahead / length);
                canvas.PushPose(new(at) { Turn = MathF.Atan2(way.Y, way.X) });
                canvas.Picture(Rect.Around(at, ArrowSize, ArrowSize), arrow);
                canvas.PopPose();
            }
            ahead -= length;
        }
    }

    void Stroke(ICanvas canvas, BoxStyle style, float thickness)
    {
        for (int i = 1; i < points.Count; i++)
        {
            var way = points[i] - points[i - 1];
            var middle = points[i - 1] + way / 2;
            canvas.PushPose(new(middle) { Turn = MathF.Atan2(way.Y, way.X) });
            canvas.Box(Rect.Around(middle, way.Length() + thickness, thickness), style);
            canvas.PopPose();
        }
    }
}
