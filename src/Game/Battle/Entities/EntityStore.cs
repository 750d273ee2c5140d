namespace Qel.Battle;

/// <summary>Somebody or something in a battle. The default is nobody. It stays nobody when its place in the store is taken by another.</summary>
readonly record struct Entity(int Index, int Version);

/// <summary>The components that an entity has, and its tags.</summary>
[Flags]
enum With
{
    Nothing = 0,
    Unit = 1 << 0, Brain = 1 << 1, Combat = 1 << 2, Life = 1 << 3, WarriorType = 1 << 4, Shape = 1 << 5, Locomotion = 1 << 6,
    AttackPoint = 1 << 7, Projectile = 1 << 8, OnHitTrigger = 1 << 9, MoveAlongSpline = 1 << 10,
    Barrier = 1 << 11, UnitDead = 1 << 12, LockedEnemy = 1 << 13, RequireKill = 1 << 14, ProjectileDestroy = 1 << 15,
    /// <summary>Stands in the way, and nobody can push it.</summary>
    ObstacleLocomotion = 1 << 16,
    /// <summary>Has fallen, or its wave has not begun. No query finds it.</summary>
    Disabled = 1 << 17,
    Exists = 1 << 18,
}

/// <summary>All entities of a battle, with an array for each component. Queries visit them in a fixed order, so fights repeat.</summary>
sealed class EntityStore
{
    readonly Stack<int> free = new(256);
    With[] parts = new With[64];
    int[] versions = new int[64];
    int count;

    public Column<LocalTransform> Transform { get; } = new();
    public Column<Unit> Unit { get; } = new();
    public Column<UnitBrain> Brain { get; } = new();
    public Column<UnitCombat> Combat { get; } = new();
    public Column<UnitFollow> Follow { get; } = new();
    public Column<UnitLife> Life { get; } = new();
    public Column<UnitWarriorType> WarriorType { get; } = new();
    public Column<UnitAnimator> Animator { get; } = new();
    public Column<AgentBody> Body { get; } = new();
    public Column<AgentShape> Shape { get; } = new();
    public Column<AgentLocomotion> Locomotion { get; } = new();
    public Column<AttackPointData> AttackPoint { get; } = new();
    public Column<Projectile> Projectile { get; } = new();
    public Column<OnHitTrigger> OnHit { get; } = new();
    public Column<MoveAlongSpline> Ride { get; } = new();
    /// <summary>What it stands for, if it can fall.</summary>
    public Column<BaseAuthoring?> Object { get; } = new();

    /// <summary>Makes an entity. Not to be called while a reference into a column is held: columns move when they grow.</summary>
    public Entity Create(With components, Vector3 position, float heading = 0)
    {
        if (!free.TryPop(out int index)) index = count++;
        if (index == parts.Length) Grow();
        parts[index] = components | With.Exists;
        var entity = new Entity(index, ++versions[index]);
        Transform.Add(entity, new(position, heading));
        return entity;
    }

    public void Destroy(Entity entity)
    {
        if (!Has(entity, With.Exists)) return;
        parts[entity.Index] = With.Nothing;
        free.Push(entity.Index);
    }

    public bool Has(Entity entity, With components) => versions[entity.Index] == entity.Version && (parts[entity.Index] & components) == components;
    public bool IsEnabled(Entity entity) => Has(entity, With.Exists) && !Has(entity, With.Disabled);
    public void Add(Entity entity, With components) => parts[entity.Index] |= components;
    public void Remove(Entity entity, With components) => parts[entity.Index] &= ~components;

    /// <summary>The entity that takes a hit: an attack point passes it on to its gate or fort.</summary>
    public Entity VictimOf(Entity target) => Has(target, With.AttackPoint) ? AttackPoint[target].Parent : target;

    public bool CanBeHit(Entity target) => IsEnabled(target) && Has(target, With.Life) && Life[VictimOf(target)].Life > 0;

    public Query All(With components, With without = With.Nothing) => new(this, components | With.Exists, without | With.Disabled);

    public bool Any(With components, With without = With.Nothing) => All(components, without).MoveNext();

    void Grow()
    {
        Array.Resize(ref parts, parts.Length * 2);
        Array.Resize(ref versions, parts.Length);
    }

    public struct Query(EntityStore store, With wanted, With unwanted)
    {
        int index = -1;

        public readonly Entity Current => new(index, store.versions[index]);
        public readonly Query GetEnumerator() => this;

        public bool MoveNext()
        {
            while (++index < store.count)
                if ((store.parts[index] & (wanted | unwanted)) == wanted) return true;
            return false;
        }
    }
}

/// <summary>One component of all entities. It holds nothing of meaning for those that lack it.</summary>
sealed class Column<T>
{
    T[] items = new T[64];

    public ref T this[Entity entity] => ref items[entity.Index];

    public void Add(Entity entity, in T value)
    {
        if (entity.Index >= items.Length) Array.Resize(ref items, entity.Index * 2);
        items[entity.Index] = value;
    }
}
