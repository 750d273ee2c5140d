using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>Who is coming for the weapons of the forge.</summary>
partial class UserData
{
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
}
