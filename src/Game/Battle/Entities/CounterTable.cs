/*
 * Copies the configured damage factors into flat arrays once, so a lookup is only index
 * arithmetic. The order of the kinds list places each factor, for filling and reading alike.
 */
using Qel.Data;

namespace Qel.Battle;

/// <summary>What each kind does to each other kind, and to walls, as factors on its damage.</summary>
sealed class CounterTable
{
    static readonly WarriorType[] kinds =
    [
        WarriorType.Archer, WarriorType.Swordsman, WarriorType.Knight, WarriorType.Catapult,
        WarriorType.BatteringRam, WarriorType.Fortification, WarriorType.FortDefender, WarriorType.Barrier,
    ];

    readonly float[] table, tableForWall;

    public CounterTable(PveStatsConfig config)
    {
        // A row of eight per attacker: Knight (2) against Swordsman (1) lies at 2 * 8 + 1 = 17.
        table = [.. from me in kinds from other in kinds select config.CounterTable[me].Coefficients[other]];
        tableForWall = [.. kinds.Select(kind => config.CounterTableAgainstWall.GetValueOrDefault(kind))];
    }

    public float GetDamageMultiplier(WarriorType me, WarriorType other) => table[WarriorTypeToInt(me) * kinds.Length + WarriorTypeToInt(other)];

    public float GetDamageMultiplierAgainstWall(WarriorType warriorType) => tableForWall[WarriorTypeToInt(warriorType)];

    /// <summary>
    /// A kind outside the list counts as Archer, place 0.
    /// </summary>
    static int WarriorTypeToInt(WarriorType warrior) => Math.Max(0, Array.IndexOf(kinds, warrior));
}
