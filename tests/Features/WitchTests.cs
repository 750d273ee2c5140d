using Qel.Data;
using Qel.Features;
using Qel.Production;

namespace Tests;

public sealed class WitchTests : IDisposable
{
    readonly TestWorld world = new();

    public WitchTests()
    {
        world.UserData.IsUnlockedBooster = true;
        world.Open(StageType.Wheat);
        world.Enter(TestWorld.Name);
    }

    BoosterArea Booster => world.Get<BoosterArea>();
    ResourceArea Field => world.Open(StageType.Wheat).ResourceArea;

    public void Dispose() => world.Dispose();

    [Fact]
    public void SheFliesThereDoublesTheSpeedAndSleepsItOff()
    {
        var witch = world.Get<BoosterCamp>().Witch!;
        Assert.False(Booster.LetWitchGotoAreaToBoost(ResourceType.Bread));
        Assert.True(Booster.LetWitchGotoAreaToBoost(ResourceType.Wheat));
        world.Game.Advance(55);
        Assert.True(Field.HasDoubleSpeedBuff);
        Assert.InRange(System.Numerics.Vector3.Distance(witch.Owner.Position, Field.Owner.Position), 0, 4);
        world.Game.Advance(15);
        Assert.Equal((false, WitchStatus.Sleep), (Field.HasDoubleSpeedBuff, Booster.Status.Value));
        Assert.InRange(System.Numerics.Vector3.Distance(witch.Owner.Position, witch.StartPoint), 0, 1);
        Assert.False(Booster.LetWitchGotoAreaToBoost(ResourceType.Wheat));
        world.Game.Advance(12);
        Assert.True(Booster.IsReady);
    }

    [Theory]
    [InlineData(30, nameof(WitchStatus.Boosting), 30)]
    [InlineData(70, nameof(WitchStatus.Sleep), 20)]
    [InlineData(90, nameof(WitchStatus.Idle), 0)]
    [InlineData(-5000, nameof(WitchStatus.Boosting), 60)]
    public void TimeAwayIsSettledOnReturn(int away, string status, int left)
    {
        Booster.LetWitchGotoAreaToBoost(ResourceType.Wheat);
        var back = world.Game.Wall.Utc.AddSeconds(away);
        world.Enter("Map_World_02");
        world.Game.Wall.Set(back);
        world.Enter(TestWorld.Name);
        Assert.Equal(status, $"{Booster.Status.Value}");
        Assert.InRange(Booster.RemainingTime.TotalSeconds, left - 6, left);
        Assert.Equal(Booster.IsActiveBooster, Field.HasDoubleSpeedBuff);
    }

    [Fact]
    public void AFestKeepsItsProductFast()
    {
        Booster.LetWitchGotoAreaToBoost(ResourceType.Wheat);
        world.UserData.MapData.MarketFestData.Activate(true, world.Game.Wall.Local, ResourceType.Wheat);
        world.Game.Advance(62);
        Assert.True(Booster.IsCooldownTime && Field.HasDoubleSpeedBuff);
    }

    [Fact]
    public void ARecordThatCannotBeReadBeginsAnew()
    {
        var said = new List<string>();
        world.Game.Log.Write = said.Add;
        world.UserData.MapData.BoosterData = "{ abracadabra";
        world.UserData.SaveMapData();
        world.Enter(TestWorld.Name);
        Assert.True(Booster.IsReady);
        Assert.Single(said);
    }
}
