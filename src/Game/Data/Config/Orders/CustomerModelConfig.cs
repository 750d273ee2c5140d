namespace Qel.Data;

/// <summary>Who comes for an order of some length.</summary>
sealed class CustomerModelConfig
{
    [Sheet("CustomerModel", "Skin")] public Dictionary<OrderDifficultyType, string> Dict { get; init; } = [];
}
