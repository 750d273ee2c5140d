using Engine.Geometry;
using Engine.Input;

namespace Qel.DevTools;

/// <summary>How it finds elements, and a point at which a press arrives on them.</summary>
partial class Hand
{
    /// <summary>How far a list glides after one notch of the wheel.</summary>
    const float Notch = 260;
    /// <summary>Where an element is tried, in shares of its size from its middle.</summary>
    static readonly Vector2[] spots =
        [new(0, 0), new(-0.3f, 0), new(0.3f, 0), new(0, -0.35f), new(0, 0.35f), new(-0.4f, -0.35f), new(0.4f, -0.35f), new(-0.4f, 0.35f), new(0.4f, 0.35f)];

    Element Root => game.Screen.Root;

    /// <summary>The open view that lies on all others.</summary>
    public UIView? Front => All<UIView>().LastOrDefault(view => !view.HasClosed);

    /// <summary>The shown element with this id, or else with this text, in the view in front if there is one.</summary>
    public Element? Find(string idOrText)
    {
        var place = Front is { Parent.Parent: not HUDView } front ? front : Root; // the HUD lies over views that take the world's place
        if (place.FindShown(idOrText) is { } named) return named;
        var labels = All<Label>(place).FindAll(label => label.Text == idOrText);
        return labels.FindLast(label => Receiver(label) is Button) ?? labels.LastOrDefault();
    }

    /// <summary>All shown elements of a kind, from back to front.</summary>
    public List<T> All<T>(Element? within = null) where T : Element
    {
        List<T> found = [];
        bool isView = typeof(T) == typeof(UIView);
        Collect(within ?? Root);
        return found;

        void Collect(Element element)
        {
            if (!element.IsVisible) return;
            if (element is T wanted) found.Add(wanted);
            if (isView && element is SignLayer or Button) return; // views are looked for all the time, and lie in neither
            foreach (var child in element.Children) Collect(child);
        }
    }

    /// <summary>Turns the wheel over a list, such as one whose rows only exist while they are seen. Positive ways lead to its end.</summary>
    public void Scroll(Element list, float way)
    {
        game.Handle(new WheelTurned(InPixels(list.CenterOnScreen), -way / Notch));
        Wait(0.6f);
    }

    (Element Element, Vector2 At) Reach(Func<Element?> find, string name, bool mayBeGrey = false, bool isDrag = false)
    {
        Element? element = null;
        for (float waited = 0; waited < Patience; waited += Glance)
        {
            element = find();
            if (element != null && IsShown(element))
            {
                if (PointOn(element) is not { } at) BringIntoSight(element);
                else if (IsReady(Receiver(element), at)) return (element, at);
            }
            Wait(Glance);
        }
        throw new OutOfReachException($"{name} {Obstacle(element)}.");

        bool IsReady(Element? receiver, Vector2 at) =>
            (isDrag || !game.Screen.Pointer.Misses(receiver, at)) && (mayBeGrey || receiver is not Button { IsEnabled: false });
    }

    string Obstacle(Element? element) =>
        element == null || !IsShown(element) ? $"is not shown in {Describe(Front ?? Root)}"
        : PointOn(element) != null ? "is off"
        : Root.FindAt(element.CenterOnScreen) is { } cover ? $"lies under {Describe(cover)}"
        : "is not on the screen";

    /// <summary>A view that has just come lets presses through to what a player can no longer see.</summary>
    bool IsSurprised => Front is { IsNoticed: false };

    Vector2? PointOn(Element element)
    {
        if (IsSurprised) return null;
        var receiver = Receiver(element);
        foreach (var spot in spots)
        {
            var at = element.ToScreen(element.Area.Center + spot * element.Area.Size);
            if (IsOnScreen(at) && Root.FindAt(at) == receiver) return at;
        }
        return null;
    }

    /// <summary>Moves the map to a sign, or scrolls the list that an element has slid out of.</summary>
    void BringIntoSight(Element element)
    {
        if (Around(element).OfType<WorldSign>().FirstOrDefault() is { } sign) LookAt(sign.Place());
        else if (Around(element).FirstOrDefault(outer => outer.Area.Size != default && !outer.Area.Contains(element.Area.Center)) is { } window)
        {
            var way = element.Area.Center - window.Area.Center;
            bool isBeside = MathF.Abs(way.X) > window.Area.Width / 2;
            if (!IsWorldAt(window.CenterOnScreen)) Scroll(window, isBeside ? way.X : way.Y);
        }
    }

    bool IsShown(Element element) => element.IsShownIn(Root) && !Around(element).Any(outer => outer is UIView { HasClosed: true });
    bool IsOnScreen(Vector2 at) => new Rect(0, 0, game.Screen.Size.X, game.Screen.Size.Y).Contains(at);

    /// <summary>What gets a press on an element: for a label, its button.</summary>
    static Element? Receiver(Element element) =>
        Around(element).FirstOrDefault(outer => outer is { IsSolid: true } or Slider or Toggle or TextField);

    /// <summary>The element itself, then all that it lies in.</summary>
    static IEnumerable<Element> Around(Element element)
    {
        for (var outer = element; outer != null; outer = outer.Parent) yield return outer;
    }

    public static string Describe(Element element) => element.Name ?? element.GetType().Name;
}
