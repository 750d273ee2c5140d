namespace Play;

/// <summary>Where a game is kept that nobody plays by hand, so that it never touches the player's own.</summary>
sealed class TrialFolder : IDisposable
{
    readonly Lazy<string> path = new(() => Directory.CreateTempSubdirectory("qel-").FullName);

    public string Path => path.Value;

    public void Dispose()
    {
        if (path.IsValueCreated) Directory.Delete(Path, recursive: true);
    }
}
