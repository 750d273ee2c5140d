using MemoryPack;

namespace Qel.Data;

/// <summary>Who works in an area, and which of its plants, trees or rocks are used up.</summary>
[MemoryPackable]
sealed partial class ResourceAreaData
{
    public List<WorkerData> WorkerDatas { get; set; } = [];
    public List<int> ExhaustedResources { get; set; } = [];
    /// <summary>Only the garrison has any.</summary>
    public List<WarriorData> WarriorDatas { get; set; } = [];

    [MemoryPackOnDeserialized]
    void FillGaps()
    {
        WorkerDatas ??= [];
        ExhaustedResources ??= [];
        WarriorDatas ??= [];
    }
}

readonly record struct WorkerData(int Id, int Level);

readonly record struct WarriorData(int Id, WarriorType WarriorType, int Level);

/// <summary>An orc card on the action bar.</summary>
readonly record struct WorkerItemUI(int SlotId, int Level);

/// <param name="Capacity">How much lies there.</param>
[CamelCase]
readonly record struct StorageResourceData(ResourceType ResourceType, float Capacity);

/// <summary>An orc who carries for hire.</summary>
[MemoryPackable]
sealed partial class PorterData
{
    public int WorkerId { get; set; }
    public float RemainingTime { get; set; }
    public string AreaName { get; set; } = "";
    /// <summary>When the trip began, in ticks of world time.</summary>
    public long StartTick { get; set; }
    public float Duration { get; set; }
}
