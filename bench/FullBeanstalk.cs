using System.Diagnostics;
using Qel.Beanstalk;
using Qel.Composition;
using Qel.Data;
using Qel.Ui;

namespace Bench;

/// <summary>What the beanstalk adds to a frame with an orc on every branch, half of them at work.</summary>
static class FullBeanstalk
{
    const int Frames = 1800;

    public static void Measure(string folder)
    {
        using var game = QelGame.StartInWorld(Path.Combine(folder, "beanstalk"));
        var player = game.Scope.Get<UserData>();
        var tree = game.Scope.Get<BeanstalkTree>();
        game.Advance(60);
        Measure(game, "A new world without the beanstalk");

        player.ActivateBeanstalkEvent(game.Wall.Utc);
        tree.Init();
        player.ChangeBeans(BeanstalkFruitType.Normal, 1000);
        foreach (var branch in tree.Branches)
        {
            branch.Status = branch.Floor < 15 ? BeanstalkFloorStatus.Cleared : BeanstalkFloorStatus.Opened;
            tree.SetWorker(branch, 1);
        }
        Measure(game, "  with 60 orcs on it, unseen");

        game.Call(() =>
        {
            game.Scope.Get<BeanstalkVisit>().Open();
            return true;
        });
        game.Advance(8);
        game.Call(game.Scope.Get<ViewManager>().HideAllView);
        Measure(game, "  seen");
        using var pictures = new Pictures();
        pictures.Measure("  drawn", game);
    }

    public static void Measure(Game game, string name)
    {
        game.Advance(30);
        var times = new double[Frames];
        long garbage = GC.GetAllocatedBytesForCurrentThread(), writes = game.Saves.WriteCount;
        for (int i = 0; i < Frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            game.Advance(1 / Game.FramesPerSecond);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;
        Array.Sort(times);
        Console.WriteLine($"{name}: median {times[Frames / 2]:F3} ms a frame, {garbage / Frames} bytes of garbage, "
            + $"{(game.Saves.WriteCount - writes) * Game.FramesPerSecond / Frames:F2} writes a second");
    }
}
