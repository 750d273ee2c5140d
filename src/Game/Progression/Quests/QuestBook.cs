using MemoryPack;
using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Progression;

/// <summary>How far the goals of a world are, by their places in the table.</summary>
[MemoryPackable]
partial class QuestData
{
    /// <summary>A step for when nobody knows any more how far they were.</summary>
    public const int Unknown = -1;

    public string? MapId { get; set; }
    public int CurrentStep { get; set; }
    public Dictionary<int, QuestGoal> QuestValueDic { get; set; } = [];
}

[MemoryPackable]
sealed partial class QuestGoal
{
    public float Value { get; set; }
    public bool HasComplete { get; set; }
    public float GoldBonusFromSkip { get; set; }
    public bool IsNew { get; set; }
}

/// <summary>What is kept of quests.</summary>
sealed class QuestBook(UserData player) : PlayerPart(player)
{
    readonly WorldText<QuestData> quests = new(player, world => Read(world, player.Values), Write);

    /// <summary>How far the quests of this world are.</summary>
    public QuestData Present => quests.Value;

    public bool HasUnlockedQuest { get => Player.Values.Get(HAS_UNLOCKED_QUEST, false); set => Player.Values.Set(HAS_UNLOCKED_QUEST, value); }

    static QuestData? Read(MapData world, KeptValues values)
    {
        if (string.IsNullOrEmpty(world.QuestDatas)) return null;
        try
        {
            var kept = PackedText.Read<List<QuestData>>(world.QuestDatas)?.FirstOrDefault() ?? new();
            kept.QuestValueDic ??= []; // older files end before it
            return kept;
        }
        catch (Exception problem)
        {
            values.PutAside(QUEST_DATA, world.QuestDatas, problem);
            return new() { CurrentStep = QuestData.Unknown }; // they go on from how things stand
        }
    }

    /// <summary>Writes the quests into the record of a world, which keeps a list of them with only one entry.</summary>
    static void Write(MapData world, QuestData quests) => world.QuestDatas = PackedText.Of<QuestData[]>([quests], before: world.QuestDatas);
}

static class QuestState
{
    extension(UserData player)
    {
        /// <summary>How far the quests of the present world are.</summary>
        public QuestData Quests => player.Part<QuestBook>().Present;
    }
}
