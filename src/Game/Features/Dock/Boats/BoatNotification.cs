namespace Qel.Features;

/// <summary>The mark over a boat. It hops up in a glow, wobbles, and goes on bouncing.</summary>
sealed class BoatNotification : WorldSign
{
    const float HopHeight = 70;
    static readonly Vector2 flat = new(1.2f, 0), tall = new(0.9f, 1.15f), squat = new(1.2f, 0.75f);

    readonly Image picture = Icon("crate", 72), glow = Ornaments.Rays(220);
    readonly Button symbol;
    Tween? wobble;

    public BoatNotification(Func<Vector3> place, Action clicked) : base(place)
    {
        symbol = Fill(new Button { Clicked = clicked }, picture.Centered()).Wide(108).High(108).On(Theme.Bubble with { Radius = 36 });
        symbol.Children.Add(Icon("pointer", 42).At(Align.Center, Align.End).WithMargin(0, 0, 0, -27));
        Fill(this, Overlay(glow.WithMargin(-56, -56), symbol).WithMargin(0, 0, 0, 27));
    }

    public void PlayAppearSequence(string icon)
    {
        picture.Picture = Icons.Get(icon);
        wobble?.Kill();
        symbol.Scale = flat;
        glow.Opacity = 0;
        Play(new FreeTween(share => symbol.Shift = new(0, -4 * HopHeight * share * (1 - share)), 0.4f));
        Play(new TweenSequence().Append(glow.FadeTo(1, 0.5f)).Append(glow.FadeTo(0, 0.5f)));
        Play(wobble = new TweenSequence { Finished = PlayLoopSequence }
            .Append(symbol.ScaleTo(tall, 0.3f)).Append(symbol.ScaleTo(1, 0.1f))
            .Append(symbol.ScaleTo(squat, 0.15f)).Append(symbol.ScaleTo(1, 0.15f)));
    }

    void PlayLoopSequence() =>
        Play(wobble = new FreeTween(share => symbol.Scale = Vector2.Lerp(Vector2.One, tall, share), 0.2f) { GoesBack = true, Passes = Tween.Endless });
}

/// <summary>Counts the seconds until a boat is back.</summary>
sealed class TradingReturnTimePopup : WorldSign
{
    public TradingReturnTimePopup(Func<Vector3> place, Func<double> seconds, Action clicked) : base(place)
    {
        var time = new ValueLabel(() => Math.Floor(seconds()), left => $"{left}s", Theme.Number).CenteredVertically();
        Fill(this, Fill(new Button { Clicked = clicked }, Row(9, Icon("trader", 48), time)).On(Theme.Pill, 18, 6));
    }
}
