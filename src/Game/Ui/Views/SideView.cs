using Engine.Geometry;

namespace Qel.Ui;

/// <summary>
/// A popup about a thing in the world. It stands at the right of a wide window and over the tray of a high one, and leaves the world bright. It
/// grows upwards, so that the buttons at its foot stay where they are. Whatever the camera looks at comes to the middle of the rest. All around it can be used: a click there closes it, unless it
/// only takes in what is due, and whoever drags the map has seen enough of it. Orcs can be bought and carried meanwhile.
/// </summary>
class SideView : PopupView
{
    static readonly Edges besideMargin = new(0, 176, 36, 24), aboveTray = new(0, 400, 0, HUDView.TrayHeight);
    static readonly Transition fromRight = Slide(new(500, 0)), fromBelow = Slide(new(0, 500));
    bool isOutdated;

    public SideView(string title, string ribbon = "ribbon") : base(title, ribbon)
    {
        IsDimmed = false;
        IsSolid = false;
    }

    /// <summary>How much of the window it takes from the right edge on; nothing where it does not stand beside the world.</summary>
    public float CoveredWidth => IsWindowWide && !HasClosed ? Content.Width!.Value + besideMargin.Size.X : 0;

    /// <summary>How much of the window it takes from the lower edge on; nothing where it does not stand below the world.</summary>
    public float CoveredHeight => IsWindowWide || HasClosed ? 0 : MathF.Min(Content.Area.Height + aboveTray.Bottom, Area.Height - aboveTray.Top) + RibbonRise;

    /// <summary>
    /// Has it put together anew for what changes seldom, such as who works there. As a refresh it comes once before the next picture, and not
    /// under a press.
    /// </summary>
    protected void MarkOutdated()
    {
        isOutdated = true;
        MarkStale();
    }

    /// <summary>Called before a refresh when something has marked it outdated.</summary>
    protected virtual void Rebuild() { }

    protected override void OnRefresh()
    {
        if (isOutdated) Rebuild();
        isOutdated = false;
    }

    static Transition Slide(Vector2 from) => new(
        new(0.32f, Ease.OutCubic) { Shift = from, Opacity = 0 },
        new(0.18f, Ease.InQuad) { Shift = from, Opacity = 0 });

    public override void Show(bool playAnimation = true)
    {
        FinishClosing();
        TakePlace();
        bool wasOpen = IsOpen;
        base.Show(playAnimation);
        if (wasOpen || !IsOpen) return;
        var pointer = Game.Current.Screen.Pointer;
        pointer.Clicked += CloseIfBehind;
        WhileOpen(Disposable.Create(() => pointer.Clicked -= CloseIfBehind));
    }

    void CloseIfBehind(Element clicked)
    {
        if (!clicked.LiesBehind(this) || clicked is Button { Collects: true } or WorldTouch { Collects: true }) return;
        if (Views is ViewManager { Companions: var companions } && companions.Any(clicked.IsShownIn)) return;
        CloseByPressOutside();
    }

    protected override void UpdateSelf(float seconds)
    {
        TakePlace();
        if (Game.Current.Screen.Pointer.Dragged is WorldTouch { IsCarrying: false }) CloseByPressOutside();
        base.UpdateSelf(seconds);
    }

    void TakePlace()
    {
        bool isBeside = IsWindowWide;
        Transition = isBeside ? fromRight : fromBelow;
        Content.AlignX = isBeside ? Align.End : Align.Center;
        Content.AlignY = Align.End;
        Content.Margin = isBeside ? besideMargin : aboveTray;
    }
}
