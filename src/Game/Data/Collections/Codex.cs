using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>What the forge knows of weapons, and who is coming for them.</summary>
partial class UserData
{
    /// <summary>Call <c>Save</c> on it after a change.</summary>
    public PreferenceProperty<List<CodexData>> Codex { get; } = values.Packed<List<CodexData>>(CODEX_DATA);

    readonly PreferenceProperty<Dictionary<int, List<TrainerData>>> trainerQueues = values.PackedByWorld<List<TrainerData>>(ARMY_BASE_TRAINER_DATA);

    /// <summary>The warriors that this world's trainees are to become, in their order.</summary>
    public IReadOnlyList<TrainerData> TrainerQueue
    {
        get => trainerQueues.Value.GetValueOrDefault(CurrentWorld) ?? [];
        set
        {
            trainerQueues.Value[CurrentWorld] = [.. value];
            trainerQueues.Save();
        }
    }

    public CodexData? GetCodexData(ResourceType weapon) => Codex.Value.Find(known => known.ResourceType == weapon);
}
