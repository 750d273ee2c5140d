using System.Text.Json;

namespace Qel.Data;

/// <summary>All that belongs to a player at one moment.</summary>
/// <param name="Values">The small values by their names: ints, floats and texts.</param>
/// <param name="Worlds">The files of the worlds, by their names.</param>
sealed record Backup(Dictionary<string, object> Values, Dictionary<string, byte[]> Worlds)
{
    const string ValuesName = "Preferences.json";
    static readonly JsonSerializerOptions forEditors = new(RecordText.Form) { WriteIndented = true };

    public void WriteTo(string folder)
    {
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, ValuesName), JsonSerializer.Serialize(Values, forEditors));
        foreach (var (name, content) in Worlds) File.WriteAllBytes(Path.Combine(folder, name), content);
    }

    /// <summary>Throws when it cannot be read. Whether it makes sense is for <see cref="SaveCheck"/> to say.</summary>
    public static Backup ReadFrom(string folder)
    {
        var values = RecordText.Read<Dictionary<string, JsonElement>>(File.ReadAllText(Path.Combine(folder, ValuesName)));
        var worlds = Directory.GetFiles(folder, "*.bin").ToDictionary(file => Path.GetFileName(file), File.ReadAllBytes);
        return new(values!.ToDictionary(value => value.Key, value => AsKept(value.Key, value.Value)), worlds);
    }

    static object AsKept(string name, JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.String => value.GetString()!,
        JsonValueKind.Number when value.TryGetInt32(out int whole) => whole,
        JsonValueKind.Number => value.GetSingle(),
        _ => throw new InvalidDataException($"{name} is neither a number nor a text."),
    };
}
