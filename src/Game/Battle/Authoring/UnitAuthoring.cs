/*
 * Makes the entity of a fighter, with all the components that the brain jobs read and change. Orc,
 * Defender and Guard are the ways in: they choose side, stats and extra flags, and the private
 * constructor does the rest. The object itself keeps only what stays fixed, and whether he has
 * returned; his state in the fight lives in the entity store.
 */
using Qel.Data;

namespace Qel.Battle;

/// <summary>A fighter of either side.</summary>
sealed class UnitAuthoring : BaseAuthoring
{
    const float WindUp = 0.4f, ArrowSpeed = 20, LoafSpeed = 12, GuardRange = 12, GuardSpeed = 0.5f;
    /// <summary>
    /// Locomotion and RequireKill are left to the factories. Orcs can walk but do not hold up a
    /// wave, defenders do both, and guards on a wall do neither.
    /// </summary>
    const With Fighter = With.Unit | With.Brain | With.Combat | With.WarriorType;

    /// <summary>
    /// Orcs face up the lane with heading 0, and humans face them, turned by half a circle.
    /// </summary>
    UnitAuthoring(BattleWorld world, FactionId owner, WarriorData warrior, Stat stat, Vector3 at, With more)
        : base(world, Fighter | more, new(at, owner == FactionId.Orc ? 0 : MathF.PI), new(warrior.WarriorType.Radius), stat.Hp)
    {
        Owner = owner;
        WarriorData = warrior;
        BornAt = world.ElapsedTime;
        // The base class enters every entity as human, so the owner is replaced here, while the
        // start position and heading stay. Without this, orcs would be sought among the humans.
        Entities.Unit[Entity] = Entities.Unit[Entity] with { Owner = owner };
        Entities.WarriorType.Add(Entity, new(Kind));
        Entities.Locomotion.Add(Entity, new(stat.MoveSpeed));
        // Speed of shots is filled in for everybody, but a blow at close range makes no use of it.
        Entities.Combat.Add(Entity, new()
        {
            AttackType = Kind is WarriorType.Archer or WarriorType.Catapult or WarriorType.FortDefender ? AttackType.Range : AttackType.Melee,
            TargetType = WarriorType.All,
            DamageBase = stat.Damage,
            AggressionRadius = stat.AggressionRadius,
            Range = stat.Range,
            AttackSpeed = stat.AttackSpeed,
            BaseWindupTime = WindUp,
            ProjectileSpeed = Kind == WarriorType.Catapult ? LoafSpeed : ArrowSpeed,
        });
        Entities.Animator.Add(Entity, new(0, 0, AttackStart: double.NegativeInfinity));
        Entities.Brain.Add(Entity, default);
        Entities.Follow.Add(Entity, default);
        Entities.Body.Add(Entity, default);
        Entities.Body[Entity].Stop();
    }

    public FactionId Owner { get; }
    /// <summary>What kind of fighter it is, and of which level. For an orc, it is the warrior of the barracks for whom he stands.</summary>
    public WarriorData WarriorData { get; }
    public WarriorType Kind => WarriorData.WarriorType;
    /// <summary>
    /// Defenders and guards keep level 1; only Orc sets another.
    /// </summary>
    public int WeaponLevel { get; private init; } = 1;
    public bool IsFortDefender => Kind == WarriorType.FortDefender;
    /// <summary>Whether he is only there to try things out, and belongs to no barracks.</summary>
    public bool IsFree { get; private init; }
    /// <summary>Whether he has left the field on his own feet.</summary>
    public bool HasReturned { get; private set; }
    public double BornAt { get; }

    public static UnitAuthoring Orc(BattleWorld world, WarriorData warrior, int weaponLevel, Vector3 at, bool isFree = false) =>
        new(world, FactionId.Orc, warrior, world.Stats.StatOf(warrior.WarriorType, warrior.Level, weaponLevel), at, With.Locomotion)
        {
            WeaponLevel = weaponLevel,
            IsFree = isFree,
        };

    public static UnitAuthoring Defender(BattleWorld world, WarriorType kind, int level, Vector3 at) =>
        new(world, FactionId.Human, new(0, kind, level), world.Stats.StatOf(kind, level, weaponLevel: 1), at, With.Locomotion | With.RequireKill);

    /// <summary>Stands on a wall, where nobody can get at him.</summary>
    public static UnitAuthoring Guard(BattleWorld world, float damage, Vector3 at) =>
        new(world, FactionId.Human, new(0, WarriorType.FortDefender, 1), new(100, damage, GuardSpeed, GuardRange, 0, GuardRange), at, With.Nothing);

    /// <summary>
    /// Leaves through SetDead, which disables him and notes the time, but does not mark him
    /// UnitDead. HasReturned tells this from a fall.
    /// </summary>
    public void ReturnForNextWave()
    {
        HasReturned = true;
        SetDead();
    }

    /// <summary>
    /// The base class brings back life, place and activity. The rest clears what was going on when
    /// he fell: a half-done wind-up would otherwise strike at his old target, and his old way would
    /// lead him off. Idle makes him look for somebody anew.
    /// </summary>
    public override void Resurrect()
    {
        base.Resurrect();
        ref var combat = ref Entities.Combat[Entity];
        combat.IsWindingUp = combat.HasCalculatedEndWindupTime = combat.TriggerAttack = false;
        Entities.Brain[Entity].State = UnitBrainState.Idle;
        Entities.Body[Entity].Stop();
    }
}
