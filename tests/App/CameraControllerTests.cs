/*
 * Runs a whole game whose world is seen through the test's own camera, so a test can send input or
 * call CameraController and then read the camera's target and size. Movement takes time, so
 * game.Advance stands between a cause and its check; Drag advances by itself, one frame for each
 * point. The tests cover dragging and its limits, journeys that take over from each other, tours
 * along several stops, and cameras that follow something.
 */
using System.Numerics;
using Art.Worlds;
using Engine.Core;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Engine.Tweens;
using Engine.World;
using Qel.App;
using Qel.Composition;
using Qel.Ui;

namespace Tests.App;

/// <summary>Moves the map as a player does: with presses, drags and the wheel.</summary>
public sealed class CameraControllerTests : IDisposable
{
    readonly Game game;
    readonly Camera camera = new(default, new(-30, -20, 60, 40), size: 20);
    readonly CameraController controller;
    /// <summary>
    /// Callbacks add one word each, which shows their order and that none is called twice.
    /// </summary>
    readonly List<string> log = [];

    public CameraControllerTests()
    {
        game = QelGame.Start(TestFolder.Create(), scene => WorldFrame.AddTo(scene, CrumbCove.Landscape.Untouched, camera));
        game.Log.Write = text => throw new InvalidOperationException(text);
        controller = game.Scope.Get<CameraController>();
        game.Advance(0.1f);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheMapFollowsTheHandGlidesOnAndStopsSoftly()
    {
        var grabbed = camera.GroundAt(new(600, 900));
        Drag(new(600, 900), new(500, 900), new(400, 900), new(300, 900));
        // The ground that was grabbed must still lie under the hand after 300 pixels, give or take
        // one unit.
        Assert.Equal(0, Vector3.Distance(grabbed, camera.GroundAt(new(300, 900))), 1f);
        float there = camera.Target.X;
        var steps = new List<float>();
        for (int frame = 0; frame < 120; frame++)
        {
            float before = camera.Target.X;
            game.Advance(1 / 60f);
            steps.Add(camera.Target.X - before);
        }
        Assert.InRange(camera.Target.X - there, 2, 25);
        // No frame of the glide may go further than the one before it; 0.001 allows for rounding.
        Assert.All(steps.Zip(steps.Skip(1)), pair => Assert.True(pair.Second <= pair.First + 0.001f));
        Assert.Equal(0, steps[^1], 0.01f);
    }

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1920, 1080)]
    [InlineData(3440, 700)]
    [InlineData(400, 2000)]
    public void NobodyEverSeesTheEndOfTheSea(float width, float height)
    {
        game.ScreenPixels = new(width, height);
        foreach (float notches in (float[])[30, -30])
            foreach (var way in (Vector2[])[new(1, 1), new(-1, -1), new(1, -1), new(-1, 1)])
            {
                game.Handle(new WheelTurned(game.ScreenPixels / 2, notches));
                var middle = game.ScreenPixels / 2;
                // Each drag goes from 10 to 90 percent of the screen, for example from 108 to 972
                // at a width of 1080. Twenty of them in one direction are meant to end at the
                // map's limit, where the corners see furthest.
                var reach = way * 0.4f * game.ScreenPixels;
                for (int i = 0; i < 20; i++) Drag(middle - reach, middle, middle + reach);
                foreach (var corner in (Vector2[])[default, camera.Screen, camera.Screen * Vector2.UnitX, camera.Screen * Vector2.UnitY])
                {
                    var seen = camera.GroundAt(corner);
                    // The sea is a square around the origin, so the larger of the two distances
                    // decides.
                    bool isOnSea = MathF.Max(MathF.Abs(seen.X), MathF.Abs(seen.Z)) < Sea.Reach;
                    Assert.True(isOnSea, $"{corner} of {width} x {height} at size {camera.Size} shows {seen}.");
                }
            }
    }

    [Fact]
    public void ACardAtTheEdgeMovesTheMapEvenWhileTimeStands()
    {
        // Holding the game's clock proves that the movement at the edge does not depend on it.
        game.Clock.Hold(controller);
        game.Screen.Root.Children.Add(new DragCard { Width = 100, Height = 100, AlignY = Align.Center });
        game.Advance(0.1f);
        game.Handle(new PointerPressed(new(50, 960)));
        // Away from the edge a held card leaves the map where it is, although the same hand
        // movement on open ground would drag it.
        game.Handle(new PointerMoved(new(200, 960)));
        game.Advance(1);
        Assert.Equal(0, camera.Target.X);
        game.Handle(new PointerMoved(new(1070, 10)));
        game.Advance(1);
        var way = camera.Target;
        // The corner pulls in two directions at once, yet the speed stays 12 units a second: about
        // 8.5 along X and as much against Z.
        Assert.Equal(12, way.Length(), 0.5f);
        Assert.Equal(way.X, -way.Z, 0.01f);
        game.Handle(new PointerReleased(new(1070, 10)));
        game.Advance(1);
        // Letting go of a card ends the movement at once, without the glide that follows a drag.
        Assert.Equal(way, camera.Target);
    }

    [Fact]
    public void WhoeverWaitsForAJourneyIsToldEvenWhenAnotherOneTakesOver()
    {
        controller.Focus(new(10, 0, 5), 15, () => log.Add("there"));
        game.Advance(0.25f);
        var onTheWay = camera.Target;
        // Takes over after a quarter of a second. The first callback is called right here,
        // although the camera has not arrived, so nobody who waits for it is left hanging.
        controller.Unfocus(() => log.Add("back"), returnToOriginalPos: true);
        Assert.Equal(["there"], log);
        Assert.Equal(onTheWay, camera.Target); // no jump
        // A drag during the way back must change nothing: the camera still ends exactly at its
        // start, with size 20.
        Drag(new(600, 900), new(300, 900));
        game.Advance(1);
        Assert.Equal(["there", "back"], log);
        Assert.Equal((0, 20), (camera.Target.Length(), camera.Size));
        Assert.True(controller.CanDrag);
    }

    [Fact]
    public void WhatStandsBesideAPlaceClosesWhenThePlayerIsTakenElsewhere()
    {
        var views = game.Scope.Get<ViewManager>();
        var barracks = new SideView("Barracks") { OnCloseView = () => controller.Unfocus(returnToOriginalPos: true) };
        game.Call(() => views.Show(barracks));
        controller.FocusBeside(new(-12, -2, 4, 4));
        game.Advance(1);
        // Closing this popup sends the camera elsewhere, and it is that journey, not the popup
        // itself, that closes the barracks.
        var news = views.Show(new PopupView("News") { OnCloseView = () => controller.MoveToPosition(new(10, 0, 5)) });
        game.Advance(1);
        Assert.True(barracks.IsOpen);
        news.Close();
        game.Advance(2);
        Assert.False(barracks.IsOpen);
        // The closing barracks ask for a return to the old place in the middle of the journey. The
        // journey must win, or the camera would end at the origin instead of (10, 5).
        Assert.Equal((10, 5), (camera.Target.X, camera.Target.Z));
    }

    [Fact]
    public void ATourShowsEachSignAndComesBack()
    {
        var stops = new[] { Stop(-10), Stop(12) };
        game.Broker.Subscribe<CinematicFinished>(_ => log.Add("over"));
        controller.PlayUnlockNewStagesSequence(new(stops, OrthoSize: 25, FocusInterval: 1, () => log.Add("shown"), ReturnToStartPos: true));
        // The tour hides every sign at its start, not only the one it visits first.
        Assert.All(stops, stop => Assert.Equal(default, stop.BuildPrompt!.LocalScale));
        game.Advance(0.8f + 0.3f + 1 + 0.3f + 0.5f);
        Assert.Equal((-10, 15), (camera.Target.X, camera.Size));
        // After 2.9 seconds the first sign has grown to full size while the second still waits for
        // its turn.
        Assert.Equal((1, 0), (stops[0].BuildPrompt!.LocalScale.X, stops[1].BuildPrompt!.LocalScale.X));
        controller.PlayCinematic(stops, returnToOriginalPos: true, onFinished: () => log.Add("seen")); // takes over
        Assert.Equal(["shown"], log);
        game.Advance(8);
        // Two tours were begun but "over" comes once: the one that was cut short calls its
        // callback and does not publish CinematicFinished.
        Assert.Equal(["shown", "seen", "over"], log);
        Assert.All(stops, stop => Assert.Equal(Vector3.One, stop.BuildPrompt!.LocalScale));
        Assert.False(controller.IsBusy || controller.IsFocus);
    }

    [Fact]
    public void TheCameraGoesAlongWithWhatWasSwitchedOnLast()
    {
        var cameras = game.Scope.Get<VirtualCameraManager>();
        cameras.FollowCustomer.Follow = Stop(10).Sign;
        cameras.FollowOrderWorker.Follow = Stop(-10).Sign;
        cameras.FollowCustomer.IsActive = true;
        cameras.FollowOrderWorker.IsActive = true;
        game.Advance(3);
        Assert.Equal(-10, camera.Target.X, 0.1f);
        // The customer's camera was never switched off, so it takes the view back, from -10 to 10.
        cameras.FollowOrderWorker.IsActive = false;
        game.Advance(3);
        // While a camera follows something, a drag has no effect; once the last one is switched
        // off below, the same hand moves the map again.
        Drag(new(600, 900), new(300, 900));
        Assert.Equal((10, 20), (MathF.Round(camera.Target.X), MathF.Round(camera.Size)));
        cameras.FollowCustomer.IsActive = false;
        Drag(new(600, 900), new(500, 900), new(400, 900));
        Assert.True(camera.Target.X > 11);
    }

    /// <summary>
    /// Needs at least one point. Each point gets its own frame, which gives the hand a speed, and
    /// no time passes after the release, so the caller sees the camera before it glides on.
    /// </summary>
    void Drag(params Vector2[] way)
    {
        game.Handle(new PointerPressed(way[0]));
        foreach (var at in way)
        {
            game.Handle(new PointerMoved(at));
            game.Advance(1 / 60f);
        }
        game.Handle(new PointerReleased(way[^1]));
    }

    Site Stop(float x)
    {
        var sign = new SceneObject("Sign") { LocalPosition = new(x, 0, 0) };
        game.Lasting.Objects.Add(sign);
        return new(sign);
    }

    /// <summary>
    /// The sign is its own build prompt, so its scale tells a test whether the tour has hidden or
    /// shown it.
    /// </summary>
    sealed record Site(SceneObject Sign) : ICameraStop
    {
        public Vector3 ZoomPos => Sign.Position;
        public SceneObject? BuildPrompt => Sign;
        public Tween? OnCameraZoomIn(Camera camera) => camera.MoveTo(ZoomPos, 1);
    }
}
