using Importer.Sheets;
using Qel.Composition;

namespace Importer.Reading;

/// <summary>The configurations as they stand in the sheets: all that the game's installers offer. So nothing else has to be told of a new one.</summary>
sealed class SheetTables
{
    readonly ConfigReader reader;
    readonly Tables tables;

    public SheetTables(string folder)
    {
        var content = new Content(folder, Problems);
        reader = new(content, Origins, Problems);
        tables = new(Read);
        Problems.Try(() => ReadAll(content));
    }

    public Problems Problems { get; } = new();
    public Origins Origins { get; } = new();
    public WorldConfigData[] Worlds => Read<WorldConfig>().Collection;

    public T Read<T>() where T : class => tables.Read<T>();
    public T Read<T>(string scene) where T : class => tables.Read<T>(scene);

    void ReadAll(Content content)
    {
        foreach (var config in ConfigInstaller.All) tables.Read(config);
        foreach (var world in Worlds)
            foreach (var config in WorldConfigInstaller.All) tables.Read(config, world.SceneName);
        content.CheckThatAllIsRead();
    }

    public void Save(string file) => PackedTables.Write(file, tables.Known);

    /// <summary>Events and mines need only some of what is there for main worlds, but all that is their own.</summary>
    object Read(Type type, string folder) => reader.Read(type, folder,
        mayLack: type != typeof(WorldConfig) && !type.IsDefined(typeof(FolderAttribute), inherit: false)
            && Worlds.Any(world => world.SceneName == folder && world.MapType != MapType.Normal));
}
