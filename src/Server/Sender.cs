using System.Security.Cryptography;
using System.Text;

namespace Server;

/// <summary>Who has sent a request, as far as its Authorization header proves it.</summary>
sealed class Sender(string? authorization, string? operatorKey)
{
    readonly string? secret = SecretIn(authorization);

    public bool Owns(string userId) => secret != null && Accounts.IdOf(secret) == userId;

    public bool MayRead(string userId) => Owns(userId) || IsOperator && userId.All(char.IsAsciiHexDigitLower);

    bool IsOperator => secret != null && operatorKey != null && CryptographicOperations.FixedTimeEquals(Digest(secret), Digest(operatorKey));

    static byte[] Digest(string text) => SHA256.HashData(Encoding.UTF8.GetBytes(text));

    static string? SecretIn(string? header) =>
        header?.Split(' ', 2, StringSplitOptions.TrimEntries) is [var scheme, { Length: > 0 } secret]
        && scheme.Equals(Accounts.Scheme, StringComparison.OrdinalIgnoreCase) ? secret : null;
}
