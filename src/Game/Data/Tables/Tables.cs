using System.Reflection;

namespace Qel.Data;

/// <summary>Where configurations come from.</summary>
/// <param name="read">Gives the one of a type for a map, or for the whole game.</param>
sealed class Tables(Func<Type, string, object> read)
{
    public const string WholeGame = "game";

    /// <summary>Those that were packed when the game was built.</summary>
    public Tables() : this(PackedTables.Open().Read) { }

    /// <summary>A configuration for the whole game.</summary>
    public T Read<T>() where T : class => Read<T>(typeof(T).GetCustomAttribute<FolderAttribute>()?.Scene ?? WholeGame);

    /// <summary>A configuration of one map.</summary>
    /// <param name="scene">As in <see cref="WorldConfigData"/>.</param>
    public T Read<T>(string scene) where T : class => (T)read(typeof(T), scene);
}
