using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Qel.Data;

/// <summary>Dates as all versions write them. One that was never set may have an offset by which it would lie before the first year.</summary>
sealed class DateConverter : JsonConverter<DateTime>
{
    public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        reader.TryGetDateTime(out var date) ? date : DateTime.Parse(reader.GetString()!, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind);

    public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) => writer.WriteStringValue(value);
}
