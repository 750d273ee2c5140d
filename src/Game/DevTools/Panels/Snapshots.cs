using Qel.Data;

namespace Qel.DevTools;

/// <summary>A folder that a quick save has made.</summary>
/// <param name="Made">In local time.</param>
sealed record Snapshot(string FullPath, DateTime Made)
{
    public string Name => Path.GetFileName(FullPath);
}

/// <summary>The quick saves on the disk.</summary>
sealed class Snapshots(Game game)
{
    string Folder => Path.GetFullPath(game.Files.PathOf(DataFlow.BackupFolder));

    public IEnumerable<Snapshot> List() => !Directory.Exists(Folder) ? [] : new DirectoryInfo(Folder).GetDirectories()
        .Select(folder => new Snapshot(folder.FullName, folder.CreationTime))
        .OrderByDescending(snapshot => snapshot.Made);

    /// <summary>Whether it is still there, and one of ours. If not, the log says so.</summary>
    public bool Check(Snapshot snapshot)
    {
        bool isFit = Directory.Exists(snapshot.FullPath) && Path.GetDirectoryName(Path.GetFullPath(snapshot.FullPath)) == Folder;
        if (!isFit) game.Log.Say($"Directory not exist: {snapshot.FullPath}");
        return isFit;
    }

    public bool Delete(Snapshot snapshot)
    {
        if (!Check(snapshot)) return false;
        Directory.Delete(snapshot.FullPath, recursive: true);
        return true;
    }
}
