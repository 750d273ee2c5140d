namespace Qel.Data;

/// <summary>
/// What a feature keeps of each world in one of the texts of <see cref="MapData"/>. It is read when it is first asked for; from then on the
/// object itself is the state, and its text is made only when the world is written.
/// </summary>
/// <param name="read">Gives null where a world has nothing yet.</param>
sealed class WorldText<T>(UserData player, Func<MapData, T?> read, Action<MapData, T> write) where T : class, new()
{
    MapData? world;
    T value = new();

    /// <summary>What the feature keeps of the present world. After a change to a part, call <see cref="UserData.SaveMapData"/>.</summary>
    public T Value
    {
        get
        {
            if (world != player.MapData) Take(read(player.MapData) ?? new());
            return value;
        }
        set
        {
            Take(value);
            player.SaveMapData();
        }
    }

    void Take(T taken)
    {
        value = taken;
        if (world == player.MapData) return;
        var present = world = player.MapData;
        present.Packing += () => write(present, value);
    }
}
