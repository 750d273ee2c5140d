using Qel.Features;

namespace Qel.DevTools;

/// <summary>Drops everything to tap a thief down, and opens his chest.</summary>
sealed class CatchingThieves : Habit
{
    [Inject] readonly ThiefManager heists = null!;
    [Inject] readonly HeistRewards rewards = null!;

    public override bool IsUrgent => heists.Thieves.Count > 0 || heists.IsBlockClick;

    public override void Act()
    {
        while (heists.Thieves is [var thief, ..] && Hand.WaitUntil(() => thief.IsAtLarge))
        {
            int hp = thief.Hp;
            Hand.Tap(thief, until: () => thief.Hp < hp || thief.IsEscaped);
        }
        if (!Hand.WaitUntil(() => !heists.IsBlockClick) || rewards.Chest is not { } chest) return;
        Bot.ClearScreen();
        Hand.Tap(chest, until: () => Hand.All<PopupThiefResultView>().Count > 0);
        Bot.ClearScreen(); // other popups may have come before it
        if (rewards.Chest == null) Bot.Note("first thief");
    }
}
