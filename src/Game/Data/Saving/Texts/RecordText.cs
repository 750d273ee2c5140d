using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Qel.Data;

/// <summary>
/// Records as JSON, in the form of all saves: 1000.0 for floats, and enumerations as numbers, but as names where they are keys.
/// Members are found by their names, so a new name loses what older versions have kept.
/// </summary>
static class RecordText
{
    public static readonly JsonSerializerOptions Form = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        PropertyNameCaseInsensitive = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        IncludeFields = true,
        Converters = { new FloatConverter(), new EnumConverter(), new DateConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { NameMembers, LeaveOutNulls } },
    };

    public static string Of<T>(T record) => JsonSerializer.Serialize(record, Form);

    /// <summary>Nothing when there is no text. Throws at what is no JSON, or another record's.</summary>
    public static T? Read<T>(string? text) => string.IsNullOrEmpty(text) ? default : JsonSerializer.Deserialize<T>(text, Form);

    static void NameMembers(JsonTypeInfo record)
    {
        if (!record.Type.IsDefined(typeof(CamelCaseAttribute), inherit: false)) return;
        foreach (var member in record.Properties)
            if (member.AttributeProvider?.IsDefined(typeof(JsonPropertyNameAttribute), inherit: false) == false)
                member.Name = JsonNamingPolicy.CamelCase.ConvertName(member.Name);
    }

    /// <summary>Where a text says null, a record keeps what it begins with.</summary>
    static void LeaveOutNulls(JsonTypeInfo record)
    {
        foreach (var member in record.Properties)
            if (!member.PropertyType.IsValueType && member.Set is { } set)
                member.Set = (owner, value) =>
                {
                    if (value != null) set(owner, value);
                };
    }
}

/// <summary>The members of this record are stored with a small first letter, unless they say another name.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
sealed class CamelCaseAttribute : Attribute;
