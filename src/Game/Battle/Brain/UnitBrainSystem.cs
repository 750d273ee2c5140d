namespace Qel.Battle;

/// <summary>
/// Decides for every fighter whether he stands, walks, follows or attacks. Each pass sees what those before it have done,
/// so one step can take a fighter from idle to the attack and back.
/// </summary>
sealed class UnitBrainSystem(EntityStore entities, BattleStatus status, CommandBuffer commands, CounterTable counters, float length)
{
    readonly UnitBrainIdleJob idle = new(entities, length);
    readonly UnitBrainFollowJob follow = new(entities);
    readonly UnitBrainAttackJob attack = new(entities, commands, counters);

    public void Update(double now, float seconds)
    {
        idle.Run(status.FarthestEnemyZPosition);
        follow.Run(now);
        attack.Run();
        UnitBrainFacingJob.Run(entities, seconds);
        bool isAnyoneMarching = UnitBrainGroupStopJob.Run(entities);
        if (!isAnyoneMarching) return; // as always today: all go from idle to the fight and back
        UnitBrainMoveJob.Run(entities);
        UnitBrainSmartStopJob.Run(entities);
    }
}

/// <summary>Turns units that have reached their destination from Move to Idle.</summary>
static class UnitBrainMoveJob
{
    public static void Run(EntityStore entities)
    {
        foreach (var unit in entities.All(With.Brain))
            if (entities.Brain[unit].State == UnitBrainState.Move && entities.Body[unit].IsStopped) entities.Brain[unit].State = UnitBrainState.Idle;
    }
}

static class UnitBrainFacingJob
{
    public static void Run(EntityStore entities, float seconds)
    {
        foreach (var unit in entities.All(With.Brain))
        {
            if (entities.Brain[unit].State != UnitBrainState.Attack) continue;
            ref var transform = ref entities.Transform[unit];
            transform.TurnTowards(entities.Transform[entities.Combat[unit].Target].Position - transform.Position, seconds * AgentLocomotion.AngularSpeed);
        }
    }
}

/// <summary>Stops a moving unit early when an idle friend stands near by who had nearly the same destination.</summary>
static class UnitBrainSmartStopJob
{
    const float Radius = 1.5f;

    public static void Run(EntityStore entities)
    {
        foreach (var unit in entities.All(With.Brain))
        {
            if (entities.Brain[unit].State != UnitBrainState.Move || !HasCompany(entities, unit)) continue;
            entities.Brain[unit].State = UnitBrainState.Idle;
            entities.Body[unit].Stop();
        }
    }

    static bool HasCompany(EntityStore entities, Entity unit)
    {
        foreach (var other in entities.All(With.Brain))
            if (entities.Brain[other].State == UnitBrainState.Idle && entities.Unit[other].Owner == entities.Unit[unit].Owner
                && Vector3.Distance(entities.Transform[other].Position, entities.Transform[unit].Position) <= Radius
                && Vector3.Distance(entities.Body[other].Destination, entities.Body[unit].Destination) <= Radius) return true;
        return false;
    }
}

/// <summary>Lets units that are idle or on a march stop behind friends. Only those who are after somebody push their way in.</summary>
static class UnitBrainGroupStopJob
{
    /// <returns>Whether somebody is on a march.</returns>
    public static bool Run(EntityStore entities)
    {
        bool isAnyoneMarching = false;
        foreach (var unit in entities.All(With.Brain))
        {
            var state = entities.Brain[unit].State;
            entities.Body[unit].GroupStop = state is UnitBrainState.Idle or UnitBrainState.Move;
            isAnyoneMarching |= state == UnitBrainState.Move;
        }
        return isAnyoneMarching;
    }
}
