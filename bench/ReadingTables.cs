/*
 * Reads the general tables and then those of each world into one Tables, noting the time after the
 * first world and after the last. Then it starts a game to see how many tables that one knows, and
 * counts the garbage of look-ups. The clock stops before the game starts, so its start is not
 * included.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Qel.Composition;
using Qel.Data;

namespace Bench;

/// <summary>What it costs to read the tables, which players wait for, and to look things up in them.</summary>
static class ReadingTables
{
    /// <summary>To be called before anything else, since the first time is what counts.</summary>
    public static void Measure(string folder)
    {
        RuntimeHelpers.RunClassConstructor(typeof(QuestConfigData).TypeHandle); // prepares what saved files need in any case
        long start = Stopwatch.GetTimestamp();
        var tables = new Tables();
        foreach (var config in ConfigInstaller.All) tables.Read(config);
        var firstWorld = 0.0;
        var firstCount = 0;
        foreach (var world in tables.Read<WorldConfig>().Collection)
        {
            foreach (var config in WorldConfigInstaller.All) tables.Read(config, world.SceneName);
            // A count of zero marks the first world; its time is noted in passing while the clock
            // runs on.
            if (firstCount == 0)
            {
                firstWorld = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                firstCount = tables.Known.Count;
            }
        }
        double all = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        using var game = QelGame.StartInWorld(folder);
        // The first round is thrown away: it compiles the code and lets tables prepare what they
        // make on first use.
        LookUp(tables);
        Console.WriteLine($"Tables: {firstWorld:F1} ms to read all {firstCount} of the game and one world for the first time, "
            + $"{all:F1} ms with those of all other worlds ({tables.Known.Count}); "
            + $"a new game begins with {game.Scope.Get<Tables>().Known.Count}; {LookUp(tables)} bytes of garbage for 1,000 look-ups");
    }

    static long LookUp(Tables tables)
    {
        string scene = tables.Read<WorldConfig>().GetSceneName(0);
        var levels = tables.Read<UserLevelConfig>(scene);
        var orders = tables.Read<OrderConfig>(scene);
        var graph = tables.Read<ProductionChainGraph>(scene);
        var elders = tables.Read<ElderConfig>();
        // Counting begins after the tables are fetched, so only the look-ups themselves can add to
        // it.
        long before = GC.GetAllocatedBytesForCurrentThread();
        double sum = 0;
        // 250 rounds of four look-ups make the 1,000 that are printed.
        for (int i = 0; i < 250; i++)
            sum += levels.GetLevelByXp(i * 100) + orders.GetOrderInterval(3)
                + graph.GetUnlockPrice(StageType.Egg) + elders.GetIdFromStageType(StageType.Bread);
        // Using the sum keeps the look-ups from being idle work; -1 shows that they found nothing
        // above zero.
        return sum > 0 ? GC.GetAllocatedBytesForCurrentThread() - before : -1;
    }
}
