using MemoryPack;

namespace Qel.Data;

/// <summary>An amount of a product, as orders and boats ask for it.</summary>
[MemoryPackable]
sealed partial class ResourceData
{
    public ResourceType ResourceType { get; set; }
    public float Count { get; set; } = 1;
    /// <summary>Two lists have their place in the files, but are never there: -1 is how a missing list is written.</summary>
    [MemoryPackInclude] int resourcePositions = -1, resourcePositionDatas = -1;
    public bool IsShakeItem { get; set; }
    public float ProductValue { get; set; }
    public float ElixirValue { get; set; }
    public bool IsLoaded { get; set; }
    public bool IsClaimed { get; set; }
    public float CurrentValue { get; set; }
    public float CurrentValuePerMinute { get; set; }
    public float TotalProductValue { get; set; }
    public List<IdleData>? IdleDatas { get; set; }
}

/// <summary>What an area has made while the player was away.</summary>
[MemoryPackable]
sealed partial class IdleData
{
    public ResourceType ResourceType { get; set; }
    public float OutputCount { get; set; } = 1;
}
