using Qel.Progression;
using Qel.Workers;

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
        Fill(this, Left.At(Align.Start, Align.Start).WithMargin(18, 150, 0, 0), Right.At(Align.End, Align.Start).WithMargin(0, 150, 12, 0), Top.At(Align.Fill, Align.Start).WithMargin(18, 14, 18, 0), Bottom);
        upper = [new(Top, Transition.FromAbove), new(Left, Transition.FromLeft), new(Right, Transition.FromRight)];
        lower = [new(Bottom, fromBelow)];
    }

    public Element Top { get; } = new();
    /// <summary>Things to do, and below them the buttons.</summary>
    public Rows Left { get; } = new() { Gap = 18 };
    public FeatureColumn LeftButtons { get; } = new();
    public FeatureColumn Right { get; } = new();
    public Element Bottom { get; } = new();

    public HudMode Mode { get; set; } = HudMode.World;
    public bool IsShowing => upper[0].IsShown && lower[0].IsShown;

    /// <summary>Say whether a half stays as it is for now, whoever wants it to come or go.</summary>
    public Func<bool> IsTopFrozen { get; set; } = () => false;
    public Func<bool> IsBottomFrozen { get; set; } = () => false;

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

    /// <summary>Is not there until <see cref="ShowHUD"/>, as when a world opens.</summary>
    public void SetupStartSequence()
    {
        foreach (var side in (Side[])[.. upper, .. lower]) side.Vanish();
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        (string Icon, string Name)[] ways = [("scroll", "Production"), ("map", "World"), ("gift", "Offers"), ("bean", "Beanstalk"), ("chest_premium", "Vault"), ("medal_first", "Race"), ("mail", "Letters"), ("gear", "Settings")];
        yield return State("normal", money: 1234, features: 1, "Gather 30 Wheat", 1, 3, 3, 0, 5, 0);
        yield return State("no money", money: 0, features: 0, "Buy 2 orcs", 0, 0, 0, 0, 0, 0);
        yield return State("full", money: 123_456_789, features: 8, "Drag orcs to the Considerably Grumbling Mill of Old Dusty Olm: 12", 8, 9, 10, 12, 15, 20);

        Exhibit State(string state, float money, int features, string task, params int[] cards) => new("HUD", state, stand =>
        {
            stand.Player.Gold = money;
            stand.Player.Elixir = money / 40;
            stand.Player.Gem = money / 200;
            stand.ShowPurses(new() { Datas = [new(100, 2, 10, 5)] });
            SampleBar.AddTo(stand, money / 40, cards);
            var quest = new QuestCard(() => { }, () => { });
            quest.Show("Wheat", task, 12, 30, hasBar: true, "<sprite name=coin> 34", isReached: false);
            stand.Layers.Hud.Left.Children.Insert(0, quest);
            stand.Layers.Hud.LeftButtons.Children.Add(Way("bell", "Orders", waiting: 2));
            foreach (var (icon, name) in ways.Take(features)) stand.Layers.Hud.Right.Children.Add(Way(icon, name, waiting: name.Length > 6 ? 100 : 0));

            FeatureButton Way(string icon, string name, int waiting) => new(icon, name, () => stand.Notification.ShowNotification($"{name} opens here."), () => waiting);
        });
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
