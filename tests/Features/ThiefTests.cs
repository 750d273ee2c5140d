using System.Numerics;
using Engine.Interface;
using Engine.World;
using Qel.Account;
using Qel.Data;
using Qel.DevTools;
using Qel.Features;
using Qel.Production;
using Qel.Ui;
using Qel.Workers;

namespace Tests.Features;

public sealed class ThiefTests : IDisposable
{
    const int Stock = 30, Loot = 8;
    TestWorld world = new(rows: WritePile);

    public ThiefTests()
    {
        world.RaisePlayerTo(7);
        world.UserData.IsUnlockedThief = true;
        world.Open(StageType.Apple);
        Restart();
    }

    ThiefManager Heists => world.Get<ThiefManager>();
    Storage Pile => world.PileOf(StageType.Apple);
    Hand Hand => new(world.Game);

    public void Dispose() => world.Dispose();

    [Fact]
    public void HeIsTappedDownAndHisChestPaysOnce()
    {
        var thief = AwaitThief(ThiefPhase.AfterSteal);
        Assert.Equal(Stock - Loot, Pile.ProductCount);
        Assert.True(Heists.IsInPanicMode.Value && world.Get<StageManager>().IsBlockClick);
        Hit(thief, times: 5);
        world.Game.Advance(2);
        Assert.Equal((Stock, 1, false), (Pile.ProductCount, world.UserData.ThiefKillCount, Pile.Group.Area.IsBeingStolen));

        var rewards = world.Get<HeistRewards>();
        double gold = world.UserData.Gold;
        world.UserData.AdTicket = 1;
        Hand.Press(MysteriousChest.SignId, until: () => Hand.Front is PopupThiefResultView);
        Hand.Press(PopupThiefResultView.AdId, until: () => rewards.Chest == null);
        world.Game.Advance(5);
        Assert.Contains(world.UserData.Gold - gold, new[] { 1.5, 2, 3 }.Select(multiplier => Math.Round(multiplier * rewards.BaseGoldAmount)));
        Assert.Empty(world.Scene.FindAll<MysteriousChest>());
        Assert.Null(Hand.Front);
    }

    [Fact]
    public void NoOtherPopupHidesTheChase()
    {
        var thief = AwaitThief(ThiefPhase.AfterSteal);
        var popup = new PopupView("News");
        world.Get<ViewManager>().Enqueue(popup);
        world.Game.Advance(2);
        Assert.False(popup.IsOpen);
        Hit(thief, times: 5);
        world.Game.PlayUntil(() => popup.IsOpen);
    }

    [Fact]
    public void HisChestIsPressedAlsoWhereOthersStandBeforeIt()
    {
        Hit(AwaitThief(ThiefPhase.AfterSteal), times: 5);
        world.Game.Advance(2);
        var chest = world.Get<HeistRewards>().Chest!;
        var guest = new Pickable(new(3, 3, 3)) { Tapped = () => Assert.Fail("The guest was pressed.") };
        world.Scene.Objects.Add(new("Guest") { LocalPosition = chest.Owner.Position + Vector3.UnitZ, Components = { guest } });
        Hand.Tap(chest, until: () => Hand.Front is PopupThiefResultView);
    }

    [Fact]
    public void TheBotOpensHisChestAlsoWhenOtherPopupsComeBeforeIt()
    {
        Hit(AwaitThief(ThiefPhase.AfterSteal), times: 5);
        int covers = 0;
        var bot = new AutoPlayer(world.Game) { Habits = () => [new CatchingThieves()], Waited = Cover };
        bot.Play(60, until: "first thief");
        Assert.Contains("first thief", bot.Milestones);
        Assert.NotEqual(0, covers);

        void Cover()
        {
            if (covers == 2 || Hand.Front is not PopupThiefResultView) return;
            covers++;
            world.Get<ViewManager>().Show(new PopupView("Cover"));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void HisChestPaysOnceWhenItIsLeftLying(bool quits)
    {
        Hit(AwaitThief(ThiefPhase.AfterSteal), times: 5);
        world.Game.Advance(2);
        double due = world.UserData.Gold + world.Get<HeistRewards>().BaseGoldAmount;
        if (quits) Restart();
        else world.Enter("Map_World_02");
        Assert.Equal(due, world.UserData.Gold);
        world.Enter(TestWorld.Name);
        Assert.Equal(due, world.UserData.Gold);
    }

    [Fact]
    public void HisChestLiesThereAgainAfterAKill()
    {
        Hit(AwaitThief(ThiefPhase.AfterSteal), times: 5);
        world.Game.Advance(2);
        using var killed = new TestWorld(TestFolder.CopyNow(world.Game, world.Folder), rows: WritePile);
        killed.Game.Advance(5);
        var chest = killed.Get<HeistRewards>().Chest!;
        Assert.Equal(world.Get<HeistRewards>().Chest!.Owner.Position, chest.Owner.Position);
        double due = killed.UserData.Gold + killed.Get<HeistRewards>().BaseGoldAmount;
        killed.Enter("Map_World_02");
        killed.Enter(TestWorld.Name);
        Assert.Equal((due, null), (killed.UserData.Gold, killed.Get<HeistRewards>().Chest));
    }

    [Fact]
    public void WhoIsDownWhileLoadingStealsNoMore()
    {
        Hit(AwaitThief(ThiefPhase.Stealing), times: 5);
        world.Game.Advance(30);
        Assert.Equal(Stock, Pile.ProductCount);
        Assert.DoesNotContain(world.Scene.FindAll<Product>(), product => product.IsRunning);
        Assert.Empty(Heists.Thieves); // the pile is full again, but he has to cool down
        Assert.True(Hand.WaitUntil(() => Heists.Thieves.Count > 0, world.Get<ThiefConfig>().Cooldown));
    }

    [Fact]
    public void WhatHeGetsAwayWithComesBackAsFarAsThereIsRoom()
    {
        Hit(AwaitThief(ThiefPhase.AfterSteal), times: 1); // marks from 0 to 5 over eight pieces: two lie above 4
        Assert.True(Hand.WaitUntil(() => Hand.Front is PopupThiefResultView, 60));
        world.Game.Advance(3);
        Assert.Equal(Stock - Loot + 2, Pile.ProductCount);

        world.UserData.AdTicket = 1;
        Pile.ChangeCount(Loot - 2);
        Assert.False(((Button)Hand.Find(PopupThiefResultView.AdId)!).IsEnabled);
        Pile.ChangeCount(-4);
        Hand.Press(PopupThiefResultView.AdId);
        Assert.Equal((Stock, 0), (Pile.ProductCount, world.UserData.AdTicket));
    }

    [Fact]
    public void NobodyIsAskedToWatchAnAdForAHandful()
    {
        Hit(AwaitThief(ThiefPhase.AfterSteal), times: 4);
        Assert.True(Hand.WaitUntil(() => Hand.Front is PopupThiefResultView, 60));
        world.Game.Advance(1);
        Assert.Null(Hand.Find(PopupThiefResultView.AdId));
        Hand.Press("Never mind", until: () => Hand.Front == null);
    }

    [Fact]
    public void WhatDidNotFitOnThePileLeavesTheGapAlone()
    {
        AwaitThief(ThiefPhase.AfterSteal);
        Pile.ReturnProductIntoStorage(Loot);
        Assert.True(Hand.WaitUntil(() => Hand.Front is PopupThiefResultView, 60));
        world.Game.Advance(10);
        Assert.Equal((Stock - Loot, Loot), (Pile.ProductCount, Pile.Spare));
    }

    [Fact]
    public void WhoGoesOnClickingIsStillOfferedWhatWasStolen()
    {
        AwaitThief(ThiefPhase.AfterSteal);
        Assert.True(Hand.WaitUntil(() => Hand.Front is PopupThiefResultView, 60));
        for (int click = 0; click < 20; click++) world.Game.Tap(new System.Numerics.Vector2(5, 5));
        Assert.NotNull(Hand.Find(PopupThiefResultView.AdId));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OrcsLeaveTheGapAloneUntilThePlayerHasMadeUpHisMind(bool isBusyElsewhere)
    {
        world.Staff(StageType.Apple, level: 5);
        AwaitThief(ThiefPhase.AfterSteal);
        if (isBusyElsewhere)
        {
            var settings = world.Get<ViewManager>().Get<SettingsView>();
            settings.Show();
            world.Game.Advance(90);
            Assert.True(settings.IsOpen);
            settings.Close();
        }
        Assert.True(Hand.WaitUntil(() => Hand.Front is PopupThiefResultView, 60));
        world.Game.Advance(60);
        Assert.Equal(Stock - Loot, Pile.ProductCount);
        Hand.CloseAll();
        Assert.True(Hand.WaitUntil(() => Pile.ProductCount == Stock, 60));
    }

    [Fact]
    public void WhatHeCarriesWhenTheGameEndsIsBackOnItsPile()
    {
        AwaitThief(ThiefPhase.AfterSteal);
        Restart();
        Assert.Equal(Stock, Pile.ProductCount);
        Assert.False(world.UserData.MapData.ThiefData.IsActive);
    }

    [Fact]
    public void HeWaitsForAFullPileThatNobodyWantsAndForTheFirstDrop()
    {
        Pile.ChangeCount(Stock - 1);
        AssertQuiet();
        Pile.ChangeCount(1);
        using (Pile.Group.SetAside(1)) AssertQuiet();
        world.UserData.IsThiefRequireDroppingWorker = true;
        AssertQuiet();
        world.Game.Broker.Publish(new MsgOnDropWorker(null!));
        Assert.True(Hand.WaitUntil(() => Heists.Thieves.Count == 1, 2));

        void AssertQuiet() => Assert.False(Hand.WaitUntil(() => Heists.Thieves.Count > 0, 5));
    }

    [Fact]
    public void GemsThatTheRecordHoldsAreClaimedFromHisCardOnce()
    {
        world.UserData.MapData.ThiefData.RewardToClaim = 7;
        world.UserData.SaveMapData();
        Restart();
        float gems = world.UserData.Gem;
        Hand.Press("Claim <sprite name=gem> 7", until: () => world.UserData.Gem > gems);
        Restart();
        Assert.Equal(gems + 7, world.UserData.Gem);
        Assert.Null(Hand.Find("Claim <sprite name=gem> 7"));
    }

    [Fact]
    public void TheBotCatchesHim()
    {
        Pile.ChangeCount(Stock);
        var bot = new AutoPlayer(world.Game);
        bot.Play(60, until: "first thief");
        Assert.Contains("first thief", bot.Milestones.Keys);
    }

    [Fact]
    public void NeitherBuildingsNorSignsHideAThief()
    {
        var thief = AwaitThief(ThiefPhase.Stealing);
        var camera = world.Get<Camera>();
        world.Scene.Objects.Add(new("House") { LocalPosition = thief.Owner.Position - 8 * camera.Direction, Components = { new Pickable(new(6)) { Tapped = () => { } } } });
        Hit(thief, times: 1);
        var signs = world.Get<SignLayer>().Children.OfType<WorldSign>();
        Assert.All(signs.Where(sign => !sign.IsAway), sign => Assert.Equal(SignKind.Mark, sign.Kind));
        Hit(thief, times: 4);
        world.Game.Advance(3);
        Assert.Contains(signs, sign => sign is { IsAway: false, Kind: not SignKind.Mark });
    }

    [Fact]
    public void DuringTheChaseTheMapAnswersToNothingElse()
    {
        int taps = 0;
        var place = new System.Numerics.Vector3(0, 0, 3);
        world.Scene.Objects.Add(new("House") { LocalPosition = place, Components = { new Pickable(new(9)) { Tapped = () => taps++ } } });

        var thief = AwaitThief(ThiefPhase.AfterSteal);
        TapTheHouse();
        Assert.Equal(0, taps);
        Hit(thief, times: 5);
        world.Game.Advance(2);
        TapTheHouse();
        Assert.Equal(1, taps);

        void TapTheHouse()
        {
            world.Get<Camera>().Show(place);
            world.Game.Advance(0.1f);
            world.Game.Tap(world.Get<Camera>().Project(place));
        }
    }

    Thief AwaitThief(ThiefPhase phase)
    {
        Pile.ChangeCount(Stock);
        Assert.True(Hand.WaitUntil(() => Heists.Thieves is [var thief] && thief.Phase == phase, 30));
        return Heists.Thieves[0];
    }

    void Hit(Thief thief, int times)
    {
        for (int hp = thief.Hp; times > 0; times--, hp--) Hand.Tap(thief, until: () => thief.Hp < hp);
    }

    void Restart()
    {
        world.Dispose();
        world = new(world.Folder, rows: WritePile);
        world.Game.Advance(20);
        Hand.CloseAll();
    }

    static void WritePile(Tables tables)
    {
        var levels = tables.Read<ProductionStageConfig>(TestWorld.Name).Dict[StageType.Apple].Stats;
        levels[0] = levels[0] with { StorageValue = Stock };
    }
}
