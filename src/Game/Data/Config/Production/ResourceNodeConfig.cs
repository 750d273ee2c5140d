namespace Qel.Data;

/// <summary>What can be gathered in a world.</summary>
sealed class ResourceNodeConfig
{
    [Sheet("ResourceNodes")] public Table<StageType, ResourceNodeData> Stages { get; init; } = new();
}

/// <param name="Nodes">How many beds, trees or rocks there are.</param>
/// <param name="RebornTimeList">Seconds until a harvested bed is ripe again, by stage level. Empty where nothing is used up.</param>
sealed record ResourceNodeData(int Nodes, int[] RebornTimeList);
