using System.Diagnostics;
using Desktop.Graphics;
using Desktop.Windowing;
using Qel.App;
using Qel.Composition;

namespace Bench;

/// <summary>What a picture of the grown island costs, with 300 orcs on it and the quality that the game picks by itself.</summary>
static class CrowdedIsland
{
    const int Warming = 150, Frames = 400;

    public static void Measure(string folder)
    {
        using var window = new GameWindow("Bench", 720, 1280, isOffscreen: true);
        using var painter = new Painter(window.Gl);
        foreach (string name in (string[])["Island: the first morning", "Island: grand"])
        {
            var exhibit = Exhibits.In(typeof(QelGame).Assembly).First(exhibit => exhibit.Title == name);
            using var game = QelGame.Start(folder, scene => scene.Add(new Stand(exhibit).World));
            game.Ruler = painter.Ruler;
            game.ScreenPixels = window.PixelSize;
            var times = new double[Frames];
            for (int i = -Warming; i < Frames; i++)
            {
                long start = Stopwatch.GetTimestamp();
                game.Advance(1 / Game.FramesPerSecond);
                game.Draw(game.View);
                painter.Paint(window.PixelSize, game.View, game.Draw);
                painter.Show();
                window.Present();
                if (i >= 0) times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }
            Array.Sort(times);
            Console.WriteLine($"{name}: median {times[Frames / 2]:F1} ms a frame at 720 x 1280, 99th {times[Frames * 99 / 100]:F1}; {painter.Quality}");
        }
    }
}
