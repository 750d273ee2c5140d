using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>What the forge knows of weapons.</summary>
partial class UserData
{
    /// <summary>Call <c>Save</c> on it after a change.</summary>
    public PreferenceProperty<List<CodexData>> Codex { get; } = values.Packed<List<CodexData>>(CODEX_DATA);

    public CodexData? GetCodexData(ResourceType weapon) => Codex.Value.Find(known => known.ResourceType == weapon);
}
