using Qel.Data;

namespace Qel.Battle;

enum FactionId { Orc, Human }

enum AttackType { Melee, Range }

enum UnitBrainState { Idle, Move, Follow, Attack }

/// <param name="Position">On the plan of the field.</param>
/// <param name="Heading">0 looks along Z, more turns towards X.</param>
record struct LocalTransform(Vector3 Position, float Heading)
{
    /// <param name="share">How much of the way it turns.</param>
    public void TurnTowards(float heading, float share) => Heading += MathF.IEEERemainder(heading - Heading, MathF.Tau) * share;

    public void TurnTowards(Vector3 way, float share) => TurnTowards(MathF.Atan2(way.X, way.Z), share);
}

/// <summary>The side of whatever takes part, and the post to which a defender goes back.</summary>
readonly record struct Unit(FactionId Owner, Vector3 StartPos, float StartRotation);

record struct UnitBrain(UnitBrainState State);

record struct UnitFollow(Entity Target);

record struct UnitLife(float Life, float MaxLife)
{
    public readonly float Share => Math.Clamp(Life / MaxLife, 0, 1);
}

readonly record struct UnitWarriorType(WarriorType WarriorType)
{
    /// <summary>How much others would rather attack it.</summary>
    public int Priority => WarriorType switch
    {
        WarriorType.Swordsman or WarriorType.Archer or WarriorType.Knight or WarriorType.Catapult or WarriorType.BatteringRam => 3,
        WarriorType.Fortification => 2,
        WarriorType.Barrier => 1,
        _ => 0,
    };
}

/// <summary>What a figure needs to know to move like its unit.</summary>
/// <param name="Walked">The length of all its ways, by which its legs swing.</param>
/// <param name="AttackStart">When its last wind-up began.</param>
record struct UnitAnimator(float MovementSpeed, float Walked, double AttackStart);

/// <summary>A place before something large, at which that is attacked.</summary>
readonly record struct AttackPointData(Entity Parent);

readonly record struct OnHitTrigger(float Damage);

/// <summary>A shot. It lands even if who shot it has fallen meanwhile.</summary>
record struct Projectile(Entity Target, float Damage, WarriorType Shooter, Vector3 StartPos, float ProjectileSpeed)
{
    public float ElapsedTime { get; set; }
    /// <summary>How much of its way it has come, from 0 to 1.</summary>
    public float Progress { get; set; }
}

/// <summary>A ride: first a jump from somewhere onto the trampoline, then along the slide.</summary>
record struct MoveAlongSpline(Vector3 From)
{
    public float ElapsedTime { get; set; }
    public float DistancePercentage { get; set; }
    /// <summary>The jump is over.</summary>
    public bool CanMove { get; set; }
}

/// <summary>How the wave stands.</summary>
sealed class BattleStatus
{
    /// <summary>Whether there is a fight. Between waves and after the end nobody thinks or shoots, and nothing is judged.</summary>
    public bool IsEnabled { get; set; }
    public int WaveIndex { get; set; }
    /// <summary>Z of the last enemy in this wave who must fall, not counting the fort. A unit beyond it searches in a wider circle.</summary>
    public float FarthestEnemyZPosition { get; set; }
    public bool IsWaveCleared { get; set; }
}
