using System.Runtime.CompilerServices;

namespace Engine.Core;

/// <summary>Keeps the last short texts, such as times and amounts, so that writing one of them once more makes no garbage.</summary>
public static class StringPool
{
    const int Size = 1024;
    static readonly string?[] texts = new string?[Size];

    public static string Write(ref DefaultInterpolatedStringHandler text)
    {
        string known = Get(text.Text);
        text.Clear();
        return known;
    }

    public static string Get(ReadOnlySpan<char> text)
    {
        ref string? known = ref texts[string.GetHashCode(text) & (Size - 1)];
        return known is { } same && text.SequenceEqual(same) ? same : known = text.ToString();
    }
}
