using Qel.Data;

namespace Qel.Battle;

/// <summary>The islands to be conquered.</summary>
sealed class BattleConfig
{
    [Sheet("BattleConfigSheet")] public BattleConfigData[] Collection { get; init; } = [];

    /// <summary>Who and what stands on each island, by the island's level.</summary>
    [Sheet("BattleWaves")] public Table<int, BattleIslandData> Islands { get; init; } = new();

    public BattleConfigData GetBattleConfig(int index) => Collection.Find(index, (battle, level) => battle.Level == level);
}

/// <param name="Chapter">The world, counted from 1, to which it belongs.</param>
/// <param name="BattleCondition_01">What earns the second star.</param>
/// <param name="BattleCondition_02">What earns the third star.</param>
readonly record struct BattleConfigData(
    int Level,
    [property: Unused] string SceneID,
    string LevelDesignID,
    int Chapter,
    int GoldReward,
    int ElixirPerEnemy,
    [property: Unused] int ElixirReward,
    int GoldTowerReward,
    int ElixirTowerReward,
    BattleRequirement BattleCondition_01,
    BattleRequirement BattleCondition_02);

/// <summary>A condition for a star of a battle, written as "MaxUnitLost:4".</summary>
readonly record struct BattleRequirement(BattleRequirementType RequirementType, int Param);

enum BattleRequirementType { MaxUnitLost }

/// <param name="ArmySize">The army that it is made for, as a number of swordsmen with first spears.</param>
/// <param name="ArmyLevel">Their level.</param>
sealed record BattleIslandData(int ArmySize, int ArmyLevel, BattleWave[] Waves)
{
    const double StrengthPerLevel = 1.25;

    /// <summary>Whether an army is as strong as the one that the island is made for. Fewer warriors will do if they are stronger.</summary>
    public bool IsMatchedBy(IReadOnlyCollection<WarriorData>? army) =>
        army?.Sum(warrior => Math.Pow(StrengthPerLevel, warrior.Level - ArmyLevel)) >= ArmySize;
}

/// <summary>One stretch of an island. What is 0 is not there.</summary>
/// <param name="Barriers">Their level.</param>
/// <param name="Gate">Its life.</param>
/// <param name="GateGuards">What each of the two on it does with a hit.</param>
/// <param name="Fort">Its life.</param>
sealed record BattleWave(Troop[] Troops, int Barriers = 0, int Gate = 0, int GateGuards = 0, int Fort = 0, int FortGuards = 0, bool Slide = false);

/// <summary>A row of defenders, as "4:Swordsman:5:12": four of level 5, so far from the beginning of their stretch.</summary>
readonly record struct Troop(int Count, WarriorType Kind, int Level, float Z)
{
    /// <summary>The distance from one of the row to the next.</summary>
    public float Apart => MathF.Max(1.5f, 2 * Kind.Radius + 0.2f);
}
