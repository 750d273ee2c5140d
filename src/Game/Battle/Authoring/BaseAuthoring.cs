namespace Qel.Battle;

/// <summary>
/// Something on the field that can fall. It makes its entity, and keeps what only those who look at it need to know.
/// Until it is activated it is to be seen, but takes no part.
/// </summary>
abstract class BaseAuthoring
{
    readonly LocalTransform start;

    protected BaseAuthoring(BattleWorld world, With components, LocalTransform start, AgentShape shape, float life)
    {
        World = world;
        this.start = start;
        Entity = Entities.Create(components | With.Life | With.Shape | With.Disabled, start.Position, start.Heading);
        Entities.Object.Add(Entity, this);
        Entities.Shape.Add(Entity, shape);
        Entities.Life.Add(Entity, new(life, life));
        Entities.Unit.Add(Entity, new(FactionId.Human, start.Position, start.Heading));
    }

    public Entity Entity { get; }
    public FlashOnHit Flash { get; } = new();
    /// <summary>When it fell or left, in the time of its world.</summary>
    public double? GoneAt { get; private set; }
    public LocalTransform Transform => Entities.Transform[Entity];
    public UnitLife Life => Entities.Life[Entity];
    public bool IsActive => Entities.IsEnabled(Entity);
    /// <summary>Whether it must fall before its wave is cleared.</summary>
    public bool IsRequired => Entities.Has(Entity, With.RequireKill);
    protected BattleWorld World { get; }
    protected EntityStore Entities => World.Entities;

    public virtual void Activate() => Entities.Remove(Entity, With.Disabled);

    public virtual void SetDead()
    {
        Entities.Add(Entity, With.Disabled);
        GoneAt = World.ElapsedTime;
    }

    /// <summary>Has it fall at the next occasion, whatever life it has left.</summary>
    public void Doom()
    {
        if (!IsActive) return;
        Entities.Life[Entity].Life = 0;
        Entities.Add(Entity, With.UnitDead);
    }

    /// <summary>Stands again where it stood at first, unharmed.</summary>
    public virtual void Resurrect()
    {
        Entities.Remove(Entity, With.UnitDead | With.OnHitTrigger);
        Entities.Life[Entity].Life = Life.MaxLife;
        Entities.Transform[Entity] = start;
        GoneAt = null;
        Activate();
    }
}

/// <summary>What is hit lights up. Hits in a row make that last longer.</summary>
sealed class FlashOnHit
{
    const float FlashTime = 0.07f, Longest = 0.15f;
    double until;

    public double LastHit { get; private set; } = double.NegativeInfinity;

    public bool IsLit(double now) => now < until;

    public void SetFlash(double now)
    {
        LastHit = now;
        until = Math.Min(Math.Max(until, now) + FlashTime, now + Longest); // or a fort would stay white for as long as the siege lasts
    }
}
