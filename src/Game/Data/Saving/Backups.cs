using MemoryPack;

namespace Qel.Data;

/// <summary>Takes and restores backups.</summary>
partial class UserData
{
    /// <summary>The state at this moment. It is made in memory, and never changes afterwards.</summary>
    public Backup TakeBackup()
    {
        game.Saves.SaveAll();
        var all = game.Preferences.GetAll();
        var kept = GetAllPreferenceKeys().Where(all.ContainsKey).Union(all.Keys.Where(BelongsToFeature)).ToDictionary(name => name, name => all[name]);
        saveCheck.Mend(kept);
        foreach (string name in values.FindUnreadable(kept)) kept.Remove(name); // here it begins anew, too
        var files = new Dictionary<string, byte[]>();
        foreach (var world in worldConfig.Collection)
        {
            if (Read(world.SceneName) is not { } record) continue;
            saveCheck.Mend(record, world.SceneName); // a world not entered since its sheets changed would spoil the backup
            files[FileOf(world.SceneName)] = MemoryPackSerializer.Serialize(record);
        }
        return new(kept, files);
    }

    /// <summary>Changes nothing.</summary>
    /// <returns>Its values, each in its present form.</returns>
    /// <exception cref="InvalidDataException">It must not be restored. The message names what is wrong, but no values.</exception>
    public Dictionary<string, object> CheckBackup(Backup backup)
    {
        var kept = saveCheck.Check(backup);
        return values.FindUnreadable(kept) is [var name, ..] ? throw new InvalidDataException($"{name} cannot be read.") : kept;
    }

    /// <summary>
    /// Puts a backup in the place of everything, in one save. From then on the open world is not saved any more; the player must be
    /// taken to <see cref="CurrentWorld"/>.
    /// </summary>
    /// <exception cref="InvalidDataException">It is refused, and all stays as it was.</exception>
    public void Restore(Backup backup)
    {
        var restored = CheckBackup(backup);
        worldFile?.Drop();
        worldFile = null;
        game.Preferences.Replace(restored);
        values.Forget();
        foreach (string file in worldConfig.Collection.Select(world => FileOf(world.SceneName)))
            game.Saves.Put(file, backup.Worlds.GetValueOrDefault(file));
        game.Saves.SaveAll();
    }

    /// <summary>The names that stand first in a backup. Earlier versions knew no others.</summary>
    public static IReadOnlyList<string> GetAllPreferenceKeys() => [.. Enum.GetNames<PreferenceKey>().Except([nameof(PreferenceKey.CLOUD_COPY)])];

    static bool BelongsToFeature(string name) => !Enum.TryParse<PreferenceKey>(name, out _) && !name.EndsWith(KeptValues.Damaged);
}
