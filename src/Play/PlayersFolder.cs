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

    /// <summary>Brings home a game that an earlier version has kept where it was started, since it had found no home.</summary>
    internal static string Find(string home, string start)
    {
        string usual = Path.Combine(home, "qel"), stray = Path.Combine(start, "qel");
        if (HasGame(usual) || !HasGame(stray)) return usual;
        using (var idle = FolderLock.Take(stray))
            if (idle == null) return stray; // it is being played
        try
        {
            Directory.CreateDirectory(home);
            Directory.Move(stray, usual);
            return usual;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            return stray; // as on another disk
        }
    }

    static bool HasGame(string folder) => File.Exists(Path.Combine(folder, "preferences"));
}
