using Art.Looks;
using Art.Worlds;
using Qel.App;
using Qel.Data;
using Qel.Production;

namespace Qel.Events;

/// <summary>The caravan event, in both its forms: a town hall, and one merchant after the other before it.</summary>
sealed class CaravanInstaller : IInstaller, ISiteKind
{
    const float HallRadius = 1.9f;
    static readonly Vector3 reach = new(2.5f, 0, 2);

    public StageType StageType => StageType.Caravan;
    public IEnumerable<Vector3> VisitorPlaces => [CaravanArea.Stand, CaravanArea.Counter];
    public Vector3? RestPlace => new(0, 0, -6.2f);

    public IEnumerable<Type> Tables => [typeof(CaravanRateConfig), typeof(CaravanLeaderboardConfig)];

    static CaravanEvent Event => Game.Current.Lasting.Scope.Get<CaravanManager>().Event;

    public void InstallProject(SceneBuilder project)
    {
        project.Bind(new CaravanPart(project.Bound<UserData>()));
        project.Bind(new CaravanManager());
    }

    public void InstallBindings(SceneBuilder world)
    {
        var kind = world.Bind(Event);
        world.Bind(new CaravanDeals());
        var work = world.Bind(new CaravanOffline());
        world.Bind(new CaravanMusic());
        world.Bind(new EventAbsence(work.CatchUp, kind.IsFiesta ? "DoubleOfflineFiesta" : "DoubleOfflineCaravan"));
        world.Bind(new EventButton(HudRank.CaravanEvent, kind));
        world.Bind(new LeaderBoardButton(kind));
        world.Bind(new ExitMapButton(kind));
        if (kind.IsFiesta) world.Add(new("Evening") { Components = { new FiestaLightAnimation() } });
    }

    public SceneObject Build(StageSite site, Vector3 restPlace, WalkGround ground)
    {
        ground.Grid.Close(at => Vector2.Distance(at, new(site.Pile.X, site.Pile.Z)) < HallRadius);
        var plot = new SceneObject("Plot");
        var works = new SceneObject("Works");
        var stage = new CaravanStage(plot, works);
        var area = new CaravanArea { RestPlace = restPlace };
        var hall = Game.Current.Scope.Get<StageVariantsConfig>().SiteOf(StageType).Building;
        var look = new WorkplaceLook(hall, () => stage.ModelIndex, () => true);
        works.Children.Add(new("Hall") { Components = { look, new PopUp(stage, 0), SiteBuilder.TouchOf(stage, look, width: 4) } });
        works.Children.Add(SiteBuilder.BuildYard(area, stage.Tap, site.Pile, site.Pile - reach, site.Pile + reach));
        works.Children.Add(new("Prompt") { Components = { new NoOrcPrompt(() => !area.IsFullWorker, new(0, 4.4f, 0)) } });
        return new($"{StageType.Caravan}")
        {
            LocalPosition = site.Pile with { Y = Island.Meadow },
            Children = { plot, works },
            Components = { stage, area, new CaravanDesk(area) },
        };
    }
}
