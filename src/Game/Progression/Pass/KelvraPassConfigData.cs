using MemoryPack;
using Qel.Data;

namespace Qel.Progression;

/// <summary>A level of the season pass: its goal, one reward for all, one for those who have bought the pass.</summary>
[MemoryPackable]
sealed partial class KelvraPassConfigData : QuestConfigData
{
    public QuestRewardType RewardTypeVip { get; set; }
    public QuestRewardType RewardTypeFree { get; set; }
    public int RewardValueVip { get; set; }
    public int RewardValueFree { get; set; }
    /// <summary>The stage whose elder the cards are for, if the reward is cards.</summary>
    public StageType RewardTokenTypeFree { get; set; }
    public StageType RewardTokenTypeVip { get; set; }
    /// <summary>Flowers that complete the level's goal.</summary>
    public int FlowersRequired { get; set; }
    // The kind of a reward decides its picture.
    [MemoryPackIgnore, Unused]
    public string IconVip { get; set; } = "";
    [MemoryPackIgnore, Unused]
    public string IconFree { get; set; } = "";
}
