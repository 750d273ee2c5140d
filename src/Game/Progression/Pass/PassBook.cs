using MemoryPack;
using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Progression;

/// <summary>How far the season pass is.</summary>
[MemoryPackable]
sealed partial class KelvraPassData : QuestData
{
    public bool IsActivated { get; set; }
    public Dictionary<int, KelvraPassRewardData> RewardData { get; set; } = [];
    public bool IsUnClaimed { get; set; }
    public string DateTimeLocalString { get; set; } = "";
    public DateTime DateTimeLocalValue
    {
        get => SeasonDate.Read(DateTimeLocalString);
        set => DateTimeLocalString = SeasonDate.Write(value);
    }
}

[MemoryPackable]
sealed partial class KelvraPassRewardData
{
    public bool IsClaimedFree { get; set; }
    public bool IsClaimedVip { get; set; }
}

/// <summary>What is kept of the season pass.</summary>
sealed class PassBook(UserData player) : PlayerPart(player)
{
    readonly PreferenceProperty<KelvraPassData> record = player.Values.Packed<KelvraPassData>(KELVRA_PASS_DATA);

    /// <summary>Call <see cref="SaveKelvraPassData"/> after a change.</summary>
    public KelvraPassData Record => record.Value;

    /// <summary>Whether the player has ever had a pass.</summary>
    public bool HasUnlockedKelvraPass { get => Player.Values.Get(HAS_UNLOCKED_KELVRA_PASS, false); set => Player.Values.Set(HAS_UNLOCKED_KELVRA_PASS, value); }

    /// <summary>Whether the season has nothing more to pay, so the pass is gone from the screen.</summary>
    public bool HasKelvraPassCompleted { get => Player.Values.Get(KELVRAPASS_COMPLETED, 0) == 1; set => Player.Values.Set(KELVRAPASS_COMPLETED, value); }

    public void SaveKelvraPassData() => record.Save();
}
