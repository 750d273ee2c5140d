using System.Numerics;
using Qel.App;

namespace Tests;

public sealed class DecorationTests
{
    [Fact]
    public void ATappedSailWhirlsUpToALimitAndCalmsDown()
    {
        using var world = new TestWorld();
        var sail = world.Scene.Find<SailSpin>()!;
        var tap = world.Get<WorldFrame>().World.TappedElsewhere!;
        tap(new(sail.Foot + new Vector3(5, 10, 0), -Vector3.UnitY));
        Assert.Equal(SailSpin.DefaultSpeed, sail.Speed);
        for (int i = 0; i < 5; i++) tap(new(sail.Foot + new Vector3(0, 10, 0), -Vector3.UnitY));
        Assert.Equal(SailSpin.MaxSpeed, sail.Speed);
        world.Game.Advance(10);
        Assert.Equal(SailSpin.DefaultSpeed, sail.Speed, 1f);
    }
}
