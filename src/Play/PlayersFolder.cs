using Engine.Files;

namespace Play;

/// <summary>Where the player's own game is kept.</summary>
static class PlayersFolder
{
    /// <summary>Held to the end, so that whoever starts at the same moment does not play the game that is left behind.</summary>
    static FolderLock? leftBehind;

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
        leftBehind = FolderLock.Take(stray);
        if (HasGame(usual)) return usual; // another start has brought it home meanwhile
        if (leftBehind == null) return stray; // it is being played
        try
        {
            Copy(stray, usual);
            return usual;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            leftBehind.Dispose();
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
            if (file == Path.Combine(folder, FolderLock.FileName)) continue;
            string copy = Path.Combine(part, Path.GetRelativePath(folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        Directory.Move(part, goal);
    }

    /// <summary>A save takes the preferences away for a moment, but never the checksums. What was put there by hand may lack these.</summary>
    static bool HasGame(string folder) => File.Exists(Path.Combine(folder, "checksums")) || File.Exists(Path.Combine(folder, "preferences"));
}
