/*
 * Ends the attack state that UnitBrainFollowJob began. A unit stays in it while winding up,
 * strikes if its trigger is set, and then goes idle to choose again. One that arrived before it
 * was ready to wind up goes straight back to idle.
 */
using Qel.Data;

namespace Qel.Battle;

/// <summary>Deals the blows that are due and lets the shots fly. Only a wind-up keeps a fighter in his attack.</summary>
sealed class UnitBrainAttackJob(EntityStore entities, CommandBuffer commands, CounterTable counters)
{
    public void Run()
    {
        foreach (var unit in entities.All(With.Brain))
        {
            ref var brain = ref entities.Brain[unit];
            if (brain.State != UnitBrainState.Attack) continue;
            ref var combat = ref entities.Combat[unit];
            // This comes before the trigger is looked at, so nobody strikes a target that can no
            // longer be hit.
            if (!entities.CanBeHit(combat.Target)) combat.IsWindingUp = combat.HasCalculatedEndWindupTime = combat.TriggerAttack = false;
            if (combat.IsWindingUp) continue;
            if (combat.TriggerAttack) Strike(unit, ref combat);
            brain.State = UnitBrainState.Idle;
        }
    }

    void Strike(Entity unit, ref UnitCombat combat)
    {
        var kind = entities.WarriorType[unit].WarriorType;
        combat.DamageMultiplier = FactorOn(combat.Target, kind);
        if (combat.AttackType == AttackType.Melee) commands.Hit(combat.Target, combat.Damage);
        else commands.Launch(new(combat.Target, combat.Damage, kind, entities.Transform[unit].Position, combat.ProjectileSpeed));
        combat.TriggerAttack = false;
        // UnitBrainIdleJob reads this to let the victim take revenge.
        combat.LastVictim = combat.Target;
    }

    float FactorOn(Entity target, WarriorType attacker)
    {
        // Barriers have a warrior type too, so they must be caught here first.
        if (entities.Has(target, With.AttackPoint) || entities.Has(target, With.Barrier)) return counters.GetDamageMultiplierAgainstWall(attacker);
        return entities.Has(target, With.WarriorType) ? counters.GetDamageMultiplier(attacker, entities.WarriorType[target].WarriorType) : 1;
    }
}
