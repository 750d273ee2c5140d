using System.Numerics;
using Engine.Geometry;
using Engine.Interface;
using Engine.World;
using Qel.Data;
using Qel.Gacha;
using Tests.DevTools;

namespace Tests.Gacha;

public sealed class GodInMapTests
{
    static readonly Vector3 besideArrow = new(0.4f, 0.9f, 0);

    [Fact]
    public void HeHidesNoPileAndNoArrowOnAnyIsland()
    {
        using var game = new DevGame("canceltutorial; close");
        game.Game.ScreenPixels = new(1600, 900);
        for (int island = 0; island < 6; island++)
        {
            game.Obey($"m {island}; level 12; stages; godup 10; f; close");
            var camera = game.Get<Camera>();
            game.Game.Advance(3);
            camera.Show(Vector3.Zero);
            game.Game.Advance(1);
            var god = (WorldSign)game.Hand.Find(GodInMap.Id)!.Parent!;
            Assert.False(god.IsAway);
            var cloud = Rect.Around(god.CenterOnScreen, god.Area.Width * god.Scale.X, god.Area.Height * god.Scale.Y);
            foreach (var site in game.Get<StageSitesConfig>().Sites.Values)
            {
                var pile = Rect.Around(camera.Project(site.Pile + besideArrow), 3.8f * camera.Scale, 2 * camera.Scale);
                Assert.False(pile.Clip(cloud) is { Width: > 0, Height: > 0 }, $"island {island}: {site.Pile}");
            }
        }
    }
}
