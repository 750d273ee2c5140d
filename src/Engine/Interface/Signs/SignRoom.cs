using System.Numerics;
using Engine.Geometry;

namespace Engine.Interface;

/// <summary>What of the screen is taken, and where a sign still has room.</summary>
sealed class SignRoom
{
    /// <summary>How far a sign may be from its place, and how much shorter another way must be before it changes its mind.</summary>
    const float Reach = 190, Habit = 60, Far = 1000;
    static readonly Vector2[] ways = [-Vector2.UnitY, -Vector2.UnitX, Vector2.UnitX, Vector2.UnitY];
    readonly Rect[] beyond = new Rect[4];

    /// <summary>What can be seen. A sign whose place lies in it stays in it, too.</summary>
    public Rect Picture
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            beyond[0] = value with { Y = value.Y - Far, Height = Far };
            beyond[1] = value with { Y = value.Bottom, Height = Far };
            beyond[2] = new(value.X - Far, value.Y - Far, Far, value.Height + 2 * Far);
            beyond[3] = beyond[2] with { X = value.Right };
        }
    }

    public List<Rect> Taken { get; } = [];

    public void Take(Rect box, Vector2 aside) => Taken.Add(Move(box, aside));

    public bool IsFree(Rect box, Vector2 aside = default) => FindIn(Move(box, aside)) == null;

    Rect? FindIn(Rect box, bool staysInPicture = false)
    {
        foreach (var other in Taken)
            if (Meet(box, other)) return other;
        if (staysInPicture)
            foreach (var other in beyond)
                if (Meet(box, other)) return other;
        return null;
    }

    static bool Meet(Rect box, Rect other) => box.X < other.Right && other.X < box.Right && box.Y < other.Bottom && other.Y < box.Bottom;

    /// <summary>The shortest straight way out of what is taken; null when that is too far.</summary>
    /// <param name="last">Where it is now.</param>
    public Vector2? WayOut(Rect box, Vector2 last)
    {
        bool staysInPicture = Picture.Contains(new(box.Center.X, box.Bottom));
        if (FindIn(box, staysInPicture) == null) return Vector2.Zero;
        Vector2? best = null;
        float least = Reach;
        foreach (var way in ways)
        {
            float length = LengthOf(way, box, staysInPicture), felt = Vector2.Dot(last, way) > 0 ? length - Habit : length;
            if (length > Reach || felt >= least) continue;
            least = felt;
            best = way * length;
        }
        return best;
    }

    float LengthOf(Vector2 way, Rect box, bool staysInPicture)
    {
        float length = 0;
        while (length <= Reach && FindIn(Move(box, way * length), staysInPicture) is { } other) length = ToPass(other, box, way) + 0.5f;
        return length;
    }

    static float ToPass(Rect other, Rect box, Vector2 way) => way switch
    {
        { X: < 0 } => box.Right - other.X,
        { X: > 0 } => other.Right - box.X,
        { Y: < 0 } => box.Bottom - other.Y,
        _ => other.Bottom - box.Y,
    };

    static Rect Move(Rect box, Vector2 by) => box with { X = box.X + by.X, Y = box.Y + by.Y };
}
