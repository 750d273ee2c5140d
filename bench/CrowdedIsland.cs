using System.Diagnostics;
using Desktop.Graphics;
using Desktop.Windowing;
using Engine.Interface;
using Qel.Composition;

namespace Bench;

/// <summary>What a picture of each grown island costs, in the quality that the game starts with where there is no graphics card.</summary>
static class CrowdedIsland
{
    const int Width = 1600, Height = 900, Warming = 60, Frames = 120;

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
        var largest = Exhibits.In(typeof(QelGame).Assembly).Single(exhibit => exhibit.Title == "Battle island: 10");
        using (var fought = QelGame.Start(folder, scene => scene.Add(new Stand(largest).World)))
        {
            fought.Advance(6); // the whole army has landed
            Measure("The largest battle", fought, window, painter);
        }
        using var played = QelGame.StartInWorld(Path.Combine(folder, "late"));
        new Qel.DevTools.AutoPlayer(played).Play(5400);
        Measure("Crumb Cove after an hour and a half, with its interface", played, window, painter);
    }

    static void Measure(string name, Game game, GameWindow window, Painter painter)
    {
        game.Ruler = painter.Ruler;
        game.ScreenPixels = window.PixelSize;
        Action<ICanvas> drawInterface = game.Draw;
        var times = new double[Frames];
        var garbage = new long[Frames];
        var worked = TimeSpan.Zero;
        for (int i = -Warming; i < Frames; i++)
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
        double work = (Environment.CpuUsage.TotalTime - worked).TotalMilliseconds / Frames;
        Array.Sort(times);
        Array.Sort(garbage);
        Console.WriteLine($"{name}: median {times[Frames / 2]:F1} ms a frame at {Width} x {Height}, 99th {times[Frames * 99 / 100]:F1}; "
            + $"{work:F0} ms on all cores; garbage: median {garbage[Frames / 2]} bytes, mean {garbage.Average():F0}");
    }
}
