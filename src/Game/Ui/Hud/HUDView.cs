using Engine.Geometry;

namespace Qel.Ui;

/// <summary>
/// What is always there: purses at the top, ways to features at both sides, and below what the player works with. Features put their parts in it.
/// Each half can make room for something else.
/// </summary>
sealed class HUDView : Element
{
    /// <summary>What the purses and the tray take of the window's height.</summary>
    public const float TopHeight = 160, TrayHeight = 216;
    const float TrayWidth = 1080, BetweenTasks = 18;
    static readonly Transition fromBelow = new(new(0.3f, Ease.OutCubic) { Shift = new(0, 500) }, new(0.2f, Ease.InQuad) { Shift = new(0, 500) });
    readonly Side[] upper, lower;
    readonly Element leftEdge, rightEdge, topEdge, bottomEdge;
    readonly TaskPlace taskPlace = new();
    float trayAside;

    public HUDView()
    {
        Fill(taskPlace, Tasks.At(Align.Start, Align.Start));
        Fill(Left, taskPlace, LeftButtons);
        Sides = [Tasks, LeftButtons, Right];
        topEdge = Overlay(Top.At(Align.Fill, Align.Start).WithMargin(18, 14, 18, 0));
        leftEdge = Fill(new Edge(), Left.At(Align.Start, Align.Start));
        rightEdge = Fill(new Edge(), Right.At(Align.End, Align.Start));
        bottomEdge = Fill(new Edge(), Bottom);
        Fill(this, leftEdge, rightEdge, topEdge, bottomEdge);
        upper = [new(Top, Transition.FromAbove), new(Left, Transition.FromLeft), new(Right, Transition.FromRight)];
        lower = [new(Bottom, fromBelow)];
    }

    public Element Top { get; } = new();
    /// <summary>Things to do, and below them the buttons.</summary>
    public Rows Left { get; } = new() { Gap = BetweenTasks };
    /// <summary>Cards with things to do in the world. They stay behind when the player climbs the beanstalk.</summary>
    public Rows Tasks { get; } = new() { Gap = BetweenTasks };
    /// <summary>Whether those cards stand beside the buttons and not above them. Then the buttons stay where they are when a card comes or goes.</summary>
    public bool HasTasksBeside { get => taskPlace.IsAside; set => taskPlace.IsAside = value; }
    public FeatureColumn LeftButtons { get; } = new();
    public FeatureColumn Right { get; } = new();
    public Element Bottom { get; } = new();
    /// <summary>What others lay over the world, and signs make room for.</summary>
    public List<Element> Guests { get; } = [];
    /// <summary>The columns at both edges. What stands in them hides whatever lies behind.</summary>
    public IReadOnlyList<Element> Sides { get; }

    public HudMode Mode { get; set; } = HudMode.World;
    /// <summary>Whether purses and buttons are gone, so that nothing is in the way of a chase.</summary>
    public bool IsCleared { get => !topEdge.IsVisible; set => topEdge.IsVisible = rightEdge.IsVisible = LeftButtons.IsVisible = !value; }

    public bool IsShowing => upper[0].IsShown && lower[0].IsShown;

    /// <summary>The width of a view at the right edge, or the height of one at the foot. Buttons make room for it and its subject, and in a wide window the tray does.</summary>
    public Vector2 Covered { get; set; }

    /// <summary>Where the world can be seen beside or above such a view.</summary>
    public Rect Free => Area.Shrink(Covered.Y > 0
        ? new(0, TopHeight, 0, Covered.Y)
        : new(MathF.Max(LeftButtons.Area.Right, Tasks.Area.Right), TopHeight, Covered.X, TrayHeight));

    /// <summary>Where no column of buttons, nor a view at the edge, hides the world.</summary>
    public Rect BetweenButtons => Area.Shrink(new(LeftButtons.Area.Right, 0, MathF.Max(Covered.X, Area.Right - Right.Area.X), 0));

    /// <summary>Say whether a half stays as it is for now, whoever wants it to come or go.</summary>
    public Func<bool> IsTopFrozen { get; set; } = () => false;
    public Func<bool> IsBottomFrozen { get; set; } = () => false;

    /// <summary>Adds what purses, buttons, tray and a view at an edge hide of the world.</summary>
    public void AddWhatCovers(List<Rect> covered)
    {
        foreach (var part in Top.Children) AddPartsOf(part, topEdge, covered);
        AddPartsOf(Tasks, leftEdge, covered);
        AddPartsOf(LeftButtons, leftEdge, covered);
        AddPartsOf(Right, rightEdge, covered);
        AddPartsOf(Bottom, bottomEdge, covered);
        foreach (var guest in Guests)
            if (guest.IsVisible) covered.Add(guest.Area);
        if (Covered.X > 0) covered.Add(new(Area.Right - Covered.X, 0, Covered.X, Area.Height));
        if (Covered.Y > 0) covered.Add(new(0, Area.Bottom - Covered.Y, Area.Width, Covered.Y));
    }

    void AddPartsOf(Element group, Element edge, List<Rect> covered)
    {
        if (edge.Opacity == 0 || !group.IsShownIn(this)) return;
        foreach (var part in group.Children)
            if (part.IsVisible && part.Children.Count > 0) covered.Add(part.Area); // without any, it only keeps others apart
    }

    /// <summary>Shows an element that belongs to a thing in the world over all signs, but under the HUD's own parts.</summary>
    public void AddBehindButtons(Element element)
    {
        int place = 0;
        while (Children[place] != leftEdge) place++;
        Children.Insert(place, element);
    }

    protected override void UpdateSelf(float seconds)
    {
        Tasks.IsVisible = Tasks.Children.Count > 0 && Mode != HudMode.Beanstalk;
        PlaceTasks();
        Left.Margin = new(12, TopHeight, 0, TrayHeight); // a view at the right edge moves the tray under it
        Right.Margin = new(0, TopHeight, 6, ReferenceCanvas.IsWide(Area.Size) ? 12 : TrayHeight);
        Fade(leftEdge, isInTheWay: Covered.Y > 0, seconds);
        Fade(rightEdge, isInTheWay: Covered != default, seconds);
        float tray = MathF.Min(TrayWidth, Area.Width - Covered.X);
        float overlap = Covered.X > 0 ? MathF.Max(0, Covered.X - (Area.Width - tray) / 2) : 0;
        trayAside = Ease.Approach(trayAside, overlap, 14, seconds);
        Bottom.Margin = new(0, 0, 2 * trayAside, 0); // the tray is in the middle of the rest
        base.UpdateSelf(seconds);
    }

    void PlaceTasks()
    {
        taskPlace.IsVisible = Tasks.IsVisible;
        taskPlace.Margin = HasTasksBeside ? new(0, 0, 0, -BetweenTasks) : default;
        Tasks.Margin = HasTasksBeside ? new(LeftButtons.WantedSize.X + BetweenTasks, 0, 0, 0) : default;
    }

    static void Fade(Element edge, bool isInTheWay, float seconds)
    {
        if (isInTheWay && Game.Current.Screen.Pointer.HoldsIn(edge)) return; // or that press would do nothing
        edge.Opacity = Math.Clamp(edge.Opacity + (isInTheWay ? -6 : 6) * seconds, 0, 1);
    }

    public void ShowTopHUD(bool value)
    {
        if (!IsTopFrozen()) Show(upper, value);
    }

    public void ShowBottomHUD(bool value)
    {
        if (!IsBottomFrozen()) Show(lower, value);
    }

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

    /// <summary>Hides the HUD until <see cref="ShowHUD"/>, as when a world opens.</summary>
    public void SetupStartSequence()
    {
        foreach (var side in (Side[])[.. upper, .. lower]) side.Vanish();
    }

    static void Show(Side[] half, bool isShown)
    {
        foreach (var side in half) side.Show(isShown);
    }

    /// <summary>
    /// Nobody presses what has faded away. Quests and buttons come and go here, and move the others only when the mouse has left them.
    /// </summary>
    sealed class Edge : Element
    {
        protected override Element? FindInside(Vector2 point) => Opacity > 0 ? base.FindInside(point) : null;

        protected override bool KeepsButtons => true;

        protected override float GiveWay(float way)
        {
            Shift -= new Vector2(0, way);
            return way;
        }

        protected override void UpdateSelf(float seconds)
        {
            if (Shift != default && Game.Current.Screen.Pointer.Hovered?.IsShownIn(this) != true)
                Shift = MathF.Abs(Shift.Y) < 0.5f ? default : new(0, Ease.Approach(Shift.Y, 0, 14, seconds));
            base.UpdateSelf(seconds);
        }
    }

    /// <summary>Takes no room while it is aside.</summary>
    sealed class TaskPlace : Element
    {
        public bool IsAside { get; set; }

        protected override Vector2 MeasureContent(Vector2 room, ITextRuler ruler)
        {
            var size = base.MeasureContent(room, ruler);
            return IsAside ? default : size;
        }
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
