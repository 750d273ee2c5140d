using System.Globalization;
using MemoryPack;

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

    /// <summary>What it pays. Other rewards than these are not paid for quests.</summary>
    [MemoryPackIgnore]
    public CurrencyType Currency => RewardType switch
    {
        QuestRewardType.Gold => CurrencyType.Gold,
        QuestRewardType.Gem => CurrencyType.Gem,
        QuestRewardType.Elixir => CurrencyType.Elixir,
        QuestRewardType.CaravanPoint => CurrencyType.CaravanPoint,
        _ => CurrencyType.Free,
    };

    /// <summary>The numbers of the goal; 0 for those that it has not.</summary>
    [MemoryPackIgnore] public int First => NumberAt(0);
    [MemoryPackIgnore] public int Second => NumberAt(1);
    [MemoryPackIgnore] public int Third => NumberAt(2);

    /// <summary>Whether the same deeds count for both, however many they ask for.</summary>
    public bool CountsLike(QuestConfigData other) => Deeds == other.Deeds;

    /// <summary>Whether both ask for the same, whatever they pay.</summary>
    public bool AsksLike(QuestConfigData other) => CountsLike(other) && QuestValue == other.QuestValue;

    /// <summary>Whether it is the same row, wherever it stands.</summary>
    public bool Says(QuestConfigData other) => AsksLike(other) && (RewardType, RewardValue) == (other.RewardType, other.RewardValue);

    (QuestKey, StageType, ResourceType, GachaSet, MinerProduct, int, int) Deeds =>
        (QuestKey, ProductionStageType, ResourceType, GachaSet, MinerProduct, Second, Third);

    int NumberAt(int place)
    {
        string? part = QuestValue.Split(';').ElementAtOrDefault(place);
        return int.TryParse(part, CultureInfo.InvariantCulture, out int number) ? number : 0;
    }
}
