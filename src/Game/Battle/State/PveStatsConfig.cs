using Qel.Data;

namespace Qel.Battle;

/// <summary>How fighters fight.</summary>
sealed class PveStatsConfig
{
    /// <summary>What fighters can do, by their level. The first row is for level 1.</summary>
    [Sheet("PvEBaseStats")] public Stat[] BaseStats { get; init; } = [];
    /// <summary>What a weapon adds, by its level.</summary>
    [Sheet("PvEWeaponStats", IsPartial = true)] public Table<WarriorType, Stat[]> WeaponStats { get; init; } = new();
    /// <summary>The life of barriers, by their level.</summary>
    [Sheet("PvEBarrierStats", "HP")] public float[] BarrierHp { get; init; } = [];
    /// <summary>Factors on what one kind does to another.</summary>
    [Sheet("PvECounterTable")] public Table<WarriorType, CounterData> CounterTable { get; init; } = new();
    [Sheet("PvEWallFactor", "Factor")] public Table<WarriorType, float> CounterTableAgainstWall { get; init; } = new();

    /// <summary>A fighter with his weapon. Levels that the tables lack count as the nearest that they have.</summary>
    public Stat StatOf(WarriorType kind, int level, int weaponLevel) =>
        WeaponStats.TryGetValue(kind, out var weapons) ? BaseStats.Nearest(level - 1) + weapons.Nearest(weaponLevel - 1) : BaseStats.Nearest(level - 1);
}

/// <param name="AggressionRadius">How near somebody must come to be attacked.</param>
sealed record Stat(
    [Column("HP")] float Hp,
    [Column("ATK")] float Damage,
    [Column("AS", MayBeNegative = true)] float AttackSpeed,
    [Column("R")] float Range,
    [Column("MS", MayBeNegative = true)] float MoveSpeed,
    [Column("AR")] float AggressionRadius)
{
    public static Stat operator +(Stat a, Stat b) => new(
        a.Hp + b.Hp, a.Damage + b.Damage, a.AttackSpeed + b.AttackSpeed,
        a.Range + b.Range, a.MoveSpeed + b.MoveSpeed, a.AggressionRadius + b.AggressionRadius);
}

/// <param name="Coefficients">The factors, by the kind that is hit.</param>
sealed record CounterData(Table<WarriorType, float> Coefficients);
