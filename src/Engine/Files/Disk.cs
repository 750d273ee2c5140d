namespace Engine.Files;

/// <summary>The files of one folder, by their names.</summary>
sealed class Disk(string folder)
{
    const string Damaged = ".damaged";
    /// <summary>How Linux and macOS, Linux for a user's share, and Windows say that there is no room.</summary>
    static readonly int[] full = [28, 122, unchecked((int)0x80070070)];

    public static bool IsFull(Exception problem) => problem is IOException && full.Contains(problem.HResult);

    public void CreateFolder() => Directory.CreateDirectory(folder);
    public bool Has(string name) => File.Exists(PathOf(name));
    public void Move(string from, string to) => File.Move(PathOf(from), PathOf(to), overwrite: true);

    /// <summary>Null when the file is not there, and empty when it cannot be read.</summary>
    public byte[]? Read(string name)
    {
        if (!Has(name)) return null;
        try { return File.ReadAllBytes(PathOf(name)); }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException) { return []; }
    }

    /// <summary>Returns when it is really on the disk.</summary>
    /// <param name="content">Null removes the file.</param>
    public void Write(string name, byte[]? content)
    {
        if (content == null)
        {
            File.Delete(PathOf(name));
            return;
        }
        using var file = PrivateFile.Open(PathOf(name), FileMode.Create);
        file.Write(content);
        file.Flush(flushToDisk: true);
    }

    /// <summary>Keeps a file as NAME.damaged, where nothing writes over it.</summary>
    public void SetAside(string name)
    {
        if (Read(name) is not { } content) return;
        if (content.Length > 0) Write(name + Damaged, content);
        else Move(name, name + Damaged); // it may only be closed to us, and then cannot be copied
    }

    string PathOf(string name) => Path.Combine(folder, name);
}
