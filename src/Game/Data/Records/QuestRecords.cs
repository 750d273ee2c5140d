using MemoryPack;
using Qel.Progression;

namespace Qel.Data;

/// <summary>A goal and its reward: a row of a quest table, and what a world keeps of its quests.</summary>
[MemoryPackable]
partial class QuestConfigData
{
    [Column("QuestKey", "PassKey")] public QuestKey QuestKey { get; set; }
    /// <summary>The numbers in the goal, as "3;5".</summary>
    [Column("QuestValue", "PassValue")] public string QuestValue { get; set; } = "";
    [Column("ProductionStage")] public StageType ProductionStageType { get; set; }
    public QuestRewardType RewardType { get; set; }
    public ResourceType ResourceType { get; set; }
    [Column("GachaSet", MayBeEmpty = true)] public GachaSet GachaSet { get; set; }
    [Column("MinerProduct", MayBeEmpty = true)] public MinerProduct MinerProduct { get; set; }
    public int RewardValue { get; set; }
    public float Priority { get; set; }
    [MemoryPackIgnore]
    public string Icon { get; set; } = "";
}
