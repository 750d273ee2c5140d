using Engine.Geometry;
using Qel.Data;

namespace Qel.Production;

/// <summary>The chain of a world from top to bottom, or in a wide window from left to right: each stage comes after all that it needs. Arrows run where products do.</summary>
sealed class ProductionChainGraphUI : Element
{
    const float WidestNode = 288, Gap = 18, LeastBetween = 66, MostBetween = 260, ArrowSize = 40, BetweenDots = 26, Speed = 0.3f;
    const int Arrows = 5, MostUpright = 2;
    static readonly BoxStyle dot = new(5, new Color(0x5A, 0x30, 0x19, 0x90), new Color(0x5A, 0x30, 0x19, 0x90));
    readonly Picture arrow = Icons.Get("next");
    readonly List<List<ProductionStageNodeUI>> lines = [];
    readonly List<(ProductionStageNodeUI From, ProductionStageNodeUI To)> connections = [];
    readonly int most;
    Vector2 size;
    float time, between;
    bool isLying;

    public ProductionChainGraphUI(IReadOnlyList<ChainStep> steps, Action<ChainStep> clicked)
    {
        var lineOf = new Dictionary<ResourceType, int>();
        // In the order of the tables all that a stage needs comes before it.
        foreach (var step in steps) lineOf[step.Product] = step.Inputs.Length == 0 ? 0 : 1 + step.Inputs.Max(input => lineOf[input]);
        var makers = new Dictionary<ResourceType, (ProductionStageNodeUI Node, float Place)>();
        foreach (var line in steps.GroupBy(step => lineOf[step.Product]).OrderBy(line => line.Key))
        {
            // Each comes after the middle of what it needs, so that few arrows cross.
            var nodes = line.OrderBy(step => step.Inputs.Select(input => makers[input].Place).DefaultIfEmpty().Average()).Select(step => new ProductionStageNodeUI(step, () => clicked(step))).ToList();
            foreach (var (number, node) in nodes.Index())
            {
                makers[node.Step.Product] = (node, number - (nodes.Count - 1) / 2f);
                foreach (var input in node.Step.Inputs) connections.Add((makers[input].Node, node));
                Children.Add(node);
            }
            lines.Add(nodes);
        }
        most = lines.Max(line => line.Count);
    }

    public void Refresh(Func<ChainStep, ChainFacts?> look)
    {
        foreach (var line in lines)
            foreach (var node in line) node.Show(look(node.Step));
    }

    protected override Vector2 MeasureContent(Vector2 room, ITextRuler ruler)
    {
        isLying = room.X > room.Y && lines.Count > MostUpright;
        size.X = isLying ? (room.X + LeastBetween) / lines.Count - LeastBetween : (room.X + Gap) / most - Gap;
        size = new(MathF.Min(WidestNode, size.X), 0);
        foreach (var child in Children)
        {
            child.Width = size.X;
            child.Measure(room, ruler);
            size.Y = MathF.Max(size.Y, child.WantedSize.Y);
        }
        float spare = isLying ? room.X - lines.Count * size.X : room.Y - lines.Count * size.Y;
        between = Math.Clamp(spare / MathF.Max(1, lines.Count - 1), LeastBetween, MostBetween);
        return isLying ? new(room.X, most * (size.Y + Gap) - Gap) : new(room.X, lines.Count * (size.Y + between) - between);
    }

    protected override void ArrangeContent(Rect room)
    {
        var (along, across) = isLying ? (Vector2.UnitX, Vector2.UnitY) : (Vector2.UnitY, Vector2.UnitX);
        var toNextLine = along * (size + new Vector2(between));
        var toNextNode = across * (size + new Vector2(Gap));
        for (int line = 0; line < lines.Count; line++)
            for (int i = 0; i < lines[line].Count; i++)
            {
                var middle = room.Center + toNextLine * (line - (lines.Count - 1) / 2f) + toNextNode * (i - (lines[line].Count - 1) / 2f);
                lines[line][i].Arrange(Rect.Around(middle, size.X, size.Y));
            }
    }

    protected override void UpdateSelf(float seconds)
    {
        time += seconds * Speed;
        base.UpdateSelf(seconds);
    }

    protected override void DrawSelf(ICanvas canvas)
    {
        foreach (var (from, to) in connections) DrawConnection(canvas, from, to);
        base.DrawSelf(canvas);
    }

    /// <summary>A dotted line where products could go, arrows where they do.</summary>
    void DrawConnection(ICanvas canvas, ProductionStageNodeUI from, ProductionStageNodeUI to)
    {
        var way = (isLying ? Vector2.UnitX : Vector2.UnitY) * size / 2;
        var start = from.Area.Center + way;
        var end = to.Area.Center - way;
        var bend = Vector2.Normalize(way) * Vector2.Dot(end - start, Vector2.Normalize(way)) * 0.6f;
        int dots = (int)(Vector2.Distance(start, end) / BetweenDots);
        for (int i = 0; i < dots; i++) canvas.Box(Rect.Around(At((i + 0.5f) / dots), 10, 10), dot);
        if (!from.IsOpen || !to.IsBusy) return;
        for (int i = 0; i < Arrows; i++)
        {
            float share = (time + (float)i / Arrows) % 1;
            var at = At(share);
            var ahead = At(share + 0.01f) - At(share - 0.01f);
            canvas.PushPose(new(at) { Turn = MathF.Atan2(ahead.Y, ahead.X), Opacity = MathF.Min(1, 6 * MathF.Min(share, 1 - share)) });
            canvas.Picture(Rect.Around(at, ArrowSize, ArrowSize), arrow);
            canvas.PopPose();
        }

        Vector2 At(float share)
        {
            float left = 1 - share;
            return left * left * left * start + 3 * left * left * share * (start + bend) + 3 * left * share * share * (end - bend) + share * share * share * end;
        }
    }
}
