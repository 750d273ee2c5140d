using Qel.App;
using Qel.Composition;
using Qel.Data;

namespace Tests;

/// <summary>What can be read in a save but makes no sense is put right, and the player gets into his world.</summary>
public sealed class NonsenseTests
{
    readonly string folder = TestFolder.Create();

    public static TheoryData<string, object> Values => new()
    {
        { "LAST_WORLD", 77 },
        { "LAST_WORLD", 1001 },
        { "CURRENT_WORLD", -1 },
        { "HIGHEST_UNLOCKED_WORLD", 77 },
        { "WORLD_DATA", "[null]" },
        { "GOLD", -5f },
        { "GOLD", float.NaN },
        { "GEM", "plenty" },
    };

    [Theory]
    [MemberData(nameof(Values))]
    public void AValueIsPutRight(string key, object value)
    {
        using (var before = TestGame.Start(folder: folder)) before.Preferences.Replace(new() { [key] = value });
        using var game = QelGame.StartInWorld(folder);
        var player = game.Scope.Get<UserData>();
        Assert.NotEqual(value, game.Preferences.GetAll()[key]);
        Assert.Equal((0, 0), (player.CurrentWorld, player.HighestUnlockedWorld));
        Assert.True(player.GetWorldData(0)!.HasUnlocked);
        Assert.True(player.Gold >= 0);
    }

    [Theory]
    [InlineData(StageType.Wheat, 999)]
    [InlineData(StageType.Wheat, -3)]
    [InlineData(StageType.Order, 999)]
    internal void AStageLevelIsBroughtBackIntoItsSheet(StageType stage, int level)
    {
        var log = new List<string>();
        using (var game = new PlayerGame(folder, log))
        {
            game.Player.UnlockStage(stage);
            game.Player.MapData.StagesLevel[stage] = level;
            game.Enter("Map_World_01");
            Assert.Contains($"{stage}", Assert.Single(log));
        }
        using var world = new TestWorld(folder);
        world.Game.Advance(2);
        Assert.InRange(world.UserData.StagesLevel[stage], 1, 998);
    }
}
