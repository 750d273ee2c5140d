/*
 * Builds a panel of battle cheats from a live readout, buttons and switches, all of which act
 * directly on the battle, effects and spawner objects passed in. The panel keeps no state of its
 * own: switches write straight to the property they show, and the readout counts units afresh each
 * time it is asked. Below them, FreeUnitCheatLevel steps the two levels held by the spawner.
 */
using Qel.Battle;

namespace Qel.DevTools;

/// <summary>Tries a battle without an army, and ends it without a fight.</summary>
sealed class PveCheatView : Rows
{
    public PveCheatView(BattleManager battle, UnitSpawner spawner, BattleWorld world, BattleEffects effects)
    {
        Gap = 12;
        Fill(this,
            new Readout("", () => $"Count: {CountUnits(world)}\nUnit Lost: {battle.Tally.UnitLost}", period: 0.1f),
            Fill(new Grid(3) { Gap = 10 },
                Buttons.Green("WIN", Win),
                Buttons.Green("WIN WAVE", battle.WinWave),
                Buttons.Blue("RESTART WAVE", battle.RestartWave)),
            PanelParts.Switch("Immortal", battle.IsImmortal, isOn => battle.IsImmortal = isOn),
            PanelParts.Switch("Show damage", effects.ShowDamage, isOn => effects.ShowDamage = isOn),
            PanelParts.Switch("Free units", spawner.IsFreeSpawn, isOn => spawner.IsFreeSpawn = isOn),
            PanelParts.Switch("Unlimited slots", spawner.LooksUnlimited, isOn => spawner.LooksUnlimited = isOn),
            new FreeUnitCheatLevel(spawner));

        void Win()
        {
            battle.StartFight(); // only a fight that has begun can be won
            battle.Win();
        }
    }

    /// <summary>
    /// Counts the entities with a unit whose object is a UnitAuthoring and no fort defender. An
    /// entity with another kind of object, or none, fails the pattern and is left out.
    /// </summary>
    static int CountUnits(BattleWorld world)
    {
        int count = 0;
        foreach (var unit in world.Entities.All(With.Unit))
            if (world.Entities.Object[unit] is UnitAuthoring { IsFortDefender: false }) count++;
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
        // Neither level falls below 1: a minus at level 1 gives Max(1, 0) = 1. There is no upper
        // limit here.
        Fill(this,
            PanelParts.Stepper("UnitLevel", unit, step => spawner.CheatUnitLevel = Math.Max(1, spawner.CheatUnitLevel + step)),
            PanelParts.Stepper("WeaponLevel", weapon, step => spawner.CheatWeaponLevel = Math.Max(1, spawner.CheatWeaponLevel + step)));
    }
}
