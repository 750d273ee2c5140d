using System.Numerics;

namespace Engine.Interface;

/// <summary>The last press that was heard. One that follows at once may make a double click of it, and then means the same.</summary>
sealed class PreviousPress(Element root)
{
    /// <summary>Half a second, however its frames add up.</summary>
    public const float DoubleClickTime = 0.505f;
    /// <summary>How far a hand may slip while it clicks once or twice.</summary>
    public const float LongestSlip = 60;
    const float LongestMiss = 120;
    readonly PlaceInScreen place = new();
    Element? element;
    object? target;
    Vector2 at;
    float reach, age;
    bool hasUncovered;

    /// <summary>Whether it has met a button or a thing in the world, and not what lies between.</summary>
    public bool HasHit => target is Button or not (Element or null);

    /// <summary>Whether something has closed since, or something else lies there now. Whoever moves about in the world changes nothing.</summary>
    public bool HasChangedScreen => hasUncovered || root.FindAt(at) is not { } there || there != element && there != place.Find();

    public void Remember(Element? pressed, Vector2 at)
    {
        element = pressed;
        target = pressed?.MeantBy(at);
        this.at = at;
        age = 0;
        hasUncovered = false;
        reach = pressed is not Button && IsBesideCross ? LongestMiss : LongestSlip;
        place.Remember(pressed is Button { IsBinding: true } ? null : pressed); // after what is binding comes something else
    }

    public void Uncover() => hasUncovered = true;

    public void Update(float seconds) => age += seconds;

    /// <summary>Whether a press there may make a double click of it.</summary>
    public bool Reaches(Vector2 next) => element != null && age < DoubleClickTime && Vector2.Distance(at, next) < reach;

    /// <summary>Whether it leaves an element to the next press, as it was meant for the same, or has changed nothing and that may be meant, too.</summary>
    public bool Leaves(Element? other, Vector2 next) => IsSame(other, next) || !HasChangedScreen && (!HasHit || IsNeighbour(other, next));

    /// <summary>It may have been built anew since.</summary>
    bool IsSame(Element? other, Vector2 next) => other != null && (other.MeantBy(next) == target || other == place.Find());

    /// <summary>Whether it is a button, or a thing in the world beside another. What lies behind a button is only met by a slip.</summary>
    bool IsNeighbour(Element? other, Vector2 next) =>
        other is Button || target is not Button && other?.MeantBy(next) is { } thing and not Element && thing != other.MeantBy(at);

    /// <summary>Whoever misses the X of a screen by a little means that, even if he closes the screen by it.</summary>
    bool IsBesideCross => root.FindShown(UIView.CloseId) is { } cross && Vector2.Distance(cross.CenterOnScreen, at) < LongestMiss;
}
