using Qel.Data;

namespace Qel.Progression;

/// <summary>
/// How goals of a kind are counted. Some add up what the player does from the moment when they are set; for others it only matters how things
/// stand, so they may be reached before they begin.
/// </summary>
sealed record GoalKind
{
    /// <summary>How much an action counts for a goal.</summary>
    public Func<QuestConfigData, QuestDataTransfer, float> Counts { get; init; } = (_, _) => 1;
    /// <summary>How things stand. Whatever goals of this kind hear of makes them look again.</summary>
    public Func<Clan, QuestConfigData, float>? Measures { get; init; }
    /// <summary>The measure can fall again, as the count of orcs does when they merge, so it tells nothing about the past.</summary>
    public bool ComesAndGoes { get; init; }
    /// <summary>How much of what the player did before the goal was set counts for it.</summary>
    public Func<Clan, QuestConfigData, float>? StartsWith { get; init; }
    /// <summary>What comes after the number in the title.</summary>
    public Func<Clan, QuestConfigData, string>? Names { get; init; }
    /// <summary>Whether the title begins with what <see cref="Names"/> gives, and the number follows.</summary>
    public bool NamesComeFirst { get; init; }
    /// <summary>The title is written for one, and takes an s for more.</summary>
    public bool HasPlural { get; init; }
    /// <summary>How much more can be done now. The goal asks for no more than that, and counts as reached when it is nothing.</summary>
    public Func<Clan, QuestConfigData, int>? Limit { get; init; }
    /// <summary>Whether the player has the feature that it is about.</summary>
    public Func<Clan, bool> IsOpen { get; init; } = _ => true;
    /// <summary>The stages that its rows name are none of the map's.</summary>
    public bool HasOwnStages { get; init; }

    /// <summary>The icon of its card, if the row names neither one nor a product.</summary>
    public string Picture { get; init; } = "hammer";
    /// <summary>The icon of its card, where that depends on what the row is about.</summary>
    public Func<Clan, QuestConfigData, string>? Pictures { get; init; }
    /// <summary>Shows the player where it is done, when he presses its card.</summary>
    public required Action<QuestGuide, QuestConfigData> Guides { get; init; }
}
