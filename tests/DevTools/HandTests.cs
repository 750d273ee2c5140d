/*
 * Tests Hand, through which other tests press buttons, tap things in the world and carry orcs.
 * Each test puts a popup, a button or an object into a new TestWorld, acts on it through Hand and
 * checks the effect, or the exception that tells why it could not act.
 */
using Engine.Interface;
using Engine.World;
using Qel.Data;
using Qel.DevTools;
using Qel.Ui;

namespace Tests.DevTools;

public sealed class HandTests
{
    [Fact]
    public void ItScrollsToAButtonAndSaysWhatIsWrongWithOthers()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Game);
        int pressed = -1;
        var rows = new Rows { Gap = 30 };
        foreach (int number in Enumerable.Range(0, 60)) rows.Children.Add(Buttons.Green($"Row {number}", () => pressed = number));
        var off = Buttons.Green("Off", () => { });
        off.IsEnabled = false;
        var popup = new PopupView("Rows").Hold(Buttons.Green("Dead", () => { }), off, new ScrollView(rows));
        world.Game.Call(() => world.Get<ViewManager>().Show(popup));

        // Row 55 lies far down the sixty rows and row 2 near their top, so the list has to be
        // scrolled down and then back up.
        hand.Press("Row 55", until: () => pressed == 55);
        hand.Press("Row 2", until: () => pressed == 2);
        // "Dead" is enabled and in reach but its action is empty, which gives a
        // DeadPressException. "Off" cannot be pressed at all, so it ends in an OutOfReachException
        // with the reason in its message.
        Assert.Throws<DeadPressException>(() => hand.Press("Dead"));
        Assert.Contains("is off", Assert.Throws<OutOfReachException>(() => hand.Press("Off")).Message);
        world.Game.Call(() => world.Get<ViewManager>().Show(new PopupView("Cover")));
        hand.Wait(1);
        // This row was pressed a moment ago, so it is already scrolled into view and only the
        // popup above it is in the way.
        Assert.Contains("lies under", Assert.Throws<OutOfReachException>(() => hand.Press(rows.Children[2])).Message);
        hand.CloseAll();
        Assert.False(popup.IsOpen);
    }

    /// <summary>As a mill may take the flour of an order in the frame in which it is accepted.</summary>
    [Fact]
    public void ItPressesAgainBeforeItCallsAButtonDead()
    {
        using var world = new TestWorld();
        int presses = 0;
        var popup = new PopupView("Once more").Hold(Buttons.Green("Take", () => presses++));
        world.Game.Call(() => world.Get<ViewManager>().Show(popup));
        // The condition holds only after the second click, so a Hand that gave up after one press
        // would fail here.
        new Hand(world.Game).Press("Take", until: () => presses == 2);
    }

    /// <summary>As a customer who stands behind the button that accepts the order of another one.</summary>
    [Fact]
    public void ItTapsWhatItHasJustUncovered()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Game);
        bool wasTapped = false;
        var bell = new Pickable(new(1)) { Tapped = () => wasTapped = true };
        // Placed where the camera looks, so that the bell is on the screen once the camera has
        // come to rest.
        world.Scene.Objects.Add(new("Bell") { Position = world.Get<Camera>().Target, Components = { bell } });
        hand.WaitForCamera();
        var cover = new Button();
        // The button removes itself when clicked. The tap on the bell follows without any wait, so
        // Hand must cope with a cover that has only just gone.
        cover.Clicked = () => world.Game.Screen.Root.Children.Remove(cover);
        world.Game.Screen.Root.Children.Add(cover);
        hand.Press(cover);
        hand.Tap(bell, until: () => wasTapped);
    }

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1600, 900)]
    public void ItCarriesAnOrcAcrossTheIsland(int width, int height)
    {
        using var world = new TestWorld();
        // One upright and one wide screen, since the same places on the island lie at different
        // pixels in each.
        world.Game.ScreenPixels = new(width, height);
        var hand = new Hand(world.Game);
        var orc = world.Open(StageType.Wheat).ResourceArea.SpawnWorker(level: 1)!;
        var mine = world.Open(StageType.TinOreMining).ResourceArea;
        hand.CloseAll();
        hand.Put(orc, mine);
        // The wheat field must have 0 workers and the mine 1, so the orc was moved and not
        // doubled.
        Assert.Equal((0, 1), (world.Open(StageType.Wheat).ResourceArea.WorkerCount, mine.WorkerCount));
    }
}
