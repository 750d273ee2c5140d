using Engine.Core;
using Qel.App;
using Qel.Composition;
using Qel.Data;
using Qel.DevTools;

namespace Play;

/// <summary>Lets the game play itself without a window, and prints when it got how far.</summary>
static class AutoPlay
{
    static readonly DateTime firstMorning = DateTime.Today.AddHours(8);

    /// <returns>False after a dead press or a logged exception.</returns>
    public static bool Run(Options options)
    {
        if (options.Days < 1 || (options.Days > 1 && options.Hours > 24)) throw new ArgumentException("There are no such days.");
        AutoPlayer? player = null;
        bool isSound = true;
        for (int day = 0; day < options.Days; day++)
        {
            DateTime? morning = options.Days > 1 ? firstMorning.AddDays(day).ToUniversalTime() : null;
            using var game = QelGame.StartInWorld(options.DataFolder, options.Seed + day, utc: morning);
            ServerChoice.Connect(game, options).FinishLogin();
            if (day == 0) GoTo(game, options.World);
            if (player == null) player = new(game) { Pays = options.Pays, Reached = Print };
            else player.TakeOver(game);
            player.Play(options.Hours * 3600);
            Sum(options.Days > 1 ? $"day {day + 1}" : $"{options.Hours} h", game.Scope.Get<UserData>(), player);
            isSound &= !game.Log.HasProblems;
        }
        return isSound;
    }

    /// <summary>It gets that world and those before it for nothing.</summary>
    static void GoTo(Game game, int world)
    {
        var state = game.Scope.Get<UserData>();
        if (game.Scope.Get<WorldConfig>().GetSceneName(world) == null) throw new ArgumentException($"There is no world {world}.");
        if (world == 0 || world == state.CurrentWorld) return;
        for (int id = 1; id <= world && world < WorldConfig.EVENT_MAP_ID; id++) state.UnlockWorld(id);
        game.Scope.Get<LoadingScreen>().LoadWorldScene(world);
    }

    static void Sum(string time, UserData state, AutoPlayer player) =>
        Console.WriteLine($"after {time}: world {state.CurrentWorld}, {state.GetWorldData(state.CurrentWorld)?.CurrentProgressPoint} points, "
            + $"level {state.Level}, {player.OrdersServed} orders served, "
            + $"{state.BuyOrcCount} orcs bought, {state.Gold:0} gold, {state.Elixir:0} elixir, {player.Lost} products without a place");

    static void Print(string milestone, double seconds) => Console.WriteLine($"{Clock(seconds),8}  {milestone}");

    static string Clock(double seconds) => $"{(int)seconds / 3600}:{(int)seconds / 60 % 60:00}:{(int)seconds % 60:00}";
}
