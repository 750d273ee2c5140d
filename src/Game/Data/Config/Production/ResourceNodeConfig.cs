namespace Qel.Data;

/// <summary>What can be gathered in a world.</summary>
sealed class ResourceNodeConfig
{
    [Sheet("ResourceNodes", IsPartial = true)] public Table<StageType, ResourceNodeData> Stages { get; init; } = new();
}

/// <param name="Nodes">How many beds, trees or rocks there are.</param>
/// <param name="RebornTimeList">Seconds until a harvested bed is ripe again, by stage level. Empty where nothing is used up.</param>
/// <param name="Zones">How many of the last nodes only open with the stage's expansion level 2, 3 and so on.</param>
sealed record ResourceNodeData(int Nodes, int[] RebornTimeList, int[]? Zones = null)
{
    /// <summary>How many are still closed at an expansion level.</summary>
    public int ClosedAt(int expansionLevel) => Zones?.Skip(expansionLevel - 1).Sum() ?? 0;
}
