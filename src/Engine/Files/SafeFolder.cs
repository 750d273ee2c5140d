using System.Security.Cryptography;
using System.Text;

namespace Engine.Files;

/// <param name="IsPresent">It is the last one that was written, as far as anybody knows.</param>
readonly record struct FileVersion(string File, byte[] Content, bool IsPresent);

/// <summary>
/// A folder whose files change together, whenever the machine may die. New versions are written beside the present ones, as NAME.new. Then the
/// list of checksums says in one stroke that they count. Then they take their places, and the versions before stay as NAME.old.
/// What the list does not know, as after copying files by hand, is taken as it is.
/// </summary>
sealed class SafeFolder
{
    const string List = "checksums", New = ".new", Old = ".old", Gone = "gone";
    readonly string folder;
    /// <summary>By file, those of the older versions included.</summary>
    Dictionary<string, string> checksums = [];
    /// <summary>What counts, but may not be in its place yet.</summary>
    readonly HashSet<string> unsettled = [];

    public SafeFolder(string folder)
    {
        this.folder = folder;
        foreach (string line in Encoding.UTF8.GetString(Read(List) ?? []).Split('\n'))
            if (line.Split("  ") is [var sum, var name]) checksums[name] = sum;
        unsettled.UnionWith(checksums.Keys.Where(name => checksums[name] == Gone || File.Exists(PathOf(name + New))));
    }

    /// <param name="files">Null removes one.</param>
    public void Write(IReadOnlyDictionary<string, byte[]?> files)
    {
        Directory.CreateDirectory(folder);
        Settle();
        var next = new Dictionary<string, string>(checksums);
        try
        {
            foreach (var (name, content) in files)
            {
                if (content != null) WriteThrough(name + New, content);
                if (File.Exists(PathOf(name)) && checksums.TryGetValue(name, out string? before)) next[name + Old] = before;
                next[name] = content == null ? Gone : SumOf(content);
            }
            WriteList(next);
        }
        catch
        {
            foreach (string name in files.Keys) File.Delete(PathOf(name + New)); // makes room, if the disk is full
            throw;
        }
        unsettled.UnionWith(files.Keys);
        Settle();
    }

    /// <summary>Brings everything that counts into its place.</summary>
    void Settle()
    {
        foreach (string name in unsettled)
        {
            if (checksums[name] == Gone) Remove(name);
            else if (Read(name + New) is { } content && SumOf(content) == checksums[name])
            {
                if (File.Exists(PathOf(name))) File.Move(PathOf(name), PathOf(name + Old), overwrite: true);
                File.Move(PathOf(name + New), PathOf(name));
            }
            unsettled.Remove(name);
        }
    }

    void Remove(string name)
    {
        foreach (string version in (string[])[name, name + Old, name + New]) File.Delete(PathOf(version));
        var next = new Dictionary<string, string>(checksums);
        next.Remove(name);
        next.Remove(name + Old);
        WriteList(next);
    }

    /// <summary>All versions of a file: first the present one, then the one before, last those that are not as they were written.</summary>
    public IEnumerable<FileVersion> VersionsOf(string name)
    {
        string?[] written = [checksums.GetValueOrDefault(name), checksums.GetValueOrDefault(name + Old)];
        if (written[0] == Gone) return [];
        return from file in (string[])[name + New, name, name + Old]
               let content = Read(file)
               where content != null
               let place = Array.IndexOf(written, SumOf(content))
               where place == 0 || file != name + New
               orderby place < 0 ? written.Length : place
               select new FileVersion(file, content, IsPresent: place == 0 || written[0] == null);
    }

    /// <summary>Keeps a file that is of no use as NAME.damaged.</summary>
    public void SetAside(string name)
    {
        if (File.Exists(PathOf(name))) File.Move(PathOf(name), PathOf(name + ".damaged"), overwrite: true);
    }

    void WriteList(Dictionary<string, string> next)
    {
        WriteThrough(List + New, Encoding.UTF8.GetBytes(string.Concat(next.Select(file => $"{file.Value}  {file.Key}\n"))));
        File.Move(PathOf(List + New), PathOf(List), overwrite: true);
        checksums = next;
    }

    void WriteThrough(string name, byte[] content)
    {
        using var file = File.Create(PathOf(name));
        file.Write(content);
        file.Flush(flushToDisk: true);
    }

    byte[]? Read(string name)
    {
        if (!File.Exists(PathOf(name))) return null;
        try { return File.ReadAllBytes(PathOf(name)); }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException) { return []; } // there, and of no use
    }

    string PathOf(string name) => Path.Combine(folder, name);
    static string SumOf(byte[] content) => Convert.ToHexStringLower(SHA256.HashData(content));
}
