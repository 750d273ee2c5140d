using System.Diagnostics;
using Desktop.Graphics;
using Desktop.Windowing;

namespace Bench;

/// <summary>Times whole frames with their picture, in the quality that the game starts with where there is no graphics card.</summary>
sealed class Pictures : IDisposable
{
    const int Width = 1600, Height = 900, Warming = 60;
    readonly GameWindow window = new("Bench", Width, Height, isOffscreen: true);
    readonly Painter painter;

    public Pictures() => painter = new(window.Gl, Quality.Middle);

    /// <summary>Models and letters are made when they first show, and then kept. That is over after a minute.</summary>
    public void SeeEverythingOnce(Game game)
    {
        game.Ruler = painter.Ruler;
        game.ScreenPixels = window.PixelSize;
        for (int i = 0; i < 60 * Game.FramesPerSecond; i++)
        {
            game.Run(1f / Game.FramesPerSecond);
            game.Draw(game.View);
            if (i % 20 == 0) painter.Paint(window.PixelSize, game.View, game.Draw);
        }
    }

    public void Measure(string name, Game game, int frames = 120)
    {
        game.Ruler = painter.Ruler;
        game.ScreenPixels = window.PixelSize;
        Action<ICanvas> drawInterface = game.Draw;
        var times = new double[frames];
        var garbage = new long[frames];
        var worked = TimeSpan.Zero;
        for (int i = -Warming; i < frames; i++)
        {
            if (i == 0) worked = Environment.CpuUsage.TotalTime;
            long allocated = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            game.Run(1f / Game.FramesPerSecond);
            game.Draw(game.View);
            painter.Paint(window.PixelSize, game.View, drawInterface);
            painter.Show();
            window.Present();
            if (i < 0) continue;
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            garbage[i] = GC.GetAllocatedBytesForCurrentThread() - allocated;
        }
        double work = (Environment.CpuUsage.TotalTime - worked).TotalMilliseconds / frames;
        Array.Sort(times);
        Array.Sort(garbage);
        Console.WriteLine($"{name}: median {times[frames / 2]:F1} ms a frame at {Width} x {Height}, 99th {times[frames * 99 / 100]:F1}; "
            + $"{work:F0} ms on all cores; garbage: median {garbage[frames / 2]} bytes, mean {garbage.Average():F0}");
    }

    public void Dispose()
    {
        painter.Dispose();
        window.Dispose();
    }
}
