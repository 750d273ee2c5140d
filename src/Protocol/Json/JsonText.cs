/*
 * Turns the records that travel in text fields into JSON and back. Both ways go through the
 * generated Shapes, whose options hand DateTime values to Dates; that writes through
 * JsonText.Date, so dates inside and outside the JSON look alike. A type that Shapes neither lists
 * nor reaches from a listed one fails only at run time.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Protocol;

/// <summary>Messages are flat. Lists and records travel in their text fields.</summary>
public static class JsonText
{
    public static string Of<T>(T value) => JsonSerializer.Serialize(value, typeof(T), Shapes.Default);

    /// <summary>Null if the text is something else, or lacks a part.</summary>
    public static T? Read<T>(string text) where T : class
    {
        // The text null gives null too, and so does a date off the pattern, as Dates throws a
        // JsonException for it.
        try { return (T?)JsonSerializer.Deserialize(text, typeof(T), Shapes.Default); }
        catch (JsonException) { return null; }
    }

    /// <summary>
    /// Fractions of a second are dropped: noon on 6 January 2025 becomes 06-01-2025 12:00:00.
    /// </summary>
    public static string Date(DateTime date) => date.ToString(Dates.Pattern, CultureInfo.InvariantCulture);
}

[JsonSourceGenerationOptions(Converters = [typeof(Dates)], RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true)]
[JsonSerializable(typeof(EventSchedule))]
[JsonSerializable(typeof(TopUsers))]
[JsonSerializable(typeof(AllUsers))]
[JsonSerializable(typeof(UserEventInfo))]
sealed partial class Shapes : JsonSerializerContext;

sealed class Dates : JsonConverter<DateTime>
{
    public const string Pattern = "dd-MM-yyyy HH:mm:ss";

    public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        DateTime.TryParseExact(reader.GetString(), Pattern, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
            ? date
            : throw new JsonException($"A date is written as {Pattern}.");

    public override void Write(Utf8JsonWriter writer, DateTime date, JsonSerializerOptions options) =>
        writer.WriteStringValue(JsonText.Date(date));
}
