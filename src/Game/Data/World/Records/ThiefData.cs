using MemoryPack;

namespace Qel.Data;

/// <summary>How far the thief is with his plans.</summary>
[MemoryPackable]
sealed partial class ThiefData
{
    public bool IsUnlocked { get; set; }
    public bool IsActive { get; set; }
    public bool IsTriggered { get; set; }
    public int CurrentHeistId { get; set; }
    public int RewardToClaim { get; set; }
    public float CooldownProgress { get; set; }
    /// <summary>Stands in the file, too, though it follows from the reward.</summary>
    [MemoryPackInclude]
    public bool HasReward { get => RewardToClaim > 0; private set { } }

    public void Unlock() => IsUnlocked = IsActive = true;

    public void StartCooldown()
    {
        IsActive = IsTriggered = false;
        RewardToClaim = 0;
        CooldownProgress = 0;
    }

    public void EndCooldown()
    {
        IsActive = true;
        IsTriggered = false;
        CurrentHeistId++;
    }

    public void TriggerThief()
    {
        if (!IsActive) return;
        IsTriggered = true;
        RewardToClaim = 0;
    }
}
