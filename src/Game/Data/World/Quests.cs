/*
 * Unpacks the quests of the present world at the first access and keeps them in MapData.Quests, so
 * that later callers share one object.
 */
namespace Qel.Data;

/// <summary>How far the quests of the present world are.</summary>
partial class UserData
{
    public QuestData Quests => MapData.Quests ??= ReadQuests();

    QuestData ReadQuests()
    {
        if (string.IsNullOrEmpty(MapData.QuestDatas)) return new();
        try
        {
            // Only the first entry of the list counts; a missing or empty list gives new quests.
            var kept = PackedText.Read<List<QuestData>>(MapData.QuestDatas)?.FirstOrDefault() ?? new();
            kept.QuestValueDic ??= []; // older files end before it
            return kept;
        }
        catch (Exception problem)
        {
            game.Log.Error($"The quests of this world cannot be read ({problem.GetType().Name}). They are put aside, and go on from how things stand.");
            // Keeps the unreadable text under its own key, before new quests take its place.
            values.Set(PreferenceKey.QUEST_DATA, MapData.QuestDatas);
            return new() { CurrentStep = QuestData.Unknown };
        }
    }
}
