/*
 * Chooses targets for idle units. Run first gathers all who can be attacked into one index for
 * each side, so that each search only looks at the cells around a unit. Whoever finds a target is
 * handed to UnitBrainFollowJob through Follow and the brain state; the others wander and stay
 * idle, so they look again in the next run. Units on a spline neither seek nor are sought.
 */
using Qel.Data;

namespace Qel.Battle;

/// <summary>Lets idle units look for somebody to attack. If there is nobody, an orc marches on and a defender goes back to his post.</summary>
sealed class UnitBrainIdleJob(EntityStore entities, float length)
{
    const float Cell = 4, WideSearch = 40, Stride = 10;
    const int Revenge = 4;

    /// <param name="Kind">None for an attack point, which suits everybody.</param>
    readonly record struct Candidate(Vector3 Position, Entity Entity, WarriorType Kind, int Priority, Entity LastVictim);

    /// <summary>
    /// Both are kept from run to run and emptied in Gather.
    /// </summary>
    readonly SpatialIndex<Candidate> orcs = new(Cell, length), humans = new(Cell, length);

    public void Run(float farthest)
    {
        Gather();
        foreach (var unit in entities.All(With.Brain, without: With.MoveAlongSpline))
        {
            ref var brain = ref entities.Brain[unit];
            if (brain.State != UnitBrainState.Idle) continue;
            var target = FindTarget(unit, farthest);
            if (target == default)
            {
                Wander(unit);
                continue;
            }
            entities.Follow[unit].Target = target;
            brain.State = UnitBrainState.Follow;
        }
    }

    void Gather()
    {
        orcs.Clear();
        humans.Clear();
        foreach (var entity in entities.All(With.Unit, without: With.MoveAlongSpline))
        {
            // An attack point stands for its wall, so the points of a locked fort are left out
            // until the lock is gone.
            if (entities.Has(entities.VictimOf(entity), With.LockedEnemy)) continue;
            var kind = entities.Has(entity, With.WarriorType) ? entities.WarriorType[entity] : default;
            var victim = entities.Has(entity, With.Combat) ? entities.Combat[entity].LastVictim : default;
            var at = entities.Transform[entity].Position;
            (entities.Unit[entity].Owner == FactionId.Orc ? orcs : humans).Add(at, new(at, entity, kind.WarriorType, kind.Priority, victim));
        }
        orcs.Sort();
        humans.Sort();
    }

    /// <summary>Finds whom a unit attacks. One takes the place of the best so far only if he is nearer and no less important.</summary>
    Entity FindTarget(Entity unit, float farthest)
    {
        ref readonly var combat = ref entities.Combat[unit];
        var at = entities.Transform[unit].Position;
        var enemies = entities.Unit[unit].Owner == FactionId.Orc ? humans : orcs;
        Entity best = default;
        int priority = 0;
        float nearest = float.MaxValue;
        // Past the farthest enemy the usual radius may hold nobody, so the search widens to 40. If
        // farthest is float.MinValue, everybody searches that wide.
        foreach (var line in enemies.Around(at, at.Z > farthest ? WideSearch : combat.AggressionRadius))
            foreach (ref readonly var other in line)
            {
                float distance = Vector3.DistanceSquared(at, other.Position);
                // Squared distances are enough to compare. A kind with any flag outside TargetType
                // is ruled out, while None has no flags and passes.
                if (distance >= nearest || (other.Kind & ~combat.TargetType) != 0) continue;
                // Whoever last struck this unit counts as 4, whatever his own priority.
                int importance = other.LastVictim == unit ? Revenge : other.Priority;
                // With a best of priority 2 at a squared distance of 9, one at 4 with priority 1
                // is refused, and one at 4 with priority 2 takes its place.
                if (importance >= priority)
                {
                    best = other.Entity;
                    priority = importance;
                    nearest = distance;
                }
            }
        return best;
    }

    void Wander(Entity entity)
    {
        ref var body = ref entities.Body[entity];
        ref var transform = ref entities.Transform[entity];
        var unit = entities.Unit[entity];
        if (unit.Owner == FactionId.Orc)
        {
            // The goal is set anew from where he stands, so it stays 10 ahead for as long as he is
            // idle.
            body.SetDestination(transform.Position + new Vector3(0, 0, Stride));
            return;
        }
        body.SetDestination(unit.StartPos);
        // Over the last unit of his way the defender turns back to his first heading. With 0.25
        // left the share is 0.75; at 0 or less he is there and the turning ends.
        float left = body.RemainingDistance - AgentLocomotion.StoppingDistance;
        if (left is > 0 and < 1) transform.TurnTowards(unit.StartRotation, 1 - left);
    }
}
