using Engine.Geometry;
using Qel.Data;

namespace Qel.Production;

/// <summary>The chain of a world from top to bottom: each stage stands below all that it needs. Arrows run where products do.</summary>
sealed class ProductionChainGraphUI : Element
{
    const float WidestNode = 288, Gap = 18, LeastBetween = 66, MostBetween = 230, ArrowSize = 40, Speed = 0.3f;
    const int Arrows = 5, Dots = 14;
    static readonly BoxStyle dot = new(5, new Color(0x5A, 0x30, 0x19, 0x90), new Color(0x5A, 0x30, 0x19, 0x90));
    readonly List<List<ProductionStageNodeUI>> lines = [];
    readonly List<(ProductionStageNodeUI From, ProductionStageNodeUI To)> connections = [];
    float time, height, between;

    public ProductionChainGraphUI(IReadOnlyList<ChainStep> steps, Action<ChainStep> clicked)
    {
        var makers = new Dictionary<ResourceType, (ProductionStageNodeUI Node, int Line, float Place)>();
        // In the order of the tables all that a stage needs comes before it.
        var placed = new List<(ChainStep Step, int Line)>();
        foreach (var step in steps) placed.Add((step, step.Inputs.Length == 0 ? 0 : 1 + placed.Where(other => step.Inputs.Contains(other.Step.Product)).Max(other => other.Line)));
        foreach (var line in placed.GroupBy(place => place.Line).OrderBy(line => line.Key))
        {
            // Below the middle of what it needs, so that few arrows cross.
            var ordered = line.OrderBy(place => place.Step.Inputs.Select(input => makers[input].Place).DefaultIfEmpty().Average()).Select(place => place.Step).ToList();
            var nodes = new List<ProductionStageNodeUI>();
            foreach (var (number, step) in ordered.Index())
            {
                var node = new ProductionStageNodeUI(step, () => clicked(step));
                nodes.Add(node);
                makers[step.Product] = (node, line.Key, number - (ordered.Count - 1) / 2f);
                foreach (var input in step.Inputs) connections.Add((makers[input].Node, node));
                Children.Add(node);
            }
            lines.Add(nodes);
        }
    }

    public void Refresh(Func<ChainStep, ChainFacts?> look)
    {
        foreach (var line in lines)
            foreach (var node in line) node.Show(look(node.Step));
    }

    protected override Vector2 MeasureContent(Vector2 room, ITextRuler ruler)
    {
        float width = MathF.Min(WidestNode, (room.X + Gap) / lines.Max(line => line.Count) - Gap);
        height = 0;
        foreach (var line in lines)
            foreach (var node in line)
            {
                node.Width = width;
                node.Measure(room, ruler);
                height = MathF.Max(height, node.WantedSize.Y);
            }
        between = Math.Clamp((room.Y - lines.Count * height) / MathF.Max(1, lines.Count - 1), LeastBetween, MostBetween);
        return new(room.X, lines.Count * (height + between) - between);
    }

    protected override void ArrangeContent(Rect room)
    {
        for (int line = 0; line < lines.Count; line++)
        {
            var nodes = lines[line];
            float cell = nodes[0].Width!.Value + Gap, x = room.Center.X - (nodes.Count * cell - Gap) / 2;
            foreach (var node in nodes)
            {
                node.Arrange(new(x, room.Y + line * (height + between), cell - Gap, height));
                x += cell;
            }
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
        var (start, end) = (new Vector2(from.Area.Center.X, from.Area.Bottom), new Vector2(to.Area.Center.X, to.Area.Y));
        var bend = new Vector2(0, (end.Y - start.Y) * 0.6f);
        for (int i = 0; i < Dots; i++) canvas.Box(Rect.Around(At((i + 0.5f) / Dots), 10, 10), dot);
        if (!from.IsOpen || !to.IsBusy) return;
        for (int i = 0; i < Arrows; i++)
        {
            float share = (time + (float)i / Arrows) % 1;
            var (at, way) = (At(share), At(share + 0.01f) - At(share - 0.01f));
            canvas.PushPose(new(at) { Turn = MathF.Atan2(way.Y, way.X), Opacity = MathF.Min(1, 6 * MathF.Min(share, 1 - share)) });
            canvas.Picture(Rect.Around(at, ArrowSize, ArrowSize), arrow);
            canvas.PopPose();
        }

        Vector2 At(float share)
        {
            float left = 1 - share;
            return left * left * left * start + 3 * left * left * share * (start + bend) + 3 * left * share * share * (end - bend) + share * share * share * end;
        }
    }

    readonly Picture arrow = Icons.Get("next");
}
