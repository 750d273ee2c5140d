/*
 * Each sign is put alone on a fresh screen, and after one frame the only value text found there is
 * compared with the expected form.
 */
using Engine.Interface;
using Qel.Features;
using Qel.Orders;

namespace Tests.Ui;

/// <summary>A time has the form that suits its place.</summary>
public sealed class WrittenTimeTests
{
    [Fact]
    public void ASignOnTheMapIsShort()
    {
        Assert.Equal("Hire", Written(new PorterOnMap(() => default, () => 0, () => { })));
        Assert.Equal("2m05", Written(new PorterOnMap(() => default, () => 125, () => { })));
        // The fraction is dropped rather than rounded: 125.9 seconds still read 125s.
        Assert.Equal("125s", Written(new TradingReturnTimePopup(() => default, () => 125.9, () => { })));
        Assert.Equal("125s", Written(new PenaltyDisplay(() => 125, () => 1, () => 1, () => { })));
    }

    static string Written(Element sign)
    {
        var screen = new UserInterface();
        screen.Root.Children.Add(sign);
        screen.Advance(0.1f);
        // Single fails if a sign shows no value text or several.
        return Assert.Single(screen.Root.All().OfType<ValueLabel>()).Text;
    }
}
