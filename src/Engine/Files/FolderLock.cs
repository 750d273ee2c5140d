namespace Engine.Files;

/// <summary>
/// Keeps a second game out of a data folder, where each would write over the other's files. The system holds the lock
/// and lets go of it however the process ends; the file that stays behind means nothing.
/// </summary>
public sealed class FolderLock : IDisposable
{
    public const string FileName = "lock";
    /// <summary>How Linux, macOS and Windows say that somebody else holds a file.</summary>
    static readonly int[] heldByAnother = [11, 35, unchecked((int)0x80070020)];
    readonly FileStream? file;

    FolderLock(FileStream? file) => this.file = file;

    /// <summary>Null when another game has the folder.</summary>
    public static FolderLock? Take(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return new(new(Path.Combine(folder, FileName), FileMode.OpenOrCreate, FileAccess.Read, FileShare.None));
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            // A folder that cannot be written does not stop the game: it plays from memory, and says so.
            return heldByAnother.Contains(problem.HResult) ? null : new(null);
        }
    }

    public void Dispose() => file?.Dispose();
}
