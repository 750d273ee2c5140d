using MemoryPack;

namespace Qel.Data;

/// <summary>What is known of a weapon.</summary>
[MemoryPackable]
sealed partial class CodexData
{
    public ResourceType ResourceType { get; set; }
    public bool IsUnlock { get; set; }
    public int CurrentUpgradeLevel { get; set; }
}

/// <summary>Warriors in training.</summary>
[MemoryPackable]
sealed partial class TrainerData
{
    public WarriorType WarriorType { get; set; }
    public int Count { get; set; }
}

[MemoryPackable]
sealed partial class ArmyResourceData
{
    public ResourceType ResourceType { get; set; }
    public int Capacity { get; set; }
}
