using Engine.Core;
using Qel.Data;
using Qel.DevTools;
using Qel.Features;
using Qel.Production;
using Qel.Progression;
using static Qel.Features.TradingBoatStatus;

namespace Tests.Features;

public sealed class DockTests : IDisposable
{
    TestWorld world = new();
    int trades;

    public DockTests()
    {
        world.RaisePlayerTo(7);
        world.PileOf(StageType.Wheat).ChangeCount(30);
        world.PileOf(StageType.Flour).ChangeCount(30);
        world.Game.Advance(30);
        world.Get<StageManager>().UpdateAllStages();
        world.Game.Advance(30);
        CountTrades();
    }

    TradingDockManager Dock => world.Get<TradingDockManager>();
    TradingBoatData Boat => Dock.GetBoatDataByIndex(0)!;

    public void Dispose() => world.Dispose();

    [Fact]
    public void ABoatIsLoadedAndUnloadedWithTheMouse()
    {
        var hand = new Hand(world.Game);
        hand.CloseAll();
        world.UserData.Gold = Dock.Stage.UnlockPrice;
        var prices = world.Get<TradingDockConfig>();
        world.UserData.Gem = prices.BuyResourceMissingPrice + prices.SkipBoatReturnPrice;
        world.Clear(StageType.Flour);
        hand.Build(Dock.Stage);
        world.Staff(StageType.TradingDock, level: 3);
        PlayUntil(() => Dock.GetBoatDataByIndex(0) is { IsLoading: true });
        Assert.True(Dock.HasNews);

        hand.CloseAll();
        hand.Tap(Dock.Boats[0]!, until: () => hand.Front is TradingDockView);
        hand.Press(TradingRewardInfo.OpenId(0), until: () => hand.Find(TradingRewardInfo.ChoiceId(0, ResourceType.Pig)) != null);
        hand.Press(TradingRewardInfo.ChoiceId(0, ResourceType.Pig));
        foreach (int cabin in (int[])[0, 2]) hand.Press(TradingRequireItem.LoadId(0, cabin));
        hand.Open<PopupNotEnoughResource>(TradingRequireItem.LoadId(0, 1));
        hand.Press(PopupNotEnoughResource.BuyId);
        Assert.False(Dock.HasNews);

        PlayUntil(() => Boat.TradingBoatStatus == Pending);
        hand.Open<Qel.Ui.PopupConfirmationView>(TradingItem.SkipId(0));
        hand.Press(Qel.Ui.PopupConfirmationView.YesId);
        PlayUntil(() => Boat.IsUnloading, seconds: 15);
        int reward = (int)Boat.Cabins.Sum(cabin => cabin.Reward.RewardCount);
        for (int cabin = 0; cabin < 3; cabin++) hand.Press(TradingRewardItem.ClaimId(0, cabin));
        PlayUntil(() => world.Get<Harbour>().GeneratedOrderCount == 2);

        Assert.Equal([reward, 0, 24], new[] { ResourceType.Pig, ResourceType.String, ResourceType.Wheat }.Select(Dock.Available));
        Assert.Equal(0, world.UserData.Gem);
        Assert.Equal(1, trades);
    }

    [Fact]
    public void ARestartAtAnyPointOfTheVoyageLosesAndDoublesNothing()
    {
        OpenPier();
        RestartWhen(() => Boat.TradingBoatStatus == Arriving);
        RestartWhen(() => Boat.IsLoading);
        ForAllCabins(Dock.Load);
        RestartWhen(() => Boat.Cabins[0].Wanted.CurrentValue > 0 && IsCarrying);
        Assert.Equal([24, 27], new[] { ResourceType.Wheat, ResourceType.Flour }.Select(Dock.Available));
        RestartWhen(() => Boat.TradingBoatStatus == Leaving);
        RestartWhen(() => Boat.TradingBoatStatus == Pending);
        Assert.InRange(Dock.SecondsLeft(0), Boat.LeaveTime - 30, Boat.LeaveTime);
        Boat.InitialDate = "the day before yesterday";
        Dock.SaveBoatData(0);
        Restart();
        RestartWhen(() => Boat.TradingBoatStatus == Returning, seconds: 1);
        RestartWhen(() => Boat.IsUnloading);
        int reward = (int)Boat.TotalRewardCount;
        ForAllCabins(Dock.ClaimRewardItem);
        RestartWhen(() => IsCarrying);
        RestartWhen(() => Boat.TradingBoatStatus == Disappearing);
        PlayUntil(() => world.Get<Harbour>().GeneratedOrderCount == 2);

        Assert.Equal([24, 27, reward], new[] { ResourceType.Wheat, ResourceType.Flour, ResourceType.String }.Select(Dock.Available));
        Assert.Equal(0, world.PileOf(StageType.Wheat).Group.BusyProductCount);
        Assert.Equal(1, trades);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABoatWaitsForRoomAndNothingThatWasClaimedIsLost(bool isRoomMade)
    {
        const ResourceType Reward = ResourceType.Gear;
        OpenPier();
        int room = Dock.PilesOf(Reward)!.StorageValue;
        Dock.PilesOf(Reward)!.Storages[0].ChangeCount(room - 1);
        world.UserData.Gem = 1000;
        PlayUntil(() => Boat.IsLoading);
        Dock.ChooseReward(0, Reward);
        ForAllCabins(Dock.BuyItemByGem);
        PlayUntil(() => Boat.TradingBoatStatus == Pending);
        int brought = (int)Boat.Cabins.Sum(cabin => cabin.Reward.RewardCount);
        Assert.Equal(brought, Boat.TotalRewardCount);
        Dock.SkipBoatReturn(0);
        PlayUntil(() => Boat.IsUnloading);
        Assert.True(Dock.HasRoomFor(Reward));
        ForAllCabins(Dock.ClaimRewardItem);

        world.Game.Advance(1000);
        Restart();
        world.Game.Advance(1000);
        Assert.Equal((room, brought - 1, 0), (Dock.Available(Reward), (int)Boat.Cabins.Sum(cabin => cabin.Reward.RewardCount), trades));
        Assert.False(Dock.HasRoomFor(Reward));
        if (isRoomMade) Dock.PilesOf(Reward)!.Storages[0].ChangeCount(-room);
        PlayUntil(() => world.Get<Harbour>().GeneratedOrderCount == 2, seconds: isRoomMade ? 300 : Qel.Features.Boat.Patience);
        Restart();
        if (!isRoomMade) Dock.PilesOf(Reward)!.Storages[0].ChangeCount(-room);
        world.Game.Advance(1);
        Assert.Equal((brought - 1, 1), (Dock.Available(Reward), trades));
    }

    [Fact]
    public void EarlierBoatsCountForTheFirstQuestThatAsksForOneAndForNoOther()
    {
        OpenPier();
        world.UserData.Gem = 1000;
        PlayUntil(() => Boat.IsLoading);
        ForAllCabins(Dock.BuyItemByGem);
        PlayUntil(() => Boat.TradingBoatStatus == Pending);
        Dock.SkipBoatReturn(0);
        Assert.False(IsDone(quest: 0));
        PlayUntil(() => Boat.IsUnloading);
        ForAllCabins(Dock.ClaimRewardItem);
        PlayUntil(() => trades == 1);
        Assert.True(IsDone(quest: 0));
        world.Get<Harbour>().GeneratedOrderCount += 30;
        Assert.False(IsDone(quest: 1));
        Assert.False(IsDone(quest: 2));

        bool IsDone(int quest)
        {
            var rows = world.Get<QuestConfig>().QuestConfigDatas;
            var progress = world.UserData.Quests;
            progress.QuestValueDic.Clear();
            progress.CurrentStep = Array.IndexOf(rows, rows.Where(row => row.QuestKey == QuestKey.CompleteXTradingDock).ElementAt(quest));
            world.UserData.SaveMapData();
            Restart();
            return world.Get<QuestManager>().CurrentQuest!.IsReached;
        }
    }

    [Fact]
    public void BoatsBelongToTheirWorldAndToItsOpenPier()
    {
        Assert.Null(Dock.GetBoatDataByIndex(0));
        OpenPier();
        string date = Boat.InitialDate;
        world.Enter("Map_World_02");
        Assert.Equal((null, 0), (Dock.GetBoatDataByIndex(0), world.Get<Harbour>().GeneratedOrderCount));
        world.Enter(TestWorld.Name);
        Assert.Equal(date, Boat.InitialDate);
        world.Enter(TestWorld.Name, isPrestige: true);
        Assert.Equal((null, 0), (Dock.GetBoatDataByIndex(0), world.Get<Harbour>().GeneratedOrderCount));
    }

    [Fact]
    public void ABerthStaysEmptyOnlyUntilSomethingIsMadeThatBoatsWant()
    {
        OpenPier();
        world.RaiseTo(StageType.TradingDock, 5);
        Restart();
        Assert.Null(Dock.GetBoatDataByIndex(3)); // the three scripted boats have taken the others
        world.Open(StageType.Apple);
        Assert.All(Dock.GetBoatDataByIndex(3)!.Cabins, cabin => Assert.Equal(ResourceType.Apple, cabin.Wanted.ResourceType));
    }

    [Theory]
    [InlineData(3, 3, 100, "1 1 1", 8)]
    [InlineData(2, 3, 100, "2 1", 12)]
    [InlineData(3, 2, 10, "1 1 2", 1)]
    [InlineData(3, 1, 10, "1 1 1", 1)]
    public void CabinsShareWhatIsAskedAndWhatIsPaid(int cabins, int total, int value, string asked, int reward)
    {
        var config = new TradingDockConfig
        {
            RewardDefault = ResourceType.String,
            Ftue = [new(cabins, [new(ResourceType.Wheat, total)])],
            Levels = Dock.Config.Levels,
            Rates = [new(1, value, 1, 1, 3, 6, 1, 3, 0, 0)],
            RewardValues = [new(ResourceType.Pig, 1), new(ResourceType.String, 4)],
        };
        var boat = new BoatWriter(config, new(1)).Write(0, 1, 1, [new(ResourceType.Wheat, 4, 1)])!;
        Assert.Equal(asked, string.Join(' ', boat.Cabins.Select(cabin => cabin.Wanted.Count)));
        Assert.All(boat.Cabins, cabin => Assert.Equal((ResourceType.String, reward), (cabin.Reward.ResourceType, cabin.Reward.RewardCount)));
    }

    bool IsCarrying => Dock.Stage.ResourceArea.Workers.Exists(worker => worker.Hands.Count > 0);

    [Fact]
    public void NoButtonJumpsWhenACarrierHasComeAndTheWarningGoes()
    {
        var hand = new Hand(world.Game);
        world.Open(StageType.TradingDock);
        PlayUntil(() => Dock.GetBoatDataByIndex(0) is { IsLoading: true });
        hand.CloseAll();
        hand.Tap(Dock.Boats[0]!, until: () => hand.Front is TradingDockView);
        hand.Wait(1);
        var place = hand.Find(TradingRequireItem.LoadId(0, 0))!.CenterOnScreen;
        OpenPier();
        hand.Wait(1);
        Assert.Equal(place, hand.Find(TradingRequireItem.LoadId(0, 0))!.CenterOnScreen);
    }

    void OpenPier() => world.Staff(StageType.TradingDock, level: 1);

    void ForAllCabins(Action<int, int> deed)
    {
        for (int cabin = 0; cabin < Boat.Cabins.Count; cabin++) deed(0, cabin);
    }

    void PlayUntil(Func<bool> isSo, float seconds = 300) => Assert.True(new Hand(world.Game).WaitUntil(isSo, seconds));

    void RestartWhen(Func<bool> isSo, float seconds = 300)
    {
        PlayUntil(isSo, seconds);
        Restart();
    }

    void Restart()
    {
        var now = world.Game.Wall.Utc;
        world.Dispose();
        world = new(world.Folder, build: _ => Game.Current.Wall.Set(now));
        CountTrades();
    }

    void CountTrades() => world.Game.Broker.Subscribe<PlayerDid>(did => trades += did.Key == QuestKey.CompleteXTradingDock ? 1 : 0);
}
