namespace Qel.Workers;

/// <summary>What orcs can do, as the rules know it: clips with their length and events, and what leads from one to the other.</summary>
static class WorkerClips
{
    // Parameters that the rules set.
    public const string Speed = "Speed", Stride = "Stride", Haste = "Haste", Attack = "Attack", AttackHead = "Attack head",
        Pick = "Pick", Give = "Give", Asleep = "Asleep", Rise = "Rise",
        Working = "Working", BeginWork = "Begin work", Tempo = "Tempo";
    // Clip events that the rules wait for.
    public const string HitLands = "A hit lands", LastHitLands = "The last hit lands", WorkSounds = "Its work is heard";

    public static readonly Clip
        Stand = new("Stand", 2, loops: true),
        Walk = new("Walk", 0.66f, loops: true) { SpeedParameter = Stride },
        Hit = new("Hit", 0.9f) { SpeedParameter = Haste, Events = [new(0.5f, HitLands)] },
        LastHit = new("Last hit", 0.9f) { SpeedParameter = Haste, Events = [new(0.5f, LastHitLands)] },
        Stoop = new("Stoop", 0.6f) { SpeedParameter = Haste },
        HandOver = new("Hand over", 0.4f) { SpeedParameter = Haste },
        Work = new("Work", 1, loops: true) { SpeedParameter = Tempo, Events = [new(0.5f, WorkSounds)] },
        Sleep = new("Sleep", 3, loops: true),
        GetUp = new("Get up", 0.5f),
        Still = new("Still", 1, loops: true),
        LevelUp = new("Level up", 1);

    /// <summary>What the whole body does.</summary>
    public static readonly AnimationLayer Body = new()
    {
        States = [Stand, Walk, Hit, LastHit, Stoop, HandOver, Work, Sleep, GetUp],
        Changes =
        [
            new(null, Work, If.Pulled(BeginWork)), new(Work, Stand, If.NotSet(Working)),
            new(null, Hit, If.Pulled(Attack)), new(null, LastHit, If.Pulled(AttackHead)),
            new(null, Stoop, If.Pulled(Pick)), new(null, HandOver, If.Pulled(Give)),
            new(Hit, Stand, If.Over), new(LastHit, Stand, If.Over), new(Stoop, Stand, If.Over), new(HandOver, Stand, If.Over),
            new(Stand, Walk, If.Set(Speed)), new(Walk, Stand, If.NotSet(Speed)),
            new(Stand, Sleep, If.Set(Asleep)), new(Sleep, GetUp, If.NotSet(Asleep)), new(GetUp, Stand, If.Over),
        ],
    };

    /// <summary>Lies over everything else.</summary>
    public static readonly AnimationLayer Flourish = new()
    {
        States = [Still, LevelUp],
        Changes = [new(null, LevelUp, If.Pulled(Rise)), new(LevelUp, Still, If.Over)],
    };

    /// <summary>Whether a clip cannot be interrupted by walking.</summary>
    public static bool HoldsStill(Clip clip) => clip == Stoop || clip == HandOver || clip == Sleep || clip == GetUp || clip == LevelUp;
}
