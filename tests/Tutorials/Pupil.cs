using Engine.Core;
using Engine.Interface;
using Qel.App;
using Qel.Battle;
using Qel.Beanstalk;
using Qel.Composition;
using Qel.Data;
using Qel.DevTools;
using Qel.Features;
using Qel.Gacha;
using Qel.Locks;
using Qel.Orders;
using Qel.Production;
using Qel.Progression;
using Qel.Shop;
using Qel.Tutorials;
using Qel.Ui;
using Tests.Online;
using static Qel.Data.TutorialId;

namespace Tests.Tutorials;

/// <summary>Somebody who has come as far as a tutorial wants him, and from there does only what the hand points at.</summary>
sealed class Pupil : IDisposable
{
    static readonly DateTime today = new(2026, 3, 2, 10, 0, 0, DateTimeKind.Utc);
    readonly bool isWide;

    public Pupil(bool isWide = false)
    {
        this.isWide = isWide;
        Start(new(utc: today));
    }

    public TestWorld World { get; private set; } = null!;
    public Hand Hand { get; private set; } = null!;
    public Game Game => World.Game;
    public UserData Player => Get<UserData>();
    public TutorialManager Tutorials => Get<TutorialManager>();
    public TutorialFlow? Flow => Game.Scope.Find<TutorialRunner>()?.CurrentFlow;
    public OrderArea Well => Get<TutorialProps>().Well;
    public bool IsBlocked => Get<BlockLayer>().IsBlockedUIInteraction;

    public T Get<T>() where T : class => Game.Scope.Get<T>();

    void Start(TestWorld world)
    {
        World = world;
        Game.WithTutorials().ScreenPixels = isWide ? new(1600, 900) : new(720, 1280);
        Hand = new(Game) { FramesPerSecond = 20 };
    }

    public void Restart()
    {
        string map = Get<WorldConfig>().GetSceneName(Player.CurrentWorld)!;
        var back = Game.Wall.Utc.AddSeconds(10);
        World.Dispose();
        Start(new(World.Folder, name: map, utc: back));
        WaitForWorld();
    }

    public void WaitForWorld() => Assert.True(Hand.WaitUntil(() => Tutorials.IsInitialized, 30));

    /// <summary>Brings about what starts a flow, with all others out of the way.</summary>
    public void Meet(TutorialId flow)
    {
        Player.TutorialData.CompletedFlows.AddRange(Enum.GetValues<TutorialId>().Where(other => other != flow && other != None));
        Player.SaveTutorialData();
        if (flow is not (IntroduceGame or IntroduceOrder)) OpenWell();
        WaitForWorld();
        Occasion(flow);
        Assert.True(Hand.WaitUntil(() => Tutorials.CurrentFlow == flow, 60), $"{flow} does not begin.");
    }

    /// <summary>Plays steps of the test's own in a world with a well, under the name of a flow whose texts they use.</summary>
    /// <param name="savedStep">Where it was left.</param>
    public void PlaySteps(TutorialStep[] steps, string? savedStep = null, TutorialId flow = Pantheon) => PlaySteps(() => steps, savedStep, flow);

    public void PlaySteps(Func<TutorialStep[]> write, string? savedStep = null, TutorialId flow = Pantheon)
    {
        Get<TutorialRunner>().Scripts = (_, _) => write();
        Player.TutorialData.CompletedFlows.Remove(flow);
        Player.TutorialData.CurrentFlow = flow;
        Player.TutorialData.CurrentStepId = savedStep;
        Tutorials.Resume(flow);
        Hand.Wait(0.05f);
    }

    public void Play(params TutorialTask[] tasks) => PlaySteps([new("Only", tasks)]);

    /// <summary>Has the well, and all tutorials behind him.</summary>
    public static Pupil AtWell()
    {
        var pupil = new Pupil();
        pupil.Player.TutorialData.CompletedFlows.AddRange(Enum.GetValues<TutorialId>());
        pupil.OpenWell();
        return pupil;
    }

    void OpenWell()
    {
        World.RaisePlayerTo(3);
        World.Staff(StageType.Wheat, 2);
        World.PileOf(StageType.Wheat).ChangeCount(6);
        Hand.Wait(3);
        Hand.CloseAll();
        Hand.Wait(2);
    }

    void Occasion(TutorialId flow)
    {
        switch (flow)
        {
            case IntroduceOrder:
                World.RaisePlayerTo(2);
                World.Staff(StageType.Wheat, 2);
                break;
            case OpenChest:
                Player.Xp = Player.Levels!.GetXpRange(4).X;
                break;
            case UnlockElderForest or UpgradeOrder or Pantheon:
                Rise(4);
                Player.GiveElderCards(Get<ElderConfig>().GetIdFromStageType(StageType.Wheat), 2, default);
                Player.Gold = 0;
                Tutorials.StartFlow(flow);
                break;
            case IntroduceTradingDock or IntroduceBlacksmithAndGarrison:
                Rise(9);
                World.Open(StageType.Flour);
                World.Open(flow == IntroduceTradingDock ? StageType.TradingDock : StageType.MilitaryHouse);
                break;
            case IntroducePvE:
                for (int id = 0; id < 3; id++) Player.AddWarrior(id, WarriorType.Swordsman, 2);
                Get<BattleSelectionManager>().GoToPvE(1);
                break;
            case NextMap:
                World.Staff(StageType.Bread, 1);
                break;
            case IntroduceBeanstalk:
                Player.SetShownBeanstalk();
                Player.ActivateBeanstalkEvent(Game.Wall.Utc);
                Get<BeanstalkEventManager>().OnEventActivated.OnNext(true);
                Hand.Wait(1);
                ClimbTree();
                break;
            case TutorialId.Miner:
                World.Enter(GameDefine.MAP_MINER);
                Get<Welcome>().Claim(); // nobody digs without money
                break;
            case EventList:
                Player.UnlockWorld(1);
                World.Enter("Map_World_02");
                new FlakyServer().Connect(Game);
                Rise(10);
                break;
        }
    }

    public void ClimbDown()
    {
        if (Game.Scope.Find<EventBeanstalkMainView>() is { IsOpen: true } tree) tree.Leave();
    }

    void ClimbTree()
    {
        Hand.Open<PopupBeanstalkShopView>(HudRank.EventBeanstalk.Id);
        Hand.Press(PopupBeanstalkShopView.OpenEventId);
    }

    /// <summary>Has the level with its popup and its tours behind him.</summary>
    void Rise(int level)
    {
        WaitForWorld();
        Player.Xp = Player.Levels!.GetXpRange(level).X;
        for (int round = 0; round < 3 && !Tutorials.IsActive; round++)
        {
            Hand.Wait(2);
            if (!Tutorials.IsActive) Hand.CloseAll();
        }
    }

    /// <summary>Follows the hand until something holds, or the flow is over. What a flow rests for is brought about.</summary>
    /// <param name="meanwhile">Done before each look at the hand.</param>
    public void Follow(Func<bool>? until = null, Action? meanwhile = null)
    {
        for (double end = Game.RunningClock.Now + 200; Tutorials.CurrentFlow != None && until?.Invoke() != true;)
        {
            Assert.True(Game.RunningClock.Now < end, $"Stuck in {Flow?.CurrentStep?.Id} at {Flow?.CurrentTask} behind {Hand.Front}.");
            meanwhile?.Invoke();
            if (Tutorials.IsResting) EndRest();
            else Hand.FollowTutorial(SitOutAd);
        }
    }

    bool SitOutAd(UIView view)
    {
        if (view is FakeRewardedAds ad) Hand.SitOut(ad);
        return view is FakeRewardedAds;
    }

    void EndRest()
    {
        if (Tutorials.CurrentFlow == NextMap)
        {
            var next = Get<Archipelago>().All[1];
            Player.GetWorldData(0)!.CanUnlockNextWorld = true;
            Player.Gold = Get<Archipelago>().PriceOf(next);
            Hand.CloseAll();
            Hand.OpenWorld(next);
            Hand.Press(WorldDesk.BuyId, until: () => next.IsOwned);
        }
        else if (Tutorials.CurrentFlow == IntroduceBeanstalk) ClimbTree();
        else if (Flow?.CurrentStep?.Id is "Visit" or "Smith" or "Spear" or "Ready") Visit();
        else if (Tutorials.CurrentFlow == UnlockElderForest) Player.Quests.CurrentStep = 12;
        Hand.Wait(0.2f);
    }

    /// <summary>Goes where the flow waits for him.</summary>
    void Visit()
    {
        Hand.CloseAll();
        if (!Tutorials.IsResting) return; // another one has begun
        switch (Tutorials.CurrentFlow, Flow!.CurrentStep!.Id)
        {
            case (OpenChest, _): Hand.Open<ShopView>(HudRank.Shop.Id); break;
            case (UnlockElderForest, _): Hand.Open<ElderView>(HudRank.Elder.Id); break;
            case (IntroduceTradingDock, _): Hand.Open<TradingDockView>(HudRank.TradingDock.Id); break;
            case (_, "Ready"): Player.AddWarrior(0, WarriorType.Swordsman, level: 2); break;
            case (_, "Smith"): World.Staff(StageType.MilitaryHouse, 1); break;
            case (_, "Spear"):
                Hand.Visit(Get<StageManager>().FindStage(StageType.MilitaryHouse)!);
                Hand.Press(Tabs.IdOf("Codex"), until: () => true);
                break;
            default: Hand.Visit(Get<StageManager>().FindStage(StageType.ArmyBase)!); break;
        }
    }

    /// <summary>Nothing is locked or shown any more, the HUD and the world take presses, and customers come.</summary>
    public void AssertFree()
    {
        Hand.Wait(8); // a voyage may be under way
        if (Game.Scope.Find<BattleManager>() != null) Get<ITravel>().LoadMainSceneFromBattle();
        QelGame.Arrive(Game);
        WaitForWorld();
        ClimbDown();
        Hand.CloseAll();
        Hand.Wait(2);
        Hand.CloseAll();
        var view = Get<TutorialView>();
        Assert.False(IsBlocked || view.ActivePrompt != null || view.Hand.At != null || view.Block.Lifted.Count > 0);
        Assert.True(Tutorials is
        {
            IsActive: false, IsCreatingNewCustomerHalted: false, IsNotificationDisabled: false, IsInOrderTutorial: false, HoldsBackTours: false,
            IsMergingOrcOnActionBarBlocked: false, IsMergingOrcOnWorldMapBlocked: false, IsClickingBoatBlocked: false, StageToAllowDropping: null,
        });
        Assert.True(Hand.WaitUntil(() => Get<CameraController>().CanDrag && Get<HUDView>().IsShowing, 20)); // after a tour that has waited for him
        Assert.False(Game.Scope.Find<WorldDesk>() is { ShouldPlayTransitionScene: true });
        Hand.Open<UIView>(HudRank.Settings.Id);
        Hand.CloseAll();
        if (Player.CurrentWorld > 0) return;
        if (!Player.IsUnlockedOrder) OpenWell();
        var point = Well.DeliveryPoints[0];
        Assert.True(Hand.WaitUntil(() => point.Order != null, 30), "Nobody comes.");
        Hand.CloseAll();
        Hand.Tap(point.Customer!, until: () => point.Order is not { IsOver: false } || World.Scene.Find<OrderCards>()!.Shown != null);
    }

    public void Dispose() => World.Dispose();
}
