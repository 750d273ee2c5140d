using Engine.Input;
using Qel.App;
using Qel.Data;
using Qel.DevTools;
using Qel.Gacha;
using Qel.Locks;
using Qel.Production;
using Qel.Progression;
using Qel.Rewards;
using Qel.Shop;
using Qel.Ui;

namespace Tests.Shop;

public sealed class AdTests : IDisposable
{
    readonly TestWorld world = new();
    int granted;

    void Watch() => world.Game.Call(() =>
    {
        world.Get<IRewardedAds>().Watch("Test", () => granted++);
        return 0;
    });

    [Theory]
    [InlineData(true, 2, 2)]
    [InlineData(false, 2, 1)]
    public void ThePackComesBeforeATicketAndATicketBeforeAnAd(bool hasPack, int tickets, int ticketsLeft)
    {
        if (hasPack) world.UserData.PurchasedProducts.Value.Add(world.Get<IAPConfig>().NoAds.SKU);
        world.UserData.AdTicket = tickets;
        Watch();
        Assert.Equal((1, ticketsLeft), (granted, world.UserData.AdTicket));
        Assert.Null(new Hand(world.Game).Front);
    }

    [Fact]
    public void OnlyAnAdThatIsWatchedToItsEndPaysAndGameTimeStandsMeanwhile()
    {
        Watch();
        double began = world.Game.Clock.Now;
        world.Game.Advance(4);
        Assert.Equal(began, world.Game.Clock.Now);
        world.Game.Handle(new KeyPressed(Key.Escape));
        world.Game.Advance(10);
        Assert.Equal(0, granted);
        Assert.True(world.Game.Clock.Now > began + 9);

        Watch();
        world.Game.Advance(FakeRewardedAds.TotalDuration + 1);
        Assert.Equal(1, granted); // not for the one before, too
        Assert.False(world.Get<LoadingPopup>().IsVisible);
    }

    [Fact]
    public void AnAdThatComesByItselfPaysHoweverSoonItIsClosed()
    {
        world.UserData.CanShowInterstitialAds = true;
        var pacing = world.Get<InterstitialAdsManager>();
        pacing.AddTimer(600);
        world.Game.Advance(1);
        world.Get<AdBreaks>().ShowInterstitial("Test");
        world.Game.Advance(1 + InterstitialAdsPopup.DelayDuration + 2);
        Assert.IsType<FakeRewardedAds>(new Hand(world.Game).Front);
        world.Game.Handle(new KeyPressed(Key.Escape));
        Assert.Equal(pacing.CurrentParameters.InterstitialAdsGem, world.UserData.Gem);
    }

    [Fact]
    public void AnAdThatCannotBeHadSaysWhyAndComesBackLater()
    {
        var hand = new Hand(world.Game);
        var network = world.Get<PretendAdNetwork>();
        world.Game.Log.Write = _ => { };
        network.IsOnline = false;
        Watch();
        Assert.NotNull(hand.Find(AdsManager.OfflineNotice));

        world.Game.Advance(7); // it has failed at once, after 2 seconds and after 4 more
        network.IsOnline = true;
        world.Game.Advance(6);
        Watch();
        Assert.NotNull(hand.Find("Ads is not ready"));

        world.Game.Advance(2);
        network.FailsToDisplay = true;
        Watch();
        Assert.NotNull(hand.Find("There is no ads available."));
        Assert.Equal(0, granted);
    }

    /// <summary>Not over the first look at the island.</summary>
    [Fact]
    public void TheAdAfterBuyingAnIslandComesWhenItsChestIsPutAway()
    {
        var hand = new Hand(world.Game);
        var player = world.UserData;
        player.AgreeToPolicy();
        player.CanShowInterstitialAds = true;
        world.Get<InterstitialAdsManager>().AddTimer(600);
        player.GetWorldData(0)!.CanUnlockNextWorld = true;
        player.Gold = 1e9;
        var islands = world.Get<Archipelago>();
        Assert.True(world.Game.Call(() => islands.Buy(islands.All[1])));
        hand.Wait(10);
        var chest = Assert.IsType<PopupOpenChest>(hand.Front);
        chest.Skip();
        hand.Press(PopupView.CloseId, until: () => !chest.IsOpen);
        Assert.True(hand.WaitUntil(() => hand.Front is FakeRewardedAds, 6));
    }

    /// <summary>With some wheat in store the yard of the well opens by itself, and the camera goes there.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyAStageThatThePlayerOpensBringsAnAdAndThatAfterTheTour(bool opensMill)
    {
        using var island = WithAds("""{"UseUnlockStagePlacement":true}""");
        var hand = new Hand(island.Game);
        var camera = island.Get<CameraController>();
        if (opensMill) island.Game.Call(() => island.Get<StageManager>().FindStage(StageType.Flour)!.Unlock(unlockImmediately: true));
        island.PileOf(StageType.Wheat).ChangeCount(5);
        Assert.True(hand.WaitUntil(() => camera.IsPlayingCinematic, 5));
        Assert.Equal(opensMill, hand.WaitUntil(() => hand.Front is FakeRewardedAds, 30));
        Assert.False(camera.IsPlayingCinematic);
    }

    /// <summary>In the second case it has been announced when he opens the mill.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void AnAdThatATourForestallsComesAfterIt(float seconds)
    {
        using var island = WithAds("""{"UseUnlockStagePlacement":false,"UseTimePlacement":false}""");
        var hand = new Hand(island.Game);
        var camera = island.Get<CameraController>();
        island.Get<AdBreaks>().ShowInterstitial("Test");
        island.Game.Advance(seconds);
        island.Game.Call(() => island.Get<StageManager>().FindStage(StageType.Flour)!.Unlock(unlockImmediately: true));
        island.PileOf(StageType.Wheat).ChangeCount(5);
        Assert.True(hand.WaitUntil(() => camera.IsPlayingCinematic, 5));
        Assert.Empty(hand.All<InterstitialAdsPopup>());
        Assert.True(hand.WaitUntil(() => hand.Front is FakeRewardedAds, 30));
        Assert.False(camera.IsPlayingCinematic);
    }

    [Fact]
    public void AnAdThatHasBeenAnnouncedMakesWayForALesson()
    {
        using var island = WithAds("""{"UseUnlockStagePlacement":false,"UseTimePlacement":false}""");
        var hand = new Hand(island.Game);
        island.Get<AdBreaks>().ShowInterstitial("Test");
        Assert.True(hand.WaitUntil(() => hand.All<InterstitialAdsPopup>().Count > 0, 3));
        island.Game.Call(() =>
        {
            var lessons = island.Get<TutorialManager>();
            lessons.IsSwitchedOn = true;
            lessons.StartFlow(TutorialId.EventList);
            return 0;
        });
        Assert.True(island.Get<TutorialManager>().IsActive);
        Assert.False(hand.WaitUntil(() => hand.Front is FakeRewardedAds, 10));
        Assert.Empty(hand.All<InterstitialAdsPopup>());
    }

    /// <summary>An island where ads come by themselves, and the next one may.</summary>
    static TestWorld WithAds(string pacing)
    {
        string folder = TestFolder.Create();
        File.WriteAllText(Path.Combine(folder, "remote.json"), $$"""{"first_session_iv_config":[{{pacing}}]}""");
        var island = new TestWorld(folder);
        island.UserData.AgreeToPolicy();
        island.Game.Advance(3);
        island.UserData.CanShowInterstitialAds = true;
        island.Get<InterstitialAdsManager>().AddTimer(40);
        island.Game.Advance(1);
        return island;
    }

    public void Dispose() => world.Dispose();
}
