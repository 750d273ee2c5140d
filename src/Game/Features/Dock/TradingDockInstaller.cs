using Qel.App;
using Qel.Data;
using Qel.Production;
using Qel.Progression;

namespace Qel.Features;

/// <summary>The pier, and the boats that trade there.</summary>
sealed class TradingDockInstaller : IInstaller, ISiteKind
{
    public StageType StageType => StageType.TradingDock;
    public IEnumerable<Vector3> VisitorPlaces => PierBuilder.Places;
    public Vector3? RestPlace => PierBuilder.Backyard;
    public IEnumerable<Type> WorldTables => [typeof(TradingDockConfig)];

    public SceneObject Build(StageSite site, Vector3 restPlace, WalkGround ground) => PierBuilder.Build(site, restPlace, ground);

    public void InstallProject(SceneBuilder project) => project.Bind(new Harbour(project.Bound<UserData>()));

    public void InstallBindings(SceneBuilder world)
    {
        var dock = new TradingDockManager();
        var quests = world.Bound<QuestManager>();
        var harbour = Game.Current.Lasting.Scope.Get<Harbour>();
        world.Bind(dock);
        world.Bind(new TradingDockButton());
        world.Bound<GoalKinds>().Add(QuestKey.CompleteXTradingDock, new()
        {
            HasPlural = true,
            StartsWith = (_, goal) => quests.HasAskedFor(goal.QuestKey) ? 0 : Math.Max(0, harbour.TradeCount), // boats are rare at first
            Picture = "trader",
            Guides = (guide, _) => Guide(guide, dock.Stage),
        });
    }

    static void Guide(QuestGuide guide, TradingDockStage pier)
    {
        if (pier.HasUnlocked) pier.Open(TradingDockView.Tab.Trade);
        else guide.Offer(pier);
    }
}
