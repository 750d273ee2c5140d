namespace Qel.Data;

/// <summary>The islands to be conquered.</summary>
sealed class BattleConfig
{
    [Sheet("BattleConfigSheet")] public BattleConfigData[] Collection { get; init; } = [];

    public BattleConfigData GetBattleConfig(int index) => Collection.Find(index, (battle, level) => battle.Level == level);
}

/// <param name="Chapter">The world, counted from 1, to which it belongs.</param>
/// <param name="BattleCondition_01">For the second star.</param>
/// <param name="BattleCondition_02">For the third star.</param>
readonly record struct BattleConfigData(
    int Level,
    string SceneID,
    string LevelDesignID,
    int Chapter,
    int GoldReward,
    int ElixirPerEnemy,
    int ElixirReward,
    int GoldTowerReward,
    int ElixirTowerReward,
    BattleRequirement BattleCondition_01,
    BattleRequirement BattleCondition_02);

/// <summary>As "MaxUnitLost:4".</summary>
readonly record struct BattleRequirement(BattleRequirementType RequirementType, int Param);

enum BattleRequirementType { MaxUnitLost }
