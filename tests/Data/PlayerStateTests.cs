using Engine.Core;
using Qel.Data;

namespace Tests;

public sealed class PlayerStateTests
{
    readonly string folder = TestFolder.Create();

    /// <summary>A game that holds a player's state and nothing else.</summary>
    static (Game Game, UserData UserData, DataFlow DataFlow) Start(string folder)
    {
        var dataFlow = new DataFlow();
        var game = TestGame.Start(lasting =>
        {
            lasting.Bind(new UserData(Game.Current));
            lasting.Bind(dataFlow);
        }, folder: folder);
        return (game, game.Scope.Get<UserData>(), dataFlow);
    }

    static void Enter(Game game, DataFlow dataFlow, string scene)
    {
        dataFlow.CurrentScene = scene;
        var loading = dataFlow.LoadMapData(isPrestige: false);
        while (!loading.IsCompleted) game.Advance(1 / 60f);
        Assert.True(loading.IsCompletedSuccessfully);
    }

    [Fact]
    public void EachWorldAndTheWalletOutliveTheGame()
    {
        var (game, player, dataFlow) = Start(folder);
        Enter(game, dataFlow, "First");
        player.Gold = 60.5f;
        player.UnlockStage(StageType.Wheat);
        player.UpgradeStage(StageType.Wheat);
        player.AddWorker("Field", 7, 3);
        Enter(game, dataFlow, "Second");
        Assert.Empty(player.UnlockedStages);
        Assert.Empty(player.StagesLevel);
        player.AddElder(4);
        game.Quit();

        (game, player, dataFlow) = Start(folder);
        Enter(game, dataFlow, "First");
        Assert.Equal((60, 4, 2), (player.Gold, player.ElderData[0].Id, player.StagesLevel[StageType.Wheat]));
        Assert.Equal([new WorkerData(7, 3)], player.MapData.AreaDatas["Field"].WorkerDatas);
        game.Quit();
    }
}
