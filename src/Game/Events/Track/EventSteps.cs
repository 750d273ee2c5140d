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
/// <param name="RewardIcon">No rule reads it, nor <paramref name="IconVip"/>: the kind of a reward decides its picture.</param>
sealed record EventRewardData(
    QuestRewardType RewardType,
    int RewardValue,
    int PointRequired,
    string RewardIcon,
    StageType RewardTokenType,
    QuestRewardType RewardTypeVip,
    int RewardValueVip,
    string IconVip,
    StageType RewardTokenTypeVip);
