using System.Numerics;

namespace Engine.Interface;

/// <summary>
/// Tells by the pointer whether the player is in the middle of something: he holds it down, is on his way to the next press, or has just let go and
/// will go on. A view that came by itself now would get what he does next.
/// </summary>
sealed class BusyHand
{
    const float RestAfterPress = 1, RestAfterMove = 0.25f;
    float sincePress = RestAfterPress, sinceMove = RestAfterMove;
    int? presses;
    Vector2? at;

    public bool IsHolding { get; private set; }
    public bool IsBusy => IsHolding || sincePress < RestAfterPress || sinceMove < RestAfterMove;

    public void Watch(PointerRouter pointer, float seconds)
    {
        presses ??= pointer.PressCount; // earlier ones were meant for another world
        at ??= pointer.At;
        IsHolding = pointer.Pressed != null;
        sincePress = IsHolding || pointer.PressCount != presses ? 0 : sincePress + seconds;
        sinceMove = pointer.At != at ? 0 : sinceMove + seconds;
        (presses, at) = (pointer.PressCount, pointer.At);
    }
}
