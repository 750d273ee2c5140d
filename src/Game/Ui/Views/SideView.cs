using Engine.Geometry;

namespace Qel.Ui;

/// <summary>
/// A popup about a thing in the world. In a wide window it stands at the right and leaves the world bright; whatever the camera
/// looks at comes to the middle of the rest. In a high window it is a popup like any other.
/// </summary>
class SideView : PopupView
{
    static readonly Edges besideMargin = new(0, 176, 36, 24);
    static readonly Transition slide = new(
        new(0.32f, Ease.OutCubic) { Shift = new(500, 0), Opacity = 0 },
        new(0.18f, Ease.InQuad) { Shift = new(500, 0), Opacity = 0 });
    readonly Edges usualMargin;

    public SideView(string title, string ribbon = "ribbon") : base(title, ribbon) => usualMargin = Content.Margin;

    /// <summary>How much of the window it takes from the right edge on; nothing where it does not stand beside the world.</summary>
    public float CoveredWidth => IsWindowWide && !HasClosed ? Content.Width!.Value + besideMargin.Size.X : 0;

    public override void Show(bool playAnimation = true)
    {
        TakePlace();
        base.Show(playAnimation);
    }

    protected override void UpdateSelf(float seconds)
    {
        TakePlace();
        base.UpdateSelf(seconds);
    }

    void TakePlace()
    {
        bool isBeside = IsWindowWide;
        IsDimmed = !isBeside;
        Transition = isBeside ? slide : Transition.Pop;
        Content.AlignX = isBeside ? Align.End : Align.Center;
        Content.Margin = isBeside ? besideMargin : usualMargin;
    }
}
