using System.Numerics;
using Engine.Interface;
using Engine.World;

namespace Tests;

public sealed class SignTests
{
    [Fact]
    public void ASignThatOnlyInformsGivesWayAndComesBack()
    {
        using var world = new TestWorld();
        var layer = world.Get<SignLayer>();
        var place = world.Get<Camera>().Target + new Vector3(0, 0, 8);
        var hint = new WorldSign(() => place) { Width = 80, Height = 40, GivesWay = true };
        var button = new WorldSign(() => place + new Vector3(0.3f, 0, 0)) { Width = 80, Height = 40 };
        layer.Children.Add(hint);
        layer.Children.Add(button);
        world.Game.Advance(1);
        Assert.Equal(0, hint.Scale.X);
        Assert.True(button.Scale.X > 0.5f);
        button.IsVisible = false;
        world.Game.Advance(1);
        Assert.Equal(button.Scale, hint.Scale);
    }
}
