namespace Qel.Data;

/// <summary>The draught that lets orcs learn faster.</summary>
sealed class ExpBoosterConfig
{
    /// <summary>Added to the usual 1.</summary>
    public float ExpMultiplier { get; init; }
}
