/*
 * Draws the stages of a chain as nodes joined by lines with moving arrows. The constructor takes
 * the order of places from ChainLayout and makes a node for each stage and a connection for each
 * way. When the room changes, arranging first chooses direction, node size and scale, then finds
 * the middles of all places, and last routes the connections through them. Refresh only hands new
 * facts to the nodes and moves nothing.
 */
using Engine.Geometry;

namespace Qel.Production;

/// <summary>The chain of a world, from left to right or from top to bottom, whichever shows it larger.</summary>
sealed class ProductionChainGraphUI : Element
{
    const float Gap = 24, PassageWidth = 30, LeastBetween = 80, MostBetween = 240, Largest = 1.5f;
    /// <summary>
    /// A scale of 0.8 from left to right counts as 1.0, and so beats 0.95 from top to bottom.
    /// </summary>
    const float Leaning = 1.25f; // a wide window has more room for the lines from left to right, which is worth smaller stages
    readonly ChainLayout layout;
    readonly Dictionary<ChainLayout.Place, ProductionStageNodeUI> nodes = [];
    readonly Dictionary<ChainLayout.Place, Vector2> middles = [];
    readonly List<ProductionStageNodeConnection> connections;
    readonly ProductionStageNodeConnection[][] fans;
    Vector2 along, nodeSize;
    Rect arrangedFor;
    float time;

    public ProductionChainGraphUI(IReadOnlyList<ChainStep> steps, Action<ChainStep> clicked)
    {
        layout = new(steps);
        foreach (var place in layout.Lines.SelectMany(line => line))
            if (place.Step is { } step) Children.Add(nodes[place] = new(step, () => clicked(step)));
        // Both ends of a way are stages and have nodes; places in between only let the line pass
        // and have none.
        connections = [.. layout.Connections.Select(way => new ProductionStageNodeConnection(nodes[way[0]], nodes[way[^1]]))];
        fans = [.. connections.GroupBy(connection => connection.From).Select(fan => fan.ToArray())];
    }

    public void Refresh(Func<ChainStep, ChainFacts?> look)
    {
        foreach (var node in nodes.Values) node.Show(look(node.Step));
    }

    protected override Vector2 MeasureContent(Vector2 room, ITextRuler ruler)
    {
        base.MeasureContent(room, ruler);
        return room;
    }

    protected override void ArrangeContent(Rect room)
    {
        // Places depend on nothing but the room, so the costly part is left out while it stays the
        // same.
        if (room != arrangedFor)
        {
            ChooseForm(room.Size);
            FindPlaces(room);
        }
        arrangedFor = room;
        foreach (var (place, node) in nodes) node.Arrange(Rect.Around(middles[place], nodeSize.X, nodeSize.Y));
    }

    void ChooseForm(Vector2 room)
    {
        ReadOnlySpan<(Vector2 Along, Vector2 NodeSize, float Weight)> forms =
        [
            (Vector2.UnitX, ProductionStageNodeUI.Broad, room.X > room.Y ? Leaning : 1),
            (Vector2.UnitY, ProductionStageNodeUI.Broad, 1),
            (Vector2.UnitY, ProductionStageNodeUI.Slim, 1),
        ];
        float best = 0;
        foreach (var form in forms)
        {
            float scale = ScaleToFit(room, form.Along, form.NodeSize);
            // On a tie the earlier form stays. A room without width or height gives 0, which keeps
            // the former form.
            if (scale * form.Weight <= best) continue;
            best = scale * form.Weight;
            (along, nodeSize, _) = form;
            Scale = new(scale);
        }
        foreach (var node in nodes.Values) node.TakeForm(nodeSize);
    }

    void FindPlaces(Rect room)
    {
        var across = Vector2.One - along;
        int count = layout.Lines.Length;
        float nodeLength = Vector2.Dot(nodeSize, along), nodeBreadth = Vector2.Dot(nodeSize, across);
        // Places are reckoned in units before scaling, so the room is divided by the scale that
        // ChooseForm has just set.
        float spare = Vector2.Dot(room.Size / Scale, along) - count * nodeLength;
        // Three lines of length 200 in a room of 1000 leave 400, thus 200 for each of two gaps. A
        // single line has no gap, and the 1 prevents a division by zero.
        float between = Math.Clamp(spare / Math.Max(1, count - 1), LeastBetween, MostBetween);
        foreach (var (number, line) in layout.Lines.Index())
        {
            // Lines lie evenly about the centre: three get the factors -1, 0 and 1. Across, it
            // starts at the edge of the line, half its breadth back.
            var at = room.Center + along * (nodeLength + between) * (number - (count - 1) / 2f) - across * Breadth(line, nodeBreadth) / 2;
            foreach (var place in line)
            {
                middles[place] = at + across * Breadth(place, nodeBreadth) / 2;
                at += across * (Breadth(place, nodeBreadth) + Gap);
            }
        }
        // Routes read the middles of places in several lines, so all must be known by now.
        foreach (var (connection, way) in connections.Zip(layout.Connections)) Route(connection, way);
    }

    void Route(ProductionStageNodeConnection connection, ChainLayout.Place[] way)
    {
        var half = along * nodeSize / 2;
        connection.StartAt(middles[way[0]] + half);
        foreach (var place in way.Skip(1))
        {
            connection.BendTo(middles[place] - half, along);
            // A passage is crossed straight from edge to edge, which keeps the line between its
            // neighbours. The last place is a stage, so the line ends at its near edge.
            if (place.Step == null) connection.LineTo(middles[place] + half);
        }
    }

    float ScaleToFit(Vector2 room, Vector2 along, Vector2 nodeSize)
    {
        var across = Vector2.One - along;
        // Between n lines are only n - 1 gaps: three of length 200 need 3 * 280 - 80 = 760.
        float length = layout.Lines.Length * (Vector2.Dot(nodeSize, along) + LeastBetween) - LeastBetween;
        float breadth = layout.Lines.Max(line => Breadth(line, Vector2.Dot(nodeSize, across)));
        return MathF.Min(Largest, MathF.Min(Vector2.Dot(room, along) / length, Vector2.Dot(room, across) / breadth));
    }

    /// <summary>
    /// The last gap is taken off again: two stages of 100 and a passage need 100 + 24 + 100 + 24 +
    /// 30 = 278.
    /// </summary>
    static float Breadth(List<ChainLayout.Place> line, float nodeBreadth) => line.Sum(place => Breadth(place, nodeBreadth) + Gap) - Gap;
    static float Breadth(ChainLayout.Place place, float nodeBreadth) => place.Step == null ? PassageWidth : nodeBreadth;

    protected override void UpdateSelf(float seconds)
    {
        time += seconds;
        base.UpdateSelf(seconds);
    }

    protected override void DrawSelf(ICanvas canvas)
    {
        // The lines of one product are drawn as one, and pass over those of others: a crossing must not look like a fork.
        foreach (var fan in fans)
        {
            // All rims of a fan come before its lines, or the rim of one connection would cut the
            // line of another where they run together.
            foreach (var connection in fan) connection.DrawRim(canvas);
            foreach (var connection in fan) connection.DrawLine(canvas);
            foreach (var connection in fan) connection.DrawArrows(canvas, time);
        }
        base.DrawSelf(canvas);
    }
}
