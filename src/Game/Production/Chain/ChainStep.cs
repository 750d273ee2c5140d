using Qel.Data;

namespace Qel.Production;

/// <summary>A stage in the chain of a world: what it makes, and what of.</summary>
sealed record ChainStep(StageType Stage, string Name, ResourceType Product, params ResourceType[] Inputs);

/// <summary>How a stage of the chain gets on at the moment.</summary>
sealed record ChainFacts(bool IsOpen)
{
    /// <summary>What a closed one waits for.</summary>
    public string WaitsFor { get; init; } = "";
    /// <summary>The player can go there: to work with it, or to build it.</summary>
    public bool CanVisit { get; init; }

    /// <summary>Products on its piles that are not set aside.</summary>
    public float Stock { get; init; }
    /// <summary>Products a minute.</summary>
    public float Made { get; init; }
    /// <summary>How many of them all others use up in a minute.</summary>
    public float Used { get; init; }
    public bool HasOrcs { get; init; }
    public bool HasDoubleSpeed { get; init; }
}
