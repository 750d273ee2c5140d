using System.Security.Cryptography;
using System.Text;
using Engine.Files;
using Protocol;

namespace Qel.Online;

/// <summary>
/// The account is a random secret in a file that only its owner can read. The first sign-in makes it; a copy of it signs in elsewhere.
/// A file that is of no use is never replaced, since it may be all that is left of an account.
/// </summary>
sealed class KeyFileLoginManager(string path, Log log) : IPlatformServiceManager
{
    public const string FileName = "account.key";
    const int Length = 64;

    public string? KnownAccount => File.Exists(path) ? Read() is { } secret ? Accounts.IdOf(secret) : "" : null;
    public string? Secret { get; private set; }

    public void SignIn(Action<bool> callback)
    {
        if (!File.Exists(path)) Try(Create);
        Secret = Read();
        if (Secret != null) Try(KeepPrivate);
        callback(IsAuthenticated());
    }

    public void SignOut() => Secret = null;
    public bool IsAuthenticated() => Secret != null;
    public string GetUserID() => Secret == null ? "Not Logged In" : Accounts.IdOf(Secret);
    public string GetUserName() => Secret == null ? "Guest" : $"Key {GetUserID()[..8]}";

    /// <summary>Creates the key file. It is whole on the disk before it bears its name, and before any backup depends on it.</summary>
    void Create()
    {
        string unfinished = $"{path}.new";
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.Delete(unfinished);
        using (var file = PrivateFile.Open(unfinished, FileMode.CreateNew))
        {
            file.Write(Encoding.ASCII.GetBytes(RandomNumberGenerator.GetHexString(Length, lowercase: true)));
            file.Flush(flushToDisk: true);
        }
        File.Move(unfinished, path);
    }

    /// <summary>A copy may have come with wider rights. On Windows the player's own folder sees to that.</summary>
    void KeepPrivate()
    {
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(path, PrivateFile.OwnerAlone);
    }

    string? Read()
    {
        string text = "";
        Try(() => text = File.ReadAllText(path).Trim());
        return text.Length == Length && text.All(char.IsAsciiHexDigitLower) ? text : null;
    }

    void Try(Action action)
    {
        try { action(); }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            log.SayOnce($"{FileName}: {problem.Message}");
        }
    }
}
