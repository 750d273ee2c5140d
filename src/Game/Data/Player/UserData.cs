using Qel.Progression;

namespace Qel.Data;

/// <summary>
/// Owns all that belongs to the player, and tells of its changes. Each kind of value has a file of its own: what a player has everywhere in
/// this folder, what he has in one world in the folder World. To keep something new, name it in <see cref="PreferenceKey"/> and write a
/// property beside its like. Nobody else uses the keys.
/// </summary>
sealed partial class UserData(Game game, KeptValues values)
{
    [Inject] readonly DataFlow dataFlow = null!;

    public UserData(Game game) : this(game, new(game.Preferences, game.Log)) { }

    /// <summary>The world that is played.</summary>
    public MapData MapData { get; private set; } = new();

    /// <summary>Sees to it that the changes to <see cref="MapData"/> are kept. It may be called as often as one likes.</summary>
    public void SaveMapData() => worldFile?.Touch();

    void Set(PreferenceKey key, int value, Subject<Unit> changed)
    {
        values.Set(key, value);
        changed.OnNext(default);
    }

    void Set(PreferenceKey key, float value, Subject<Unit> changed)
    {
        values.Set(key, value);
        changed.OnNext(default);
    }

    void Set(PreferenceKey key, bool value, Subject<Unit> changed) => Set(key, value ? 1 : 0, changed);

    /// <summary>For what is told only when it begins.</summary>
    void Open(PreferenceKey key, bool value, Subject<Unit> opened)
    {
        values.Set(key, value);
        if (value) opened.OnNext(default);
    }

    /// <summary>Goals hear of it in the world where it happens.</summary>
    void Count(QuestKey key, QuestDataTransfer? data = null) => game.Scope.Find<QuestManager>()?.InvokeEventTrigger(key, data);
}
