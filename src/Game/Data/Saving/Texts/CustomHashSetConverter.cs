using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Qel.Data;

/// <summary>Keeps a set of texts as one object with a member for each, for those who read no arrays.</summary>
sealed class CustomHashSetConverter : JsonConverter<HashSet<string>>
{
    public override void Write(Utf8JsonWriter writer, HashSet<string> value, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        foreach (string member in value) writer.WriteString(member, member);
        writer.WriteEndObject();
    }

    public override HashSet<string> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        [.. JsonSerializer.Deserialize<JsonObject>(ref reader)!.Select(member => member.Key)];
}
