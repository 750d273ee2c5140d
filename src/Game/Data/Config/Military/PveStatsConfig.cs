namespace Qel.Data;

/// <summary>How fighters fight.</summary>
sealed class PveStatsConfig
{
    /// <summary>By the fighter's level, the first for level 1.</summary>
    [Sheet("PvEBaseStats")] public Stat[] BaseStats { get; init; } = [];
    /// <summary>What a weapon adds, by its level.</summary>
    [Sheet("PvEWeaponStats")] public Table<WarriorType, Stat[]> WeaponStats { get; init; } = new();
    /// <summary>By level.</summary>
    [Sheet("PvEBarrierStats", "HP")] public float[] BarrierHp { get; init; } = [];
    /// <summary>Factors on what one kind does to another.</summary>
    [Sheet("PvECounterTable")] public Table<WarriorType, CounterData> CounterTable { get; init; } = new();
    [Sheet("PvEWallFactor", "Factor")] public Table<WarriorType, float> CounterTableAgainstWall { get; init; } = new();
}

/// <param name="AggressionRadius">How near somebody must come to be attacked.</param>
sealed record Stat(
    [Column("HP")] float Hp,
    [Column("ATK")] float Damage,
    [Column("AS")] float AttackSpeed,
    [Column("R")] float Range,
    [Column("MS")] float MoveSpeed,
    [Column("AR")] float AggressionRadius);

/// <param name="Coefficients">By the kind that is hit.</param>
sealed record CounterData(Table<WarriorType, float> Coefficients);
