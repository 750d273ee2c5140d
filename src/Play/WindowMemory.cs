using Desktop.Windowing;

namespace Play;

/// <summary>Opens the window as it was left. That is kept beside the save but not in it, as it belongs to this machine.</summary>
sealed class WindowMemory : IDisposable
{
    readonly GameWindow window;
    readonly string file;

    /// <param name="isSizeGiven">Whether a size of the window was asked for. Then it stays as it is, this time.</param>
    public WindowMemory(GameWindow window, string folder, bool isSizeGiven)
    {
        this.window = window;
        file = Path.Combine(folder, "window.place");
        if (isSizeGiven) return;
        if (Read() is { } place) window.Return(place);
        else window.FitScreen();
    }

    WindowPlace? Read()
    {
        try { return File.Exists(file) ? WindowPlace.Read(File.ReadAllText(file)) : null; }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException) { return null; }
    }

    public void Dispose() => Save();

    public void Save()
    {
        try { File.WriteAllText(file, $"{window.Place}"); }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException) { } // it will only open elsewhere
    }
}
