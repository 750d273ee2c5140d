/*
 * Measures islands in two ways: worlds 0 to 5, each brought to a late state by console commands,
 * and one world that was really played for 5,400 seconds. Both show everything once before
 * pictures are timed, so that making models does not count.
 */
using Qel.Composition;
using Qel.Data;
using Qel.DevTools;

namespace Bench;

/// <summary>What a picture of each grown island costs, with its interface.</summary>
static class LateIslands
{
    public static void Measure(string folder)
    {
        using var pictures = new Pictures();
        for (int world = 0; world <= 5; world++)
        {
            using var game = QelGame.StartInWorld(Path.Combine(folder, $"island {world}"), isDev: true);
            // Silences the log, so that its output does not mix with the results.
            game.Log.Write = _ => { };
            game.Scope.Get<DevConsole>().Enter($"m {world}; configThief1 Cooldown 9999; level 12; stages; upgrade 6; orcs; fill");
            game.Advance(20);
            // Takes products from piles of more than five, so that full piles do not bring the
            // work to a halt.
            game.Scenes[^1].Objects.Add(new("Buyer") { Components = { new Buyer(left: 5) } });
            var hand = new Hand(game);
            hand.CloseAll();
            // The camera must have come to rest before it is pointed at the middle.
            hand.WaitForCamera();
            hand.LookAt(Vector3.Zero);
            pictures.SeeEverythingOnce(game);
            hand.CloseAll();
            Steady.Measure(game, $"{game.Scope.Get<WorldConfig>().GetWorldConfigData(world).DisplayName}, with all stages and orcs");
            hand.CloseAll(); // offers come meanwhile
            pictures.Measure("  drawn", game, frames: 240);
        }
    }

    public static void MeasurePlayed(string folder)
    {
        using var pictures = new Pictures();
        using var game = QelGame.StartInWorld(Path.Combine(folder, "late"));
        new AutoPlayer(game).Play(5400);
        pictures.SeeEverythingOnce(game);
        pictures.Measure("Crumb Cove after an hour and a half of play", game, frames: 1200);
    }
}
