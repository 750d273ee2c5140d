using System.Text;
using Protocol;

namespace Qel.Online;

/// <summary>
/// The last of a backup's small values: a text of 64 letters, which are the SHA-256 of all bytes before them. Versions that know nothing of it
/// keep it as a value like the others.
/// </summary>
static class BackupChecksum
{
    public const string Name = "sha256";
    /// <summary>Holds its place until the backup is whole.</summary>
    public static readonly string Blank = new('0', Length);
    const int Length = 64;

    public static byte[] Seal(byte[] backup)
    {
        Of(backup).CopyTo(backup, backup.Length - Length);
        return backup;
    }

    public static bool Fits(byte[] backup) => backup.Length >= Length && backup.AsSpan().EndsWith(Of(backup));

    static byte[] Of(byte[] backup) => Encoding.ASCII.GetBytes(Fingerprint.Of(backup.AsSpan(..^Length)));
}
