/*
 * Keeps the packed file in memory and finds each configuration by its name. An entry is a name, a
 * size in bytes and the packed object; the constructor notes where the objects begin, and Read
 * moves the one shared stream there, so reads must not overlap.
 */
namespace Qel.Data;

/// <summary>All configurations in one file. Each is unpacked when it is asked for.</summary>
sealed class PackedTables
{
    readonly BinaryReader file;
    readonly Dictionary<string, int> places = [];

    public PackedTables(string path)
    {
        file = new(new MemoryStream(File.ReadAllBytes(path)));
        for (var stream = file.BaseStream; stream.Position < stream.Length;)
        {
            var name = file.ReadString();
            var size = file.ReadInt32();
            places.Add(name, (int)stream.Position);
            stream.Position += size;
        }
    }

    public object Read(Type type, string folder)
    {
        file.BaseStream.Position = places[Tables.NameOf(type, folder)];
        return Packing.Read(file, type)!;
    }

    public static void Write(string path, IReadOnlyDictionary<string, object> all)
    {
        var bytes = new MemoryStream();
        using var file = new BinaryWriter(bytes);
        // The names must be those that Tables.NameOf gives, since Read looks them up that way.
        foreach (var (name, config) in all)
        {
            var packed = new MemoryStream();
            Packing.Write(new(packed), config.GetType(), config);
            file.Write(name);
            file.Write((int)packed.Length);
            packed.WriteTo(bytes);
        }
        File.WriteAllBytes(path, bytes.ToArray());
    }
}
