using Engine.Core;
using Qel.Composition;
using Qel.Data;
using Qel.DevTools;
using Qel.Progression;

namespace Play;

/// <summary>Lets the game play itself without a window, and prints when it got how far.</summary>
static class AutoPlay
{
    /// <summary>A date of its own, so that it meets the same events and seasons whenever it is run.</summary>
    static readonly DateTime firstMorning = new(2027, 3, 1, 8, 0, 0, DateTimeKind.Local);

    /// <returns>False after a dead press or a logged exception.</returns>
    public static bool Run(Options options)
    {
        if (options.Days < 1 || options.FirstDay < 1 || (options.Days > 1 && options.Hours > 24)) throw new ArgumentException("There are no such days.");
        if (options.FramesPerSecond is < 10 or > 240) throw new ArgumentException("It plays 10 to 240 frames a second.");
        AutoPlayer? player = null;
        var report = new AutoReport(options.Traces);
        bool isSound = true;
        for (int day = options.FirstDay - 1; day < options.FirstDay - 1 + options.Days; day++)
        {
            using var game = QelGame.StartInWorld(options.DataFolder, options.Seed + day, utc: firstMorning.AddDays(day).ToUniversalTime()).WithTutorials();
            ServerChoice.Connect(game, options).FinishLogin();
            if (player == null)
            {
                GoTo(game, options.World);
                player = new(game, options.FramesPerSecond) { Pays = options.Pays, Reached = AutoReport.Milestone };
                report.Follow(player);
            }
            else player.TakeOver(game);
            player.Play(options.Hours * 3600);
            AutoReport.Sum(options.Days > 1 ? $"day {day + 1}" : $"{options.Hours} h", player);
            isSound &= !game.Log.HasProblems;
        }
        foreach (var world in player!.Logbook.Worlds)
        {
            report.World(world);
            AutoReport.Products(world);
        }
        return isSound;
    }

    /// <summary>Takes the bot to a world. It gets that one and those before it for nothing.</summary>
    static void GoTo(Game game, int world)
    {
        var state = game.Scope.Get<UserData>();
        if (game.Scope.Get<WorldConfig>().GetSceneName(world) == null) throw new ArgumentException($"There is no world {world}.");
        if (world == 0 || world == state.CurrentWorld) return;
        for (int id = 1; id <= world && world < WorldConfig.EVENT_MAP_ID; id++) state.UnlockWorld(id);
        game.Scope.Get<LoadingScreen>().LoadWorldScene(world);
    }
}
