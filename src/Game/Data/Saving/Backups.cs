namespace Qel.Data;

/// <summary>Takes and restores backups.</summary>
partial class UserData
{
    /// <summary>The state at this moment.</summary>
    public async Task<Backup> TakeBackup()
    {
        SaveNow();
        var all = game.Preferences.GetAll();
        var kept = GetAllPreferenceKeys().Where(all.ContainsKey).ToDictionary(name => name, name => all[name]);
        return new(kept, await Task.Run(ReadWorlds));
    }

    Dictionary<string, byte[]> ReadWorlds()
    {
        var worlds = new Dictionary<string, byte[]>();
        foreach (var world in worldConfig.Collection)
            if (game.Files.Read(FileOf(world.SceneName), content => content) is { } content) worlds[FileOf(world.SceneName)] = content;
        return worlds;
    }

    /// <summary>
    /// Puts a backup in the place of everything. From then on the open world is not saved any more; the player must be taken to
    /// <see cref="CurrentWorld"/>.
    /// </summary>
    public void Restore(Backup backup)
    {
        worldFile?.Drop();
        worldFile = null;
        game.Preferences.Replace(new(backup.Values));
        values.Forget();
        unnamedVersion = OldestVersion; // whoever it comes from has played
        foreach (var world in worldConfig.Collection) game.Saves.Put(FileOf(world.SceneName), backup.Worlds.GetValueOrDefault(FileOf(world.SceneName)));
        SaveNow();
    }

    /// <summary>The names of all values that a backup holds.</summary>
    public static IReadOnlyList<string> GetAllPreferenceKeys() => Enum.GetNames<PreferenceKey>();
}
