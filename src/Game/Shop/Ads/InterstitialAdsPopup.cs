namespace Qel.Shop;

/// <summary>Says that an ad is coming, and what it pays. The player may go on meanwhile.</summary>
sealed class InterstitialAdsPopup : Columns
{
    public const float DelayDuration = 3;

    public InterstitialAdsPopup(Func<double> secondsLeft, int gems)
    {
        Gap = 18;
        this.On(Theme.Pill with { Radius = 42 }, 36, 21).At(Align.Center, Align.Start).WithMargin(0, 200, 0, 0);
        var countdown = new ValueLabel(() => Math.Max(1, Math.Ceiling(secondsLeft())), left => $"Ad in {left} sec...", Theme.Number);
        Fill(this, Icon("film", 72), countdown.CenteredVertically(), Line($"+{gems} <sprite name=gem>", Theme.Gain).CenteredVertically().If(gems > 0));
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Ad is coming", "", stand => stand.Layers.Children.Add(new InterstitialAdsPopup(() => DelayDuration, gems: 2)));
    }
}
