namespace Qel.Data;

/// <summary>The name of a small value in the file: a <see cref="PreferenceKey"/>, or a feature's own text, such as "BELL_RING_COUNT".</summary>
readonly record struct ValueName(string Text)
{
    static readonly string[] keys = Enum.GetNames<PreferenceKey>();

    public static implicit operator ValueName(PreferenceKey key) => new(keys[(int)key]);
    public static implicit operator ValueName(string text) => new(text);
    public override string ToString() => Text;
}
