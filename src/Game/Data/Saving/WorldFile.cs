using Engine.Files;
using MemoryPack;

namespace Qel.Data;

/// <summary>The file of the present world, and those of the others.</summary>
partial class UserData
{
    SavedFile? worldFile;

    /// <summary>The world that is played.</summary>
    public MapData MapData { get; private set; } = new();

    /// <summary>Told when the world's file is about to be written: the moment for whoever works out only then what belongs there.</summary>
    public Subject<Unit> OnSaveMapData { get; } = new();

    /// <summary>Marks <see cref="MapData"/> to be saved. It is cheap to call often.</summary>
    public void SaveMapData() => worldFile?.MarkStale();

    void Change(Action<MapData> change)
    {
        change(MapData);
        SaveMapData();
    }

    /// <summary>Leaves the present world and reads another one. True when the player was there before.</summary>
    /// <param name="isPrestige">Begins that world anew.</param>
    public async Task<bool> LoadMapData(string scene, bool isPrestige)
    {
        worldFile?.Dispose();
        worldFile = null;
        var kept = await game.InBackground(() => Read(scene));
        if (kept != null) saveCheck.Tell(saveCheck.Mend(kept, scene));
        Take(kept == null ? MapData.Fresh() : isPrestige ? kept.Restarted() : kept, scene);
        LoadSections();
        if (isPrestige) RestartWorld(CurrentWorld); // in the same save, or a kill could leave the reward and the old world
        CheckDataVersionChange();
        SaveNow();
        return kept != null;
    }

    void Take(MapData record, string scene)
    {
        MapData = record;
        StagesLevel.Clear();
        foreach (var (stage, level) in record.StagesLevel) StagesLevel[stage] = level;
        worldFile = game.Saves.Keep(FileOf(scene), content =>
        {
            OnSaveMapData.OnNext(default);
            MemoryPackSerializer.Serialize(content, record);
        });
        worldFile.MarkStale();
    }

    /// <summary>Changes what is kept of a world, wherever the player is.</summary>
    public void ChangeMapData(int mapId, Action<MapData> change)
    {
        string scene = worldConfig.GetSceneName(mapId);
        if (mapId == CurrentWorld)
        {
            Change(change);
            return;
        }
        game.Saves.SaveAll(); // the file may have been changed a moment ago
        if (Read(scene) is { } kept)
        {
            change(kept);
            game.Saves.Put(FileOf(scene), MemoryPackSerializer.Serialize(kept));
        }
    }

    /// <summary>Removes the file of a world where the player is not, as when an event is over.</summary>
    public void DeleteMapDataByName(string mapName) => game.Saves.Put(FileOf(mapName), null);

    /// <summary>Begins a world anew, the present one at once.</summary>
    [Unused]
    public void ResetMapDataForMap(int mapId)
    {
        string scene = worldConfig.GetSceneName(mapId);
        if (mapId != CurrentWorld) DeleteMapDataByName(scene);
        else
        {
            worldFile?.Drop();
            Take(MapData.Fresh(), scene);
        }
    }

    /// <summary>The best orc of all worlds.</summary>
    public Task<int> FindGlobalHighestWorkerLevel() =>
        game.InBackground(() => worldConfig.Collection.Max(world => Read(world.SceneName)?.HighestWorkerLevel ?? 1));

    /// <summary>The player level in the second world; -1 when he was never there.</summary>
    public Task<int> FindUserLevelInMap02() => game.InBackground(() => Read(worldConfig.GetSceneName(1))?.Level ?? -1);

    /// <summary>Saves, and gives records as they are and as they are stored. They differ where a change was not told. Slow: for tests.</summary>
    [Unused]
    public IEnumerable<(string Name, object Present, object? Stored)> CompareWithFiles()
    {
        game.Saves.SaveAll();
        foreach (var value in values.CompareWithTexts()) yield return value;
        if (worldFile != null) yield return (nameof(MapData), MapData.Decode(MemoryPackSerializer.Serialize(MapData)), Read(dataFlow.CurrentScene));
    }

    /// <summary>May be called on any thread.</summary>
    MapData? Read(string scene) => game.Files.Read(FileOf(scene), MapData.Decode);

    /// <summary>Backups take every file with this ending, so nothing else may have it.</summary>
    public static string FileOf(string scene) => $"{scene}.bin";
}
