using Qel.Data;
using Qel.Production;

namespace Qel.DevTools;

/// <summary>Notes the player's level, and when the next world could be paid for.</summary>
sealed class NotingProgress : Habit
{
    [Inject] readonly UserData player = null!;
    [Inject] readonly WorldConfig worlds = null!;
    [Inject] readonly StageManager stages = null!;

    public override void Act()
    {
        if (player.CurrentWorld > 0) Bot.Note($"world {player.CurrentWorld}");
        Bot.Note($"level {player.Level}");
        if (stages.HasUnlockedAllStage && player.Gold >= worlds.GetUnlockPrice(player.CurrentWorld + 1)) Bot.Note("next world");
    }
}
