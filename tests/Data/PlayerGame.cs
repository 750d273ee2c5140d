using Engine.Core;
using Engine.Files;
using Engine.Scenes;
using Qel.Data;

namespace Tests.Data;

/// <summary>A game with a player's state and everything that it needs, but no world around it.</summary>
sealed class PlayerGame : IDisposable
{
    readonly DataFlow dataFlow;
    Scene? levels;

    public PlayerGame(string? folder = null, List<string>? log = null, string scene = "Map_World_01")
    {
        Game = TestGame.StartWhole(log, folder);
        Game.Broker.Subscribe<FileTrouble>(trouble => Told.Add(trouble.Kind));
        Player = Game.Scope.Get<UserData>();
        dataFlow = Game.Scope.Get<DataFlow>();
        Enter(scene);
    }

    public Game Game { get; }
    public UserData Player { get; }
    /// <summary>What the player has heard of his files.</summary>
    public List<FileTroubleKind> Told { get; } = [];

    /// <summary>Goes to another world, as the loading screen does.</summary>
    public void Enter(string scene, bool isPrestige = false)
    {
        levels?.Unload();
        dataFlow.TurnTo(Game.Scope.Get<WorldConfig>().Collection.Single(world => world.SceneName == scene).Id);
        Await(() => dataFlow.LoadMapData(isPrestige));
        levels = Game.Open("Levels", world =>
        {
            world.Bind(Game.Lasting.Scope.Get<Tables>().Read<UserLevelConfig>(scene));
            world.Bind(new XpManager());
        });
    }

    /// <summary>Starts a task on the game's own thread, and plays until it is over.</summary>
    public void Await(Func<Task> start)
    {
        var task = Game.Call(start);
        Game.Until(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    public void Dispose() => Game.Dispose();
}
