using System.Numerics;
using Desktop.Windowing;
using Engine.Input;
using Play;
using SDL;
using static SDL.SDL3;

namespace Tests.World;

/// <summary>Needs an OpenGL driver, as <see cref="DrawingTests"/> does. It runs alone, since all windows share one queue of events.</summary>
[Collection(nameof(WindowTests))]
[CollectionDefinition(nameof(WindowTests), DisableParallelization = true)]
public sealed class WindowTests
{
    [Fact]
    public void SpreadingTwoFingersTurnsTheWheelAndOneFingerAloneDoesNot()
    {
        using var window = new GameWindow("Test", 400, 400, isOffscreen: true);
        window.ReadEvents();
        Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 1, 0.5f);
        Touch(SDL_EventType.SDL_EVENT_FINGER_MOTION, 1, 0.25f);
        Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 2, 0.5f);
        Assert.Empty(window.ReadEvents().ToArray().OfType<WheelTurned>());
        Touch(SDL_EventType.SDL_EVENT_FINGER_MOTION, 2, 0.75f); // twice as far apart
        var turned = Assert.Single(window.ReadEvents().ToArray().OfType<WheelTurned>());
        Assert.Equal(new Vector2(100, 200), turned.At);
        Assert.Equal(0.5f, MathF.Pow(0.9f, turned.Notches), 0.01f);
        Touch(SDL_EventType.SDL_EVENT_FINGER_UP, 1, 0.25f);
        Touch(SDL_EventType.SDL_EVENT_FINGER_MOTION, 2, 0.9f);
        Assert.Empty(window.ReadEvents().ToArray().OfType<WheelTurned>());
    }

    [Theory]
    [InlineData(SDL_Keycode.SDLK_LEFT, SDL_Keymod.SDL_KMOD_ALT, Key.Escape, Key.Left)] // in a field it moves the caret
    [InlineData(SDL_Keycode.SDLK_RETURN, SDL_Keymod.SDL_KMOD_NONE, Key.Enter, Key.Enter)]
    [InlineData(SDL_Keycode.SDLK_RETURN, SDL_Keymod.SDL_KMOD_RALT, Key.FillScreen, Key.FillScreen)]
    [InlineData(SDL_Keycode.SDLK_F11, SDL_Keymod.SDL_KMOD_NONE, Key.FillScreen, Key.FillScreen)]
    public void KeysMeanWhatTheyDoElsewhere(SDL_Keycode key, SDL_Keymod held, Key expected, Key whileTyping)
    {
        using var window = new GameWindow("Test", 400, 400, isOffscreen: true);
        Assert.Equal(expected, Press());
        window.TakeText(new(0, 0, 100, 30));
        Assert.Equal(whileTyping, Press());

        unsafe Key Press()
        {
            window.ReadEvents();
            var happened = new SDL_Event { key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = key, mod = held, down = true } };
            SDL_PushEvent(&happened);
            return Assert.Single(window.ReadEvents().ToArray().OfType<KeyPressed>()).Key;
        }
    }

    /// <summary>Without a display, windows have a size but keep their place.</summary>
    [Theory]
    [InlineData("40 50 500 400 Free", "500 400 Free")]
    [InlineData("40 50 500 400 FillsScreen", "40 50 500 400 FillsScreen")]
    [InlineData("0 0 2048 1536 Free", "942 706 Free")] // that screen was larger
    public void AWindowComesBackAsItWasLeft(string left, string expected)
    {
        string folder = Directory.CreateTempSubdirectory().FullName, file = Path.Combine(folder, "window.place");
        using var window = new GameWindow("Test", 400, 300, isOffscreen: true);
        File.WriteAllText(file, left);
        using (new WindowMemory(window, folder, isSizeGiven: false)) window.ReadEvents();
        Assert.EndsWith(expected, File.ReadAllText(file));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public unsafe void WhereNoPositionIsToldTheLastKnownOneStays()
    {
        using var window = new GameWindow("Test", 400, 300, isOffscreen: true);
        using var all = SDL_GetWindows();
        var placer = new WindowPlacer(all![0], tellsPosition: false);
        placer.Return(new(40, 50, 500, 400, WindowSpread.Free));
        SDL_SetWindowSize(all[0], 450, 350);
        placer.Watch();
        Assert.Equal(new(40, 50, 450, 350, WindowSpread.Free), placer.Place);
    }

    static unsafe void Touch(SDL_EventType type, ulong finger, float x)
    {
        var happened = new SDL_Event { tfinger = new() { type = type, fingerID = (SDL_FingerID)finger, x = x, y = 0.5f } };
        SDL_PushEvent(&happened);
    }
}
