using System.Text.RegularExpressions;
using Importer.Reading;
using Qel.Progression;
using Qel.Tutorials;

namespace Importer.Rules;

/// <summary>Texts fit their bubbles, never shout, and have a place for what they tell.</summary>
sealed partial class TextRules(SheetTables tables) : RuleSet(tables)
{
    const int LongText = 120, ShortText = 60;

    [GeneratedRegex(@"\{(\d)\}")]
    private static partial Regex Places { get; }

    public void Check()
    {
        foreach (var (key, row, at) in Each(Read<QuestTextConfig>().Texts))
        {
            int places = Places.Matches(row.Title).Select(place => int.Parse(place.Groups[1].Value) + 1).DefaultIfEmpty(0).Max();
            at.Expect(row.Title, places <= WordsOf(key), $"without places beyond {{{WordsOf(key) - 1}}}, since this goal has nothing to fill them with");
        }
        var lessons = Read<TutorialTextConfig>().Texts;
        var said = Enum.GetValues<TutorialId>().SelectMany(TextsOf).ToHashSet();
        ExpectEach(Each(lessons).Select(row => (row.Key, row.At)), said, "lessons say them");
        foreach (var (key, row, at) in Each(lessons))
        {
            at.Expect(key, said.Contains(key), "what a lesson says, as Flows name it: the lesson, a point, and the text");
            int most = row.Style == PromptStyle.Large ? LongText : ShortText;
            at.Expect(row.Text, row.Text.Length <= most && !row.Text.Contains('!'), $"{most} letters long at most, and say it calmly");
        }
        CheckProducts(Read<UserDataConfig>().ProductNames);
        var story = Read<OpeningStoryConfig>().Panels;
        foreach (var (panel, at) in Each(story))
            at.Expect(panel, panel.Length <= LongText && !panel.Contains('!'), $"followed by {LongText} letters at most, and say it calmly");
        foreach (var (panel, at) in Each(story).TakeLast(1)) at.Expect(panel, story.Length >= 7, "the end of two pages: seven panels or more");
        var scene = Tables.Worlds[0].SceneName;
        var names = Read<OrderConfig>(scene).NamePool;
        foreach (var (name, at) in Each(names).TakeLast(1)) at.Expect(name, names.Length >= 40, "the end of 40 names or more, or customers repeat themselves");
        var penalties = Read<OrderPenaltyConfig>(scene).DenyPenalties;
        ExpectNumbered(penalties);
    }

    static IEnumerable<string> TextsOf(TutorialId lesson) =>
        from step in Flows.Of(lesson, scope: null)
        from task in step.Tasks
        from name in task.Texts
        where name != null
        select TutorialTask.RowOf(lesson, name);

    void CheckProducts(Table<ResourceType, ProductName> names)
    {
        foreach (var (_, row, at) in Each(names))
            at.Expect(row.Plural, row.Plural != "" && row.Plural == row.Plural.ToLowerInvariant(), "several of them, as in \"Gather 12 eggs\"");
    }

    /// <summary>How many numbers and names a goal's title can hold.</summary>
    static int WordsOf(QuestKey key) => key is QuestKey.DragXOrcToStageY or QuestKey.CollectXResource or QuestKey.HaveXOrcLevelY or QuestKey.MergeXOrcToLevelY
        or QuestKey.ProductionXQuantityOfProductTypeY or QuestKey.CompleteXOrderOfProductTypeY
        or QuestKey.UpgradeXStageToLevelY or QuestKey.UpgradeStageTypeXToLevelY or QuestKey.OpenXOfSetTypeY or QuestKey.Miner_CollectXResource
        or QuestKey.Miner_DragXOrcToStageY or QuestKey.Miner_HaveXOrcLevelY or QuestKey.Miner_UpgradeStageTypeXToLevelY ? 2 : 1;
}
