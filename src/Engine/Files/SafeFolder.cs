using System.Text;
using System.Text.RegularExpressions;

namespace Engine.Files;

/// <summary>
/// A folder whose files change together, whenever the machine may die. New versions are written beside the present ones,
/// as NAME.new. Then the list of checksums says in one stroke that they count. Then they take their places.
/// The files NAME.old are the whole set as it was one write earlier. When damage is found, all files go back to that set.
/// </summary>
sealed partial class SafeFolder
{
    const string List = "checksums", New = ".new", Old = ".old";
    readonly Disk disk;
    /// <summary>The names of files that count, but may not be in their places yet.</summary>
    readonly HashSet<string> unsettled;
    /// <summary>The files as they count now, and as they were one write earlier. Both lists have the same names.</summary>
    Dictionary<string, FileVersion> present = [], before = [];

    public SafeFolder(Disk disk)
    {
        this.disk = disk;
        var sums = ReadList();
        foreach (var (name, sum) in sums.Where(file => !file.Key.EndsWith(Old)))
        {
            present[name] = Find(name, sum);
            before[name] = sums.TryGetValue(name + Old, out string? oldSum) ? Find(name, oldSum) : present[name];
        }
        var damaged = present.Keys.Where(IsDamaged).ToList();
        if (LossesIn(before) < LossesIn(present)) present = new(before);
        Replaced = [.. damaged.Where(name => !present[name].IsLost)];
        unsettled = [.. present.Keys];
    }

    /// <summary>The files that count. Those that the list does not know, as after copying by hand, are not among them.</summary>
    public IReadOnlyDictionary<string, FileVersion> Present => present;
    /// <summary>The files that were found damaged or missing, and for which a copy has stepped in.</summary>
    public IReadOnlyList<string> Replaced { get; }

    /// <summary>The names under which something of a file may be left, the newest first.</summary>
    public static string[] CopiesOf(string name) => [name, name + Old];

    /// <param name="files">Null removes one.</param>
    public void Write(IReadOnlyDictionary<string, byte[]?> files)
    {
        disk.CreateFolder();
        Settle();
        var next = present.Where(file => file.Value != FileVersion.Gone || before[file.Key] != FileVersion.Gone).ToDictionary();
        foreach (var (name, content) in files) next[name] = FileVersion.Of(content);
        var nextBefore = next.ToDictionary(file => file.Key, file => VersionBefore(file.Key, file.Value));
        Commit(files, next, nextBefore);
        unsettled.UnionWith(next.Keys.Where(name => files.ContainsKey(name) || before[name] != present[name]));
        present = next;
        before = nextBefore;
        Settle();
    }

    /// <summary>
    /// What a file goes back to if this write is damaged. Going back must never lead to an empty folder, nor remove a file that was only not listed
    /// yet.
    /// </summary>
    FileVersion VersionBefore(string name, FileVersion next) =>
        present.GetValueOrDefault(name) ?? (present.Count == 0 || disk.Has(name) ? next : FileVersion.Gone);

    void Commit(IReadOnlyDictionary<string, byte[]?> files, Dictionary<string, FileVersion> next, Dictionary<string, FileVersion> old)
    {
        var lines = next.Select(file => $"{file.Value.Sum}  {file.Key}\n{old[file.Key].Sum}  {file.Key}{Old}\n");
        try
        {
            foreach (var (name, content) in files) disk.Write(name + New, content);
            disk.Write(List + New, Encoding.UTF8.GetBytes(string.Concat(lines)));
            disk.Move(List + New, List);
        }
        catch
        {
            foreach (string name in files.Keys) disk.Write(name + New, null); // makes room, if the disk is full
            throw;
        }
    }

    /// <summary>Brings everything that counts into its place. What is left of a lost file is not touched.</summary>
    void Settle()
    {
        foreach (string name in unsettled)
        {
            if (!present[name].IsLost) Settle(name, present[name], before[name]);
            unsettled.Remove(name);
        }
    }

    void Settle(string name, FileVersion version, FileVersion old)
    {
        if (version.Is(disk.Read(name))) disk.Write(name + New, null);
        else
        {
            if (!version.Is(disk.Read(name + New))) disk.Write(name + New, version.Content);
            if (disk.Has(name)) disk.Move(name, name + Old);
            if (version.Content != null) disk.Move(name + New, name);
        }
        if (!old.IsLost && !old.Is(disk.Read(name + Old))) disk.Write(name + Old, old.Content);
    }

    /// <summary>
    /// Finds the version with this checksum. A writer may have died at any step, so it can lie under any of the file's three names.
    /// </summary>
    FileVersion Find(string name, string sum)
    {
        if (sum == FileVersion.Gone.Sum) return FileVersion.Gone;
        var copies = new[] { name, name + Old, name + New }.Select(file => FileVersion.Of(disk.Read(file)));
        return copies.FirstOrDefault(copy => copy.Sum == sum) ?? new(sum, null);
    }

    bool IsDamaged(string name) =>
        present[name] != FileVersion.Gone && !present[name].Is(disk.Read(name)) && !present[name].Is(disk.Read(name + New));

    static int LossesIn(Dictionary<string, FileVersion> set) => set.Values.Count(version => version.IsLost);

    Dictionary<string, string> ReadList()
    {
        var sums = new Dictionary<string, string>();
        foreach (Match line in ListLine.Matches(Encoding.UTF8.GetString(disk.Read(List) ?? [])))
            sums[line.Groups["name"].Value] = line.Groups["sum"].Value;
        return sums;
    }

    [GeneratedRegex(@"^(?<sum>\w+)  (?<name>\w[\w.-]*)\n", RegexOptions.Multiline)]
    private static partial Regex ListLine { get; }
}
