using Engine.Files;
using MemoryPack;

namespace Qel.Data;

/// <summary>The file of the present world.</summary>
partial class UserData
{
    SavedFile? worldFile;

    /// <summary>Leaves the present world and reads another one. True when the player was there before.</summary>
    public async Task<bool> LoadMapData(string scene, bool isPrestige)
    {
        worldFile?.Dispose();
        string name = $"{scene}.bin";
        var read = await Task.Run(() => game.Files.Read(name, bytes => MemoryPackSerializer.Deserialize<MapData>(bytes)!));
        var record = MapData = read == null ? MapData.Fresh() : isPrestige ? read.Restarted() : read;
        StagesLevel.Clear();
        foreach (var (stage, level) in record.StagesLevel) StagesLevel[stage] = level;
        worldFile = game.Saves.Keep(name, () => MemoryPackSerializer.Serialize(record));
        worldFile.Touch();
        return read != null;
    }
}
