/*
 * Loads a world, fills it to a late state, and measures how long it takes to encode and to load,
 * and how large its files are. Average does the timing for both; the sizes are read from the disk
 * once all writing is over.
 */
using System.Diagnostics;
using MemoryPack;
using Qel.Composition;
using Qel.Data;
using Tests.Data;

namespace Bench;

/// <summary>What it costs to keep a late world: 300 orcs, 60 stages, 6 orders.</summary>
static class Saving
{
    const string World = "Map_World_01";

    public static void Measure(string folder)
    {
        folder = Path.Combine(folder, "saving");
        using var game = QelGame.Start(folder, _ => { });
        var player = game.Scope.Get<UserData>();
        Load(game);
        LateWorld.Settle(player);
        double encoding = Average(2000, () => { }, () => MemoryPackSerializer.Serialize(player.MapData));
        // Waiting for open writes is the preparation, so it does not count as loading.
        double loading = Average(20, game.Files.Finish, () => Load(game));
        game.Files.Finish();
        long size = new FileInfo(Path.Combine(folder, $"{World}.bin")).Length;
        // Supposes that all these files are written once a second: 50,000 bytes make 3,000 kB a
        // minute.
        long everySecond = Directory.GetFiles(folder).Where(file => Path.GetExtension(file) is "" or ".bin").Sum(file => new FileInfo(file).Length);
        Console.WriteLine($"A late world's file: {size:N0} bytes, encoded in {encoding:F3} ms, loaded with all that belongs to it in {loading:F1} ms");
        Console.WriteLine($"  busy play writes {everySecond * 60 / 1000:N0} kB a minute");
    }

    static void Load(Game game)
    {
        // Loading goes on over frames, so the game must be advanced until it is done, and those
        // frames count too.
        var loading = game.Call(() => game.Scope.Get<UserData>().LoadMapData(World, isPrestige: false));
        while (!loading.IsCompleted) game.Advance(1 / Game.FramesPerSecond);
    }

    /// <summary>Milliseconds, once the code is compiled.</summary>
    /// <param name="prepare">Not counted.</param>
    static double Average(int times, Action prepare, Action action)
    {
        double sum = 0;
        // The first half, below zero, runs uncounted: 20 times means 40 runs.
        for (int i = -times; i < times; i++)
        {
            prepare();
            long start = Stopwatch.GetTimestamp();
            action();
            if (i >= 0) sum += Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        return sum / times;
    }
}
