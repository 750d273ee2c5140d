using System.Numerics;
using Engine.Geometry;

namespace Engine.Interface;

/// <summary>What of the screen is taken, and where a sign still has room.</summary>
sealed class SignRoom
{
    /// <summary>How far a sign may be from its place, and how much shorter another way must be before it changes its mind.</summary>
    const float Reach = 190, Habit = 60;
    static readonly Vector2[] ways = [-Vector2.UnitY, -Vector2.UnitX, Vector2.UnitX, Vector2.UnitY];

    /// <summary>What can be seen. A sign whose place lies in it does not move out of it.</summary>
    public Rect Picture { get; set; }
    public List<Rect> Taken { get; } = [];

    public void Take(Rect box, Vector2 aside) => Taken.Add(Move(box, aside));

    public bool IsFree(Rect box, Vector2 aside = default) => FindIn(Move(box, aside)) == null;

    Rect? FindIn(Rect box)
    {
        foreach (var other in Taken)
            if (box.X < other.Right && other.X < box.Right && box.Y < other.Bottom && other.Y < box.Bottom) return other;
        return null;
    }

    /// <summary>The shortest straight way out of what is taken; null when that is too far.</summary>
    /// <param name="last">Where it is now.</param>
    public Vector2? WayOut(Rect box, Vector2 last)
    {
        if (IsFree(box)) return Vector2.Zero;
        bool staysIn = Picture.Contains(new(box.Center.X, box.Bottom));
        Vector2? best = null;
        float least = Reach;
        foreach (var way in ways)
        {
            float length = LengthOf(way, box), felt = Vector2.Dot(last, way) > 0 ? length - Habit : length;
            if (length > Reach || felt >= least || staysIn && IsCut(Move(box, way * length), way)) continue;
            least = felt;
            best = way * length;
        }
        return best;
    }

    float LengthOf(Vector2 way, Rect box)
    {
        float length = 0;
        while (length <= Reach && FindIn(Move(box, way * length)) is { } other) length = ToPass(other, box, way) + 0.5f;
        return length;
    }

    /// <summary>Whether a sign that went this way has passed the edge there.</summary>
    bool IsCut(Rect box, Vector2 way) => way switch
    {
        { X: < 0 } => box.X < Picture.X,
        { X: > 0 } => box.Right > Picture.Right,
        { Y: < 0 } => box.Y < Picture.Y,
        _ => box.Bottom > Picture.Bottom,
    };

    static float ToPass(Rect other, Rect box, Vector2 way) => way switch
    {
        { X: < 0 } => box.Right - other.X,
        { X: > 0 } => other.Right - box.X,
        { Y: < 0 } => box.Bottom - other.Y,
        _ => other.Bottom - box.Y,
    };

    static Rect Move(Rect box, Vector2 by) => box with { X = box.X + by.X, Y = box.Y + by.Y };
}
