namespace Qel.Features;

/// <summary>Stands in place of the quest during a heist, and tells for a moment how it has ended.</summary>
sealed class ThiefQuestPanel : Element
{
    const float ResultTime = 2;
    static readonly BoxStyle redBase = Theme.RedWide with { LipHeight = 0, HasGloss = false };

    readonly Image picture = Icon("thief", 76);
    readonly Label prompt = Line("", Theme.Small).Wrapped().Sized(30).CenteredVertically().Growing();
    readonly Label reward = Line("", Theme.ButtonText).Middle().CenteredVertically();
    readonly Meter progress = new(height: 38);
    readonly Element chase;
    readonly Button claim;
    Tween? closing;
    int total;

    /// <param name="claimed">Told where the gems set out from.</param>
    public ThiefQuestPanel(Action<Vector2> claimed)
    {
        chase = Column(8, Row(12, picture, prompt), progress).On(redBase, 18, 14);
        claim = Fill(new Button { Clicked = Claim }, reward).On(Theme.Green, 24, 24);
        Fill(this, Overlay(chase, claim).Wide(360));

        void Claim()
        {
            if (closing != null) return;
            claimed(CenterOnScreen);
            Close(delay: 0);
        }
    }

    /// <summary>Whether it wants the place of the quest.</summary>
    public bool IsOn { get; private set; }

    public void SetData(int caught, int total)
    {
        this.total = total;
        Open(isClaim: false);
        Tell("thief", "Catch the Thieves", hasBar: true);
        ShowCaught(caught);
    }

    public void ShowCaught(int caught) => progress.Show(caught, total, $"{caught}/{total}");

    public void ShowResult(bool isWin)
    {
        if (!IsOn) return;
        if (isWin) Tell("check", prompt.Text, hasBar: true);
        else Tell("thief_smug", "Thieves have escaped", hasBar: false);
        picture.Bump(0.5f);
        Close(ResultTime);
    }

    public void SetWinState(int gems)
    {
        Open(isClaim: true);
        reward.Text = $"Claim <sprite name=gem> {gems}";
    }

    void Open(bool isClaim)
    {
        closing?.Kill();
        closing = null;
        Scale = Vector2.One;
        IsOn = true;
        claim.IsVisible = isClaim;
        chase.IsVisible = !isClaim;
    }

    void Tell(string icon, string text, bool hasBar)
    {
        picture.Picture = Icons.Get(icon);
        prompt.Text = text;
        progress.IsVisible = hasBar;
    }

    void Close(float delay) =>
        closing = Play(new TweenSequence { Finished = () => IsOn = false }.Wait(delay).Append(this.ScaleTo(0, 0.5f, Ease.InBack)));

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Thief", "the chase", stand =>
        {
            var card = new ThiefQuestPanel(_ => { });
            stand.Layers.Hud.AddBehindButtons(new ThiefAlertScreen());
            stand.Layers.Hud.Left.Children.Insert(0, card);
            card.SetData(caught: 1, total: 3);
        });
    }
}
