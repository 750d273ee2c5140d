using System.Buffers;
using System.Buffers.Text;
using MemoryPack;

namespace Qel.Data;

/// <summary>Records as packed bytes in letters, for where only texts can be kept.</summary>
static class PackedText
{
    [ThreadStatic] static ArrayBufferWriter<byte>? packed;

    public static T? Read<T>(string text) => MemoryPackSerializer.Deserialize<T>(Convert.FromBase64String(text));

    public static void Write<T>(T record, IBufferWriter<byte> text)
    {
        var bytes = Pack(record);
        Base64.EncodeToUtf8(bytes, text.GetSpan(Base64.GetMaxEncodedToUtf8Length(bytes.Length)), out _, out int length);
        text.Advance(length);
    }

    /// <param name="before">Comes back if it still says the same.</param>
    public static string Of<T>(T record, string? before = null)
    {
        var bytes = Pack(record);
        char[] letters = ArrayPool<char>.Shared.Rent(Base64.GetMaxEncodedToUtf8Length(bytes.Length));
        Convert.TryToBase64Chars(bytes, letters, out int length);
        string text = letters.AsSpan(0, length).SequenceEqual(before) ? before! : new(letters, 0, length);
        ArrayPool<char>.Shared.Return(letters);
        return text;
    }

    static ReadOnlySpan<byte> Pack<T>(T record)
    {
        packed ??= new();
        packed.ResetWrittenCount();
        using var state = MemoryPackWriterOptionalStatePool.Rent(null); // of its own, since this also happens while something else is packed
        var writer = new MemoryPackWriter<ArrayBufferWriter<byte>>(ref packed, state);
        writer.WriteValue(record);
        writer.Flush();
        return packed.WrittenSpan;
    }
}
