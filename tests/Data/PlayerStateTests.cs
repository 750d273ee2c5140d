using Qel.Data;

namespace Tests;

public sealed class PlayerStateTests
{
    [Fact]
    public void EachWorldAndTheWalletOutliveTheGame()
    {
        string folder = TestFolder.Create();
        using (var game = new PlayerGame(folder))
        {
            game.Player.Gold = 60.5f;
            game.Player.UnlockStage(StageType.Wheat);
            game.Player.UpgradeStage(StageType.Wheat);
            game.Player.AddWorker("Field", 7, 3);
            game.Enter("Map_World_02");
            Assert.Empty(game.Player.UnlockedStages);
            Assert.Empty(game.Player.StagesLevel);
            game.Player.AddElder(4);
        }
        using var next = new PlayerGame(folder);
        Assert.Equal((60, 4, 2), (next.Player.Gold, next.Player.ElderData[0].Id, next.Player.StagesLevel[StageType.Wheat]));
        Assert.Equal([new WorkerData(7, 3)], next.Player.MapData.AreaDatas["Field"].WorkerDatas);
    }
}
