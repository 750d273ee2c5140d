using Engine.Files;

namespace Play;

/// <summary>Where the player's own game is kept.</summary>
static class PlayersFolder
{
    public static string Find() => Find(
        // A new home has no such folder yet. Without this option, the answer would then be empty.
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        // ./play used to start the game in the project's folder, wherever it was called.
        Environment.GetEnvironmentVariable("QEL_PROJECT") ?? Environment.CurrentDirectory);

    /// <summary>
    /// Brings home a game that an earlier version has kept where it was started, since it had found no home. It is copied: home may be
    /// another disk, and the folder one that somebody names with --data.
    /// </summary>
    internal static string Find(string home, string start)
    {
        string usual = Path.Combine(home, "qel"), stray = Path.Combine(start, "qel");
        if (HasGame(usual) || !HasGame(stray)) return usual;
        using (var idle = FolderLock.Take(stray))
            if (idle == null) return stray; // it is being played
        try
        {
            Copy(stray, usual);
            return usual;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            return stray; // as on a full disk
        }
    }

    /// <summary>All of it or nothing.</summary>
    static void Copy(string folder, string goal)
    {
        string part = $"{goal}.part";
        if (Directory.Exists(part)) Directory.Delete(part, recursive: true);
        foreach (string file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(part, Path.GetRelativePath(folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        Directory.Move(part, goal);
    }

    static bool HasGame(string folder) => File.Exists(Path.Combine(folder, "preferences"));
}
