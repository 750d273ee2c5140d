namespace Qel.Battle;

/// <summary>Lets every hit be seen once.</summary>
sealed class FlashSystem(EntityStore entities)
{
    /// <summary>Called with who was hit, where, and how hard. A wall is hit at one of its attack points.</summary>
    public event Action<BaseAuthoring, Vector3, float>? OnHit;

    public void Update(double now)
    {
        foreach (var target in entities.All(With.OnHitTrigger))
        {
            entities.Remove(target, With.OnHitTrigger);
            if (entities.Object[entities.VictimOf(target)] is not { } victim) continue;
            victim.Flash.SetFlash(now);
            OnHit?.Invoke(victim, entities.Transform[target].Position, entities.OnHit[target].Damage);
        }
    }
}

/// <summary>Takes off the field whatever has been struck down.</summary>
sealed class UnitDeathSystem(EntityStore entities)
{
    public event Action<BaseAuthoring>? OnDead;

    public void Update()
    {
        foreach (var entity in entities.All(With.UnitDead))
        {
            var fallen = entities.Object[entity]!;
            fallen.SetDead();
            OnDead?.Invoke(fallen);
        }
    }
}

/// <summary>The fort comes last: it can be attacked when all else that must fall has fallen.</summary>
static class EnableLockedEnemySystem
{
    public static void Update(EntityStore entities, CommandBuffer commands)
    {
        if (entities.Any(With.RequireKill, without: With.LockedEnemy)) return;
        foreach (var enemy in entities.All(With.RequireKill | With.LockedEnemy)) commands.Unlock(enemy);
    }
}

/// <summary>Says when a wave is cleared. Only the battle's manager takes that back.</summary>
static class BattleStatusSystem
{
    public static void Update(EntityStore entities, BattleStatus status)
    {
        if (status.IsEnabled && !entities.Any(With.RequireKill)) status.IsWaveCleared = true;
    }
}
