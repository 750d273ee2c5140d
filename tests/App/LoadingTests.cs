/*
 * Follows a player from the first start into a world, between worlds and battles, and through what
 * can go wrong on the way: a world that cannot be built, a folder that cannot be written, a save
 * that is lost. LoadingScreen begins a journey and only advancing the game carries it on, so
 * Travel asks for a world and Arrive plays frames until the loading is finished. Files are read in
 * real time, which is why the waits are limited by the real clock and not by a number of frames.
 */
using Engine.Core;
using Engine.Injection;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Engine.World;
using Qel.Composition;
using Qel.Data;
using Qel.Ui;
using R3;

namespace Tests.App;

public sealed class LoadingTests
{
    readonly string folder = TestFolder.Create();

    [Fact]
    public void ANewPlayerAgreesHearsTheStoryAndBegins()
    {
        using (var game = QelGame.Start(folder))
        {
            game.Advance(20);
            // Only the lasting scene is there: 20 seconds without consent load no world.
            Assert.Single(game.Scenes); // nothing begins before
            game.Tap("I agree");
            PlayUntil(game, () => IsThere<StoryView>(game));
            // The game's time stands still during the story, so a slow reader misses nothing.
            Assert.Equal(0, game.Clock.Passed);
            var pictures = game.Screen.Root.All().OfType<ModelView>().ToArray();
            // Sixteen taps make two for each of eight pictures, since taps / 2 runs from 0 to 7.
            // The story must still be open before the last of them.
            for (int taps = 0; taps < 16; taps++)
            {
                Assert.True(IsThere<StoryView>(game));
                game.Tap(pictures[taps / 2].CenterOnScreen); // also on one that is still to come
            }
            Arrive(game);
            Assert.True(game.Clock.Passed > 0);
            Assert.False(game.Scope.Get<Layers>().Hud.IsShowing);
            game.Advance(2);
            Assert.True(game.Scope.Get<Layers>().Hud.IsShowing);
        }
        using (var game = QelGame.Start(folder))
        {
            Arrive(game);
            Assert.True(game.InterfaceClock.Now < 2); // nothing left to ask, nothing to look at
        }
        string reports = File.ReadAllText(Path.Combine(folder, "reports", "appsflyer.jsonl"));
        // One start and one end for each of the eight pictures. The second game has written to the
        // same file by now, so it must not have told the story again.
        Assert.Equal((8, 8, 1), (Count("zur_tutorial_start"), Count("zur_tutorial_complete"), Count("zur_level_up")));

        // A text with n matches splits into n + 1 pieces.
        int Count(string report) => reports.Split($"\"report\":\"{report}\"").Length - 1;
    }

    [Fact]
    public void EscapeLeavesTheStory()
    {
        using var game = QelGame.Start(folder);
        game.Advance(2);
        game.Tap("I agree");
        PlayUntil(game, () => IsThere<StoryView>(game));
        game.Advance(1);
        game.Handle(new KeyPressed(Key.Escape));
        game.Advance(2);
        Assert.False(IsThere<StoryView>(game));
        Arrive(game);
    }

    [Fact]
    public void FiftyJourneysLeaveNothingBehindAndEachWorldKeepsItsOwn()
    {
        using var game = QelGame.StartInWorld(folder);
        game.Log.Write = text => throw new InvalidOperationException(text);
        var userData = game.Scope.Get<UserData>();
        var seen = new List<WeakReference>();
        for (int journey = 1; journey <= 50; journey++)
        {
            Travel(game, journey % 2);
            // Odd journeys lead to world 1 and add 2, even ones to world 0 and add 1. After 25
            // visits each, world 0 must hold 25 and world 1 must hold 50; a mixed-up count would
            // give other sums.
            userData.BuyOrcCount += 1 + journey % 2;
            // A weak reference does not keep the scene alive, so the collection below shows
            // whether anything else does.
            seen.Add(new(game.Scenes[^1]));
        }
        GC.Collect();
        // The current world is alive for certain, and one earlier world may still be held.
        Assert.InRange(seen.Count(world => world.IsAlive), 1, 2);
        Assert.Equal(2, game.Scenes.Count);
        Assert.Equal(25, userData.BuyOrcCount);
        Travel(game, 1);
        Assert.Equal(50, userData.BuyOrcCount);
    }

    /// <summary>Writes up to its last call.</summary>
    sealed class Busybody : Component
    {
        [Inject] readonly UserData userData = null!;
        protected override void Destroyed() => userData.BuyOrcCount += 100;
    }

    [Fact]
    public void WhatAWorldWritesLastIsItsOwn()
    {
        using var game = QelGame.StartInWorld(folder);
        game.Scenes[^1].Objects.Add(new("Busybody") { Components = { new Busybody() } });
        var loading = game.Scope.Get<LoadingScreen>();
        loading.LoadWorldScene(1);
        // This call comes while the first journey is under way and must be ignored, or the game
        // would end up in world 0.
        loading.LoadWorldScene(0); // tapped twice
        Arrive(game);
        var userData = game.Scope.Get<UserData>();
        // World 1 has a count of 0, so the hundred written while world 0 was torn down did not
        // leak into it.
        Assert.Equal((1, 0), (userData.CurrentWorld, userData.BuyOrcCount));
        game.Scope.Get<Qel.Battle.BattleSelectionManager>().GoToPvE(1);
        Arrive(game);
        game.Scenes[^1].Objects.Add(new("Busybody") { Components = { new Busybody() } });
        loading.LoadMainSceneFromBattle();
        Arrive(game);
        Assert.Equal(["Lasting", "Map_World_02"], game.Scenes.Select(scene => scene.Name));
        // The battle was entered from world 1, so what its scene writes last belongs to that
        // world.
        Assert.Equal(100, userData.BuyOrcCount);
        Travel(game, 0);
        // This is the first Busybody's hundred, kept by world 0 all the while.
        Assert.Equal(100, userData.BuyOrcCount);
    }

    [Fact]
    public void AWorldThatCannotBeBuiltIsNoSuccessAndNoPrison()
    {
        var log = new List<string>();
        using var game = QelGame.StartInWorld(folder);
        game.Log.Write = log.Add;
        var loading = game.Scope.Get<LoadingScreen>();
        loading.LoadBattleScene("Hole", Art.Worlds.CrumbCove.Landscape.Untouched, _ => throw new InvalidDataException("no ground"));
        game.Advance(3);
        // A failed building must not look like an arrival. The journey at the end of the test then
        // shows that the loading screen still accepts a new one.
        Assert.False(loading.IsLoadingFinished);
        Assert.Contains("no ground", Assert.Single(log));
        Travel(game, 0);
    }

    [Fact]
    public void AWorldThatFailsBeforeItsPageShowsLetsThePlayerGoOnWhereHeIs()
    {
        using var game = QelGame.StartInWorld(folder);
        game.Log.Write = _ => { };
        game.Scope.Get<LoadingScreen>().LoadWorldScene(77);
        game.Advance(1);
        Assert.True(game.Clock.Passed > 0);
        Assert.True(game.Scope.Get<NotificationPopup>().IsVisible);
        Assert.Equal(0, game.Scope.Get<UserData>().CurrentWorld);
    }

    /// <summary>The first picture of a world is a slow one, so the page before it may be gone within a single frame.</summary>
    [Fact]
    public void AWorldIsSeenOnlyWhenItHasStarted()
    {
        using var game = QelGame.StartInWorld(folder);
        // Another shape than before, so a camera that has not yet been fitted to the screen would
        // give itself away below.
        game.ScreenPixels = new(1600, 900);
        game.Scope.Get<LoadingScreen>().LoadWorldScene(1);
        var page = game.Screen.Root.All().OfType<LoadingPage>().Single();
        // One frame at a time, up to the first in which the page is hidden or has begun to fade.
        // By then the new world's camera must know the screen.
        Assert.True(SpinWait.SpinUntil(() => { game.Advance(0.1f, framesPerSecond: 10); return page is not { IsVisible: true, Opacity: 1 }; }, 60_000));
        Assert.Equal(game.Screen.Size, game.Scope.Get<Camera>().Screen);
    }

    [Fact]
    public void AWorldHearsThatItIsLeftWhileItStillStands()
    {
        using var game = QelGame.StartInWorld(folder);
        var heardIn = new List<string>();
        // Notes which scene is on top at the moment of the message. The old world's name, heard
        // once, means that its things can still react.
        game.Scope.Get<UserData>().OnLoadWorld.Subscribe(_ => heardIn.Add(game.Scenes[^1].Name));
        Travel(game, 1);
        Assert.Equal(["Map_World_01"], heardIn);
    }

    [Fact]
    public void ThatNothingCanBeSavedStaysInSightUntilItCan()
    {
        // A file stands where a folder would be needed, so the data folder below it cannot be made
        // until the file is deleted.
        string obstacle = Path.Combine(folder, "taken");
        File.WriteAllText(obstacle, "");
        using var game = QelGame.StartInWorld(Path.Combine(obstacle, "data"));
        Assert.True(IsWarnedAfter(seconds: 10));
        File.Delete(obstacle);
        Assert.False(IsWarnedAfter(seconds: 3));

        // Lets time pass as it asks, so the order of the calls matters. Finish waits for the
        // writing of each second, so the next frame can already know how it went.
        bool IsWarnedAfter(int seconds)
        {
            for (int second = 0; second < seconds; second++)
            {
                game.Files.Finish();
                game.Advance(1);
            }
            return game.Screen.Root.All().OfType<SavingWarning>().Single().IsVisible;
        }
    }

    [Fact]
    public void WhoeverHasLostAWorldIsToldWhatHeCanDo()
    {
        using (var game = QelGame.StartInWorld(folder))
        {
            game.Files.Finish(); // the game goes back by one write, and this one brings the world
            game.Scope.Get<UserData>().Gold++;
        }
        // The pattern also matches the older copies beside the save, so there is none left to go
        // back to.
        foreach (string copy in Directory.GetFiles(folder, "Map_World_01.bin*")) File.WriteAllText(copy, "Oh dear");
        using var next = QelGame.StartInWorld(folder);
        PlayUntil(next, () => IsThere<LostSavePopup>(next));
        next.Advance(3); // the tutorial of a new world has begun
        next.Tap("OK");
        next.Advance(1);
        Assert.False(IsThere<LostSavePopup>(next));
    }

    static void Travel(Game game, int world)
    {
        game.Scope.Get<LoadingScreen>().LoadWorldScene(world);
        Arrive(game);
    }

    /// <summary>
    /// At least one frame is played before the first look, so a journey asked for just before must
    /// have reset IsLoadingFinished by then.
    /// </summary>
    static void Arrive(Game game)
    {
        var loading = game.Scope.Get<LoadingScreen>();
        PlayUntil(game, () => loading.IsLoadingFinished);
        game.Advance(0.1f);
    }

    /// <summary>However long files take to be read.</summary>
    static void PlayUntil(Game game, Func<bool> isReached) => Assert.True(SpinWait.SpinUntil(() => { game.Advance(1 / 60f); return isReached(); }, 60_000));

    static bool IsThere<T>(Game game) => game.Screen.Root.All().OfType<T>().Any();
}
