namespace Play;

/// <summary>A temporary data folder for automated runs, so that they never touch the player's save.</summary>
sealed class TrialFolder : IDisposable
{
    readonly Lazy<string> path = new(() => Directory.CreateTempSubdirectory("qel-").FullName);

    public string Path => path.Value;

    public void Dispose()
    {
        if (path.IsValueCreated) Directory.Delete(Path, recursive: true);
    }
}
