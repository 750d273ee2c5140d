using Engine.Files;
using Qel.Data;

namespace Tests;

/// <summary>Whatever has happened to a file, the player hears of it and can play.</summary>
public sealed class DamagedFileTests
{
    const string World = "Map_World_01.bin";
    readonly string folder = TestFolder.Create();
    readonly List<string> log = [];

    string PathOf(string name) => Path.Combine(folder, name);

    [Fact]
    public void AnyDamageBringsBackTheCopyBefore()
    {
        using var game = new PlayerGame(folder, log);
        LateWorld.Settle(game.Player);
        game.Player.SaveNow();
        game.Game.Files.Finish();
        game.Enter("Map_World_01"); // from here on there is a copy of it, too
        var chance = new Random(1);
        var stages = game.Player.UnlockedStages.ToArray();
        for (int round = 0; round < Effort.Rounds(usually: 60, onDemand: 1000); round++)
        {
            game.Player.BuyOrcCount++;
            game.Player.SaveNow();
            game.Game.Files.Finish();
            byte[] content = File.ReadAllBytes(PathOf(World));
            if (round % 2 == 0) content = content[..chance.Next(content.Length)];
            else content[chance.Next(content.Length)] ^= (byte)chance.Next(1, 256);
            File.WriteAllBytes(PathOf(World), content);
            game.Enter("Map_World_01");
            Assert.Equal(stages, game.Player.UnlockedStages);
            game.Game.Advance(1);
            Assert.Equal(round + 1, game.Told.Count(kind => kind == FileTroubleKind.OlderVersion));
        }
    }

    [Fact]
    public void AWorldLostForGoodBeginsAnewAndThePiecesAreKept()
    {
        using (var game = new PlayerGame(folder))
        {
            LateWorld.Settle(game.Player);
            game.Player.Gold = 77;
        }
        foreach (string copy in (string[])["", ".old"]) File.WriteAllBytes(PathOf(World + copy), [37, 1, 2]);
        using var next = new PlayerGame(folder, log);
        next.Game.Advance(0.1f);
        Assert.Equal((0, 1, 77), (next.Player.UnlockedStages.Count, next.Player.Level, next.Player.Gold));
        Assert.Equal([FileTroubleKind.Lost], next.Told);
        Assert.Equal([37, 1, 2], File.ReadAllBytes(PathOf(World + ".damaged")));
    }

    [Fact]
    public void WithoutAFolderTheGameGoesOnFromMemory()
    {
        File.WriteAllText(PathOf("taken"), "");
        using var game = new PlayerGame(PathOf("taken/data"), log);
        game.Player.BuyOrcCount = 5;
        game.Enter("Map_World_02");
        Assert.Equal(0, game.Player.BuyOrcCount);
        game.Enter("Map_World_01");
        game.Game.Advance(0.1f);
        Assert.Equal([FileTroubleKind.NotWritten], game.Told);
        Assert.Equal(5, game.Player.BuyOrcCount);
    }
}
