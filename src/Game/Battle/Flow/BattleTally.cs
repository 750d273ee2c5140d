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
/// <param name="paidBefore">What the island's enemies and towers have paid in earlier attempts. They pay only what is more.</param>
sealed class BattleTally(BattleConfigData config, bool isReplay, Loot paidBefore = default)
{
    readonly Dictionary<WarriorType, int> lost = [];
    Loot fallen;

    public BattleConfigData Config => config;
    public bool IsReplay => isReplay;
    public int UnitLost { get; private set; }
    public int AccumulatedGold => Accumulated.Gold;
    public int AccumulatedElixir => Accumulated.Elixir;
    /// <summary>What this battle brings, as far as it is certain.</summary>
    public Loot Accumulated { get; private set; }
    /// <summary>Stars, once it is closed.</summary>
    public int FinalRating { get; private set; }

    public int GetUnitLostCount(WarriorType kind) => lost.GetValueOrDefault(kind);

    public void OnUnitLost(WarriorType kind)
    {
        lost[kind] = GetUnitLostCount(kind) + 1;
        UnitLost++;
    }

    public void OnKillEnemy() => PickUp(new(0, config.ElixirPerEnemy));

    public void OnTowerFallen(ResourceTowerType type) => PickUp(Dent(type, 1));

    public bool CheckBattleRequirement(BattleRequirement requirement) =>
        requirement.RequirementType == BattleRequirementType.MaxUnitLost && UnitLost <= requirement.Param;

    /// <param name="standing">The towers that have not fallen. They pay for their dents.</param>
    public Loot LootWith(IEnumerable<(ResourceTowerType Type, UnitLife Life)> standing) =>
        standing.Aggregate(fallen, (sum, tower) => sum + Dent(tower.Type, 1 - tower.Life.Share)).Beyond(paidBefore);

    public void Close(bool isWin, IEnumerable<(ResourceTowerType Type, UnitLife Life)> standing)
    {
        Accumulated = LootWith(standing);
        if (!isWin) return;
        Accumulated += new Loot(config.GoldReward, 0);
        FinalRating = 1 + (CheckBattleRequirement(config.BattleCondition_01) ? 1 : 0) + (CheckBattleRequirement(config.BattleCondition_02) ? 1 : 0);
    }

    void PickUp(Loot loot)
    {
        if (isReplay) return;
        fallen += loot;
        Accumulated = LootWith([]);
    }

    Loot Dent(ResourceTowerType type, float share) => type == ResourceTowerType.Gold
        ? new((int)MathF.Round(share * config.GoldTowerReward), 0)
        : new(0, (int)MathF.Round(share * config.ElixirTowerReward));
}
