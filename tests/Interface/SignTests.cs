using System.Numerics;
using Art.Pictures;
using Engine.Geometry;
using Engine.Interface;
using Engine.World;
using Qel.Ui;
using static Qel.Ui.Placing;

namespace Tests.Interface;

public sealed class SignTests
{
    static readonly Vector2 size = new(80, 40);

    [Theory]
    [InlineData(SignKind.News, SignKind.Call)]
    [InlineData(SignKind.Remark, SignKind.News)]
    public void WhoSaysLessGoesAndComesBack(SignKind less, SignKind more)
    {
        using var stage = new Stage();
        var small = stage.Hang(less, default);
        stage.Wait(1);
        var large = stage.Hang(more, new(0.3f, 0, 0));
        stage.Wait(1);
        Assert.Equal((false, true), (IsThere(small), IsThere(large)));
        large.IsVisible = false;
        stage.Wait(1);
        Assert.True(IsThere(small));
    }

    [Fact]
    public void WhatMovesAsideStandsBesideWhatSaysMoreAndReturns()
    {
        using var stage = new Stage();
        var banner = stage.HangOnWalker(SignKind.Remark, () => default, movesAside: true);
        stage.Wait(2);
        var place = BoxOf(banner);
        var news = stage.Hang(SignKind.News, new(0.3f, 0, 0));
        stage.Wait(2);
        Assert.True(IsThere(banner) && IsThere(news));
        Assert.False(BoxOf(banner).Clip(BoxOf(news)) is { Width: > 1, Height: > 1 });
        news.IsVisible = false;
        stage.Wait(2);
        Assert.InRange((BoxOf(banner).Center - place.Center).Length(), 0, 1);
    }

    [Theory]
    [InlineData("top", 540, 45, 40)]
    [InlineData("left", 45, 1000, 300)]
    public void WhatMakesRoomAtTheEdgeStaysInThePicture(string edge, float x, float y, float height)
    {
        using var stage = new Stage();
        stage.Wait(1);
        var place = stage.At(new(x, y));
        var banner = stage.HangOnWalker(SignKind.Remark, () => place, movesAside: true);
        banner.Height = stage.Hang(SignKind.Call, place).Height = height;
        stage.Wait(2);
        Assert.True(IsThere(banner));
        var (box, picture) = (BoxOf(banner), stage.World.Game.Screen.Root.Area);
        Assert.Equal((edge, true), (edge, picture.Shrink(new(-1)).Contains(new(box.X, box.Y)) && picture.Shrink(new(-1)).Contains(new(box.Right, box.Bottom))));
    }

    [Fact]
    public void SignsToAnswerStandSideBySideAndClearOfTheHud()
    {
        using var stage = new Stage();
        WorldSign[] signs = [.. Enumerable.Range(0, 3).Select(number => stage.Hang(SignKind.Call, new(number * 0.5f, 0, 0)))];
        stage.Wait(2);
        Assert.All(signs, sign => Assert.True(IsThere(sign)));
        Assert.All(signs, sign => Assert.DoesNotContain(signs, other => other != sign && BoxOf(other).Clip(BoxOf(sign)) is { Width: > 1, Height: > 1 }));

        var wall = new Element { Background = Theme.Chip, Children = { new Element() } }.Wide(200).High(60);
        stage.World.Get<HUDView>().Bottom.Children.Add(Overlay(wall).At(Align.Start, Align.Start).WithMargin(BoxOf(signs[0]).X - 60, BoxOf(signs[0]).Y - 10, 0, 0));
        stage.Wait(2);
        Assert.All(signs, sign => Assert.False(IsThere(sign) && BoxOf(sign).Clip(wall.Area) is { Width: > 1, Height: > 1 }));
    }

    [Theory]
    [InlineData(SignKind.Call)]
    [InlineData(SignKind.News)]
    public void NothingSlidesUnderButtonsWhenTheMapMoves(SignKind kind)
    {
        using var stage = new Stage();
        float x = 0;
        var sign = stage.HangOnWalker(kind, () => new(x, 0, 0));
        stage.Wait(1);
        var wall = new Element { Background = Theme.Chip, Children = { new Element() } }.Wide(300).High(900);
        stage.World.Get<HUDView>().Bottom.Children.Add(Overlay(wall).At(Align.Start, Align.Start).WithMargin(0, BoxOf(sign).Y - 450, 0, 0));
        float covered = 0;
        for (; x > -8; x -= 0.25f)
        {
            stage.Wait(1 / 60f);
            if (BoxOf(sign).Clip(wall.Area) is { Height: > 0 } part) covered += part.Width / 60;
        }
        Assert.InRange(covered, 0, 3); // pixels times seconds
    }

    [Fact]
    public void NoCrowdHidesWhatWaitsForAnAnswer()
    {
        using var stage = new Stage();
        WorldSign[] signs = [.. Enumerable.Range(0, 60).Select(number => stage.Hang(SignKind.Call, new(number % 8 * 0.1f, 0, number / 8 * 0.1f)))];
        stage.Wait(2);
        Assert.All(signs, sign => Assert.True(IsThere(sign)));
    }

    [Fact]
    public void NothingStirsWhenSomebodyWalksBy()
    {
        using var stage = new Stage();
        var standing = stage.Hang(SignKind.News, default);
        var call = stage.Hang(SignKind.Call, new(0, 0, 2));
        float x = -4;
        stage.HangOnWalker(SignKind.News, () => new(x, 0, 0.2f));
        stage.HangOnWalker(SignKind.Call, () => new(x, 0, 2.2f));
        stage.Wait(1);
        var before = (standing.Scale, BoxOf(call));
        for (; x < 4; x += 0.05f)
        {
            stage.Wait(1 / 60f);
            Assert.Equal(before, (standing.Scale, BoxOf(call)));
        }
    }

    [Fact]
    public void WhereTwoWalkTogetherTheirSignsDoNotFlicker()
    {
        using var stage = new Stage();
        double time = 0;
        WorldSign[] walkers =
        [
            stage.HangOnWalker(SignKind.Remark, () => new(0.05f * (float)Math.Sin(time * 9), 0, 0.05f * (float)Math.Cos(time * 7))),
            stage.HangOnWalker(SignKind.Remark, () => new(1.4f + 0.05f * (float)Math.Cos(time * 8), 0, 0.05f * (float)Math.Sin(time * 5))),
        ];
        int changes = 0;
        var before = (true, true);
        for (; time < 10; time += 1 / 60f)
        {
            stage.Wait(1 / 60f);
            var now = (IsThere(walkers[0]), IsThere(walkers[1]));
            if (now != before) changes++;
            before = now;
        }
        Assert.InRange(changes, 0, 20);
    }

    [Fact]
    public void AnArrowToAPlaceOutOfSightStopsInFrontOfWhatStandsAtTheEdge()
    {
        using var world = new TestWorld();
        var camera = world.Get<Camera>();
        var wall = new Element { Width = 300 }.At(Align.Start, Align.Fill);
        var arrow = new EdgeArrow(camera, () => camera.Target - 100 * Vector3.UnitX, Icons.Get("arrow"), Icons.Get("bell"), () => { }) { Obstacles = [Overlay(wall)] };
        var withoutDeed = new EdgeArrow(camera, () => camera.Target - 100 * Vector3.UnitX, Icons.Get("arrow"), Icons.Get("thief")) { Obstacles = arrow.Obstacles };
        var screen = world.Game.Screen;
        Fill(screen.Root, arrow, withoutDeed, wall.Parent!); // the second lies over the first, and lets presses through
        Assert.Equal((true, false), (IsAt(370), IsAt(230)));
        wall.IsVisible = false;
        Assert.Equal((false, true), (IsAt(370), IsAt(100)));

        bool IsAt(float x)
        {
            world.Game.Advance(0.2f);
            return screen.Root.FindAt(new(x, screen.Size.Y / 2)) == arrow;
        }
    }

    [Theory]
    [InlineData(720, 1100)]
    [InlineData(1100, 720)]
    public void ACardLiesBesideItsThingAndChangesItsSideOnlyWithTheMap(int width, int height)
    {
        using var world = new TestWorld();
        world.Game.ScreenPixels = new(width, height);
        world.Game.Advance(0.1f);
        var (camera, screen) = (world.Get<Camera>(), world.Game.Screen);
        var (at, place) = (Vector2.Zero, Vector3.Zero);
        var opened = Open();
        for (float x = 0.2f; x < 0.9f; x += 0.15f)
            for (float y = 0.2f; y < 0.7f; y += 0.05f)
            {
                at = screen.Size * new Vector2(x, y);
                place = camera.GroundAt(at);
                var card = Open();
                var side = SideOf(card);
                Assert.NotEqual(default, side);
                Assert.Equal(side, SideOf(opened));
                card.Height = 550;
                Assert.Equal(side, SideOf(card));
                screen.Root.Children.Remove(card.Parent!);
            }

        Element Open()
        {
            var body = new Element { Width = 620, Height = 430 };
            screen.Root.Children.Add(new Callout(camera, () => place, radius: 1, Icons.Get("pointer")) { Children = { body } });
            return body;
        }

        (int X, int Y) SideOf(Element card)
        {
            world.Game.Advance(0.1f);
            var way = at - Vector2.Clamp(at, new(card.Area.X, card.Area.Y), new(card.Area.Right, card.Area.Bottom));
            return (MathF.Sign(way.X), MathF.Sign(way.Y));
        }
    }

    static bool IsThere(WorldSign sign) => sign.Scale.X > 0.01f;

    static Rect BoxOf(WorldSign sign) => Rect.Around(sign.CenterOnScreen, sign.Area.Width * sign.Scale.X, sign.Area.Height * sign.Scale.Y);

    /// <summary>A stretch of meadow without any other signs.</summary>
    sealed class Stage : IDisposable
    {
        readonly SignLayer layer;
        readonly Vector3 middle;

        public Stage()
        {
            layer = World.Get<SignLayer>();
            layer.Children.Clear();
            middle = World.Get<Camera>().Target;
        }

        public TestWorld World { get; } = new();

        public WorldSign Hang(SignKind kind, Vector3 place) => HangOnWalker(kind, () => place);

        public WorldSign HangOnWalker(SignKind kind, Func<Vector3> place, bool movesAside = false)
        {
            var sign = new WorldSign(() => middle + place()) { Width = size.X, Height = size.Y, Kind = kind, MovesAside = movesAside };
            layer.Children.Add(sign);
            return sign;
        }

        /// <summary>Which place of the meadow shows at a point of the screen.</summary>
        public Vector3 At(Vector2 point) => World.Get<Camera>().RayAt(point).HitLevel(middle.Y) - middle;

        public void Wait(float seconds) => World.Game.Advance(seconds);
        public void Dispose() => World.Dispose();
    }
}
