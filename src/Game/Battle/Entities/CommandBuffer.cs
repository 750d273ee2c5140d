namespace Qel.Battle;

/// <summary>Changes that wait until a pass is over, so that all entities of a pass see the same others.</summary>
sealed class CommandBuffer(EntityStore entities)
{
    readonly List<(Entity Target, float Damage)> hits = new(256);
    readonly List<Entity> dead = new(64), unlocked = [];
    readonly List<Projectile> shots = new(128);

    /// <summary>Takes life at once. The feedback and the fall follow.</summary>
    public void Hit(Entity target, float damage)
    {
        var victim = entities.VictimOf(target);
        ref var life = ref entities.Life[victim];
        life.Life = MathF.Max(0, life.Life - damage);
        if (life.Life == 0) dead.Add(victim);
        hits.Add((target, damage));
    }

    public void Launch(in Projectile shot) => shots.Add(shot);

    public void Unlock(Entity enemy) => unlocked.Add(enemy);

    public void Playback()
    {
        foreach (var (target, damage) in hits)
        {
            entities.Add(target, With.OnHitTrigger);
            entities.OnHit.Add(target, new(damage));
        }
        foreach (var victim in dead) entities.Add(victim, With.UnitDead);
        foreach (var enemy in unlocked) entities.Remove(enemy, With.LockedEnemy);
        foreach (var shot in shots) entities.Projectile.Add(entities.Create(With.Projectile, shot.StartPos), shot);
        hits.Clear();
        dead.Clear();
        unlocked.Clear();
        shots.Clear();
    }
}
