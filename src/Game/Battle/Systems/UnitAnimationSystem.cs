namespace Qel.Battle;

/// <summary>Times every attack, seen or unseen: only here a wind-up ends.</summary>
sealed class UnitAnimationSystem(EntityStore entities)
{
    /// <summary>Seconds of an attack's clip, and from one blow to the next wind-up, at attack speed 1.</summary>
    public const float AttackCycle = 1;

    /// <summary>Called with the unit that strikes or shoots.</summary>
    public event Action<Entity>? OnRelease;

    public void Update(double now, float seconds)
    {
        foreach (var unit in entities.All(With.Brain))
        {
            ref var animator = ref entities.Animator[unit];
            animator.MovementSpeed = entities.Body[unit].Velocity.Length();
            animator.Walked += animator.MovementSpeed * seconds;
            if (entities.Brain[unit].State == UnitBrainState.Attack) WindUp(unit, now);
        }
    }

    void WindUp(Entity unit, double now)
    {
        ref var combat = ref entities.Combat[unit];
        if (!combat.IsWindingUp || !combat.IsFinished(now)) return;
        if (!combat.HasCalculatedEndWindupTime)
        {
            combat.HasCalculatedEndWindupTime = true;
            combat.EndWindUpTime = combat.StartWindUpTime + combat.BaseWindupTime / combat.AttackSpeed;
            entities.Animator[unit].AttackStart = combat.StartWindUpTime;
        }
        else if (now >= combat.EndWindUpTime)
        {
            combat.IsWindingUp = false;
            combat.HasCalculatedEndWindupTime = false;
            combat.TriggerAttack = true;
            combat.NextAttackTime = now + AttackCycle / combat.AttackSpeed;
            OnRelease?.Invoke(unit);
        }
    }
}
