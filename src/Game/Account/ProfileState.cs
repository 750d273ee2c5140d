using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Account;

/// <summary>Tells of changes to what <see cref="ProfileState"/> has.</summary>
sealed class ProfilePart(UserData player) : PlayerPart(player)
{
    public Subject<Unit> OnTriggerChangeUsername { get; } = new();
    [Unused] public Subject<Unit> OnChangedVibrationState { get; } = new();
}

/// <summary>What is kept of profile and settings for their own screens alone.</summary>
static class ProfileState
{
    extension(UserData player)
    {
        /// <summary>Whether the player has been asked to choose a name. Until then the profile hides Rename.</summary>
        public bool HasTriggeredChangeUsername
        {
            get => player.Values.Get(HAS_TRIGGERED_CHANGE_USERNAME, false);
            set => player.Values.Set(HAS_TRIGGERED_CHANGE_USERNAME, value, player.Part<ProfilePart>().OnTriggerChangeUsername);
        }

        public bool CanVibrate
        {
            get => player.Values.Get(IS_ENABLE_VIBRATION, false);
            set => player.Values.Set(IS_ENABLE_VIBRATION, value, player.Part<ProfilePart>().OnChangedVibrationState);
        }
    }
}
