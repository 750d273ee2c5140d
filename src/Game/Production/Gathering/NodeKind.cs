using Qel.Data;

namespace Qel.Production;

/// <summary>How a thing that orcs harvest gives its products.</summary>
/// <param name="HarvestTime">Seconds from the last hit until its products are there.</param>
sealed record NodeKind(float HarvestTime)
{
    /// <summary>It is bare after a harvest and has to grow again. The others go on as if nothing had happened.</summary>
    public bool Regrows { get; init; }
    /// <summary>Everything falls to the ground and is picked up there. From the others, only what the orc cannot carry.</summary>
    public bool DropsAll { get; init; }
    /// <summary>Orcs queue at it when all of its kind are taken.</summary>
    public bool HasWaitingList { get; init; }

    static readonly NodeKind
        bed = new(HarvestTime: 1) { Regrows = true },
        fruitTree = new(HarvestTime: 0.4f) { DropsAll = true },
        rock = new(HarvestTime: 0.5f) { HasWaitingList = true };

    public static NodeKind Of(StageType stage) => stage switch
    {
        StageType.Wheat or StageType.Flower or StageType.Pineapple => bed,
        StageType.TinOreMining => rock,
        _ => fruitTree,
    };
}
