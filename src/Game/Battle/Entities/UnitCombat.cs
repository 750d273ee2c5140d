using Qel.Data;

namespace Qel.Battle;

/// <summary>
/// How a unit fights, and how far its attack has come. The brain begins a wind-up, the animation ends it
/// and raises <see cref="TriggerAttack"/>, and the brain deals the blow.
/// </summary>
struct UnitCombat
{
    public required AttackType AttackType { get; init; }
    /// <summary>The kinds that it may pick.</summary>
    public required WarriorType TargetType { get; init; }
    public required float DamageBase { get; init; }
    public required float AggressionRadius { get; init; }
    /// <summary>How far it can hit, from its own edge to the other's.</summary>
    public required float Range { get; init; }
    /// <summary>2 makes wind-up and pause half as long.</summary>
    public required float AttackSpeed { get; init; }
    public required float BaseWindupTime { get; init; }
    public float ProjectileSpeed { get; init; }

    public Entity Target { get; set; }
    /// <summary>The last unit that it has hit, which prefers it as a target from then on.</summary>
    public Entity LastVictim { get; set; }
    public bool IsWindingUp { get; set; }
    public bool HasCalculatedEndWindupTime { get; set; }
    public bool TriggerAttack { get; set; }
    public double StartWindUpTime { get; set; }
    public double EndWindUpTime { get; set; }
    public double NextAttackTime { get; set; }
    public float DamageMultiplier { get; set; }

    public readonly float Damage => DamageBase * DamageMultiplier;

    public readonly bool IsFinished(double time) => time >= NextAttackTime;
}
