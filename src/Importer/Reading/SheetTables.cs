using Importer.Sheets;
using Qel.App;

namespace Importer.Reading;

/// <summary>
/// The configurations as they stand in the sheets. The game's own installers ask for all of them once,
/// so whatever they bind is imported, and nothing else has to be told of a new one.
/// </summary>
sealed class SheetTables
{
    readonly Dictionary<(Type Type, string Folder), object> all = [];
    readonly ConfigReader reader;

    public SheetTables(string folder)
    {
        var content = new Content(folder, Problems);
        reader = new(content, Origins, Problems);
        Tables = new(Read);
        ConfigInstaller.InstallBindings(new(), Tables);
        foreach (var world in Worlds) WorldConfigInstaller.InstallBindings(new(), Tables, world.SceneName);
        content.CheckThatAllIsRead();
    }

    public Problems Problems { get; } = new();
    public Origins Origins { get; } = new();
    public Tables Tables { get; }
    public WorldConfigData[] Worlds => Tables.Read<WorldConfig>().Collection;

    object Read(Type type, string folder)
    {
        if (all.TryGetValue((type, folder), out object? known)) return known;
        // Events and mines have only some of what is there for main worlds.
        bool mayLack = type != typeof(WorldConfig) && Worlds.Any(world => world.SceneName == folder && world.MapType != MapType.Normal);
        return all[(type, folder)] = reader.Read(type, folder, mayLack);
    }

    public void Save(string file) => PackedTables.Write(file, all.Select(entry => (entry.Key.Type, entry.Key.Folder, entry.Value)));
}
