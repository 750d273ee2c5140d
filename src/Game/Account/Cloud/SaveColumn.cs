/*
 * Lays out one save as a titled column with a button below, where the middle part is swapped as a
 * whole. Show puts the facts of a save there and Say puts a plain message, each replacing what was
 * there through Put.
 */
using Qel.Data;

namespace Qel.Account;

/// <param name="LevelRange">The experience with which its level begins and ends.</param>
sealed record SaveFacts(CloudSaveData Summary, string MapName, Vector2Long LevelRange);

/// <summary>One of the two saves in the chooser, over the button that picks it.</summary>
sealed class SaveColumn : Rows
{
    /// <summary>
    /// The fixed height keeps the button in place when a short message gives way to the taller
    /// facts.
    /// </summary>
    readonly Element facts = new() { Height = 480 };

    public SaveColumn(string icon, string title, Button pick)
    {
        Gap = 15;
        Fill(this, Icon(icon, 132).Centered(), Heading(title).Middle(), facts, pick).On(Theme.Row, 24, 27);
    }

    public void Show(SaveFacts save)
    {
        // The meter counts from the start of the level, not from zero: with 60 experience in a
        // level from 6 to 116, it shows 54 of 110. Worlds count from 0, so world 0 reads "Map 1".
        var (summary, (start, end)) = (save.Summary, save.LevelRange);
        var place = Column(0, Note($"Map {summary.CurrentWorld + 1}").Sized(27).Middle(), Heading(save.MapName).Middle());
        Put(Column(12,
            place.On(Theme.Inset, 12, 12),
            Heading($"Level {summary.Level}").Middle(),
            new Meter().Show(summary.Xp - start, end - start),
            Purse("elixir", "Elixir", summary.Elixir).WithMargin(0, 6, 0, 0),
            Purse("gem", "Gems", summary.Gem),
            Purse("coin", "Gold", summary.Gold)));
    }

    public void Say(string text) => Put(Overlay(Note(text).Middle().CenteredVertically()).On(Theme.Inset, 24, 24));

    void Put(Element content)
    {
        facts.Children.Clear();
        facts.Children.Add(content);
    }

    static StatLine Purse(string icon, string name, float amount) => new(icon, name, Utility.MoneyToString(amount));
}
