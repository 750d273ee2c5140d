using Importer.Sheets;
using Qel.App;

namespace Importer.Reading;

/// <summary>The configurations as they stand in the sheets: all that the game's installers offer. So nothing else has to be told of a new one.</summary>
sealed class SheetTables
{
    readonly ConfigReader reader;

    public SheetTables(string folder)
    {
        var content = new Content(folder, Problems);
        reader = new(content, Origins, Problems);
        Tables = new(Read);
        foreach (var config in ConfigInstaller.All) Tables.Read(config);
        foreach (var world in Worlds)
            foreach (var config in WorldConfigInstaller.All) Tables.Read(config, world.SceneName);
        content.CheckThatAllIsRead();
    }

    public Problems Problems { get; } = new();
    public Origins Origins { get; } = new();
    public Tables Tables { get; }
    public WorldConfigData[] Worlds => Tables.Read<WorldConfig>().Collection;

    /// <summary>Events and mines need only some of what is there for main worlds.</summary>
    object Read(Type type, string folder) =>
        reader.Read(type, folder, mayLack: type != typeof(WorldConfig) && Worlds.Any(world => world.SceneName == folder && world.MapType != MapType.Normal));
}
