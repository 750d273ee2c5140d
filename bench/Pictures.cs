using Desktop.Graphics;
using Desktop.Windowing;

namespace Bench;

/// <summary>Times whole frames with their picture, in the quality that the game starts with where there is no graphics card.</summary>
sealed class Pictures : IDisposable
{
    const int Width = 1600, Height = 900, Warming = 60;
    readonly GameWindow window = new("Bench", Width, Height, isOffscreen: true);
    readonly Painter painter;

    public Pictures() => painter = new(window.Gl, Quality.Middle) { IsForWindow = true };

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
        var worked = TimeSpan.Zero;
        var measured = new FrameMeter(frames, () =>
        {
            game.Run(1f / Game.FramesPerSecond);
            game.Draw(game.View);
            painter.Paint(window.PixelSize, game.View, drawInterface);
            painter.Show();
            window.Present();
        }, Warming, warm: () => worked = Environment.CpuUsage.TotalTime);
        double work = (Environment.CpuUsage.TotalTime - worked).TotalMilliseconds / frames;
        Console.WriteLine($"{name}: median {measured.Median:F1} ms a frame at {Width} x {Height}, 99th {measured.Slow:F1}; "
            + $"{work:F0} ms on all cores; {measured.Garbage}");
    }

    public void Dispose()
    {
        painter.Dispose();
        window.Dispose();
    }
}
