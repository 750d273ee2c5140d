using Art.Figures;
using Engine.World;

namespace Qel.Workers;

/// <summary>What orcs can do, as the rules know it: clips with their length and events, and what leads from one to the other.</summary>
static class WorkerClips
{
    // What the rules set.
    public const string Speed = "Speed", Stride = "Stride", SpeedMultiplier = "SpeedMultiplier", PickApple = "PickApple", Sleep = "Sleep", LevelUp = "LevelUp", Interrupt = "Interrupt";
    // What the rules wait for.
    public const string HitLands = "A hit lands", LastHitLands = "The last hit lands";

    static readonly Clip
        stand = new("Stand", 2, loops: true), walk = new("Walk", 0.66f, loops: true) { SpeedParameter = Stride },
        stoop = new("Stoop", 0.5f), sleep = new("Sleep", 3, loops: true),
        still = new("Still", 1, loops: true), levelUp = new("Level up", 1);

    /// <summary>How a kind of plant is worked on: the trigger of a hit, that of the last one, and how both look.</summary>
    static readonly (string Hit, string LastHit, Movement Look)[] blows =
    [
        ("Attack", "AttackHead", OrcMovements.Chop), ("Mining", "MiningLastHit", OrcMovements.Hammer),
        ("Cocoa", "Cocoa_LastHit", OrcMovements.PickFruit), ("Sugar", "Sugar_LastHit", OrcMovements.Chop),
    ];

    static readonly Dictionary<Clip, (Movement Empty, Movement Loaded)> looks = new()
    {
        [stand] = (OrcMovements.Idle, OrcMovements.Hold), [walk] = (OrcMovements.Walk, OrcMovements.Carry),
        [stoop] = (OrcMovements.Idle, OrcMovements.Hold), [sleep] = (OrcMovements.Sleep, OrcMovements.Hold),
        [levelUp] = (OrcMovements.LevelUp, OrcMovements.LevelUp),
    };

    /// <summary>What the whole body does.</summary>
    public static readonly AnimationLayer Body = Join();

    /// <summary>Lies over everything else.</summary>
    public static readonly AnimationLayer Flourish = new()
    {
        States = [still, levelUp],
        Changes = [new(null, levelUp, If.Pulled(LevelUp)), new(levelUp, still, If.Over)],
    };

    /// <summary>How a clip looks, if it shows at all.</summary>
    public static Movement? LookOf(Clip clip, bool isLoaded) => looks.TryGetValue(clip, out var look) ? isLoaded ? look.Loaded : look.Empty : null;

    static AnimationLayer Join()
    {
        var states = new List<Clip> { stand, walk, stoop, sleep };
        var changes = new List<Change>
        {
            new(null, stand, If.Pulled(Interrupt)),
            new(stand, walk, If.Set(Speed)), new(walk, stand, If.NotSet(Speed)),
            new(null, stoop, If.Pulled(PickApple)), new(stoop, stand, If.Over),
            new(stand, sleep, If.Set(Sleep)), new(sleep, stand, If.NotSet(Sleep)),
        };
        foreach (var (hit, lastHit, look) in blows)
        {
            Add(hit, HitLands, look);
            Add(lastHit, LastHitLands, look);
        }
        return new() { States = [.. states], Changes = [.. changes] };

        void Add(string trigger, string lands, Movement look)
        {
            var clip = new Clip(trigger, 0.9f) { SpeedParameter = SpeedMultiplier, Events = [new(0.56f, lands)] };
            looks[clip] = (look, look);
            states.Add(clip);
            changes.Add(new(null, clip, If.Pulled(trigger)));
            changes.Add(new(clip, stand, If.Over));
        }
    }
}
