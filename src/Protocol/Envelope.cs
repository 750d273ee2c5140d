using System.Buffers.Binary;

namespace Protocol;

/// <summary>
/// The whole body of a request: the command and the hash of the message, four bytes each with the highest first, then the message.
/// A reply has no envelope.
/// </summary>
public readonly record struct Envelope(CmdId Command, ReadOnlyMemory<byte> Message)
{
    /// <summary>Bytes. A server takes no larger one.</summary>
    public const int Largest = 4 << 20, LargestWithoutBackup = 4 << 10;
    const int HashPlace = 4, MessagePlace = 8;

    public byte[] Seal(int hashKey)
    {
        var bytes = new byte[MessagePlace + Message.Length];
        BinaryPrimitives.WriteInt32BigEndian(bytes, (int)Command);
        BinaryPrimitives.WriteInt32BigEndian(bytes.AsSpan(HashPlace), Fhash.Hash(Message.Span, hashKey));
        Message.CopyTo(bytes.AsMemory(MessagePlace));
        return bytes;
    }

    /// <summary>Null if it is cut, or the hash does not fit.</summary>
    public static Envelope? Open(ReadOnlyMemory<byte> bytes, int hashKey)
    {
        if (bytes.Length < MessagePlace) return null;
        var message = bytes[MessagePlace..];
        int hash = BinaryPrimitives.ReadInt32BigEndian(bytes.Span[HashPlace..]);
        bool isBareCommand = message.IsEmpty && hash == 0;
        if (!isBareCommand && hash != Fhash.Hash(message.Span, hashKey)) return null;
        return new((CmdId)BinaryPrimitives.ReadInt32BigEndian(bytes.Span), message);
    }
}
