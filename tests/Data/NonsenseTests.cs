using Qel.Beanstalk;
using Qel.Composition;
using Qel.Data;
using Qel.Events;
using Qel.Shop;

namespace Tests.Data;

/// <summary>What can be read in a save but makes no sense is put right, and the player gets into his world.</summary>
public sealed class NonsenseTests
{
    readonly string folder = TestFolder.Create();

    /// <summary>Puts what has been damaged into a save of this version.</summary>
    void Leave(params (string Name, object Value)[] damaged)
    {
        var values = damaged.ToDictionary(value => value.Name, value => value.Value);
        values["VERSION_CODE"] = MapData.CurrentVersion;
        using var game = TestGame.Start(folder: folder);
        game.Preferences.Replace(values);
    }

    public static TheoryData<string, object> Values => new()
    {
        { "LAST_WORLD", 77 },
        { "LAST_WORLD", 1001 },
        { "CURRENT_WORLD", -1 },
        { "HIGHEST_UNLOCKED_WORLD", 77 },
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

    [Fact]
    public void EmptyEntriesOfListsAreLeftOut()
    {
        string[] lists = ["WORLD_DATA", "MANAGER_CARD_DATA", "AVATAR_DATA", "DAILY_OFFERS_DATA", "BEANSTALK_SHOP_DATA", "CARAVAN_BOT_LEADERBOARD"];
        Leave([.. lists.Select(name => (name, (object)"[null]"))]);
        using var world = new TestWorld(folder);
        var player = world.UserData;
        player.BeanstalkScheduleData.IsUnlocked = true;
        world.Get<DailyOffersManager>().Record.IsTriggered = true;
        world.Game.Advance(2); // whatever trips over one is logged, and fails this
        Assert.Empty(player.ElderData);
        Assert.True(player.GetWorldData(0)!.HasUnlocked);
    }

    /// <summary>One end of the last event is lost, and the other was noted while the clock was ahead.</summary>
    [Fact]
    public void ADateThatIsMissingHoldsUpNoEvent()
    {
        using var world = new TestWorld(folder);
        world.UserData.EventPreviousStartDate = world.Game.Wall.Local.AddDays(40);
        world.Game.Advance(2);
        Assert.False(world.Game.Log.HasProblems);
    }

    [Fact]
    public void AHomeInNoZoneIsHere()
    {
        Leave(("HOME_UTC_MINUTES", int.MaxValue));
        using var world = new TestWorld(folder);
        Assert.Equal(world.Game.Wall.Local, world.UserData.HomeTime);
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
