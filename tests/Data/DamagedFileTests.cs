using Engine.Files;
using Qel.Data;

namespace Tests.Data;

/// <summary>Whatever has happened to a file, the player hears of it and can play.</summary>
public sealed class DamagedFileTests
{
    const string World = "Map_World_01.bin", Values = "preferences";
    readonly string folder = TestFolder.Create();
    readonly List<string> log = [];

    string PathOf(string name) => Path.Combine(folder, name);

    PlayerGame Start()
    {
        var game = new PlayerGame(folder, log);
        game.Game.Advance(0.1f);
        Save(game);
        return game;
    }

    static void Save(PlayerGame game)
    {
        game.Player.SaveNow();
        game.Game.Files.Finish();
    }

    /// <summary>Orcs cost one gold each, of a hundred.</summary>
    static void BuyOrc(PlayerGame game)
    {
        game.Player.BuyOrcCount++;
        game.Player.Gold = 100 - game.Player.BuyOrcCount;
        Save(game);
    }

    [Theory]
    [InlineData(World, false)]
    [InlineData(World, true)]
    [InlineData(Values, false)]
    [InlineData(Values, true)]
    public void AfterDamagePriceAndGoodsStillAgree(string file, bool isMissing)
    {
        foreach (bool savesOnceMore in (bool[])[false, true])
        {
            using (var game = Start())
            {
                BuyOrc(game);
                BuyOrc(game);
                if (savesOnceMore) game.Player.Gem++; // the world's file is not in that write
            }
            if (isMissing) File.Delete(PathOf(file));
            else File.WriteAllBytes(PathOf(file), []);
            using var next = Start();
            Assert.Equal([FileTroubleKind.OlderVersion], next.Told);
            Assert.NotEqual(0, next.Player.BuyOrcCount);
            Assert.Equal(100, next.Player.Gold + next.Player.BuyOrcCount);
        }
        using var healed = Start();
        Assert.Empty(healed.Told);
    }

    /// <summary>Closing the game writes once more. After a kill, the purchase itself is the last write.</summary>
    [Theory]
    [InlineData(World)]
    [InlineData(Values)]
    public void DamageRightAfterAPurchaseTakesBackPriceAndGoodsTogether(string file)
    {
        using var game = Start();
        BuyOrc(game);
        BuyOrc(game);
        string killed = TestFolder.Copy(folder);
        File.WriteAllBytes(Path.Combine(killed, file), []);

        using var next = new PlayerGame(killed, log);
        Assert.Equal((99, 1), (next.Player.Gold, next.Player.BuyOrcCount));
    }

    [Fact]
    public void AnyDamageBringsBackTheCopyBefore()
    {
        StageType[] stages;
        using (var game = Start())
        {
            LateWorld.Settle(game.Player);
            stages = [.. game.Player.UnlockedStages];
            Save(game);
            BuyOrc(game);
        }
        var chance = new Random(1);
        for (int round = 0; round < Effort.Rounds(usually: 12, onDemand: 1000); round++)
        {
            byte[] content = File.ReadAllBytes(PathOf(World));
            if (round % 2 == 0) content = content[..chance.Next(content.Length)];
            else content[chance.Next(content.Length)] ^= (byte)chance.Next(1, 256);
            File.WriteAllBytes(PathOf(World), content);
            using var game = Start();
            Assert.Equal(stages, game.Player.UnlockedStages);
            Assert.Equal([FileTroubleKind.OlderVersion], game.Told);
            Assert.Equal(content, File.ReadAllBytes(PathOf(World + ".damaged")));
        }
    }

    [Theory]
    [InlineData(World)]
    [InlineData(Values)]
    public void AFileThatIsMissingInBothCopiesIsMissedAloud(string file)
    {
        using (var game = Start()) BuyOrc(game);
        foreach (string copy in (string[])[file, file + ".old"]) File.Delete(PathOf(copy));
        using var next = Start();
        Assert.Equal([FileTroubleKind.Lost], next.Told);
    }

    [Fact]
    public void AFileDamagedInBothCopiesIsUsedIfItCanBeReadAndThePlayerHearsOfIt()
    {
        using (var game = Start()) BuyOrc(game);
        byte[] damaged = [.. File.ReadAllBytes(PathOf(World)), 0];
        foreach (string copy in (string[])[World, World + ".old"]) File.WriteAllBytes(PathOf(copy), damaged);
        using var next = Start();
        Assert.Equal(1, next.Player.BuyOrcCount);
        Assert.Equal([FileTroubleKind.Damaged], next.Told);
        Assert.Equal(damaged, File.ReadAllBytes(PathOf(World + ".damaged")));
    }

    [Fact]
    public void AWorldLostForGoodBeginsAnewAndThePiecesAreKept()
    {
        using (var game = Start())
        {
            LateWorld.Settle(game.Player);
            game.Player.Gold = 77;
        }
        foreach (string copy in (string[])["", ".old"]) File.WriteAllBytes(PathOf(World + copy), [37, 1, 2]);
        using var next = Start();
        Assert.Equal((0, 1, 77), (next.Player.UnlockedStages.Count, next.Player.Level, next.Player.Gold));
        Assert.Equal([FileTroubleKind.Lost], next.Told);
        Assert.Equal([37, 1, 2], File.ReadAllBytes(PathOf(World + ".damaged")));
    }

    [Fact]
    public void WithoutTheChecksumsFilesAreTakenAsTheyAre()
    {
        using (var game = Start()) BuyOrc(game);
        File.Delete(PathOf("checksums"));
        using var next = Start();
        Assert.Equal((99, 1), (next.Player.Gold, next.Player.BuyOrcCount));
        Assert.Empty(next.Told);
    }

    [Fact]
    public void WithoutAFolderTheGameGoesOnFromMemory()
    {
        File.WriteAllText(PathOf("taken"), "");
        using var folderLock = FolderLock.Take(PathOf("taken/data"));
        Assert.NotNull(folderLock);
        using var game = new PlayerGame(PathOf("taken/data"), log);
        game.Player.BuyOrcCount = 5;
        game.Enter("Map_World_02");
        Assert.Equal(0, game.Player.BuyOrcCount);
        game.Enter("Map_World_01");
        game.Game.Files.Finish();
        game.Game.Advance(0.1f);
        Assert.Equal([FileTroubleKind.NotWritten], game.Told);
        Assert.Equal(5, game.Player.BuyOrcCount);
    }
}
