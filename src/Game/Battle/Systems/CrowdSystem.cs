using Art.Battle;

namespace Qel.Battle;

/// <summary>
/// Moves the fighters. They steer round those who stand in their way and jostle where that is not enough;
/// who stands gives way less than who walks. Walls and towers never give way.
/// </summary>
sealed class CrowdSystem(EntityStore entities, float length)
{
    const float Cell = 1.5f, Lookahead = 0.5f, Swerve = 1.6f, Stiffness = 0.4f, HardestPush = 0.12f, Firmness = 0.15f;

    readonly record struct Walker(Vector2 At, float Radius, bool IsStopped, Entity Entity);

    readonly SpatialIndex<Walker> walkers = new(Cell, length);
    readonly List<(Vector2 At, AgentShape Shape, Entity Entity)> obstacles = new(32);
    float widest;

    public void Update(float seconds)
    {
        Gather();
        foreach (ref readonly var walker in walkers.All) Move(walker, seconds);
    }

    /// <summary>Notes where everybody is before the step. All move by that, so that the order gives nobody an advantage.</summary>
    void Gather()
    {
        walkers.Clear();
        obstacles.Clear();
        widest = 0;
        foreach (var unit in entities.All(With.Locomotion, without: With.MoveAlongSpline))
        {
            var at = entities.Transform[unit].Position;
            widest = MathF.Max(widest, entities.Shape[unit].Radius);
            walkers.Add(at, new(Flat(at), entities.Shape[unit].Radius, entities.Body[unit].IsStopped, unit));
        }
        walkers.Sort();
        foreach (var obstacle in entities.All(With.ObstacleLocomotion))
            obstacles.Add((Flat(entities.Transform[obstacle].Position), entities.Shape[obstacle], obstacle));
    }

    void Move(in Walker me, float seconds)
    {
        ref var body = ref entities.Body[me.Entity];
        ref var transform = ref entities.Transform[me.Entity];
        var way = Flat(body.Destination) - me.At;
        body.RemainingDistance = way.Length();
        if (body.RemainingDistance <= AgentLocomotion.StoppingDistance) body.Stop();
        var ahead = body.IsStopped ? default : way / body.RemainingDistance;
        var (push, swerve) = Meet(me, transform.Position, ahead, ref body);
        if (!body.IsStopped)
        {
            float speed = MathF.Min(entities.Locomotion[me.Entity].Speed, 1 + body.RemainingDistance * 4);
            var wanted = Vector2.Normalize(ahead + Aside(ahead) * Math.Clamp(swerve + SwerveAtTowers(me, ahead), -Swerve, Swerve)) * speed;
            var velocity = Flat(body.Velocity) + Limit(wanted - Flat(body.Velocity), AgentLocomotion.Acceleration * seconds);
            body.Velocity = new(velocity.X, 0, velocity.Y);
            transform.TurnTowards(body.Velocity, seconds * AgentLocomotion.AngularSpeed);
        }
        var at = KeepOut(me.At + Flat(body.Velocity) * seconds + Limit(push, HardestPush), me.Radius, ref body);
        float side = Lane.Width / 2 - me.Radius;
        transform.Position = new(Math.Clamp(at.X, -side, side), 0, Math.Clamp(at.Y, -1, length));
    }

    /// <returns>How he is pushed, and how far he wants to step aside.</returns>
    (Vector2 Push, float Swerve) Meet(in Walker me, Vector3 at, Vector2 ahead, ref AgentBody body)
    {
        Vector2 push = default;
        float swerve = 0, margin = body.IsStopped ? 0 : Lookahead;
        foreach (var line in walkers.Around(at, me.Radius + widest + margin))
            foreach (ref readonly var other in line)
            {
                var apart = me.At - other.At;
                float touching = me.Radius + other.Radius, squared = apart.LengthSquared();
                if (squared >= (touching + margin) * (touching + margin) || other.Entity == me.Entity) continue;
                float distance = MathF.Sqrt(squared);
                var away = distance > 0.001f ? apart / distance : Scatter(me.Entity);
                if (distance < touching) push += away * (touching - distance) * Stiffness * (me.IsStopped && !other.IsStopped ? Firmness : 1);
                if (!other.IsStopped) continue;
                swerve += SwerveAt(away, ahead);
                if (body.GroupStop && Vector2.Distance(other.At, Flat(body.Destination)) < other.Radius) body.Stop();
            }
        return (push, swerve);
    }

    float SwerveAtTowers(in Walker me, Vector2 ahead)
    {
        foreach (var (at, shape, _) in obstacles)
            if (shape.HalfWidth == 0 && Vector2.Distance(me.At, at) < me.Radius + shape.Radius + Lookahead)
                // Always by the inner side, as there is no room at the outer one.
                return Vector2.Dot(at - me.At, ahead) > 0 ? Swerve * MathF.Sign(-at.X * Aside(ahead).X) : 0;
        return 0;
    }

    Vector2 KeepOut(Vector2 at, float radius, ref AgentBody body)
    {
        body.Blocker = default;
        foreach (var (middle, shape, entity) in obstacles)
        {
            var nearest = middle with { X = Math.Clamp(at.X, middle.X - shape.HalfWidth, middle.X + shape.HalfWidth) };
            float distance = Vector2.Distance(at, nearest), touching = radius + shape.Radius;
            if (distance >= touching) continue;
            at = nearest + (distance > 0.001f ? (at - nearest) / distance : -Vector2.UnitY) * touching;
            if (shape.HalfWidth > 0 && (body.Destination.Z - middle.Y) * (at.Y - middle.Y) < 0) body.Blocker = entity;
        }
        return at;
    }

    /// <summary>The more somebody is straight ahead, the more one steps to the side on which one already is.</summary>
    static float SwerveAt(Vector2 away, Vector2 ahead) => MathF.Max(0, -Vector2.Dot(away, ahead)) * (Vector2.Dot(away, Aside(ahead)) < 0 ? -Swerve : Swerve);

    /// <summary>The way out for somebody who stands on the very same spot as another. Everybody has a different one.</summary>
    static Vector2 Scatter(Entity entity) => new(MathF.Sin(entity.Index * 2.4f), MathF.Cos(entity.Index * 2.4f));

    static Vector2 Aside(Vector2 ahead) => new(ahead.Y, -ahead.X);
    static Vector2 Flat(Vector3 at) => new(at.X, at.Z);
    static Vector2 Limit(Vector2 way, float most) => way.LengthSquared() > most * most ? Vector2.Normalize(way) * most : way;
}
