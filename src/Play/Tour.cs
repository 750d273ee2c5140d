using System.Diagnostics;
using Desktop.Graphics;
using Desktop.Windowing;
using Engine.Core;
using Qel.Composition;
using Qel.DevTools;
using Qel.Production;
using Qel.Ui;

namespace Play;

/// <summary>Builds every stage of the first island and opens every screen that it leads to, each for the first time, and prints the longest frames.</summary>
sealed class Tour
{
    const float Stay = 1;
    readonly Game game;
    readonly Hand hand;
    readonly GameWindow window;
    readonly Painter painter;
    readonly List<(string Sight, double Longest)> seen = [];
    long lastFrame;
    double longest;

    Tour(Game game, GameWindow window, Painter painter)
    {
        this.game = game;
        this.window = window;
        this.painter = painter;
        hand = new(game) { PlayFrame = PlayFrame };
        game.Ruler = painter.Ruler;
        game.ScreenPixels = window.PixelSize;
    }

    public static void Print(Options options)
    {
        using var window = new GameWindow("Tour", options.Width, options.Height, isOffscreen: true) { WaitsForScreen = false };
        using var painter = new Painter(window.Gl, Quality.Middle) { IsForWindow = true };
        using var game = QelGame.StartInWorld(options.DataFolder, options.Seed, isDev: true);
        game.Log.Write = _ => { };
        _ = Opening.MakeSights(game);
        var seen = new Tour(game, window, painter).Go();
        var worst = seen.OrderByDescending(sight => sight.Longest).Take(5).Select(sight => $"{sight.Sight} {sight.Longest:F0}");
        Console.WriteLine($"Longest frames of {seen.Count} first sights, in ms: {string.Join(", ", worst)}");
        Console.WriteLine($"Memory with a window after all of them: {Process.GetCurrentProcess().PeakWorkingSet64 / 1e6:F0} MB at most");
    }

    List<(string Sight, double Longest)> Go()
    {
        game.Scope.Get<DevConsole>().Enter("canceltutorial; configThief1 Cooldown 9999; f; level 12; elders; worldmap");
        hand.Wait(3);
        var stages = game.Scope.Get<StageManager>().AllStages.ToList();
        foreach (var stage in stages.Where(stage => !stage.HasUnlocked))
            Watch($"building {stage.StageType}", () => hand.LookAt(stage.Owner.Position), () => Build(stage));
        foreach (var stage in stages.Where(stage => stage is not ExpansionStage))
            Watch($"{stage.StageType}", () => hand.LookAt(stage.Owner.Position), () => hand.Visit(stage));
        foreach (var button in hand.All<FeatureButton>())
            Watch(Hand.Describe(button), () => { }, () => hand.Press(button, until: () => true));
        return seen;
    }

    void Build(Stage stage)
    {
        game.Call(() => stage.Unlock(unlockImmediately: true));
        hand.Wait(Stay);
        hand.WaitForCamera();
    }

    void Watch(string sight, Action approach, Action deed)
    {
        hand.CloseAll();
        hand.WaitForCamera();
        approach();
        hand.Wait(0);
        longest = 0;
        deed();
        hand.Wait(Stay);
        seen.Add((sight, longest));
    }

    /// <summary>A frame counts from the end of the one before, since a press does its work between the two.</summary>
    void PlayFrame()
    {
        game.Run(1 / Game.FramesPerSecond);
        game.Draw(game.View);
        painter.Paint(window.PixelSize, game.View, game.Draw);
        painter.Show();
        window.Present();
        longest = Math.Max(longest, Stopwatch.GetElapsedTime(lastFrame).TotalMilliseconds);
        lastFrame = Stopwatch.GetTimestamp();
    }
}
