using Qel.Composition;
using Qel.Data;
using Qel.DevTools;

namespace Play;

/// <summary>Opens a world without a window, and prints how far its orcs walk.</summary>
static class Measuring
{
    public static void Print(Options options)
    {
        using var game = QelGame.StartInWorld(options.DataFolder, options.Seed);
        var state = game.Scope.Get<UserData>();
        if (game.Scope.Get<WorldConfig>().GetSceneName(options.World) == null) throw new ArgumentException($"There is no world {options.World}.");
        if (options.World != state.CurrentWorld) game.Scope.Get<LoadingScreen>().LoadWorldScene(options.World);
        while (state.CurrentWorld != options.World || !game.Scope.Get<DataFlow>().IsMapDataReady) game.Advance(1);
        Console.Write(new Survey(game.Scenes[^1]).AsSheet());
    }
}
