using System.Security.Cryptography;

namespace Protocol;

/// <summary>Stands for any number of bytes: their SHA-256, in 64 letters.</summary>
public static class Fingerprint
{
    public static readonly string OfNothing = Of([]);

    public static string Of(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes));
}
