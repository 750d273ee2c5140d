using MemoryPack;
using Qel.Progression;

namespace Qel.Data;

/// <summary>How far the quests of the present world are.</summary>
partial class UserData
{
    public QuestData Quests => MapData.Quests ??= ReadQuests() ?? new();

    QuestData? ReadQuests()
    {
        if (string.IsNullOrEmpty(MapData.QuestDatas)) return null;
        try { return MemoryPackSerializer.Deserialize<List<QuestData>>(Convert.FromBase64String(MapData.QuestDatas))?.FirstOrDefault(); }
        catch (Exception problem) when (problem is MemoryPackSerializationException or FormatException)
        {
            game.Log.Report("The quests of this world cannot be read. They are put aside, and go on from how things stand", problem);
            values.Set(PreferenceKey.QUEST_DATA, MapData.QuestDatas);
            return null;
        }
    }
}
