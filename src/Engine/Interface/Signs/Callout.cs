using System.Numerics;
using Engine.Geometry;
using Engine.World;

namespace Engine.Interface;

/// <summary>
/// Says more about a thing in the world than a sign can. It keeps its size and stays on the screen: above the thing or, where there is too little
/// room, below or beside it, but never on it.
/// </summary>
/// <param name="place">The middle of the thing.</param>
/// <param name="radius">Half the size of the thing.</param>
/// <param name="pointer">Points down.</param>
public class Callout(Camera camera, Func<Vector3> place, float radius, Picture pointer) : Element
{
    const float PointerSize = 60, Corner = 60;
    /// <summary>The best first.</summary>
    static readonly Vector2[] ways = [-Vector2.UnitY, Vector2.UnitY, Vector2.UnitX, -Vector2.UnitX];
    Vector2 way, chosenAt;

    /// <summary>Room at the edges that belongs to others.</summary>
    public Edges Free { get; init; } = new(165, 150, 165, 330);

    Element Body => Children[0];

    protected internal override bool LiesOnWorld => true;

    protected override Vector2 MeasureContent(Vector2 room, ITextRuler ruler)
    {
        base.MeasureContent(room - Free.Size, ruler);
        return room;
    }

    protected override void ArrangeContent(Rect room)
    {
        var free = room.Shrink(Free);
        var at = camera.Project(place());
        var size = Body.WantedSize;
        float gap = radius * camera.Scale + PointerSize / 2;
        bool hasMoved = Vector2.DistanceSquared(at, chosenAt) > 1;
        // While the map stands it keeps its side, and may grow over what is at the edges.
        if (hasMoved || Spare(way, room) < 0)
        {
            (chosenAt, way) = (at, ways[0]);
            foreach (var next in ways)
                if (Spare(way, free) < MathF.Min(0, Spare(next, free))) way = next;
        }
        var corner = at + way * (new Vector2(gap) + size / 2) - size / 2;
        if (way.X == 0) corner.X = Math.Clamp(corner.X, free.X, MathF.Max(free.X, free.Right - size.X));
        else corner.Y = Math.Clamp(corner.Y, free.Y, MathF.Max(free.Y, free.Bottom - size.Y));
        Body.Arrange(new(corner.X, corner.Y, size.X, size.Y));

        // How much room it leaves at the edge on that side.
        float Spare(Vector2 way, Rect within) =>
            Vector2.Dot(way, within.Center - at) + Vector2.Dot(Vector2.Abs(way), within.Size / 2 - size) - gap;
    }

    protected override void DrawSelf(ICanvas canvas)
    {
        base.DrawSelf(canvas);
        var at = camera.Project(place());
        var box = Body.Area;
        var edge = box.Shrink(new(Corner));
        var tip = new Vector2(Math.Clamp(at.X, edge.X, edge.Right), Math.Clamp(at.Y, edge.Y, edge.Bottom));
        if (way.X == 0) tip.Y = (way.Y < 0 ? box.Bottom : box.Y) - way.Y * PointerSize * 0.32f;
        else tip.X = (way.X < 0 ? box.Right : box.X) - way.X * PointerSize * 0.32f;
        canvas.PushPose(new(box.Center) { Scale = Body.Scale, Opacity = Body.Opacity });
        canvas.PushPose(new(tip) { Turn = MathF.Atan2(way.X, -way.Y) });
        canvas.Picture(Rect.Around(tip, PointerSize, PointerSize), pointer);
        canvas.PopPose();
        canvas.PopPose();
    }
}
