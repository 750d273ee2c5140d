using Engine.Geometry;
using Engine.Input;

namespace Qel.Ui;

/// <summary>Keeps the player waiting, over everything else: for a purchase, an ad, the server.</summary>
sealed class LoadingPopup : Element
{
    static readonly Color dusk = new(0x20, 0x10, 0x28, 0x99);
    float? left;

    public LoadingPopup()
    {
        IsSolid = true;
        IsVisible = false;
        Background = new(0, dusk, dusk);
        var wheel = Icon("gear", 150).Centered();
        wheel.Spin(secondsATurn: 3);
        Children.Add(Column(30, wheel, Number("One moment…").Middle()).On(Theme.Pill with { Radius = 48 }, 60, 48).Centered().CenteredVertically());
    }

    /// <param name="timeOut">Seconds after which it goes by itself; 0 waits for <see cref="Hide"/>.</param>
    public void Show(float timeOut = 0)
    {
        left = timeOut >= 1 ? timeOut : null;
        IsVisible = true;
    }

    public void Hide() => IsVisible = false;

    protected override void UpdateSelf(float seconds)
    {
        if (left is { } time && (left = time - seconds) <= 0) Hide();
        base.UpdateSelf(seconds);
    }

    /// <summary>Takes every key, even the back key.</summary>
    public override bool UseKey(KeyPressed key) => true;
}
