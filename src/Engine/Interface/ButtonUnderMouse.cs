namespace Engine.Interface;

/// <summary>
/// Keeps the button under the mouse where it is when its screen changes by itself. Whatever lies around it gives way instead, so that
/// nobody presses what has just taken its place. A finger rests on nothing, and keeps nothing.
/// </summary>
sealed class ButtonUnderMouse
{
    const float Unseen = 0.5f;
    readonly PlaceInScreen place = new();
    Button? remembered;
    float top;

    /// <summary>Remembers where a button lies.</summary>
    public void Remember(Element? hovered)
    {
        remembered = hovered as Button;
        place.Remember(remembered);
        top = remembered?.Area.Y ?? 0;
    }

    /// <summary>Moves it back, if the layout has moved it away. One that was built anew goes on as the one before it.</summary>
    /// <returns>Whether anything has given way, and has to be laid out anew.</returns>
    public bool PutBack()
    {
        if (remembered == null || place.Find() is not Button button) return false;
        if (button != remembered) button.Succeed(remembered);
        float slip = button.Area.Y - top, left = slip;
        for (var around = button.Parent; around != null && MathF.Abs(left) > Unseen; around = around.Parent) left -= around.GiveWay(left);
        return left != slip;
    }
}
