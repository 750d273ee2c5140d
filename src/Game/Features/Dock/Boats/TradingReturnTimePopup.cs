namespace Qel.Features;

/// <summary>Counts the seconds until a boat is back.</summary>
sealed class TradingReturnTimePopup : WorldSign
{
    public TradingReturnTimePopup(Func<Vector3> place, Func<double> seconds, Action clicked) : base(place)
    {
        Kind = SignKind.News;
        var time = CountdownOfSeconds(() => Math.Floor(seconds())).CenteredVertically();
        Fill(this, Fill(new Button { Clicked = clicked }, Row(9, Icon("trader", 48), time)).On(Theme.Pill, 18, 6));
    }
}
