using System.Text.Json;
using System.Text.Json.Serialization;

namespace Qel.Data;

/// <summary>Writes enumerations as numbers, and as names where they are keys. Reads both everywhere.</summary>
sealed class EnumConverter : JsonConverterFactory
{
    public override bool CanConvert(Type type) => type.IsEnum;

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Converter<>).MakeGenericType(type))!;

    sealed class Converter<T> : JsonConverter<T> where T : struct, Enum
    {
        static readonly JsonSerializerOptions usual = JsonSerializerOptions.Default;
        readonly JsonConverter<T> numbers = (JsonConverter<T>)usual.GetConverter(typeof(T));
        readonly JsonConverter<T> names = (JsonConverter<T>)new JsonStringEnumConverter<T>().CreateConverter(typeof(T), usual);

        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            names.Read(ref reader, type, options);

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            numbers.Write(writer, value, options);

        public override T ReadAsPropertyName(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            names.ReadAsPropertyName(ref reader, type, options);

        public override void WriteAsPropertyName(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            names.WriteAsPropertyName(writer, value, options);
    }
}
