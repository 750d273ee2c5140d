using Engine.Files;
using Qel.App;
using Qel.Data;
using Qel.DevTools;
using Qel.Events;
using Qel.Features;
using Qel.Production;

namespace Tests.Features;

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

    void SitOut()
    {
        world.Game.Wall.Set(world.Game.Wall.Utc + Booster.RemainingTime);
        world.Game.Advance(0.1f);
    }

    [Fact]
    public void SheFliesThereDoublesTheSpeedAndSleepsItOff()
    {
        var witch = world.Get<BoosterCamp>().Witch!;
        Assert.False(Booster.LetWitchGotoAreaToBoost(ResourceType.Bread));
        Assert.True(Booster.LetWitchGotoAreaToBoost(ResourceType.Wheat));
        world.Game.Advance(15);
        Assert.True(Field.HasDoubleSpeedBuff);
        Assert.InRange(System.Numerics.Vector3.Distance(witch.Owner.Position, Field.Owner.Position), 0, 4);
        SitOut();
        world.Game.Advance(6);
        Assert.Equal((false, WitchStatus.Sleep), (Field.HasDoubleSpeedBuff, Booster.Status.Value));
        Assert.InRange(System.Numerics.Vector3.Distance(witch.Owner.Position, witch.StartPoint), 0, 1);
        Assert.False(Booster.LetWitchGotoAreaToBoost(ResourceType.Wheat));
        SitOut();
        Assert.True(Booster.IsReady);
    }

    [Fact]
    public void HerButtonHasADotWhenItComesAndWhenAFestIsOver()
    {
        world.UserData.IsUnlockedBooster = false;
        world.Enter(TestWorld.Name);
        world.Game.Advance(1.1f);
        var witch = world.Scene.Find<BoosterButton>()!;
        var fest = world.UserData.MapData.MarketFestData;
        world.RaisePlayerTo(world.Get<BoostDataConfig>().UnlockedLevel);
        for (int coming = 0; coming < 2; coming++)
        {
            fest.IsActive = false;
            world.Game.Advance(1.1f);
            Assert.Equal((true, true), (witch.Button.IsVisible, witch.Button.HasNews));
            witch.IsBadgeRaised = false; // the player has seen it
            fest.IsActive = true;
            world.Game.Advance(1.1f);
            Assert.False(witch.Button.IsVisible);
        }
    }

    [Fact]
    public void HerBubbleOffersTheBoostWhileItCanBeHad()
    {
        world.UserData.IsUnlockedOrder = true;
        var hand = new Hand(world.Game);
        hand.CloseAll();
        world.Get<CameraController>().MoveToPosition(Booster.CampPlace!.Value);
        hand.Wait(3);
        hand.Close(hand.Open<PopupDoubleSpeedView>(BoosterCamp.BoostId));
        Assert.True(Booster.LetWitchGotoAreaToBoost(ResourceType.Wheat));
        hand.Wait(0.2f);
        Assert.Null(hand.Find(BoosterCamp.BoostId));
    }

    [Theory]
    [InlineData(30, nameof(WitchStatus.Boosting), 30)]
    [InlineData(65, nameof(WitchStatus.Sleep), 20)]
    [InlineData(90, nameof(WitchStatus.Idle), 0)]
    [InlineData(-5000, nameof(WitchStatus.Boosting), 60)]
    public void TimeAwayIsSettledOnReturn(int away, string status, int left)
    {
        // Loading a world takes a while by the wall clock, so a new booster takes up the record in this one.
        var since = world.Game.Wall.Local.AddSeconds(-away);
        string text = since.ToString("MM/dd/yyyy HH:mm:ss", System.Globalization.CultureInfo.InvariantCulture);
        world.UserData.SaveBoosterData(new() { IsActiveBooster = true, ResourceType = ResourceType.Wheat, CurrentDoubleSpeedTime = text });
        var returned = new BoosterArea();
        world.Scene.Objects.Add(new("Returned") { Components = { returned } });
        world.Game.Advance(0.1f);
        Assert.Equal(status, $"{returned.Status.Value}");
        Assert.InRange(returned.RemainingTime.TotalSeconds, left - 9, left);
        Assert.Equal(returned.IsActiveBooster, Field.HasDoubleSpeedBuff);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASpellOnTheWellOrOnAllEndsEverywhere(bool isOnAll)
    {
        var stage = world.Get<StageManager>().FindAnyStage(StageType.Order)!;
        stage.Unlock(unlockImmediately: true);
        world.Game.Advance(2);
        var well = stage.Owner.Find<ResourceArea>()!;
        Assert.True(isOnAll ? Booster.BoostAllArea() : Booster.BoostWell());
        Assert.Equal((true, isOnAll), (well.HasDoubleSpeedBuff, Field.HasDoubleSpeedBuff));
        SitOut();
        Assert.Equal((false, false), (well.HasDoubleSpeedBuff, Field.HasDoubleSpeedBuff));
        Assert.False(Booster.BoostWell());
    }

    [Fact]
    public void TheCameraFliesToHerPlotOnlyWhileSheWaitsToBeAskedIn()
    {
        world.UserData.IsUnlockedBooster = false;
        world.Enter(TestWorld.Name);
        Assert.False(Flies());
        world.RaisePlayerTo(world.Get<BoostDataConfig>().UnlockedLevel);
        Assert.True(Flies());
        world.Get<BoosterCamp>().OnUnlocked();
        Assert.False(Flies());

        bool Flies()
        {
            var camera = world.Get<CameraController>();
            camera.Unfocus(); // ends whatever it was doing
            world.Get<BoosterCamp>().CheckCanUnlock();
            return camera.IsPlaying;
        }
    }

    /// <summary>Her button comes by itself, and can call her from outside.</summary>
    [Fact]
    public void SheMovesInOnlyWhenSheIsAskedAlsoAfterARestart()
    {
        world.UserData.IsUnlockedBooster = false;
        world.Enter(TestWorld.Name);
        world.RaisePlayerTo(world.Get<BoostDataConfig>().UnlockedLevel);
        world.Game.Advance(2);
        Assert.True(world.UserData.IsUnlockedBooster);
        for (int visit = 0; visit < 2; visit++)
        {
            Assert.Null(world.Get<BoosterCamp>().Witch);
            world.Enter(TestWorld.Name);
        }
        world.Get<BoosterCamp>().OnUnlocked();
        world.Enter(TestWorld.Name);
        Assert.NotNull(world.Get<BoosterCamp>().Witch);
    }

    /// <summary>Each island begins with level 1, but her button goes along.</summary>
    [Fact]
    public void WhoeverCanCallHerCanAskHerInOnEveryIsland()
    {
        world.UserData.IsWitchOutside = true;
        world.UserData.IsUnlockedOrder = true;
        world.Enter("Map_World_02");
        var hand = new Hand(world.Game);
        hand.CloseAll();
        Assert.NotNull(hand.Find("BoosterButton"));
        hand.Tap(world.Get<BoosterCamp>().Ground, until: () => hand.Front is PopupBoosterUnlockView);
    }

    [Fact]
    public void AFestKeepsItsProductFast()
    {
        Booster.LetWitchGotoAreaToBoost(ResourceType.Wheat);
        world.UserData.MapData.MarketFestData.Activate(true, world.Game.Wall.Local, ResourceType.Wheat);
        SitOut();
        Assert.True(Booster.IsCooldownTime && Field.HasDoubleSpeedBuff);
    }

    [Fact]
    public void ARecordThatCannotBeReadIsPutAsideAndThePlayerHearsOfIt()
    {
        var said = new List<string>();
        var told = new List<FileTroubleKind>();
        world.Game.Broker.Subscribe<FileTrouble>(trouble => told.Add(trouble.Kind));
        world.Game.Log.Write = said.Add;
        world.UserData.MapData.BoosterData = "{ abracadabra";
        world.UserData.SaveMapData();
        world.Enter(TestWorld.Name);
        Assert.True(Booster.IsReady);
        Assert.Single(said);
        Assert.Equal([FileTroubleKind.Damaged], told);
        Assert.Equal("{ abracadabra", world.Game.Preferences.Get("BOOSTER_DATA.damaged", ""));
    }
}
