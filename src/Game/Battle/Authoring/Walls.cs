using Art.Battle;
using Qel.Data;

namespace Qel.Battle;

/// <summary>Something that closes the lane, with attack points before it and perhaps two guards on it. They all go when it falls.</summary>
abstract class WallAuthoring : BaseAuthoring
{
    const float PointRadius = 0.5f;
    readonly Entity[] points;

    /// <param name="depth">How far its front is from its middle.</param>
    /// <param name="guards">What each does with a hit. There are none for 0.</param>
    protected WallAuthoring(BattleWorld world, With more, float z, float depth, float height, float life, int pointCount, float guards)
        : base(world, more | With.ObstacleLocomotion | With.RequireKill, new(new(0, 0, z), MathF.PI), new(depth, Lane.Width / 2), life)
    {
        points = [.. Enumerable.Range(0, pointCount).Select(number => AddPoint(new(((number + 0.5f) / pointCount - 0.5f) * Lane.Width, 0, z - depth)))];
        Defenders = guards > 0 ? [Guard(-Lane.GuardSide), Guard(Lane.GuardSide)] : [];

        UnitAuthoring Guard(float x) => UnitAuthoring.Guard(world, guards, new(x, height, z - depth + 0.8f));
    }

    public UnitAuthoring[] Defenders { get; }

    Entity AddPoint(Vector3 at)
    {
        var point = Entities.Create(With.Unit | With.AttackPoint | With.Life | With.Shape | With.Disabled, at);
        Entities.Unit.Add(point, new(FactionId.Human, at, 0));
        Entities.Shape.Add(point, new(PointRadius));
        Entities.AttackPoint.Add(point, new(Entity));
        return point;
    }

    public override void Activate()
    {
        base.Activate();
        foreach (var point in points) Entities.Remove(point, With.Disabled);
    }

    public override void SetDead()
    {
        base.SetDead();
        foreach (var point in points) Entities.Add(point, With.Disabled);
        foreach (var guard in Defenders) guard.Doom();
    }
}

/// <summary>A gate across the lane. Its doors can be attacked, too, which is harder than to go at the wall beside them.</summary>
sealed class GateAuthoring : WallAuthoring
{
    public GateAuthoring(BattleWorld world, float z, float health, float guards)
        : base(world, With.Unit | With.WarriorType, z, depth: 0.8f, Lane.GateHeight, health, pointCount: 3, guards) =>
        Entities.WarriorType.Add(Entity, new(WarriorType.Fortification));
}

sealed class FortAuthoring(BattleWorld world, float z, float maxLife, float guards)
    : WallAuthoring(world, With.LockedEnemy, z, depth: 2.2f, Lane.FortHeight, maxLife, pointCount: 5, guards)
{
    /// <summary>Whether others must fall first.</summary>
    public bool IsLocked => Entities.Has(Entity, With.LockedEnemy);

    public override void Resurrect()
    {
        base.Resurrect();
        Entities.Add(Entity, With.LockedEnemy);
    }
}

/// <summary>A piece of a fence across the lane. When one falls, the others of its group go with it.</summary>
sealed class BarrierAuthoring : BaseAuthoring
{
    public const int InGroup = 5;
    const float Width = Lane.Width / InGroup;
    const With Barrier = With.Unit | With.WarriorType | With.Barrier | With.ObstacleLocomotion | With.RequireKill;
    readonly BarrierAuthoring[] group;

    BarrierAuthoring(BattleWorld world, Vector3 at, int level, BarrierAuthoring[] group)
        : base(world, Barrier, new(at, MathF.PI), new(0.5f, Width / 2), world.Stats.BarrierHp.Nearest(level - 1))
    {
        this.group = group;
        Level = level;
        Entities.WarriorType.Add(Entity, new(WarriorType.Barrier));
    }

    public int Level { get; }

    public static BarrierAuthoring[] Group(BattleWorld world, float z, int level)
    {
        var group = new BarrierAuthoring[InGroup];
        for (int i = 0; i < InGroup; i++) group[i] = new(world, new((i + 0.5f) * Width - Lane.Width / 2, 0, z), level, group);
        return group;
    }

    public override void SetDead()
    {
        base.SetDead();
        foreach (var barrier in group) barrier.Doom();
    }
}

enum ResourceTowerType { Gold, Elixir }

/// <summary>A tower that need not fall, but pays for every blow.</summary>
sealed class ResourceTowerAuthoring : BaseAuthoring
{
    public ResourceTowerAuthoring(BattleWorld world, ResourceTowerType type, Vector3 at, float maxLife)
        : base(world, With.Unit | With.WarriorType | With.ObstacleLocomotion, new(at, MathF.PI), new(1), maxLife)
    {
        ResourceType = type;
        Entities.WarriorType.Add(Entity, new(WarriorType.Fortification));
    }

    public ResourceTowerType ResourceType { get; }
}
