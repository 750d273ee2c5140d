namespace Qel.Data;

/// <summary>Who comes for an order of some length.</summary>
sealed class CustomerModelConfig
{
    [Sheet("CustomerModel", "Skin")] public Table<OrderDifficultyType, string> Dict { get; init; } = new();
}
