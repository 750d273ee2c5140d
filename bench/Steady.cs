namespace Bench;

/// <summary>What a world costs while it runs by itself: everybody works, and nobody presses anything.</summary>
static class Steady
{
    const int Frames = 7200;
    const float Calm = 600;

    public static void Measure(Game game, string name)
    {
        game.Advance(Calm);
        long writes = game.Saves.WriteCount;
        var frames = new FrameMeter(Frames, () => game.Advance(1 / Game.FramesPerSecond));
        Console.WriteLine($"{name}: median {frames.Median:F3} ms a frame, "
            + $"{(game.Saves.WriteCount - writes) * Game.FramesPerSecond / Frames:F2} writes a second; {frames.Garbage}");
    }
}
