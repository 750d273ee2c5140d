using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Gacha;

/// <summary>Whether the elders have their button. The tutorial about chests opens it.</summary>
sealed class WayToElders(UserData player) : PlayerPart(player)
{
    public Subject<Unit> OnUnlockElderButton { get; } = new();

    public bool IsUnlockedElderButton
    {
        get => Player.Values.Get(IS_UNLOCKED_ELDER_BUTTON, false);
        set => Player.Values.Set(IS_UNLOCKED_ELDER_BUTTON, value, value ? OnUnlockElderButton : null);
    }

    /// <summary>Gives the button to whoever has finished the tutorial about chests without it.</summary>
    public override void BringUpToDate()
    {
        if (!IsUnlockedElderButton && Player.TutorialData.CompletedFlows.Contains(TutorialId.OpenChest)) IsUnlockedElderButton = true;
    }
}
