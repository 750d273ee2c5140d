namespace Qel.Data;

/// <summary>Which figure of customer comes for an order of each length.</summary>
sealed class CustomerModelConfig
{
    [Sheet("CustomerModel", "Skin")] public Table<OrderDifficultyType, string> Dict { get; init; } = new();
}
