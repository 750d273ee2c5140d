using Engine.Geometry;

namespace Qel.Battle;

/// <summary>Flies every shot in a bow after its target, and lets it hit when it is there.</summary>
sealed class UpdateProjectileSystem(EntityStore entities)
{
    const float Near = 0.25f, Rise = 2;
    readonly CommandBuffer commands = new(entities);

    public void Update(float seconds)
    {
        foreach (var entity in entities.All(With.Projectile, without: With.ProjectileDestroy))
            if (!Fly(entity, seconds)) entities.Add(entity, With.ProjectileDestroy);
        commands.Playback();
    }

    /// <returns>Whether it is still in the air.</returns>
    bool Fly(Entity entity, float seconds)
    {
        ref var shot = ref entities.Projectile[entity];
        if (!entities.CanBeHit(shot.Target)) return false;
        ref var transform = ref entities.Transform[entity];
        var goal = entities.Transform[shot.Target].Position;
        if (Vector3.Distance(transform.Position, goal) <= Near || shot.Progress >= 1)
        {
            commands.Hit(shot.Target, shot.Damage);
            return false;
        }
        shot.ElapsedTime += seconds;
        shot.Progress = MathF.Min(1, shot.ElapsedTime * shot.ProjectileSpeed / Vector3.Distance(shot.StartPos, goal));
        transform.Position = Spline.Bow(shot.StartPos, goal, (transform.Position + goal) / 2 + new Vector3(0, Rise, 0), shot.Progress);
        return true;
    }
}

static class ProjectileDestroySystem
{
    public static void Update(EntityStore entities)
    {
        foreach (var shot in entities.All(With.ProjectileDestroy)) entities.Destroy(shot);
    }
}
