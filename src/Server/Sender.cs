using System.Security.Cryptography;
using System.Text;

namespace Server;

/// <summary>What a request adds for good, and what strangers could add without end.</summary>
public enum Newcomer { Account, Competitor }

/// <summary>The sender of a request, as far as its Authorization header proves who that is.</summary>
/// <param name="mayBring">Where requests come from strangers: whether so many have not come from there yet.</param>
sealed class Sender(string? authorization, string? operatorKey, Func<Newcomer, bool>? mayBring)
{
    public const string TooMany = "Too many newcomers have come from there. Try again later.";
    readonly string? secret = SecretIn(authorization);

    public bool Owns(string userId) => secret != null && Accounts.IdOf(secret) == userId;

    public bool MayRead(string userId) => Owns(userId) || IsOperator && userId.All(char.IsAsciiHexDigitLower);

    /// <summary>Whether the sender may add something of a kind. To be asked once for each that is really new.</summary>
    public bool MayBring(Newcomer kind) => mayBring == null || mayBring(kind);

    bool IsOperator => secret != null && operatorKey != null && CryptographicOperations.FixedTimeEquals(Digest(secret), Digest(operatorKey));

    static byte[] Digest(string text) => SHA256.HashData(Encoding.UTF8.GetBytes(text));

    static string? SecretIn(string? header) =>
        header?.Split(' ', 2, StringSplitOptions.TrimEntries) is [var scheme, { Length: > 0 } secret]
        && scheme.Equals(Accounts.Scheme, StringComparison.OrdinalIgnoreCase) ? secret : null;
}
