namespace Qel.Shop;

/// <summary>A pretend ad. It counts as watched after five seconds; the back key ends it earlier.</summary>
sealed class FakeRewardedAds : UIView
{
    /// <summary>In seconds. It closes itself so late that a press on its button does not land on what lies behind.</summary>
    public const float ShowCloseButtonDuration = 5, TotalDuration = 15;
    const float SmallPrintAfter = 2.2f;
    readonly Action<AdOutcome> ended;
    readonly Element countdown, closeButton, smallPrint;
    float timer;

    public FakeRewardedAds(Poster poster, Action<AdOutcome> ended) : base(new Element { Width = 996, Margin = new(0, 60) })
    {
        this.ended = ended;
        Dim = new(0x18, 0x0C, 0x20, 0xEE);
        ClosesOnTapOutside = false;
        var left = new ValueLabel(() => MathF.Ceiling(ShowCloseButtonDuration - timer), seconds => $"Finish in {seconds}s", Theme.Number);
        countdown = Overlay(left).On(Theme.Pill, 24, 12).CenteredVertically();
        closeButton = PopupView.CloseButton(Close).If(false);
        smallPrint = Number(poster.SmallPrint).Middle();
        smallPrint.Opacity = 0;
        var bill = Column(18,
            Line(poster.Product, Theme.Shout).Middle(),
            Scene(poster).High(500),
            Line(poster.Claim, Theme.Level).Sized(48).Middle().Wrapped(),
            smallPrint);
        var board = Overlay(bill).On(Theme.Frame with { Top = poster.Sky, Bottom = poster.Ground, Lip = poster.Ground.Shade(0.7f) }, 48, 60);
        var head = Row(12, Number("Pretend ad. Nobody paid for it.").CenteredVertically().Growing(), countdown, closeButton).High(99);
        Fill(Content.Centered().CenteredVertically(), Column(18, head, board));
    }

    bool IsWatched => timer >= ShowCloseButtonDuration;

    static Element Scene(Poster poster)
    {
        var product = Icon(poster.Icon, 340);
        var orc = new Image(OrcPictures.Of(poster.Orc)) { Width = 400, Height = 400, AlignY = Align.End };
        product.Beat(0.08f);
        orc.Rock(0.07f);
        return Row(12, orc, Overlay(Ornaments.Rays(620), product)).Centered();
    }

    public override void Close()
    {
        if (!IsOpen || HasClosed) return;
        base.Close();
        ended(IsWatched ? AdOutcome.Watched : AdOutcome.BrokenOff);
    }

    protected override void UpdateSelf(float seconds)
    {
        if (!HasClosed) timer += seconds;
        countdown.IsVisible = !IsWatched;
        closeButton.IsVisible = IsWatched;
        smallPrint.Opacity = Math.Clamp((timer - SmallPrintAfter) * 3, 0, 1);
        if (timer >= TotalDuration) Close();
        base.UpdateSelf(seconds);
    }

    public static IEnumerable<Exhibit> Exhibits() => Poster.All.Select(poster =>
        new Exhibit("Pretend ad", poster.Icon, stand => stand.Layers.Views.Show(new FakeRewardedAds(poster, _ => { }))));
}
