using Engine.Input;

namespace Qel.Ui;

/// <summary>Makes a film of what happens in the world: bars above and below, nothing else on the screen, and nothing to press.</summary>
sealed class CinematicBar : Element
{
    const float BarHeight = 0.11f, Seconds = 0.4f;
    readonly ViewStack views;
    readonly HUDView hud;
    Tween? running;
    float share;

    public CinematicBar(ViewStack views, HUDView hud)
    {
        this.views = views;
        this.hud = hud;
        IsSolid = true;
        IsVisible = false;
    }

    /// <summary>Lets nothing be pressed from now on; the bars come after the delay.</summary>
    public void Show(float delay = 0, Action? onFinishAnimEvent = null)
    {
        IsSolid = true;
        Play(new TweenSequence().Wait(delay).Call(ClearScreen).Append(MoveTo(1)).Call(() =>
        {
            views.HideAllView(); // some may have opened meanwhile
            onFinishAnimEvent?.Invoke();
        }));
    }

    public void Hide(float delay = 0, Action? onFinishAnimEvent = null) =>
        Play(new TweenSequence().Wait(delay).Append(MoveTo(0)).Call(() =>
        {
            IsVisible = false;
            hud.ShowHUD();
            onFinishAnimEvent?.Invoke();
        }));

    void ClearScreen()
    {
        views.HideAllView();
        hud.HideHUD();
    }

    /// <summary>The last call wins, but the callback of the one before still runs.</summary>
    void Play(TweenSequence next)
    {
        running?.Finish();
        IsVisible = true;
        running = base.Play(next);
    }

    NumberTween MoveTo(float goal) => new(() => share, value => share = value, goal, Seconds);

    protected override void DrawSelf(ICanvas canvas)
    {
        float height = Area.Height * BarHeight * share;
        canvas.Fill(Area with { Height = height }, Theme.Ink);
        canvas.Fill(Area with { Y = Area.Bottom - height, Height = height }, Theme.Ink);
    }

    public override bool UseKey(KeyPressed key) => IsSolid;
}
