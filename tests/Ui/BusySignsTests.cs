using System.Numerics;
using Engine.Geometry;
using Engine.Interface;
using Qel.Ui;
using Tests.DevTools;

namespace Tests.Ui;

public sealed class BusySignsTests
{
    [Fact]
    public void OnAFullIslandNoSignLiesOnAnotherOrUnderTheHud()
    {
        using var world = new DevGame("canceltutorial; m 1; level 12; stages; upgrade 3; orcs; fill; f; close");
        foreach (var window in (Vector2[])[new(1600, 900), new(1280, 720), new(720, 1280)])
        {
            world.Game.ScreenPixels = window;
            world.Game.Advance(5);
            var signs = world.Get<SignLayer>().Children.OfType<WorldSign>().Where(sign => !sign.IsAway && sign.Kind != SignKind.Mark).ToList();
            List<Rect> taken = [];
            world.Get<HUDView>().AddWhatCovers(taken);
            Assert.True(signs.Count > 5 && taken.Count > 12);
            Assert.Contains(world.Get<HUDView>().Top.All().OfType<ClanChip>().Single().Area, taken);
            foreach (var sign in signs)
            {
                var box = Rect.Around(sign.CenterOnScreen, sign.Area.Width * sign.Scale.X, sign.Area.Height * sign.Scale.Y);
                Assert.DoesNotContain(taken, other => other.Clip(box) is { Width: > 3, Height: > 3 });
                taken.Add(box);
            }
        }
    }

    [Theory, InlineData(5), InlineData(1001), InlineData(1002), InlineData(2001)]
    public void NamesOfButtonsHaveTheirFullSize(int map)
    {
        using var world = new DevGame($"canceltutorial; m {map}; level 12; close");
        world.Hand.CloseAll(); // and lets the tour of a new part end
        var buttons = world.Hand.All<FeatureButton>(world.Get<HUDView>());
        Assert.True(buttons.Count > 5);
        foreach (var label in buttons.SelectMany(button => button.All().OfType<Label>()).Where(label => label.Text != "" && label.LetterSize > 0))
            Assert.True(label.LetterSize > 0.9f * label.Style.Size, label.Text);
    }
}
