using Art.Figures;
using Engine.World;

namespace Qel.Workers;

/// <summary>What orcs can do, as the rules know it: clips with their length and events, and what leads from one to the other.</summary>
static class WorkerClips
{
    // What the rules set.
    public const string Speed = "Speed", Stride = "Stride", SpeedMultiplier = "Speed multiplier", Attack = "Attack", AttackHead = "Attack head",
        PickApple = "Pick apple", Sleep = "Sleep", LevelUp = "Level up", Interrupt = "Interrupt";
    // What the rules wait for.
    public const string HitLands = "A hit lands", LastHitLands = "The last hit lands";

    static readonly Clip
        stand = new("Stand", 2, loops: true),
        walk = new("Walk", 0.66f, loops: true) { SpeedParameter = Stride },
        hit = new("Hit", 0.9f) { SpeedParameter = SpeedMultiplier, Events = [new(0.5f, HitLands)] },
        lastHit = new("Last hit", 0.9f) { SpeedParameter = SpeedMultiplier, Events = [new(0.5f, LastHitLands)] },
        stoop = new("Stoop", 0.6f),
        sleep = new("Sleep", 3, loops: true),
        getUp = new("Get up", 0.5f),
        still = new("Still", 1, loops: true),
        levelUp = new("Level up", 1);

    /// <summary>What the whole body does.</summary>
    public static readonly AnimationLayer Body = new()
    {
        States = [stand, walk, hit, lastHit, stoop, sleep, getUp],
        Changes =
        [
            new(null, stand, If.Pulled(Interrupt)),
            new(sleep, getUp, If.NotSet(Sleep)), new(getUp, stand, If.Over),
            new(null, hit, If.Pulled(Attack)), new(null, lastHit, If.Pulled(AttackHead)), new(null, stoop, If.Pulled(PickApple)),
            new(hit, stand, If.Over), new(lastHit, stand, If.Over), new(stoop, stand, If.Over),
            new(stand, walk, If.Set(Speed)), new(walk, stand, If.NotSet(Speed)), new(stand, sleep, If.Set(Sleep)),
        ],
    };

    /// <summary>Lies over everything else.</summary>
    public static readonly AnimationLayer Flourish = new()
    {
        States = [still, levelUp],
        Changes = [new(null, levelUp, If.Pulled(LevelUp)), new(levelUp, still, If.Over)],
    };

    /// <summary>Nobody walks while it plays.</summary>
    public static bool HoldsStill(Clip clip) => clip == stoop || clip == sleep || clip == getUp || clip == levelUp;

    public static bool IsWork(Clip clip) => clip == hit || clip == lastHit;

    /// <summary>How a clip looks. Null where it lets another layer show.</summary>
    public static Movement? LookOf(Clip clip, Craft craft, bool isLoaded) => clip switch
    {
        _ when clip == still => null,
        _ when clip == levelUp => OrcMovements.LevelUp,
        _ when IsWork(clip) => craft.Movement,
        _ when clip == walk => isLoaded ? OrcMovements.Carry : OrcMovements.Walk,
        _ when clip == stoop => OrcMovements.Stoop,
        _ when clip == sleep => OrcMovements.Doze,
        _ => isLoaded ? OrcMovements.Hold : OrcMovements.Idle,
    };
}
