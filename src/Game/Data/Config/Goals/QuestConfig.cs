namespace Qel.Data;

/// <summary>The quests of a world.</summary>
sealed class QuestConfig
{
    /// <summary>The player's level from which on upgrade quests look at the elders.</summary>
    public int UserLevelToCheckConditionUpgradeQuest { get; init; } = 3;
    [Sheet("Quest")] public QuestConfigData[] QuestConfigDatas { get; init; } = [];

    /// <summary>What they pay in an event's points altogether.</summary>
    public int EventPoints => QuestConfigDatas.Where(quest => quest.RewardType == QuestRewardType.CaravanPoint).Sum(quest => quest.RewardValue);

    [Unused] public int CurrentOrcLevelPercent { get; init; } = 50;
    [Unused] public int PreviousOrcLevelPercent { get; init; } = 100;
}
