namespace Qel.Data;

/// <summary>Which stages of a world open when, and what for. A stage that is not in it can be opened from the start, for nothing.</summary>
sealed class ProductionChainGraph
{
    [Sheet("ProductionChainGraphSheet", IsPartial = true)] public Table<StageType, ProductionStageNode> Nodes { get; init; } = new();

    public ProductionStageNode? FindProductionStageNode(StageType type) => Nodes.GetValueOrDefault(type);
    public bool HasType(StageType type) => Nodes.ContainsKey(type);

    /// <summary>What must stand before.</summary>
    public StageType[] GetRequiredStage(StageType type) => FindProductionStageNode(type)?.RequiredStages ?? [];
    public int GetMinLevel(StageType type) => FindProductionStageNode(type)?.MinUserLevel ?? 0;
    public float GetUnlockPrice(StageType type) => FindProductionStageNode(type)?.UnlockPrice ?? 0;
    public int GetXpReward(StageType type) => FindProductionStageNode(type)?.XpReward ?? 0;
    public bool CanUnlockImmediately(StageType type) => FindProductionStageNode(type)?.UnlockImmediately ?? false;
    public bool CanZoomCamera(StageType type) => Nodes[type].CanZoom;

    /// <summary>The stages that become available at a player level.</summary>
    public List<StageType> GetAvailableStages(int level) => [.. Nodes.Values.Where(node => node.MinUserLevel == level).Select(node => node.Type)];
}

/// <summary>A stage among those that it waits for.</summary>
/// <param name="UnlockPrice">Gold; for <see cref="StageType.ExpansionMap_10"/> wheat that must lie in store.</param>
/// <param name="UnlockImmediately">It opens by itself, for nothing, as soon as it can.</param>
/// <param name="CanZoom">The camera flies over what appears.</param>
sealed record ProductionStageNode(
    [Column("Id")] StageType Type,
    int MinUserLevel,
    float UnlockPrice,
    int XpReward,
    bool UnlockImmediately,
    bool CanZoom,
    StageType[] RequiredStages)
{
    /// <summary>Order well, dock, expansions and the like.</summary>
    public bool IsNOTProductionStage => Type > (StageType)999;
}
