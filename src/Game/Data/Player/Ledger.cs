namespace Qel.Data;

/// <param name="Asked">What was to be added; below 0 when it was to be taken.</param>
/// <param name="Source">What for, as the reports call it.</param>
readonly record struct CurrencyEntry(CurrencyType Currency, float Asked, double Before, double After, string Source);

/// <summary>A chest that cards came out of.</summary>
/// <param name="Number">How many of its set were opened by then.</param>
readonly record struct NumberedChest(GachaSet Set, int Number);

/// <param name="Amount">Below 0 when cards were used.</param>
/// <param name="Source">Where they came from, if they came.</param>
/// <param name="Chest">The one that held them.</param>
readonly record struct CardEntry(string ElderName, int Amount, TokenChangeSource? Source = null, NumberedChest? Chest = null);

/// <param name="Amount">Below 0 when a god took them.</param>
readonly record struct RelicEntry(string CardId, int Amount, NumberedChest? Chest);

/// <summary>
/// Tells what has happened to the player's state, with the reason, after all who show that state have been told. Reports and backups listen here.
/// </summary>
sealed class Ledger
{
    public Subject<CurrencyEntry> CurrencyChanged { get; } = new();
    public Subject<CardEntry> CardsChanged { get; } = new();
    public Subject<RelicEntry> RelicsChanged { get; } = new();
    public Subject<Elder> ElderJoined { get; } = new();
    public Subject<Elder> ElderUpgraded { get; } = new();
    public Subject<StageType> StageNoted { get; } = new();
    public Subject<Unit> LevelChanged { get; } = new();
    public Subject<Unit> TutorialsSaved { get; } = new();
}
