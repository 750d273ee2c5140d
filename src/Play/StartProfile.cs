using System.Runtime;
using System.Security.Cryptography;

namespace Play;

/// <summary>
/// The runtime notes what it had to compile, and at the next start does that early, on another processor. It trusts these notes, and damaged
/// ones can stop it. So they are kept under a checksum, and it only gets to read them when that is right.
/// </summary>
sealed class StartProfile : IDisposable
{
    readonly string kept, notes;

    public StartProfile(string folder)
    {
        const string notesName = "start.notes";
        kept = Path.Combine(folder, "start.profile");
        notes = Path.Combine(folder, notesName);
        Try(() =>
        {
            File.Delete(notes); // of a game that was killed
            if (File.Exists(kept) && Open(File.ReadAllBytes(kept)) is { } content) File.WriteAllBytes(notes, content);
        });
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile(notesName);
    }

    /// <summary>Ends the notes and keeps them.</summary>
    public void Dispose()
    {
        ProfileOptimization.StartProfile(null);
        Try(() =>
        {
            if (File.Exists(notes)) File.WriteAllBytes(kept, Seal(File.ReadAllBytes(notes)));
            File.Delete(notes);
        });
    }

    public static byte[] Seal(byte[] content) => [.. SHA256.HashData(content), .. content];

    /// <returns>Null if it is not what was sealed.</returns>
    public static byte[]? Open(byte[] file)
    {
        int length = Math.Min(file.Length, SHA256.HashSizeInBytes);
        return SHA256.HashData(file.AsSpan(length)).AsSpan().SequenceEqual(file.AsSpan(..length)) ? file[length..] : null;
    }

    /// <summary>Does something with the notes, and goes on if that fails. Without them the game only starts more slowly.</summary>
    static void Try(Action action)
    {
        try { action(); }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException) { }
    }
}
