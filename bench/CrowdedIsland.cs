/*
 * Draws the busy and morning exhibits of the islands, then a world that was played automatically
 * for 5,400 seconds, and prints what a frame of each costs. All share one offscreen window and one
 * painter, while each game is disposed after its turn. The inner Measure runs a whole frame, from
 * the game's step to presenting the picture, and takes time, processor use and garbage from the
 * same frames.
 */
using System.Diagnostics;
using Desktop.Graphics;
using Desktop.Windowing;
using Engine.Interface;
using Qel.Composition;

namespace Bench;

/// <summary>What a picture of each grown island costs, in the quality that the game starts with where there is no graphics card.</summary>
static class CrowdedIsland
{
    public const int Width = 1600, Height = 900;
    const int Warming = 60, Frames = 120, PlayedFrames = 1200;

    public static void Measure(string folder)
    {
        using var window = new GameWindow("Bench", Width, Height, isOffscreen: true);
        using var painter = new Painter(window.Gl, Quality.Middle);
        var islands = Exhibits.In(typeof(QelGame).Assembly).Where(exhibit => exhibit.Title.StartsWith("Island: "));
        foreach (var exhibit in islands.Where(island => island.Title.EndsWith("busy") || island.Title.EndsWith("morning")))
        {
            using var game = QelGame.Start(folder, scene => scene.Add(new Stand(exhibit).World));
            Measure(exhibit.Title, game, window, painter);
        }
        using var played = QelGame.StartInWorld(Path.Combine(folder, "late"));
        new Qel.DevTools.AutoPlayer(played).Play(5400);
        SeeEverythingOnce(played, window, painter);
        Measure("Crumb Cove after an hour and a half, with its interface", played, window, painter, PlayedFrames);
    }

    /// <summary>Models and letters are made when they first show, and then kept. That is over after a minute.</summary>
    static void SeeEverythingOnce(Game game, GameWindow window, Painter painter)
    {
        // The game needs the painter's ruler and the window's size before its first frame is
        // drawn.
        game.Ruler = painter.Ruler;
        game.ScreenPixels = window.PixelSize;
        for (int i = 0; i < 60 * Game.FramesPerSecond; i++)
        {
            game.Run(1f / Game.FramesPerSecond);
            game.Draw(game.View);
            // Painting one frame in twenty is enough to get things made, and shortens the wait.
            if (i % 20 == 0) painter.Paint(window.PixelSize, game.View, game.Draw);
        }
    }

    public static void Measure(string name, Game game, GameWindow window, Painter painter, int frames = Frames)
    {
        game.Ruler = painter.Ruler;
        game.ScreenPixels = window.PixelSize;
        // The delegate is made once, since making it in each frame would count as garbage of the
        // game.
        Action<ICanvas> drawInterface = game.Draw;
        var times = new double[frames];
        var garbage = new long[frames];
        var worked = TimeSpan.Zero;
        // Negative numbers are the warm-up: 60 frames do the same work, but leave before anything
        // is stored.
        for (int i = -Warming; i < frames; i++)
        {
            // Processor time is taken from the first counted frame on, to leave out the warm-up.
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
        // This adds up all threads of the process, so it can exceed the time that a frame lasts.
        double work = (Environment.CpuUsage.TotalTime - worked).TotalMilliseconds / frames;
        Array.Sort(times);
        // Both arrays are sorted on their own, so afterwards one index no longer means the same
        // frame in both.
        Array.Sort(garbage);
        Console.WriteLine($"{name}: median {times[frames / 2]:F1} ms a frame at {Width} x {Height}, 99th {times[frames * 99 / 100]:F1}; "
            + $"{work:F0} ms on all cores; garbage: median {garbage[frames / 2]} bytes, mean {garbage.Average():F0}");
    }
}
