namespace Engine.Interface;

/// <summary>Finds an element again whose screen was put together anew: what lies in the same place, and has the same name if any, is its successor.</summary>
public sealed class PlaceInScreen
{
    /// <summary>The way from the screen down to the element, each step as a place among neighbours.</summary>
    readonly List<int> way = [];
    Element? screen;
    string? name;

    /// <summary>Notes where an element lies. Only screens and bars are known to keep their order.</summary>
    public void Remember(Element? element)
    {
        screen = null;
        name = element?.Name;
        way.Clear();
        for (; screen == null && element?.Parent is { } around; element = around)
        {
            way.Add(around.Children.IndexOf(element));
            if (around.KeepsButtons) screen = around;
        }
    }

    /// <summary>What lies there now. Null when nothing does, when it is hidden, and while the player moves it.</summary>
    public Element? Find()
    {
        var element = screen;
        for (int depth = way.Count - 1; element != null && depth >= 0; depth--)
        {
            element = way[depth] < element.Children.Count ? element.Children[way[depth]] : null;
            if (element is { IsVisible: false } or { IsGliding: true }) return null;
        }
        return element?.Name == name ? element : null;
    }
}
