using Qel.Data;
using Qel.Gacha;
using Qel.Miner;
using Qel.Progression;
using R3;

namespace Tests.Data;

public sealed class PlayerStateTests
{
    readonly string folder = TestFolder.Create();

    [Fact]
    public void EachWorldAndThePurseOutliveTheGame()
    {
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

    [Fact]
    public void RewardsGoToTheMapTheyAreMeantFor()
    {
        using var game = new PlayerGame();
        var player = game.Player;
        var flow = game.Game.Scope.Get<DataFlow>();
        player.Gold = 100;
        player.Chests.GachaLevel = 3;
        using (flow.ForceRewardsTo(MapType.Event))
        {
            Assert.Equal((MapType.Event, 0, 10, 1), (player.TargetMapType, player.Gold, player.Elixir, player.Chests.GachaLevel));
            using (flow.ForceRewardsTo(MapType.Normal)) Assert.Equal((MapType.Normal, 100), (player.TargetMapType, player.Gold));
            player.Gold = 7;
        }
        game.Enter("Map_World_Caravan_01");
        Assert.Equal((7, 0), (player.Gold, player.LastWorld));
        player.EmptyEventPurses();
        Assert.Equal(0, player.Gold);
        game.Enter("Map_World_Miner");
        Assert.Equal((100, 0, 0), (player.Gold, player.LastWorld, player.HighestUnlockedWorld));
    }

    [Fact]
    public void GoldIsWholeAndWhatIsSpentIsCounted()
    {
        using var game = new PlayerGame();
        var player = game.Player;
        var spent = new List<float>();
        player.OnGoldSpent.Subscribe(spent.Add);
        foreach (float gold in (float[])[100, 150, 60.5f, 61.5f]) player.Gold = gold;
        Assert.Equal((62, 900 + 89.5f), (player.Gold, player.GoldSpent));
        Assert.Equal([900, -50, 89.5f, -1.5f], spent);
    }

    /// <summary>A float knows only every 64th number there.</summary>
    [Theory]
    [InlineData(null, 1_000_000_050)]
    [InlineData(5f, 5)] // an older version was played meanwhile
    public void NoCoinOfAFortuneIsLost(float? without, double expected)
    {
        using (var game = new PlayerGame(folder))
        {
            game.Player.Gold = game.Player.Elixir = 1_000_000_000;
            for (int order = 0; order < 3; order++) game.Player.ChangeResource(CurrencyType.Gold, 50, "Order");
            for (int orc = 0; orc < 10; orc++) game.Player.ChangeResource(CurrencyType.Elixir, 15, "Gift");
            game.Player.ChangeResource(CurrencyType.Gold, -100, "Upgrade");
            game.Player.ChangeResource(CurrencyType.Elixir, -100, "Orc");
            if (without is { } rounded) foreach (string purse in (string[])["GOLD", "ELIXIR"]) game.Game.Preferences.Set(purse, rounded);
        }
        using var next = new PlayerGame(folder);
        Assert.Equal((expected, expected), (next.Player.Gold, next.Player.Elixir));
    }

    [Fact]
    public void AFeaturesOwnCurrencyIsPaidAndReportedLikeAllOthers()
    {
        using var game = new PlayerGame();
        var player = game.Player;
        float flowers = 3;
        CurrencyEntry? told = null;
        player.AddCurrency(CurrencyType.Flowers, () => flowers, amount => flowers += amount);
        player.Ledger.CurrencyChanged.Subscribe(entry => told = entry);
        player.ChangeResource(CurrencyType.Flowers, -2, "Vase");
        Assert.Equal((1, 1), (flowers, player.AmountOf(CurrencyType.Flowers)));
        Assert.Equal(new(CurrencyType.Flowers, Asked: -2, Before: 3, After: 1, "Vase"), told);
    }

    [Fact]
    public void ALevelIsToldOnceHoweverFarItRises()
    {
        using var game = new PlayerGame();
        var player = game.Player;
        var levels = new List<int>();
        player.OnLevelChanged.Subscribe(_ => levels.Add(player.Level));
        foreach (long xp in (long[])[5, 6, 7, 400]) player.Xp = xp; // levels end at 6, 116, 396
        Assert.Equal([2, 4], levels);
        player.Xp = 61;
        Assert.Equal(0.5f, player.MapData.XpProgress);
        player.Level = 3;
        Assert.Equal(116, player.Xp);
        player.Xp = 1_000_000_000_000;
        Assert.True(player.MapData.XpProgress > 1);
    }

    /// <summary>As when a new version brings another table: the share of the level counts, not the points.</summary>
    [Fact]
    public void ANewTableOfLevelsTakesNothingAway()
    {
        using (var game = new PlayerGame(folder)) game.Player.Xp = 61; // half of level 2
        using (var game = new PlayerGame(folder))
        {
            Assert.Equal(61, game.Player.Xp);
            game.Player.MapData.Level = 3;
            game.Player.MapData.XpProgress = 0.1f;
            game.Player.SaveMapData();
        }
        using var next = new PlayerGame(folder);
        Assert.Equal((3, 116 + 28), (next.Player.Level, next.Player.Xp));
    }

    [Theory]
    [InlineData(float.PositiveInfinity)]
    [InlineData(float.NaN)]
    public void AShareThatIsNoNumberTakesNothingAway(float share)
    {
        using (var game = new PlayerGame(folder))
        {
            game.Player.Xp = 5000;
            game.Player.MapData.XpProgress = share;
        }
        using var next = new PlayerGame(folder);
        Assert.Equal(5000, next.Player.Xp);
    }

    /// <summary>It happens in the middle of play, where whatever has to be collected makes a frame late.</summary>
    [Fact]
    public void SavingAWorldAndTheMineLeavesHardlyAnyGarbage()
    {
        using var game = new PlayerGame(folder);
        LateWorld.Settle(game.Player);
        game.Player.Quests.CurrentStep = 2;
        game.Player.Mine.InitializeMinerData();
        Assert.InRange(Enumerable.Range(0, 10).Min(_ => Garbage()), 0, 1000);

        long Garbage()
        {
            game.Game.Files.Finish();
            game.Player.SaveMapData();
            game.Player.SaveMinerMainData();
            long before = GC.GetAllocatedBytesForCurrentThread();
            game.Game.Saves.SaveAll();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    [Fact]
    public void APrestigeKeepsWhatItShall()
    {
        using var game = new PlayerGame(folder);
        LateWorld.Settle(game.Player);
        game.Player.Xp = 5000;
        game.Player.MapData.CompletedOrderCount = 12;
        game.Player.CanUnlockOrder = true;
        game.Player.MapData.BattleMapWins.Add("Plank Fort");
        game.Player.UpdateWorldProgress(0, 50);
        game.Enter("Map_World_01", isPrestige: true);
        var world = game.Player.MapData;
        Assert.Equal((0, 1, 12, true), (world.Xp, game.Player.Level, world.CompletedOrderCount, world.CanUnlockOrder));
        Assert.Equal((0, true), (game.Player.GetWorldData(0)!.CurrentProgressPoint, game.Player.GetWorldData(0)!.HasUnclaimedPrestigeReward));
        Assert.Equal((0, 0, 1), (world.AreaDatas.Count, game.Player.StagesLevel.Count, world.BattleMapWins.Count));
    }
}
