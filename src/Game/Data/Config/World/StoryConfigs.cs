namespace Qel.Data;

/// <summary>The pictures that tell how it all began.</summary>
sealed class OpeningStoryConfig
{
    /// <summary>A text for each picture.</summary>
    [Sheet("OpeningStory", "Text")] public string[] Panels { get; init; } = [];
}

/// <summary>What the tutorials say, by tutorial and step: "IntroduceGame.BuyOrc".</summary>
sealed class TutorialTextConfig
{
    [Sheet("TutorialTexts")] public Table<string, TutorialText> Texts { get; init; } = new();
}

sealed record TutorialText(PromptStyle Style, string Text);

enum PromptStyle { Large, Small }
