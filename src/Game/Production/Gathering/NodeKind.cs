namespace Qel.Production;

/// <summary>How a thing that orcs harvest gives its products.</summary>
/// <param name="HarvestTime">Seconds from the last hit until its products are there.</param>
/// <param name="Sound">The sound of a hit.</param>
sealed record NodeKind(float HarvestTime, string Sound)
{
    const float AtOnce = 0.01f;

    /// <summary>Whether it is bare after a harvest and has to grow again. The others go on as if nothing had happened.</summary>
    public bool Regrows { get; init; }
    /// <summary>Whether everything falls to the ground and is picked up there. From the others, only what the orc cannot carry.</summary>
    public bool DropsAll { get; init; }
    /// <summary>Whether orcs queue at it when all of its kind are taken.</summary>
    public bool HasWaitingList { get; init; }
    /// <summary>Whether the work on it begins with the watering can.</summary>
    public bool IsWatered { get; init; }
    /// <summary>Whether it falls over after the last hit. Orcs walk round it, and round its stump.</summary>
    public bool IsFelled { get; init; }
    /// <summary>The height from which a product falls to the ground, and the seconds that it takes. Without a height, it jumps there.</summary>
    public (float Height, float Seconds) Fall { get; init; }
    /// <summary>The name of what flies up at a hit, and from which height.</summary>
    public (string Burst, float Height)? Effect { get; init; }

    static readonly NodeKind
        bed = new(HarvestTime: 1, "HitBed") { Regrows = true, IsWatered = true },
        wood = new(HarvestTime: 1, "HitTree") { Regrows = true, IsFelled = true, Effect = ("Flour", 0.6f) },
        bush = new(HarvestTime: 0.4f, "HitBed") { DropsAll = true },
        fruitTree = bush with { Sound = "HitTree", Fall = (1.8f, 1.5f), Effect = ("FallingLeaves", 1.8f) },
        peach = fruitTree with { HarvestTime = 1, Fall = (1.8f, 0.5f), DropsAll = false, Regrows = true },
        rock = new(HarvestTime: 0.5f, "HitRock") { HasWaitingList = true, Effect = ("Hit", 0.5f) },
        pig = new(AtOnce, "HitPig"),
        sugar = new(AtOnce, "HitBed") { Effect = ("Sugar", 1) },
        butter = new(HarvestTime: 1, "HitChurn") { DropsAll = true };

    /// <summary>Null for a model whose nodes have no kind. The check of the sheets lets no such stage pass.</summary>
    public static NodeKind? Find(string model) => model switch
    {
        "Wheat" or "Flower" or "Pineapple" => bed,
        "GiantWheat" => wood,
        "Cocoa" or "Tomato" => bush,
        "Apple" or "HoneyComb" => fruitTree,
        "Peach" => peach,
        "TinOreMining" => rock,
        "Pork" => pig,
        "Sugar" => sugar,
        "Butter" => butter,
        _ => null,
    };
}
