using Engine.Core;

namespace Tests;

/// <summary>The clock of a system that sleeps, or that somebody sets.</summary>
sealed class SystemClock(TimeProvider before, TimeSpan jump) : TimeProvider
{
    public override DateTimeOffset GetUtcNow() => before.GetUtcNow() + jump;
}

static class SystemClocks
{
    /// <summary>Lets the date jump between two frames that follow each other, as most systems show their sleep.</summary>
    public static void Jump(this Game game, TimeSpan time, float frame = 1 / Game.FramesPerSecond)
    {
        game.Wall.Source = new SystemClock(game.Wall.Source, time);
        game.Run(frame);
    }
}
