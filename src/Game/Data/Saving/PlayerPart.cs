namespace Qel.Data;

/// <summary>
/// What one feature keeps of the player, declared in the feature's folder. Its installer binds it for the whole game:
/// <c>project.Bind(new Harbour(project.Bound&lt;UserData&gt;()))</c>. What other features ask for can be added to the
/// <see cref="UserData"/> by an <c>extension</c>.
/// </summary>
abstract class PlayerPart
{
    static readonly Lazy<Type[]> kinds = new(() => [.. typeof(PlayerPart).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(PlayerPart)))]);

    protected PlayerPart(UserData player)
    {
        Player = player;
        player.Add(this);
    }

    protected UserData Player { get; }
    protected Game Game => Player.Game;

    /// <summary>Makes those of all features, for a player who is made up.</summary>
    public static PlayerPart[] MakeAll(UserData player) => [.. kinds.Value.Select(kind => (PlayerPart)Activator.CreateInstance(kind, player)!)];

    /// <summary>Whenever a world is entered: takes up what is new in the sheets, or has come with time.</summary>
    public virtual void BringUpToDate() { }
}

partial class UserData
{
    readonly Dictionary<Type, PlayerPart> parts = [];

    public Game Game => game;

    /// <summary>The small values. Each feature reads and sets its own only.</summary>
    public KeptValues Values => values;

    public void Add(PlayerPart part) => parts.Add(part.GetType(), part);

    public T Part<T>() where T : PlayerPart => (T)parts[typeof(T)];

    void BringPartsUpToDate()
    {
        foreach (var part in parts.Values)
            try { part.BringUpToDate(); }
            catch (Exception problem) { game.Log.Report(part.GetType().Name, problem); }
    }
}
