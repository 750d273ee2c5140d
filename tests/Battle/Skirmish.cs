using Art.Battle;
using Qel.Battle;
using Qel.Data;

namespace Tests.Battle;

/// <summary>A fight with the real tables, and nothing round it.</summary>
sealed class Skirmish
{
    public static readonly PveStatsConfig Stats = new Tables().Read<PveStatsConfig>();

    public Skirmish(params BattleWave[] waves)
    {
        World = new(Stats, Lane.LengthOf(waves.Length));
        Level = new(World, new(1, 1, waves));
        Level.ActivateWave();
        World.Status.IsEnabled = true;
    }

    public BattleWorld World { get; }
    public PveLevelController Level { get; }
    public List<UnitAuthoring> Orcs { get; } = [];

    public IEnumerable<T> All<T>() => Level.CurrentWaveData.Things.OfType<T>();

    public UnitAuthoring Land(WarriorType kind, int level, float x, float z)
    {
        var orc = UnitAuthoring.Orc(World, new(0, kind, level), 1, new(x, 0, z));
        orc.Activate();
        Orcs.Add(orc);
        return orc;
    }

    public bool PlayUntil(Func<bool> isDone, float seconds = 60)
    {
        for (double end = World.ElapsedTime + seconds; World.ElapsedTime < end && !isDone();) World.Update(BattleWorld.Step);
        return isDone();
    }
}
