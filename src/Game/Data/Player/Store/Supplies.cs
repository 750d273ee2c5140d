using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>When the balloon with supplies may come again, in ticks of <see cref="HomeTime"/>. Its events have their own.</summary>
partial class UserData
{
    public Subject<Unit> OnUpdateMinerEmergencySupplyTriggerTime { get; } = new();

    public long NextMinerEmergencySupplyTriggerTime
    {
        get => values.Get(MINER_EMERGENCY_SUPPLY_TRIGGER_TIME, 0L);
        set => values.Set(MINER_EMERGENCY_SUPPLY_TRIGGER_TIME, value, OnUpdateMinerEmergencySupplyTriggerTime);
    }
}
