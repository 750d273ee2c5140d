using Qel.App;
using Qel.Composition;
using Qel.Data;
using Qel.DevTools;

namespace Play;

/// <summary>Lets the game play itself without a window, and prints when it got how far.</summary>
static class AutoPlay
{
    /// <returns>False after a dead press or a logged exception.</returns>
    public static bool Run(Options options)
    {
        using var game = QelGame.StartInWorld(options.DataFolder, options.Seed);
        if (game.Scope.Get<WorldConfig>().GetSceneName(options.World) == null) throw new ArgumentException($"There is no world {options.World}.");
        ServerChoice.Connect(game, options).FinishLogin();
        if (options.World != game.Scope.Get<UserData>().CurrentWorld) game.Scope.Get<LoadingScreen>().LoadWorldScene(options.World);
        var player = new AutoPlayer(game) { Pays = options.Pays, Reached = Print };
        player.Play(options.Hours * 3600);
        var state = game.Scope.Get<UserData>();
        Console.WriteLine($"after {options.Hours} h: level {state.Level}, {player.OrdersServed} orders served, {state.BuyOrcCount} orcs bought, "
            + $"{state.Gold:0} gold, {state.Elixir:0} elixir, {player.Lost} products without a place");
        return !game.Log.HasProblems;
    }

    static void Print(string milestone, double seconds) => Console.WriteLine($"{Clock(seconds),8}  {milestone}");

    static string Clock(double seconds) => $"{(int)seconds / 3600}:{(int)seconds / 60 % 60:00}:{(int)seconds % 60:00}";
}
