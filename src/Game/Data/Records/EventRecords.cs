using MemoryPack;

namespace Qel.Data;

/// <summary>What was taken of a step of an event's reward track.</summary>
[MemoryPackable]
sealed partial class CaravanRewardData
{
    public bool IsClaimed { get; set; }
    public bool IsClaimedVip { get; set; }
}
