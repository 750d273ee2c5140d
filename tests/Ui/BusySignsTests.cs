using System.Numerics;
using Engine.Geometry;
using Engine.Interface;
using Qel.Ui;

namespace Tests;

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
            Assert.True(signs.Count > 8 && taken.Count > 12);
            Assert.Contains(world.Get<HUDView>().Top.All().OfType<ClanChip>().Single().Area, taken);
            foreach (var sign in signs)
            {
                var box = Rect.Around(sign.CenterOnScreen, sign.Area.Width * sign.Scale.X, sign.Area.Height * sign.Scale.Y);
                Assert.DoesNotContain(taken, other => other.Clip(box) is { Width: > 3, Height: > 3 });
                taken.Add(box);
            }
        }
    }
}
