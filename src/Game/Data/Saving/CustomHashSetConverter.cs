using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Qel.Data;

/// <summary>Keeps a set of texts as one object with a member for each, for those who read no arrays.</summary>
sealed class CustomHashSetConverter : JsonConverter<HashSet<string>>
{
    public override void WriteJson(JsonWriter writer, HashSet<string>? value, JsonSerializer serializer) =>
        new JObject((value ?? []).Select(member => new JProperty(member, member))).WriteTo(writer);

    public override HashSet<string> ReadJson(JsonReader reader, Type type, HashSet<string>? existing, bool hasExisting, JsonSerializer serializer) =>
        [.. JObject.Load(reader).Properties().Select(member => member.Name)];
}
