using System.Text;
using System.Text.RegularExpressions;
using Qel.Data;

namespace Qel.Online;

/// <summary>
/// A backup as it travels: the number of files, then name and content of each, both after their lengths. Beside the worlds there are the
/// small values and a summary. All numbers have their lowest byte first. The same state always gives the same bytes.
/// </summary>
static partial class BackupContainer
{
    const string PreferencesFileName = "preferences.bin", CloudInfoName = "cloudinfo.bin";
    enum Tag { Int = 1, Float, Text, Double }

    public static byte[] Pack(Backup backup, CloudSaveData summary) => BackupChecksum.Seal(Write(container =>
    {
        var files = new SortedDictionary<string, byte[]>(backup.Worlds, StringComparer.Ordinal)
        {
            [CloudInfoName] = Write(summary.WriteTo),
            [PreferencesFileName] = Write(file => WriteValues(file, backup.Values)), // the last by its name, so that the checksum ends it all
        };
        container.Write(files.Count);
        foreach (var (name, content) in files)
        {
            container.Write(name.Length);
            container.Write(name.AsSpan());
            container.Write(content.Length);
            container.Write(content);
        }
    }));

    /// <summary>
    /// Reads all of it, and believes no length that is more than what is left. Older versions wrote no checksum, but only names that are still
    /// known, so a name that is not is a damaged one.
    /// </summary>
    /// <exception cref="InvalidDataException">Any part is of no use. The message quotes nothing of it.</exception>
    public static (Backup Backup, CloudSaveData Summary) Unpack(byte[] bytes)
    {
        var files = Read(bytes, ReadFiles);
        if (!files.Remove(PreferencesFileName, out byte[]? values) || !files.Remove(CloudInfoName, out byte[]? summary))
            throw new InvalidDataException("A part is missing.");
        if (!files.Keys.All(WorldFile().IsMatch)) throw new InvalidDataException("A file is of no known kind.");
        var backup = new Backup(Read(values, ReadValues), files);
        bool isSound = backup.Values.Remove(BackupChecksum.Name)
            ? BackupChecksum.Fits(bytes)
            : !backup.Values.Keys.Except(UserData.GetAllPreferenceKeys()).Any();
        return isSound ? (backup, Read(summary, CloudSaveData.ReadFrom)) : throw new InvalidDataException("It is damaged.");
    }

    static Dictionary<string, byte[]> ReadFiles(BinaryReader container)
    {
        Dictionary<string, byte[]> files = [];
        for (int left = Fitting(container, container.ReadInt32()); left > 0; left--)
        {
            string name = Encoding.ASCII.GetString(Take(container, container.ReadInt32()));
            if (!files.TryAdd(name, Take(container, container.ReadInt32()))) throw new InvalidDataException("A file is there twice.");
        }
        return files;
    }

    static void WriteValues(BinaryWriter file, Dictionary<string, object> values)
    {
        file.Write(values.Count + 1);
        foreach (var (key, value) in values.OrderBy(entry => entry.Key, StringComparer.Ordinal).Append(new(BackupChecksum.Name, BackupChecksum.Blank)))
        {
            file.Write(key);
            file.Write((int)(value is int ? Tag.Int : value is float ? Tag.Float : Tag.Text));
            if (value is int whole) file.Write(whole);
            else if (value is float number) file.Write(number);
            else file.Write((string)value);
        }
    }

    static Dictionary<string, object> ReadValues(BinaryReader file)
    {
        Dictionary<string, object> values = [];
        for (int left = Fitting(file, file.ReadInt32()); left > 0; left--)
        {
            string key = ReadText(file);
            values[key] = (Tag)file.ReadInt32() switch
            {
                Tag.Int => (object)file.ReadInt32(),
                Tag.Float => file.ReadSingle(),
                Tag.Text => ReadText(file),
                Tag.Double => (float)file.ReadDouble(),
                _ => throw new InvalidDataException("A value is of no known type."),
            };
        }
        return values;
    }

    static string ReadText(BinaryReader file) => Encoding.UTF8.GetString(Take(file, file.Read7BitEncodedInt()));

    static byte[] Take(BinaryReader file, int count) => file.ReadBytes(Fitting(file, count));

    static int Fitting(BinaryReader file, int count) =>
        count >= 0 && count <= file.BaseStream.Length - file.BaseStream.Position ? count : throw new EndOfStreamException();

    static byte[] Write(Action<BinaryWriter> write)
    {
        var bytes = new MemoryStream();
        using (var file = new BinaryWriter(bytes, Encoding.UTF8)) write(file);
        return bytes.ToArray();
    }

    static T Read<T>(byte[] bytes, Func<BinaryReader, T> read)
    {
        using var file = new BinaryReader(new MemoryStream(bytes));
        try
        {
            var content = read(file);
            return file.BaseStream.Position == bytes.Length ? content : throw new InvalidDataException("There is more than it says.");
        }
        catch (Exception problem) when (problem is EndOfStreamException or FormatException)
        {
            throw new InvalidDataException("There is less than it says.");
        }
    }

    [GeneratedRegex(@"\AMap_\w+\.bin\z")]
    private static partial Regex WorldFile();
}
