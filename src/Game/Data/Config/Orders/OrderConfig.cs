using System.Diagnostics.CodeAnalysis;
using Engine.Tools;

namespace Qel.Data;

/// <summary>The order well, its first orders and its customers.</summary>
sealed class OrderConfig : OrderLevels
{
    [Sheet("OrderAreaLevel")] public override OrderLevelData[] Levels { get; init; } = [];
    /// <summary>The first orders of a world, which are always the same.</summary>
    [Sheet("OrderFtue")] public OrderFtueData[] FtueData { get; init; } = [];
    /// <summary>The names of customers.</summary>
    [Sheet("OrderNamePool")] public string[] NamePool { get; init; } = [];
    /// <summary>What carriers bring first, and what next.</summary>
    public ResourceType[] ProductPriority { get; init; } = [];

    /// <summary>The place of a product among those that have one, from 0 on. All others come after them.</summary>
    public int GetProductPriority(ResourceType resourceType) =>
        Array.IndexOf(ProductPriority, resourceType) is >= 0 and var place ? place : ProductPriority.Length;

    /// <summary>Finds one of the first orders, which are counted from 1.</summary>
    public bool TryGetFtueData(int orderNumber, [NotNullWhen(true)] out OrderFtueData? row) => (row = FtueData.OfLevel(Math.Max(orderNumber, 1))) != null;

    [Unused] public bool OrderHasFixedRequirements(int orderNumber) => TryGetFtueData(orderNumber, out var row) && row.IsFixed;

    public List<ResourceData> GetOrderFixedRequirements(int orderNumber)
    {
        if (!TryGetFtueData(orderNumber, out var row) || !row.IsFixed) return [];
        return [.. row.Requirements.Select(wanted => new ResourceData { ResourceType = wanted.ResourceType, Count = wanted.Count })];
    }

    /// <summary>Seconds until the next order comes.</summary>
    [Unused] public int GetOrderInterval(int orderNumber) => FtueData.Nearest(orderNumber - 1).TimeUntilNextOrder;

    /// <summary>Writes what is wanted as "Wheat:3|Flour:2".</summary>
    public static string RequirementsToString(IEnumerable<ResourceData> requirements) =>
        string.Join('|', requirements.Select(wanted => $"{wanted.ResourceType}:{NumberText.Of(wanted.Count)}"));
}

/// <param name="TimeUntilNextOrder">Seconds.</param>
/// <param name="IsFixed">It asks for exactly these things.</param>
sealed record OrderFtueData(
    [Column("Id")] int OrderNumber,
    [property: Unused] int TimeUntilNextOrder,
    OrderCurrencyType CurrencyType,
    int GoldReward,
    int XpReward,
    bool IsFixed,
    ResourceCount[] Requirements);

/// <summary>A number of one product, written as "Wheat:3".</summary>
readonly record struct ResourceCount(ResourceType ResourceType, int Count);
