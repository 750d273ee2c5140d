using Engine.Core;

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
