using Qel.Battle;

namespace Qel.DevTools;

/// <summary>Tries a battle without an army, and ends it without a fight.</summary>
sealed class PveCheatView : Rows
{
    public PveCheatView(BattleManager battle, UnitSpawner spawner, BattleWorld world, BattleEffects effects)
    {
        Gap = 12;
        Fill(this,
            new Readout("", () => $"Entities: {CountUnits(world)}\nUnit lost: {battle.Tally.UnitLost}", period: 0.1f),
            Fill(new Grid(3) { Gap = 10 },
                Buttons.Green("WIN", battle.Win).OnlyIf(() => battle.IsBattleStarted, "Land somebody first."),
                Buttons.Green("WIN WAVE", battle.WinWave),
                Buttons.Blue("RESTART WAVE", battle.RestartWave)),
            PanelParts.Switch("Immortal", battle.IsImmortal, isOn => battle.IsImmortal = isOn),
            PanelParts.Switch("Show damage", effects.ShowDamage, isOn => effects.ShowDamage = isOn),
            PanelParts.Switch("Free units, without end", spawner.IsFreeSpawn, isOn => spawner.IsFreeSpawn = isOn),
            new FreeUnitCheatLevel(spawner));
    }

    static int CountUnits(BattleWorld world)
    {
        int count = 0;
        foreach (var _ in world.Entities.All(With.Unit)) count++;
        return count;
    }
}

/// <summary>The levels at which free units land.</summary>
sealed class FreeUnitCheatLevel : Rows
{
    public FreeUnitCheatLevel(UnitSpawner spawner)
    {
        Gap = 12;
        var unit = new ValueLabel(() => spawner.CheatUnitLevel, level => $"UNIT LEVEL: {level}", Theme.Heading);
        var weapon = new ValueLabel(() => spawner.CheatWeaponLevel, level => $"WEAPON LEVEL: {level}", Theme.Heading);
        Fill(this,
            PanelParts.Stepper("UnitLevel", unit, step => spawner.CheatUnitLevel = Math.Max(1, spawner.CheatUnitLevel + step)),
            PanelParts.Stepper("WeaponLevel", weapon, step => spawner.CheatWeaponLevel = Math.Max(1, spawner.CheatWeaponLevel + step)));
    }
}
