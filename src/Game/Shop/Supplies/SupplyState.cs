using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Shop;

/// <summary>Tells of changes to what <see cref="SupplyState"/> has.</summary>
sealed class SupplyPart(UserData player) : PlayerPart(player)
{
    public Subject<Unit> OnEmergencySupplySpawned { get; } = new();
    [Unused] public Subject<Unit> OnUpdateEmergencySupplyTriggerTime { get; } = new();
}

/// <summary>What the player's state tells of the balloon with supplies. Its events have their own.</summary>
static class SupplyState
{
    extension(UserData player)
    {
        /// <summary>Stays, and holds for those of events, too.</summary>
        public bool HasUnlockedEmergencySupply
        {
            get => player.Values.Get(HAS_UNLOCKED_EMERGENCY_SUPPLY, false);
            set => player.Values.Set(HAS_UNLOCKED_EMERGENCY_SUPPLY, value);
        }

        /// <summary>When it may come again, in ticks of <see cref="UserData.HomeTime"/>.</summary>
        public long NextEmergencySupplyTriggerTime
        {
            get => player.Values.Get(EMERGENCY_SUPPLY_TRIGGER_TIME, 0L);
            set => player.Values.Set(EMERGENCY_SUPPLY_TRIGGER_TIME, value, player.Part<SupplyPart>().OnUpdateEmergencySupplyTriggerTime);
        }

        /// <summary>How often it has come.</summary>
        public int EmergencySupplySpawned
        {
            get => player.Values.Get(EMERGENCY_SUPPLY_SPAWNED, 0);
            set => player.Values.Set(EMERGENCY_SUPPLY_SPAWNED, value, player.Part<SupplyPart>().OnEmergencySupplySpawned);
        }
    }
}
