namespace Qel.Ui;

/// <summary>
/// What is always there: purses at the top, ways to features at both sides, and below what the player works with. Features put their parts in it.
/// Each half can make room for something else.
/// </summary>
sealed class HUDView : Element
{
    static readonly Transition fromBelow = new(new(0.3f, Ease.OutCubic) { Shift = new(0, 500) }, new(0.2f, Ease.InQuad) { Shift = new(0, 500) });
    readonly Side[] upper, lower;

    public HUDView()
    {
        Left.Children.Add(LeftButtons);
        Fill(this, Left.At(Align.Start, Align.Start).Apart(18, 150, 0, 0), Right.At(Align.End, Align.Start).Apart(0, 150, 12, 0), Top.At(Align.Fill, Align.Start).Apart(18, 14, 18, 0), Bottom);
        upper = [new(Top, Transition.FromAbove), new(Left, Transition.FromLeft), new(Right, Transition.FromRight)];
        lower = [new(Bottom, fromBelow)];
    }

    public Element Top { get; } = new();
    /// <summary>Things to do, and below them the buttons.</summary>
    public Rows Left { get; } = new() { Gap = 18 };
    public FeatureColumn LeftButtons { get; } = new();
    public FeatureColumn Right { get; } = new();
    public Element Bottom { get; } = new();

    public bool IsShowing => upper[0].IsShown && lower[0].IsShown;

    public void ShowTopHUD(bool value) => Show(upper, value);
    public void ShowBottomHUD(bool value) => Show(lower, value);

    public void ShowHUD()
    {
        ShowTopHUD(true);
        ShowBottomHUD(true);
    }

    public void HideHUD()
    {
        ShowTopHUD(false);
        ShowBottomHUD(false);
    }

    /// <summary>Is not there until <see cref="ShowHUD"/>, as when a world opens.</summary>
    public void SetupStartSequence()
    {
        foreach (var side in (Side[])[.. upper, .. lower]) side.Vanish();
    }

    static void Show(Side[] half, bool isShown)
    {
        foreach (var side in half) side.Show(isShown);
    }

    sealed class Side(Element part, Transition way)
    {
        readonly TransitionPlayer movement = new(part);

        public bool IsShown { get; private set; } = true;

        public void Show(bool isShown)
        {
            if (isShown == IsShown) return;
            IsShown = isShown;
            if (!isShown) movement.Leave(way, () => part.IsVisible = false);
            else
            {
                part.IsVisible = true;
                movement.Enter(way);
            }
        }

        public void Vanish() => IsShown = part.IsVisible = false;
    }
}
