using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Qel.Account;
using Qel.Battle;
using Qel.Beanstalk;
using Qel.Data;
using Qel.Features;
using Qel.Gacha;
using Qel.Miner;
using Qel.Orders;
using Qel.Progression;
using Qel.Shop;
using Qel.Tutorials;
using Qel.Ui;
using static Qel.Data.TutorialId;

namespace Tests.Tutorials;

/// <summary>The player does something else in the middle, and is taught all the same.</summary>
public sealed class InterruptionTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void HeTapsTheGalleryWhereTheOrcShouldGo(bool isWide)
    {
        using var pupil = new Pupil(isWide);
        pupil.Meet(TutorialId.Miner);
        pupil.Follow(until: () => pupil.Flow?.CurrentTask is DragWorkerToMinerArea);
        pupil.Hand.Wait(1);
        Tap(pupil, pupil.Get<TutorialView>().Hand.DragEnd!.Value);
        pupil.Hand.Wait(10);
        pupil.Hand.CloseAll();
        pupil.Follow();
        Assert.True(pupil.Get<EventMinerManager>().Stopes[0].WorkerLevel > 0);
    }

    [Fact]
    public void HeLooksAtAnotherIslandThanTheOneHeHasJustBought()
    {
        using var pupil = new Pupil();
        pupil.Meet(NextMap);
        pupil.Follow(until: () => pupil.Player.GetWorldData(1)!.HasUnlocked);
        pupil.Get<ViewManager>().Get<PopupWorldInfoView>().Close();
        pupil.Hand.Wait(0.2f);
        var chest = pupil.Get<ViewManager>().Get<PopupOpenChest>();
        pupil.Get<WorldDesk>().ShowInfo(pupil.Get<Archipelago>().All[0]);
        Assert.True(pupil.Hand.WaitUntil(() => chest.IsOpen));
        pupil.Hand.Close(chest);
        pupil.Hand.Wait(1);
        pupil.Follow();
        pupil.AssertFree();
        Assert.Equal(1, pupil.Player.CurrentWorld);
    }

    [Fact]
    public void HeOpensTheSettingsAsTheBeanstalkComes()
    {
        using var pupil = new Pupil();
        pupil.Meet(IntroduceBeanstalk);
        var settings = pupil.Get<ViewManager>().Get<SettingsView>();
        settings.Show();
        pupil.Hand.Wait(10);
        pupil.Hand.Close(settings);
        pupil.Follow();
        Assert.Contains(pupil.Get<BeanstalkTree>().Branches, branch => branch.HasWorker);
    }

    /// <summary>He is told so, and learns how to land as soon as he brings somebody.</summary>
    [Fact]
    public void HeComesToHisFirstBattleAlone()
    {
        using var pupil = Pupil.AtWell();
        pupil.Player.TutorialData.CompletedFlows.Remove(IntroducePvE);
        Sail();
        pupil.Follow(until: () => pupil.Tutorials.IsResting);
        Assert.Equal("Nobody", pupil.Flow!.CurrentStep!.Id);
        pupil.AssertFree();
        for (int id = 0; id < 3; id++) pupil.Player.AddWarrior(id, WarriorType.Swordsman, level: 2);
        Sail();
        pupil.Follow();
        Assert.Equal(3, pupil.Get<UnitSpawner>().SpawnedUnits.Count);
        Assert.Contains(IntroducePvE, pupil.Player.TutorialData.CompletedFlows);

        void Sail()
        {
            pupil.Get<BattleSelectionManager>().GoToPvE(1);
            Assert.True(pupil.Hand.WaitUntil(() => pupil.Tutorials.CurrentFlow == IntroducePvE, 60));
        }
    }

    /// <summary>He lets go after the first one, and has another kind, too.</summary>
    [Fact]
    public void NoSpeechComesBetweenTheFirstWarriorAndTheLast()
    {
        using var pupil = Pupil.AtWell();
        pupil.Player.TutorialData.CompletedFlows.Remove(IntroducePvE);
        foreach (var kind in (WarriorType[])[WarriorType.Swordsman, WarriorType.Swordsman, WarriorType.Archer])
            pupil.Player.AddWarrior(pupil.Player.Warriors?.Count ?? 0, kind, level: 20);
        pupil.Get<BattleSelectionManager>().GoToPvE(1);
        Assert.True(pupil.Hand.WaitUntil(() => pupil.Tutorials.CurrentFlow == IntroducePvE, 60));
        var spawner = pupil.Get<UnitSpawner>();
        pupil.Follow(until: () => spawner.SpawnedUnits.Count > 0);
        pupil.Hand.Wait(4);
        Assert.Equal((false, 2, true), (pupil.IsBlocked, spawner.Waiting, pupil.Get<BattleManager>().IsBattleStarted));
        pupil.Follow(until: () => pupil.IsBlocked);
        Assert.Equal(0, spawner.Waiting);
    }

    [Fact]
    public void NothingComesWhileHeReadsAnOrder()
    {
        using var pupil = Pupil.AtWell();
        var point = pupil.Well.DeliveryPoints[0];
        Assert.True(pupil.Hand.WaitUntil(() => point.Customer is { IsStanding: true }, 20));
        pupil.Hand.Tap(point.Customer!, until: () => pupil.Hand.Find(OrderDetail.AcceptId) != null);
        var news = new PopupView("News");
        pupil.Get<ViewManager>().Enqueue(news);
        pupil.Player.TutorialData.CompletedFlows.Remove(UpgradeOrder);
        pupil.Tutorials.StartFlow(UpgradeOrder);
        pupil.Hand.Wait(10);
        Assert.Equal((false, false), (news.IsOpen, pupil.IsBlocked));
        pupil.Game.Handle(new KeyPressed(Key.Escape));
        Assert.True(pupil.Hand.WaitUntil(() => news.IsOpen, 5));
        pupil.Hand.Close(news);
        Assert.True(pupil.Hand.WaitUntil(() => pupil.IsBlocked, 10));
    }

    /// <summary>It is not lost, either, if he quits before he has rested. What he then presses for the lesson does not delay it.</summary>
    [Fact]
    public void ALessonThatComesByItselfWaitsUntilHisHandRests()
    {
        using var pupil = new Pupil();
        pupil.Meet(Pantheon);
        Press(times: 20);
        Assert.Equal(Pantheon, pupil.Tutorials.CurrentFlow);
        pupil.Restart();
        Assert.Equal(Pantheon, pupil.Tutorials.CurrentFlow);
        Press(times: 20);
        Assert.True(pupil.Hand.WaitUntil(() => pupil.IsBlocked, 3));
        pupil.Follow();
        Assert.Equal(Pantheon, pupil.Player.TutorialData.CompletedFlows[^1]);

        void Press(int times)
        {
            for (int press = 0; press < times; press++)
            {
                Tap(pupil, new(5, 5));
                pupil.Hand.Wait(0.2f);
                Assert.False(pupil.IsBlocked);
            }
        }
    }

    [Fact]
    public void TwoLessonsBeginWhileAWorldIsOpening()
    {
        using var pupil = Pupil.AtWell();
        pupil.Player.TutorialData.CompletedFlows.RemoveAll(flow => flow is OpenChest or NextMap);
        pupil.World.Enter(TestWorld.Name);
        pupil.Player.Level = GameDefine.SHOP_ACTIVATION_LEVEL;
        pupil.Player.HasUnlockedWorldMap = true;
        pupil.WaitForWorld();
        pupil.Follow(until: () => pupil.Tutorials is { CurrentFlow: NextMap, IsResting: true });
        Assert.Equal(NextMap, pupil.Tutorials.CurrentFlow);
        pupil.Hand.CloseAll();
        pupil.Hand.Open<ShopView>(HudRank.Shop.Id);
        pupil.Follow(until: () => pupil.Tutorials.CurrentFlow == NextMap);
        Assert.Contains(OpenChest, pupil.Player.TutorialData.CompletedFlows);
    }

    static void Tap(Pupil pupil, Vector2 place)
    {
        var at = place * new ReferenceCanvas(pupil.Game.ScreenPixels).Scale;
        pupil.Game.Handle(new PointerPressed(at));
        pupil.Game.Handle(new PointerReleased(at));
    }
}
