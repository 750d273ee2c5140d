/*
 * Fills the card pool by raising it once for each level of each elder, then opens the same kind of
 * chest 200 times and prints the median time. Pool, level and experience are put back before each
 * chest, so that all of them start alike.
 */
using System.Diagnostics;
using Qel.Analytics;
using Qel.Composition;
using Qel.Data;
using Qel.Gacha;

namespace Bench;

/// <summary>The largest chest of the first chest level, out of pools that hold every card of every elder.</summary>
static class GreatChest
{
    const int Chests = 200;

    public static void Measure(string folder)
    {
        using var game = QelGame.StartInWorld(Path.Combine(folder, "chests"));
        var player = game.Scope.Get<UserData>();
        foreach (var elder in game.Scope.Get<ElderConfig>().Collection)
            for (int level = 0; level < elder.MaxLevel; level++) player.CardPools.UpdateGachaPool(elder.StageType);
        // A copy, because the pool itself may change as chests are opened.
        int[] full = [.. player.CardPools.GachaPool.ItemPool];

        var times = new double[Chests];
        int cards = 0;
        for (int i = 0; i < Chests; i++)
        {
            // Another copy for each chest, which leaves the full list untouched for the next.
            player.CardPools.GachaPool.ItemPool = [.. full];
            player.Chests.GachaLevel = 1;
            player.Chests.GachaXP = 0;
            long start = Stopwatch.GetTimestamp();
            cards = game.Scope.Get<GachaUtilities>().OpenGacha(GachaSet.Expert, GachaSource.Shop).TotalCard;
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        Console.WriteLine($"A chest of {cards} cards out of {full.Length}: drawn and given in {times[Chests / 2]:F2} ms (median)");
    }
}
