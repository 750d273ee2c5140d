namespace Qel.Ui;

/// <summary>
/// The screens and popups of a world. There is one view of each kind, which whoever wants it opens: <c>viewManager.Get&lt;ShopView&gt;().Show()</c>.
/// What must not come at a bad moment is given to <see cref="ViewStack.Enqueue"/>.
/// </summary>
sealed class ViewManager : ViewStack
{
    readonly Dictionary<Type, UIView> views = [];

    public ViewManager()
    {
        UnderHud.Prepare = view => Prepare?.Invoke(view);
        QueueConditions.Add(() => Front == null); // nothing comes over what the player has opened
    }

    /// <summary>The views that take the world's place, such as the mine: purses, buttons and the bar of cards stay in front of them.</summary>
    public ViewStack UnderHud { get; } = new();
    public Spotlight? Spotlight { get; set; }
    /// <summary>What the player uses while a view stands beside the world: his orcs, and what there is to do and to claim. Clicks there leave it open.</summary>
    public IReadOnlyList<Element> Companions { get; set; } = [];
    public PopupConfirmationView PopupConfirmationView => Get<PopupConfirmationView>();

    /// <summary>The view of a kind, made when it is first asked for. Its services are there at once, what lies in it when it first opens.</summary>
    public T Get<T>() where T : UIView, new() => (T)(views.TryGetValue(typeof(T), out var known) ? known : views[typeof(T)] = Add(new T()));

    public bool IsOpen<T>() where T : UIView => views.TryGetValue(typeof(T), out var view) && view.IsOpen;

    /// <summary>Whether anything lies between the player and the world.</summary>
    public bool BlockOverworldInteraction => Front != null || UnderHud.Children.Count > 0 || Spotlight?.Target != null;

    /// <summary>How much of the window's width a view takes that stands beside its subject.</summary>
    public float CoveredAtRight => Covered.X;

    /// <summary>What such views take from the right edge on, and from the lower one.</summary>
    public Vector2 Covered
    {
        get
        {
            var covered = Vector2.Zero;
            foreach (var view in Children)
                if (view is SideView side) covered = Vector2.Max(covered, new(side.CoveredWidth, side.CoveredHeight));
            return covered;
        }
    }

    /// <summary>Closes the views that stand beside their subject, for whoever takes the player away from it.</summary>
    public void CloseBesideWorld()
    {
        for (int i = Children.Count - 1; i >= 0; i--)
            if (Children[i] is SideView side) side.Close();
    }

    public bool AllFullScreenViewsAreOff()
    {
        if (UnderHud.Children.Count > 0) return false;
        foreach (var view in Children)
            if (view is UIView { FillsScreen: true }) return false;
        return true;
    }
}
