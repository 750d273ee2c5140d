using MemoryPack;

namespace Qel.Data;

/// <summary>Warriors in training.</summary>
[MemoryPackable]
sealed partial class TrainerData
{
    public WarriorType WarriorType { get; set; }
    public int Count { get; set; }
}
