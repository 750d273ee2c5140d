namespace Engine.Interface;

/// <summary>
/// Keeps the button under the mouse where it is when its screen changes by itself. Whatever lies around it gives way instead, so that
/// nobody presses what has just taken its place. A finger rests on nothing, and keeps nothing.
/// </summary>
sealed class ButtonUnderMouse
{
    const float Unseen = 0.5f;
    /// <summary>
    /// The way from the screen down to the button, each step as a place among neighbours: what lies there may have been built anew.
    /// </summary>
    readonly List<int> way = [];
    Element? screen;
    float top;

    /// <summary>Remembers where a button lies.</summary>
    public void Remember(Element? hovered)
    {
        screen = null;
        if (hovered is not Button) return;
        way.Clear();
        top = hovered.Area.Y;
        for (var element = hovered; screen == null && element.Parent is { } around; element = around)
        {
            way.Add(around.Children.IndexOf(element));
            if (around.KeepsButtons) screen = around;
        }
    }

    /// <summary>Moves it back, if the layout has moved it away.</summary>
    /// <returns>Whether anything has given way, and has to be laid out anew.</returns>
    public bool PutBack()
    {
        if (Find() is not { } button) return false;
        float slip = button.Area.Y - top, left = slip;
        for (var around = button.Parent; around != null && MathF.Abs(left) > Unseen; around = around.Parent) left -= around.GiveWay(left);
        return left != slip;
    }

    Button? Find()
    {
        var element = screen;
        for (int depth = way.Count - 1; element != null && depth >= 0; depth--)
        {
            element = way[depth] < element.Children.Count ? element.Children[way[depth]] : null;
            if (element is { IsVisible: false } or { IsGliding: true }) return null;
        }
        return element as Button;
    }
}
