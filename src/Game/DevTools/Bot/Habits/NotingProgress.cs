using Qel.Data;

namespace Qel.DevTools;

/// <summary>Notes the player's level, and when the next world could be paid for.</summary>
sealed class NotingProgress : Habit
{
    [Inject] readonly UserData player = null!;

    public override void Act()
    {
        if (player.CurrentWorld > 0) Bot.Note($"world {player.CurrentWorld}");
        if (player.Level > 0) Bot.Note($"level {player.Level}"); // there is none in a battle
        if (Bot.Logbook.Worlds.Any(world => world.IsFinished)) Bot.Note("next world");
    }
}
