using MemoryPack;
using Qel.Data;

namespace Qel.Events;

/// <summary>What was taken of a step of an event's reward track.</summary>
[MemoryPackable]
sealed partial class CaravanRewardData
{
    public bool IsClaimed { get; set; }
    public bool IsClaimedVip { get; set; }
}

/// <summary>A step of an event's reward track: one reward for all, one for those who have bought the pass.</summary>
/// <param name="RewardIcon">The kind of a reward decides its picture, not this or <paramref name="IconVip"/>.</param>
sealed record EventRewardData(
    QuestRewardType RewardType,
    int RewardValue,
    int PointRequired,
    [property: Unused] string RewardIcon,
    StageType RewardTokenType,
    QuestRewardType RewardTypeVip,
    int RewardValueVip,
    [property: Unused] string IconVip,
    StageType RewardTokenTypeVip);
