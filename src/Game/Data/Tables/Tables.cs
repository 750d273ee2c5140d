using System.Reflection;

namespace Qel.Data;

/// <summary>All configurations as the sheets in content/ give them.</summary>
sealed class Tables
{
    readonly ConfigReader reader;
    readonly Problems problems = new();

    public Tables() => reader = new(new(Path.Combine(AppContext.BaseDirectory, "content")), problems);

    /// <summary>A configuration for the whole game.</summary>
    public T Read<T>() where T : class => Read<T>(typeof(T).GetCustomAttribute<FolderAttribute>()?.Scene ?? Content.WholeGame);

    /// <summary>A configuration of one map.</summary>
    /// <param name="scene">As in <see cref="WorldConfigData"/>.</param>
    public T Read<T>(string scene) where T : class
    {
        var config = (T)reader.Read(typeof(T), scene);
        return problems.All.Count == 0 ? config : throw new InvalidDataException(string.Join('\n', problems.All));
    }
}
