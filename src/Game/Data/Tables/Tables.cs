using System.Reflection;

namespace Qel.Data;

/// <summary>All configurations. They never change, so each is read only once.</summary>
/// <param name="read">Gives the one of a type for a map, or for the whole game.</param>
sealed class Tables(Func<Type, string, object> read)
{
    public const string WholeGame = "game";

    readonly Dictionary<string, object> known = [];

    /// <summary>Reads the tables that were packed beside the program when it was built.</summary>
    public Tables() : this(new PackedTables(Path.Combine(AppContext.BaseDirectory, "tables.bin")).Read) { }

    /// <summary>What has been read so far.</summary>
    public IReadOnlyDictionary<string, object> Known => known;

    /// <summary>A configuration for the whole game.</summary>
    public T Read<T>() where T : class => (T)Read(typeof(T));

    /// <summary>A configuration of one map.</summary>
    /// <param name="scene">The scene of the map, as in <see cref="WorldConfigData"/>.</param>
    public T Read<T>(string scene) where T : class => (T)Read(typeof(T), scene);

    public object Read(Type type) => Read(type, type.GetCustomAttribute<FolderAttribute>()?.Scene ?? WholeGame);

    public object Read(Type type, string scene)
    {
        string name = NameOf(type, scene);
        return known.TryGetValue(name, out object? config) ? config : known[name] = read(type, scene);
    }

    public static string NameOf(Type type, string folder) => $"{folder}/{type.Name}";
}
