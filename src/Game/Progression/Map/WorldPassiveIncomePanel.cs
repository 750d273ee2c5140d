/*
 * Shows the gold and elixir that a world pays, beside either the buttons that collect them or the
 * time until the next collection. Both sides are built in the constructor, and UpdateSelf chooses
 * between them at each update from the time left, so the panel changes over without being rebuilt.
 * The full amounts are read once, while the labels ask Rent how far they have grown.
 */
using Qel.Data;

namespace Qel.Progression;

/// <summary>The rent of a world: how it comes together, and the buttons that take it.</summary>
sealed class WorldPassiveIncomePanel : Columns
{
    public const string CollectId = "CollectRent";
    const string NothingBuilt = "Nothing stands there yet that could pay.";
    readonly WorldFacts world;
    readonly Rent rent;
    readonly Element buttons, timeLeft;

    /// <param name="isOfflineRewardPopup">Shows only what the whole of it will be.</param>
    public WorldPassiveIncomePanel(WorldFacts world, WorldDesk desk, bool isOfflineRewardPopup = false)
    {
        this.world = world;
        rent = desk.Rent;
        Gap = 12;
        Height = 104;
        // Made before the buttons because both hand these two rows on to CollectRent.
        Element gold = Amount("coin", Rent.GoldOf(world)), elixir = Amount("elixir", Rent.ElixirOf(world));
        CollectButton = Buttons.Gold("Collect", () => desk.CollectRent(world, false, gold, elixir)).WithId(CollectId);
        // Both buttons share one condition, asked through a function: with a progress of 0 the
        // reason is that nothing is built. The second passes true for the double rent.
        buttons = Row(12,
            CollectButton.OnlyIf(HasRent, NothingBuilt).Wide(190),
            new AdsButtonComponent(desk.Ads, "x2", () => desk.CollectRent(world, true, gold, elixir)).OnlyIf(HasRent, NothingBuilt).Wide(220));
        buttons.IsSolid = true; // between the two nothing is pressed
        // Rounded up, so that a last part of a second reads as 1 and not as 0, and the value
        // changes only once a second.
        timeLeft = new ValueLabel(() => Math.Ceiling(rent.TimeLeft(world).TotalSeconds), WriteTime, Theme.Note) { Pictures = Icons.Find };
        Fill(this, Column(4, gold, elixir).CenteredVertically().Growing(), buttons, timeLeft.CenteredVertically());
        ShowButtons();

        bool HasRent() => world.Progress > 0;

        Element Amount(string icon, float full)
        {
            // The popup writes the full amount as fixed text. Elsewhere the count runs: a full
            // rent of 500 that has grown to 0.25 gives 125 of 500. Rounding down keeps the full
            // number from showing too early.
            string whole = Utility.MoneyToString(full);
            var number = isOfflineRewardPopup
                ? Line(whole, Theme.Note)
                : new ValueLabel(() => Math.Floor(full * rent.Grown(world)), part => $"{Utility.MoneyToString(part)}/{whole}", Theme.Note);
            return Row(9, Icon(icon, 46), number.CenteredVertically()).At(Align.Start, Align.Center);
        }
    }

    public Button CollectButton { get; }

    static string WriteTime(double seconds) =>
        "Next collect in " + GameDefine.GetStringWithColor(Utility.TimeToString(TimeSpan.FromSeconds(seconds)), GameDefine.TEXT_GREEN);

    protected override void UpdateSelf(float seconds)
    {
        ShowButtons();
        base.UpdateSelf(seconds);
    }

    void ShowButtons()
    {
        // Exactly one of the two is visible. No time left, or less than none, means that the rent
        // is due.
        timeLeft.IsVisible = rent.TimeLeft(world) > TimeSpan.Zero;
        buttons.IsVisible = !timeLeft.IsVisible;
    }
}
