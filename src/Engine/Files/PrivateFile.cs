namespace Engine.Files;

/// <summary>Files that only their owner can read, from the moment they are there.</summary>
public static class PrivateFile
{
    public const UnixFileMode OwnerAlone = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>Opens one to write to. Only a file that is new gets its rights here.</summary>
    public static FileStream Open(string path, FileMode mode)
    {
        var options = new FileStreamOptions { Mode = mode, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = OwnerAlone; // there, the folder is the user's own
        return new(path, options);
    }
}
