using Qel.Data;

namespace Qel.Events;

/// <summary>The fest in the middle of a world, where one product sells better.</summary>
sealed class MarketFestConfig
{
    public bool IsDisabled { get; init; }
    public float Multiplier { get; init; } = 2;
    /// <summary>Seconds.</summary>
    public float Duration { get; init; }
    /// <summary>Seconds from one fest to the next.</summary>
    public float Cooldown { get; init; }
    /// <summary>The world, counted from 1.</summary>
    public int UnlockMap { get; init; }
    public int UnlockLevel { get; init; }
    public int EndEventGemReward { get; init; }
    /// <summary>What the first fest of each world wants, if it is made there by then.</summary>
    public ResourceType[] FirstPromotedProduct { get; init; } = [];
}
