using System.Diagnostics;
using Qel.Battle;
using Qel.Data;

namespace Bench;

/// <summary>Far more fighters than any island has, who never fall.</summary>
static class GreatBattle
{
    const int EachSide = 200, InRow = 10, WarmUp = 3000, Steps = 3000;

    public static void Measure()
    {
        var world = new BattleWorld(new Tables().Read<PveStatsConfig>(), length: 80);
        WarriorType[] kinds = [WarriorType.Swordsman, WarriorType.Swordsman, WarriorType.Archer, WarriorType.Knight];
        for (int i = 0; i < EachSide; i++)
        {
            var kind = kinds[i % kinds.Length];
            float x = (i % InRow - 4.5f) * 1.3f, behind = i / InRow * 1.5f;
            Enlist(UnitAuthoring.Orc(world, new(i, kind, 5), 1, new(x, 0, 36 - behind)));
            Enlist(UnitAuthoring.Defender(world, kind, 5, new(x, 0, 42 + behind)));
        }
        world.Status.FarthestEnemyZPosition = float.MinValue; // everybody searches as widely as he can
        world.Status.IsEnabled = true;
        for (int i = 0; i < WarmUp; i++) world.Update(BattleWorld.Step);

        var times = new double[Steps];
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Steps; i++)
        {
            long start = Stopwatch.GetTimestamp();
            world.Update(BattleWorld.Step);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        long garbage = GC.GetAllocatedBytesForCurrentThread() - before;
        Array.Sort(times);
        Console.WriteLine($"Battle: {EachSide} against {EachSide}, median {times[Steps / 2]:F3} ms a step, {garbage} bytes of garbage in {Steps} steps");

        void Enlist(UnitAuthoring unit)
        {
            unit.Activate();
            world.Entities.Life[unit.Entity] = new(1e6f, 1e6f);
        }
    }
}
