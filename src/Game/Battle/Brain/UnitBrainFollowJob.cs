namespace Qel.Battle;

/// <summary>Lets units that have a target walk up to it, and wind up as soon as they are there and ready.</summary>
sealed class UnitBrainFollowJob(EntityStore entities)
{
    public void Run(double now)
    {
        foreach (var unit in entities.All(With.Brain, without: With.MoveAlongSpline))
            if (entities.Brain[unit].State == UnitBrainState.Follow) Follow(unit, now);
    }

    void Follow(Entity unit, double now)
    {
        ref var state = ref entities.Brain[unit];
        ref var body = ref entities.Body[unit];
        ref var combat = ref entities.Combat[unit];
        ref var follow = ref entities.Follow[unit];
        if (!entities.IsEnabled(follow.Target))
        {
            GiveUp(unit);
            return;
        }
        var goal = entities.Transform[follow.Target].Position;
        var way = goal - entities.Transform[unit].Position;
        float radius = entities.Shape[unit].Radius, reach = radius + entities.Shape[follow.Target].Radius + combat.Range;
        if (way.LengthSquared() > reach * reach)
        {
            body.SetDestination(goal - Vector3.Normalize(way) * 2 * radius);
            Reconsider(unit);
            return;
        }
        if (!combat.IsWindingUp && combat.IsFinished(now))
        {
            combat.Target = follow.Target;
            combat.IsWindingUp = true;
            combat.StartWindUpTime = now;
        }
        state.State = UnitBrainState.Attack;
        body.Stop();
    }

    /// <summary>Nobody waits for ever for somebody whom he cannot get at. An orc turns on the wall between them, a defender looks round anew.</summary>
    void Reconsider(Entity unit)
    {
        var wall = entities.Body[unit].Blocker;
        ref var follow = ref entities.Follow[unit];
        if (!entities.Has(unit, With.Locomotion)) GiveUp(unit);
        else if (!entities.IsEnabled(wall) || entities.VictimOf(follow.Target) == wall) return;
        else if (entities.Unit[unit].Owner == FactionId.Human) GiveUp(unit);
        else if (entities.Has(wall, With.Unit)) follow.Target = wall;
    }

    void GiveUp(Entity unit)
    {
        entities.Brain[unit].State = UnitBrainState.Idle;
        entities.Body[unit].Stop();
    }
}
