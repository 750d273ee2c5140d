using MemoryPack;
using Qel.Data;
using Qel.Events;

namespace Tests.Data;

public sealed class BackupTests
{
    const string World = "Map_World_01.bin";

    [Fact]
    public void ABackupBringsEverythingBackAndABadOneNothing()
    {
        string folder = TestFolder.Create();
        var log = new List<string>();
        using var game = new PlayerGame(folder, log);
        var player = game.Player;
        var flow = game.Game.Scope.Get<DataFlow>();
        player.Gold = 77;
        player.Username = "2025-12-25T10:00:00";
        player.Part<LastVisit>().CaravanOfflineTime = new(2025, 12, 25, 10, 0, 0);
        player.AddElder(3);
        player.AddWorker("Field", 1, 1);
        game.Enter("Map_World_02");
        player.BuyOrcCount = 5;
        game.Await(flow.QuickSave);
        string backup = Directory.GetDirectories(Path.Combine(folder, "Saves")).Single();

        player.Gold = 1;
        player.BuyOrcCount = 6;
        player.AddElder(4);
        game.Enter("Map_World_03");
        string worldFile = Path.Combine(backup, "Map_World_02.bin");
        byte[] whole = File.ReadAllBytes(worldFile);
        File.WriteAllBytes(worldFile, whole[..20]);
        Assert.False(Load());
        Assert.Equal((1, 2), (player.Gold, player.ElderData.Count));

        File.WriteAllBytes(worldFile, whole);
        Assert.True(Load());
        player.BuyOrcCount = 99; // of the world that is left, and goes with it
        Assert.Equal((77, 1, "2025-12-25T10:00:00", 1), (player.Gold, player.ElderData.Count, player.Username, player.CurrentWorld));
        game.Enter("Map_World_02");
        Assert.Equal((5, 1), (player.BuyOrcCount, player.HighestUnlockedWorld));
        game.Enter("Map_World_01");
        Assert.Equal(1, player.OrcCount);
        game.Game.Files.Finish();
        Assert.False(File.Exists(Path.Combine(folder, "Map_World_03.bin")));
        Assert.DoesNotContain(log, line => line.Contains("2025-12-25")); // names, but no values

        bool Load()
        {
            Task<bool> loading = null!;
            game.Await(() => loading = flow.QuickLoad(backup));
            return loading.Result;
        }
    }

    [Fact]
    public void APurchaseInTheSameFrameIsInABackupWithPriceAndGoodsOrNotAtAll()
    {
        using var game = new PlayerGame();
        var player = game.Player;
        player.Gold = 200;
        player.SaveNow();

        BuyOrc(); // not saved yet: the price is among the small values, the orc in the world's file
        var backup = player.TakeBackup();
        BuyOrc();
        player.SaveNow();
        game.Game.Files.Finish();
        Assert.Equal((190, 1), ((float)backup.Values["GOLD"], MapData.Decode(backup.Worlds[World]).BuyOrcCount));

        void BuyOrc()
        {
            player.Gold -= 10;
            player.BuyOrcCount++;
        }
    }

    [Fact]
    public void ATextThatMakesNoSenseHereDoesNotSpoilABackup()
    {
        using var game = new PlayerGame();
        game.Game.Preferences.Set("MANAGER_CARD_DATA", "[{");
        var backup = game.Player.TakeBackup();
        game.Player.CheckBackup(backup);
        backup.Values["MANAGER_CARD_DATA"] = "[{";
        Assert.Throws<InvalidDataException>(() => game.Player.CheckBackup(backup));
    }

    [Theory]
    [MemberData(nameof(NonsenseTests.Values), MemberType = typeof(NonsenseTests))]
    public void NonsenseIsRefused(string key, object value) => AssertRefused(backup => backup.Values[key] = value);

    [Fact]
    public void ABackupWithoutAPlayerOrWithOddWorldsIsRefused()
    {
        AssertRefused(backup => backup.Values.Clear());
        AssertRefused(backup => backup.Worlds.Clear());
        AssertRefused(backup => backup.Worlds["../other.bin"] = backup.Worlds[World]);
        AssertRefused(backup => backup.Worlds[World] = MemoryPackSerializer.Serialize(new MapData { StagesLevel = { [StageType.Wheat] = 999 } }));
    }

    static void AssertRefused(Action<Backup> spoil)
    {
        using var game = new PlayerGame();
        var backup = game.Player.TakeBackup();
        game.Player.CheckBackup(backup);
        spoil(backup);
        game.Player.Gold = 77;
        Assert.Throws<InvalidDataException>(() => game.Player.Restore(backup));
        game.Player.BuyOrcCount = 5; // and the world is still saved
        game.Enter("Map_World_01");
        Assert.Equal((77, 5), (game.Player.Gold, game.Player.BuyOrcCount));
    }
}
