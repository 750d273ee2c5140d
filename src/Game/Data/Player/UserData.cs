namespace Qel.Data;

/// <summary>
/// Owns what belongs to the player, and tells of its changes. Each kind of value has a file of its own: in this folder what he has
/// everywhere, such as his gold, in World what he has in one world, in Collections his elders and what gods do for him; Saving keeps it all.
/// What only one feature needs lies in the feature's folder, as a <see cref="PlayerPart"/>.
/// </summary>
/// <remarks>
/// Changes are on the disk within a second. After what must not be lost at all, such as a purchase, call <see cref="SaveNow"/>.
/// </remarks>
sealed partial class UserData(Game game, KeptValues values)
{
    [Inject] readonly DataFlow dataFlow = null!;
    [Inject] readonly SaveCheck saveCheck = null!;
    [Inject] readonly UserDataConfig userDataConfig = null!;
    [Inject] readonly WorldConfig worldConfig = null!;
    [Inject] readonly PrestigeConfig prestigeConfig = null!;
    [Inject] readonly ExpBoosterConfig expBoosterConfig = null!;
    [Inject] readonly ElderConfig elderConfig = null!;

    public UserData(Game game) : this(game, new(game.Preferences, game.Log, game.Files)) { }

    public Ledger Ledger { get; } = new();

    /// <summary>Saves when this frame or input is over, so all that it changes is saved together.</summary>
    public void SaveNow() => game.Saves.SaveAfterDeed();

    /// <summary>Keeps whether something is open, and tells of it only when it opens.</summary>
    void Open(PreferenceKey key, bool value, Subject<Unit> opened) => values.Set(key, value, value ? opened : null);

    /// <summary>Tells the goals of this world that something was done.</summary>
    void Count(QuestKey key, QuestDataTransfer? data = null) => game.Broker.Publish(data == null ? new PlayerDid(key) : new(key, data));
}
