using System.Numerics;

namespace Engine.Interface;

/// <summary>The last press that was heard. One that follows at once may make a double click of it, and then means the same.</summary>
sealed class PreviousPress(Element root)
{
    /// <summary>Half a second, however its frames add up.</summary>
    public const float DoubleClickTime = 0.505f;
    /// <summary>How far a hand may slip while it clicks once or twice.</summary>
    public const float LongestSlip = 60;
    const float LongestMiss = 120, LeastStep = 30;
    readonly PlaceInScreen place = new();
    Element? element;
    object? target;
    Vector2 at;
    float age;
    bool hasMissedCross, hasUncovered;

    /// <summary>Whether it has met a button or a thing in the world, and not what lies between.</summary>
    public bool HasHit => target is Button or not (Element or null);

    public void Remember(Element? pressed, Vector2 at)
    {
        element = pressed;
        target = pressed?.MeantBy(at);
        this.at = at;
        age = 0;
        hasUncovered = false;
        var cross = pressed is Button ? null : root.FindShown(UIView.CloseId);
        hasMissedCross = cross != null && Vector2.Distance(cross.CenterOnScreen, at) < LongestMiss;
        place.Remember(pressed is Button { IsBinding: true } ? null : pressed); // after what is binding comes something else
    }

    public void Update(float seconds) => age += seconds;

    /// <summary>Something closes that lay over the rest.</summary>
    public void Uncover() => hasUncovered = true;

    /// <summary>Whether a press there may make a double click of it.</summary>
    public bool Reaches(Vector2 next) =>
        element != null && age < DoubleClickTime && Vector2.Distance(at, next) < (hasMissedCross ? LongestMiss : LongestSlip);

    /// <summary>Whether the next press may click an element: the same one, or another that lay there all the time.</summary>
    public bool Leaves(Element? other, Vector2 next) =>
        other?.MeantBy(next) == target || !HasBrought(other) && (!HasHit || IsNeighbour(other, next));

    /// <summary>Whether another element may have come only since. One that was built anew has not.</summary>
    public bool HasBrought(Element? other)
    {
        // With a panel that closes, all of the world moves, and something comes out behind its X.
        if (hasUncovered && (hasMissedCross || other is not Button)) return true;
        // Whoever walks by in the world changes nothing, and may be the one who was missed.
        return root.FindAt(at) is not { } there || there != element && there != place.Find();
    }

    /// <summary>
    /// Whether it is a button, or a thing in the world beside another. What lies behind a button is only met by a slip, and so is what has come
    /// under a hand that has hardly moved, as the camera glides.
    /// </summary>
    bool IsNeighbour(Element? other, Vector2 next) => other is Button
        || target is not Button && Vector2.Distance(at, next) > LeastStep && other?.MeantBy(next) is { } thing and not Element && thing != other.MeantBy(at);
}
