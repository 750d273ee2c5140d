using Qel.Data;

namespace Qel.Battle;

enum BattleResult { Win, Lose, Retreat }

/// <summary>A later wave is ready for the landing.</summary>
[Unused]
readonly record struct MsgWaveStarted;

/// <summary>A wave other than the last has been cleared.</summary>
readonly record struct MsgWaveEnded;

/// <summary>Comes once in a battle, when its losses and its pay are saved.</summary>
readonly record struct MsgBattleEnded(BattleResult BattleResult)
{
    [Unused] public bool IsWin => BattleResult == BattleResult.Win;
    public bool BackToMainScene => BattleResult == BattleResult.Lose;
}

/// <summary>What a battle has cost and brought so far.</summary>
/// <param name="isReplay">The island has been won before, so what is picked up during the fight counts for nothing.</param>
sealed class BattleTally(BattleConfigData config, bool isReplay)
{
    readonly Dictionary<WarriorType, int> lost = [];

    public BattleConfigData Config => config;
    public bool IsReplay => isReplay;
    public int UnitLost { get; private set; }
    public int AccumulatedGold { get; private set; }
    public int AccumulatedElixir { get; private set; }
    /// <summary>Stars, once it is closed.</summary>
    public int FinalRating { get; private set; }

    public int GetUnitLostCount(WarriorType kind) => lost.GetValueOrDefault(kind);

    public void OnUnitLost(WarriorType kind)
    {
        lost[kind] = GetUnitLostCount(kind) + 1;
        UnitLost++;
    }

    public void OnKillEnemy() => AccumulatedElixir += isReplay ? 0 : config.ElixirPerEnemy;

    public void OnTowerFallen(ResourceTowerType type)
    {
        if (!isReplay) (AccumulatedGold, AccumulatedElixir) = LootWith([(type, new(0, 1))]);
    }

    public bool CheckBattleRequirement(BattleRequirement requirement) =>
        requirement.RequirementType == BattleRequirementType.MaxUnitLost && UnitLost <= requirement.Param;

    /// <param name="standing">The towers that have not fallen. They pay for their dents.</param>
    public (int Gold, int Elixir) LootWith(IEnumerable<(ResourceTowerType Type, UnitLife Life)> standing)
    {
        int gold = AccumulatedGold, elixir = AccumulatedElixir;
        foreach (var (type, life) in standing)
            if (type == ResourceTowerType.Gold) gold += (int)MathF.Round((1 - life.Share) * config.GoldTowerReward);
            else elixir += (int)MathF.Round((1 - life.Share) * config.ElixirTowerReward);
        return (gold, elixir);
    }

    public void Close(bool isWin, IEnumerable<(ResourceTowerType Type, UnitLife Life)> standing)
    {
        (AccumulatedGold, AccumulatedElixir) = LootWith(standing);
        if (!isWin) return;
        AccumulatedGold += config.GoldReward;
        FinalRating = 1 + (CheckBattleRequirement(config.BattleCondition_01) ? 1 : 0) + (CheckBattleRequirement(config.BattleCondition_02) ? 1 : 0);
    }
}
