namespace Qel.Ui;

/// <summary>Turns off the light for a moment, in which something else can be put on the stage.</summary>
sealed class FadeTransitionEffect : Element
{
    const float FADE_IN_DURATION = 1, BLACK_OUT_DURATION = 1.2f, FADE_OUT_DURATION = 1;
    Tween? running;

    public FadeTransitionEffect()
    {
        Background = new(0, 0x000000, 0x000000);
        IsSolid = true;
        IsVisible = false;
    }

    /// <summary>From 0, when nothing can be seen, to 1.</summary>
    public float Light => IsVisible ? 1 - Opacity : 1;

    /// <param name="onBlackedOut">Told when nothing can be seen any more.</param>
    public void PlayAnim(Action? onBlackedOut = null, Action? onCompleted = null)
    {
        running?.Finish();
        Opacity = 0;
        IsVisible = true;
        running = Play(new TweenSequence()
            .Append(this.FadeTo(1, FADE_IN_DURATION)).Call(() => onBlackedOut?.Invoke())
            .Wait(BLACK_OUT_DURATION)
            .Append(this.FadeTo(0, FADE_OUT_DURATION)).Call(() =>
            {
                IsVisible = false;
                onCompleted?.Invoke();
            }));
    }
}
