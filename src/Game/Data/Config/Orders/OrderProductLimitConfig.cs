namespace Qel.Data;

/// <summary>Says up to which player level orders ask for a product.</summary>
sealed class OrderProductLimitConfig
{
    public const int UNLIMITED = 0;

    [Sheet("OrderProductLimitSheet", IsPartial = true)] public Table<ResourceType, Data> Limits { get; init; } = new();

    public int GetLimitedLevel(ResourceType resourceType, OrderDifficultyType orderDifficultType) => Limits.GetValueOrDefault(resourceType) is { } limit
        ? orderDifficultType switch
        {
            OrderDifficultyType.Short => limit.Short,
            OrderDifficultyType.Medium => limit.Medium,
            OrderDifficultyType.Long => limit.Long,
            _ => UNLIMITED,
        }
        : UNLIMITED;

    /// <summary>The last player level at which orders of each length ask for it.</summary>
    public sealed record Data(int Short, int Medium, int Long);
}
