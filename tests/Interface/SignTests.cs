using System.Numerics;
using Art.Pictures;
using Engine.Interface;
using Engine.World;
using Qel.Ui;
using static Qel.Ui.Placing;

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

    [Fact]
    public void AnArrowToAPlaceOutOfSightStopsInFrontOfWhatStandsAtTheEdge()
    {
        using var world = new TestWorld();
        var camera = world.Get<Camera>();
        var wall = new Element { Width = 300 }.At(Align.Start, Align.Fill);
        var arrow = new EdgeArrow(camera, () => camera.Target - 100 * Vector3.UnitX, Icons.Get("arrow"), Icons.Get("bell"), () => { }) { Obstacles = [Overlay(wall)] };
        var screen = world.Game.Screen;
        Fill(screen.Root, arrow, wall.Parent!);
        Assert.Equal((true, false), (IsAt(370), IsAt(230)));
        wall.IsVisible = false;
        Assert.Equal((false, true), (IsAt(370), IsAt(100)));

        bool IsAt(float x)
        {
            world.Game.Advance(0.2f);
            return screen.Root.FindAt(new(x, screen.Size.Y / 2)) == arrow;
        }
    }
}
