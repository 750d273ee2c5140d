using Engine.Core;
using Engine.Interface;
using Qel.DevTools;

namespace Tests;

/// <summary>Ways to wait that end by themselves, with a failure.</summary>
static class Waiting
{
    /// <summary>Plays until something is so.</summary>
    /// <param name="seconds">Between two looks.</param>
    public static void PlayUntil(this Game game, Func<bool> isSo, float seconds = 1 / Game.FramesPerSecond)
    {
        for (double limit = game.RunningClock.Now + 600; !isSo(); game.Advance(seconds))
            Assert.True(game.RunningClock.Now < limit, "It never happens.");
    }

    /// <summary>Closes all that comes before a view.</summary>
    public static T Await<T>(this Hand hand) where T : UIView
    {
        for (int round = 0; round < 20 && hand.Front is not T; round++)
        {
            if (hand.Front is { } other) hand.Close(other);
            hand.Wait(1);
        }
        return Assert.IsType<T>(hand.Front);
    }

    /// <summary>Plays frames until other threads have done their part.</summary>
    public static void Until(this Game game, Func<bool> isDone)
    {
        for (var limit = DateTime.UtcNow.AddMinutes(1); !isDone(); Thread.Sleep(1))
        {
            Assert.True(DateTime.UtcNow < limit, "It never happens.");
            game.Advance(1 / Game.FramesPerSecond);
        }
    }

    public static T Await<T>(this Game game, Func<Task<T>> call)
    {
        var task = game.Call(call);
        game.Until(() => task.IsCompleted);
        return task.Result;
    }
}
