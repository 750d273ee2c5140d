using MemoryPack;
using Qel.Data;

namespace Qel.Features;

/// <summary>Warriors in training.</summary>
[MemoryPackable]
sealed partial class TrainerData
{
    public WarriorType WarriorType { get; set; }
    public int Count { get; set; }
}

/// <summary>What is kept of training. Each world has its own.</summary>
sealed class Trainees(UserData player) : PlayerPart(player)
{
    readonly PreferenceProperty<Dictionary<int, List<TrainerData>>> queues =
        player.Values.PackedByWorld<List<TrainerData>>(PreferenceKey.ARMY_BASE_TRAINER_DATA);

    /// <summary>The warriors that this world's trainees are to become, in their order.</summary>
    public IReadOnlyList<TrainerData> Queue
    {
        get => queues.Value.GetValueOrDefault(Player.CurrentWorld) ?? [];
        set
        {
            queues.Value[Player.CurrentWorld] = [.. value];
            queues.Save();
        }
    }

    public void Save() => queues.Save();
}
