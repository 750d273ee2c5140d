/*
 * Runs the bar of a Layers tree by hand-fed time and checks what it does to popups, the HUD and
 * its callbacks. Showing it closes the open popup and takes the HUD away; hiding it brings the HUD
 * back and lets queued popups go on. The list told records the callbacks in the order in which
 * they run.
 */
using Engine.Input;
using Engine.Interface;
using Qel.Ui;

namespace Tests.Ui;

public sealed class CinematicBarTests
{
    readonly UserInterface screen = new();
    readonly Layers layers = new();
    readonly List<string> told = [];

    public CinematicBarTests() => screen.Root.Children.Add(layers);

    [Fact]
    public void AFilmHasTheScreenToItselfUntilItEnds()
    {
        var popup = layers.Views.Show(new PopupView("In the way"));
        layers.CinematicBar.Show(delay: 1, () => told.Add("begun"));
        // Half of the delay has passed, so all is as before; at 1.7 s the film has the screen.
        screen.Advance(0.5f);
        Assert.True(popup.IsOpen && layers.Hud.IsShowing);
        screen.Advance(1.2f);
        Assert.False(popup.IsOpen || layers.Hud.IsShowing);
        screen.Handle(new KeyPressed(Key.Escape));
        layers.CinematicBar.Hide(onFinishAnimEvent: () => told.Add("over"));
        screen.Advance(1);
        Assert.True(layers.Hud.IsShowing && !layers.CinematicBar.IsVisible);
        Assert.Equal(["begun", "over"], told);
    }

    [Fact]
    public void PopupsThatWaitDoSoUntilTheFilmIsOver()
    {
        PopupView first = new("First"), next = new("Next");
        layers.Views.Enqueue(first);
        layers.Views.Enqueue(next);
        screen.Advance(1);
        Assert.Equal((true, false), (first.IsOpen, next.IsOpen));
        layers.CinematicBar.Show();
        screen.Advance(2);
        // The closing of the first would otherwise make room for the next.
        Assert.Equal((false, false), (first.IsOpen, next.IsOpen));
        layers.CinematicBar.Hide();
        screen.Advance(1);
        Assert.True(next.IsOpen);
    }

    [Fact]
    public void TheLastWishWinsAndAllAreTold()
    {
        layers.CinematicBar.Show(delay: 5, () => told.Add("first"));
        layers.CinematicBar.Hide(onFinishAnimEvent: () => told.Add("second"));
        layers.CinematicBar.Show(onFinishAnimEvent: () => told.Add("third"));
        // One second is less than the first delay of 5, yet that callback has run.
        screen.Advance(1);
        Assert.Equal(["first", "second", "third"], told);
        Assert.False(layers.Hud.IsShowing);
    }
}
