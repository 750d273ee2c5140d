using System.Buffers;
using System.Text.Encodings.Web;
using System.Text.Json;
using Engine.Files;

namespace Qel.Analytics;

/// <summary>Keeps reports in the data folder, a line of JSON for each.</summary>
/// <param name="numbersAsText">Writes numbers as texts, for readers that know nothing else.</param>
sealed class ReportFile(Game game, string name, bool numbersAsText = false)
{
    static readonly JsonWriterOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    readonly Journal journal = game.Files.OpenJournal($"reports/{name}.jsonl");
    readonly ArrayBufferWriter<byte> bytes = new();
    Utf8JsonWriter? json;

    public void Write(ReadOnlySpan<byte> line) => journal.Add(line);

    /// <summary>A report as it stands at this moment, to be written now or later.</summary>
    public ReadOnlySpan<byte> Line(string report, ReadOnlySpan<(string Name, Fact Value)> facts)
    {
        bytes.ResetWrittenCount();
        (json ??= new(bytes, plain)).Reset();
        json.WriteStartObject();
        Span<char> letters = stackalloc char[32];
        game.Wall.Utc.TryFormat(letters, out int length, "s");
        json.WriteString("at", letters[..length]);
        json.WriteString("report", report);
        foreach (var (about, fact) in facts)
            if (fact.Text != null) json.WriteString(about, fact.Text);
            else if (!numbersAsText) json.WriteNumber(about, fact.Number);
            else json.WriteString(about, fact.Number.TryFormat(letters, out length) ? letters[..length] : default);
        json.WriteEndObject();
        json.Flush();
        return bytes.WrittenSpan;
    }
}
