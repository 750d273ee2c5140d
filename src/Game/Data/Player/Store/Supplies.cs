using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>When the balloon with supplies may come again, in ticks of <see cref="HomeTime"/>. Its events have their own.</summary>
partial class UserData
{
    public Subject<Unit> OnUpdateEmergencySupplyTriggerTime { get; } = new();

    public long NextEmergencySupplyTriggerTime
    {
        get => values.Get(EMERGENCY_SUPPLY_TRIGGER_TIME, 0L);
        set => values.Set(EMERGENCY_SUPPLY_TRIGGER_TIME, value, OnUpdateEmergencySupplyTriggerTime);
    }
}
