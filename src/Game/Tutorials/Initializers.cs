using Qel.App;
using Qel.Beanstalk;
using Qel.Data;
using Qel.Events;
using Qel.Locks;
using Qel.Production;
using Qel.Progression;
using static Qel.Data.TutorialId;

namespace Qel.Tutorials;

/// <summary>Says which tutorials a world has, and starts each when its time has come. Its triggers go with the world.</summary>
sealed class MainGameTutorialInitializer : Component
{
    static readonly TutorialId[]
        inMainWorlds = [IntroduceTradingDock, IntroduceBlacksmithAndGarrison, IntroduceBeanstalk, TutorialId.EventList],
        inFirstWorld = [IntroduceOrder, OpenChest, UnlockElderForest, UpgradeOrder, Pantheon, NextMap, .. inMainWorlds];

    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly UserData userData = null!;
    /// <summary>Tutorials whose time came while the world was still opening.</summary>
    readonly List<TutorialId> early = [];

    TutorialId[] Offered => userData switch
    {
        { CurrentMapType: MapType.Miner } => [TutorialId.Miner],
        { CurrentMapType: not MapType.Normal } => [],
        { CurrentWorld: > 0 } => inMainWorlds,
        { IsUnlockedOrder: true } => inFirstWorld, // whoever has come so far needs no welcome
        _ => [IntroduceGame, .. inFirstWorld],
    };

    protected override void Wake()
    {
        StartOn(userData.OnOrderBecomeUnlockable, IntroduceOrder);
        StartOn(userData.OnLevelChanged.Where(_ => userData.Level == GameDefine.SHOP_ACTIVATION_LEVEL), OpenChest);
        StartOn(userData.OnUnlockedMapView, NextMap);
        StartOn(userData.OnUnlockEventList, TutorialId.EventList);
        if (Scene.Scope.Find<BeanstalkVisit>() is { } visit) StartOn(visit.InEventBeanstalkView.Where(isThere => isThere), IntroduceBeanstalk);
        Listen<MsgUnlockStage>(opened =>
        {
            if (opened.StageType == StageType.TradingDock) Trigger(IntroduceTradingDock);
            if (opened.StageType == StageType.MilitaryHouse) Trigger(IntroduceBlacksmithAndGarrison);
        });
        Listen<WorldStarted>(_ => Initialize());
    }

    void StartOn<T>(Observable<T> occasion, TutorialId id) => occasion.Subscribe(_ => Trigger(id)).UntilDestroyed(this);

    void Trigger(TutorialId id)
    {
        if (tutorials.IsInitialized) tutorials.StartFlow(id, isHere: id == IntroduceBeanstalk);
        else early.Add(id);
    }

    void Initialize()
    {
        tutorials.Initialize(Offered);
        tutorials.StartOrResumeTutorial();
        tutorials.Resume(TutorialId.Miner); // in the mine, whatever else was left half way
        early.ForEach(id => tutorials.StartFlow(id));
    }
}

/// <summary>The first battle is explained. One that was left half way is explained anew in the next.</summary>
sealed class PveTutorialInitializer : Component
{
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly TutorialView view = null!;
    [Inject] readonly ITravel travel = null!;

    protected override void Wake() => view.IsInBattle = true;

    protected override void Destroyed() => view.IsInBattle = false;

    protected override void Update(float seconds)
    {
        if (!travel.IsLoadingFinished) return;
        IsEnabled = false;
        tutorials.Initialize(IntroducePvE);
        tutorials.Resume(IntroducePvE, fromStart: true);
    }
}
