using System.Numerics;
using Engine.Geometry;

namespace Engine.Interface;

/// <summary>What of the screen is taken, and where a sign still has room.</summary>
sealed class SignRoom
{
    /// <summary>How much shorter another way must be before a sign changes its mind.</summary>
    const float Habit = 60;
    const float Far = 1000, Gap = 0.5f;
    /// <summary>Beside how many things it looks for room. In a larger crowd there is hardly any.</summary>
    const int Crowd = 16;
    readonly List<Rect> beyond = [default, default, default, default];
    readonly List<Rect> near = [];
    /// <summary>What was in the way last. It mostly is at the next place, too, which spares a look at all others.</summary>
    Rect obstacle;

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

    public bool IsFree(Rect box, Vector2 aside = default) => !IsMet(Move(box, aside), Taken);

    bool IsMet(Rect box, List<Rect> taken)
    {
        foreach (var other in taken)
            if (Meet(box, other))
            {
                obstacle = other;
                return true;
            }
        return false;
    }

    static bool Meet(Rect box, Rect other) => box.X < other.Right && other.X < box.Right && box.Y < other.Bottom && other.Y < box.Bottom;

    /// <summary>The shortest way out of what is taken; null when that is too far.</summary>
    /// <param name="last">Where it is now.</param>
    /// <param name="reach">How far it may be from its place.</param>
    public Vector2? WayOut(Rect box, Vector2 last, float reach)
    {
        bool staysInPicture = Picture.Contains(new(box.Center.X, box.Bottom));
        if (!IsMet(box, Taken) && !(staysInPicture && IsMet(box, beyond))) return Vector2.Zero;
        LookAround(box, reach, staysInPicture);
        var habit = last == default ? default : Vector2.Normalize(last) * Habit;
        Vector2? best = null;
        float least = reach;
        // The nearest free place touches what is in the way: one thing with a side, or two with a corner.
        int sides = 2 * Math.Min(near.Count, Crowd);
        for (int across = -1; across < sides; across++)
        {
            float x = across < 0 ? 0 : AcrossPast(near[across / 2], box, isLeft: across % 2 == 0);
            if (MathF.Abs(x) > reach) continue;
            for (int along = -1; along < sides; along++)
            {
                var way = new Vector2(x, along < 0 ? 0 : AlongPast(near[along / 2], box, isAbove: along % 2 == 0));
                float length = way.Length();
                if (length > reach || length == 0) continue;
                float felt = length - MathF.Max(0, Vector2.Dot(habit, way) / length);
                var there = Move(box, way);
                if (felt >= least || Meet(there, obstacle) || IsMet(there, near)) continue;
                least = felt;
                best = way;
            }
        }
        return best;
    }

    /// <summary>Notes all that a sign could meet on its way.</summary>
    void LookAround(Rect box, float reach, bool staysInPicture)
    {
        near.Clear();
        var around = box.Shrink(new(-reach));
        if (staysInPicture)
            foreach (var other in beyond)
                if (Meet(around, other)) near.Add(other);
        foreach (var other in Taken)
            if (Meet(around, other)) near.Add(other);
    }

    static float AcrossPast(Rect other, Rect box, bool isLeft) => isLeft ? other.X - box.Right - Gap : other.Right - box.X + Gap;
    static float AlongPast(Rect other, Rect box, bool isAbove) => isAbove ? other.Y - box.Bottom - Gap : other.Bottom - box.Y + Gap;

    static Rect Move(Rect box, Vector2 by) => box with { X = box.X + by.X, Y = box.Y + by.Y };
}
