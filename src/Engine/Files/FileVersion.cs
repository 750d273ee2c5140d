using System.Security.Cryptography;

namespace Engine.Files;

/// <summary>A file as the list of checksums knows it.</summary>
/// <param name="Content">Null when it was removed, or when no copy on the disk has that sum.</param>
sealed record FileVersion(string Sum, byte[]? Content)
{
    public static readonly FileVersion Gone = new("gone", null);

    public bool IsLost => Content == null && this != Gone;

    /// <param name="content">Null for a file that is not there.</param>
    public static FileVersion Of(byte[]? content) =>
        content == null ? Gone : new(Convert.ToHexStringLower(SHA256.HashData(content)), content);

    /// <summary>Whether a file that was just read is this version.</summary>
    public bool Is(byte[]? content) => content == null ? this == Gone : Content != null && content.SequenceEqual(Content);
}
