using Qel.Data;

namespace Qel.Progression;

/// <summary>What goals are called.</summary>
sealed class QuestTextConfig
{
    [Sheet("QuestTexts")] public Table<QuestKey, QuestText> Texts { get; init; } = new();
}

/// <summary>Titles with places for numbers and names, as "Merge {0} orcs to level {1}".</summary>
/// <param name="TitlePass">The title in the season pass.</param>
sealed record QuestText(string Title, string TitlePass, bool NeedProgressBar);
