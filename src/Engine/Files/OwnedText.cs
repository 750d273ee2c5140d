using System.Buffers;
using System.Text;

namespace Engine.Files;

/// <summary>A text that its owner writes anew once it is asked for after a change, into memory that is used again.</summary>
sealed class OwnedText(Action<IBufferWriter<byte>> write)
{
    readonly ArrayBufferWriter<byte> written = new();
    bool isStale = true;

    public bool IsWrittenBy(Action<IBufferWriter<byte>> other) => write == other;
    public void MarkStale() => isStale = true;

    public ReadOnlySpan<byte> Utf8
    {
        get
        {
            if (!isStale) return written.WrittenSpan;
            written.ResetWrittenCount();
            write(written);
            isStale = false;
            return written.WrittenSpan;
        }
    }

    public override string ToString() => Encoding.UTF8.GetString(Utf8);
}
