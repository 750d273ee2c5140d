/*
 * Checks two ornaments of the village in a test world: the sail, which gains speed from taps and
 * loses it with time, and the clutter of a yard, which depends on the stage reached. The taps skip
 * the pointer and hand a ray straight to the world's handler.
 */
using System.Numerics;
using Art.Village;
using Engine.World;
using Qel.App;
using Qel.Data;

namespace Tests.App;

public sealed class DecorationTests
{
    [Fact]
    public void ATappedSailWhirlsUpToALimitAndCalmsDown()
    {
        using var world = new TestWorld();
        var sail = world.Scene.Find<SailSpin>()!;
        var tap = world.Get<WorldFrame>().World.TappedElsewhere!;
        // Straight down but five units beside the foot, so it misses and the speed stays.
        tap(new(sail.Foot + new Vector3(5, 10, 0), -Vector3.UnitY));
        Assert.Equal(SailSpin.DefaultSpeed, sail.Speed);
        for (int i = 0; i < 5; i++) tap(new(sail.Foot + new Vector3(0, 10, 0), -Vector3.UnitY));
        Assert.Equal(SailSpin.MaxSpeed, sail.Speed);
        world.Game.Advance(10);
        Assert.Equal(SailSpin.DefaultSpeed, sail.Speed, 1f);
    }

    [Fact]
    public void AYardFillsAsItsStageRises()
    {
        using var world = new TestWorld();
        var view = View.Empty();
        Assert.False(Shows(Clutter.Wheelbarrow));
        world.RaiseTo(StageType.Wheat, 2);
        Assert.True(Shows(Clutter.Wheelbarrow));
        Assert.False(Shows(Clutter.Trophy));

        // The scenery is cleared before each drawing, so only the last of the three counts, each
        // one second later than the one before.
        bool Shows(Mesh thing)
        {
            for (int second = 0; second < 3; second++)
            {
                view.Scenery.Clear();
                view.Time++;
                world.Scene.Find<Surroundings>()!.DrawSafely(view);
            }
            return view.Scenery.Batches.ToArray().Any(batch => batch.Mesh == thing && batch.Count > 0);
        }
    }
}
